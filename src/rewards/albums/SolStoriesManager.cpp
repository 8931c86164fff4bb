#include "rewards/albums/SolStoriesManager.h"

#include "core/Singletons.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "engine/controllers/BaseGameController.h"
#include "rewards/albums/CollectiblesAlbumsUiData.h"
#include "storage/SaveLoadManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr int DONT_SHOW_COLLECTIBLES_NEW_STORIES_INTRO_IND = -1;

using enum SolStoriesPhaseType;
using enum SolStoriesPieceRevealType;
using Album = SolStoriesAlbumSetup;

constexpr int MAX_TIMES_TO_SHOW_NEW_STORIES_INTRO = 2;
constexpr int NO_NOTICE = DONT_SHOW_COLLECTIBLES_NEW_STORIES_INTRO_IND;
// The albums before this one are those that existed before version 1.54.
constexpr auto FIRST_LATER_ALBUM = SolStoriesAlbumTitle::SANDCASTLE;

bool IsKnown(SolStoriesAlbumTitle title) { return static_cast<size_t>(title) < Album::All().size(); }

// The record may come from another device or a damaged file.
SolStoriesSavedData Checked(SolStoriesSavedData record) {
    std::vector<SolStoriesAlbumTitle>& completed = record.completedAlbums;
    for (const SolStoriesAlbumTitle title : std::exchange(completed, {})) {
        if (IsKnown(title) && !Contains(completed, title)) completed.push_back(title);
    }
    record.currentCardIndex = std::clamp(record.currentCardIndex, 0, Album::CARDS - 1);
    record.currentPieceIndex = std::clamp(record.currentPieceIndex, 0, Album::PIECES);
    record.newStoriesIntroCounter = std::max(record.newStoriesIntroCounter, NO_NOTICE);
    if (IsKnown(record.currentAlbumTitle)) {
        // Albums are filled in their order, and there is no way back to one that the list has lost.
        for (const Album& album : Album::All().first(static_cast<size_t>(record.currentAlbumTitle))) {
            if (!std::ranges::count(completed, album.AlbumTitle)) completed.push_back(album.AlbumTitle);
        }
        return record;
    }

    const auto albums = Album::All();
    const auto open = std::ranges::find_if(
        albums, [&](const Album& album) { return !std::ranges::count(completed, album.AlbumTitle); });
    const bool isAllDone = open == albums.end();
    record.currentAlbumTitle = isAllDone ? albums.back().AlbumTitle : open->AlbumTitle;
    record.currentCardIndex = isAllDone ? Album::CARDS - 1 : 0;
    record.currentPieceIndex = isAllDone ? Album::PIECES : 0;
    return record;
}

}  // namespace

SolStoriesManager::SolStoriesManager(bool wasIntroductionShown, bool upgradeToVersionWithNewStories) {
    Registry().SolStoriesCardsManager = this;
    if (const auto stored = Registry().SaveLoadManager->LoadCollectibleCardsData()) {
        _progress = Checked(*stored);
        if (upgradeToVersionWithNewStories) {
            _progress.newStoriesIntroCounter = NO_NOTICE;
            if (AreAllAlbumsBeforeV1_54Completed())
                _progress = {_progress.completedAlbums, FIRST_LATER_ALBUM, 0, 0, 0};
            SaveSolStoriesData();
        }
    }
    SolStoriesPhase = !wasIntroductionShown                     ? INTRODUCTION
                      : AreAllAlbumsCompleted()                 ? ALL_ALBUMS_COMPLETED
                      : ShouldShowNewStoriesIntroAfterNextWin() ? NEW_STORIES_UNLOCKED
                                                                : ALBUM_VIEW;
}

// --- What happens

std::shared_ptr<SolStoriesEndGameUiData> SolStoriesManager::GameWon() {
    const auto result = [this](SolStoriesPieceRevealType type, std::vector<int> uncovered, int piece) {
        return std::make_shared<SolStoriesEndGameUiData>(SolStoriesPhase, type, _progress.currentAlbumTitle,
                                                         GetCurrentAlbumIndex(), _progress.currentCardIndex,
                                                         std::move(uncovered), piece);
    };
    if (IsJourneyPlayed()) return result(REVEAL_NOT_LAST_PIECE, UncoveredPieces(), -1);

    if (SolStoriesPhase == ALBUM_VIEW && AreAllAlbumsCompleted()) SolStoriesPhase = ALL_ALBUMS_COMPLETED;
    if (SolStoriesPhase == NEW_STORIES_UNLOCKED && !ShouldShowNewStoriesIntroAfterNextWin())
        SolStoriesPhase = ALBUM_VIEW;
    if (SolStoriesPhase == ALL_ALBUMS_COMPLETED) return result(CARD_ALREADY_WAS_REVEALED, {}, -1);
    const std::vector<int> before = UncoveredPieces();
    if (SolStoriesPhase == INTRODUCTION) {
        // Only a player whose record was lost can already have pieces.
        if (before.empty()) return result(REVEAL_NOT_LAST_PIECE, {}, CurrentOrder().front());
        const bool waitsForAlbum = before.size() == Album::PIECES && !AreAllAlbumsCompleted();
        return result(waitsForAlbum ? CARD_ALREADY_WAS_REVEALED : REVEAL_NOT_LAST_PIECE, before, -1);
    }

    int& uncovered = _progress.currentPieceIndex;
    const int piece = uncovered < Album::PIECES ? CurrentOrder()[static_cast<size_t>(uncovered++)] : -1;
    if (SolStoriesPhase == NEW_STORIES_UNLOCKED) ++_progress.newStoriesIntroCounter;
    SaveSolStoriesData();
    if (piece < 0) return result(CARD_ALREADY_WAS_REVEALED, before, piece);
    return result(uncovered == Album::PIECES ? REVEAL_LAST_PIECE : REVEAL_NOT_LAST_PIECE, before, piece);
}

void SolStoriesManager::IntroductionWasShown() {
    // A player whose record was lost sees the introduction again, and keeps the pieces.
    _progress.currentPieceIndex = std::max(_progress.currentPieceIndex, 1);
    SolStoriesPhase = ALBUM_VIEW;
    SaveSolStoriesData();
}

void SolStoriesManager::AddCurrentCardToAlbum() {
    if (_progress.currentPieceIndex < Album::PIECES || AreAllAlbumsCompleted()) return;
    const SolStoriesRewardType reward = MoveToNextCard();
    // The save comes first, so that nothing that goes wrong on the screen can lose the card.
    SaveSolStoriesData();
    UiManager& screen = *Registry().UIManager;
    if (!screen.EndGameUiData || !screen.EndGameUiData->SolStoriesEndGameUiData) return;
    std::vector<int> uncovered;
    if (reward == SolStoriesRewardType::LAST_ALBUM_COMPLETED) uncovered = {0, 1, 2, 3, 4, 5};
    screen.DisplayAddCollectibleCardToAlbumAnimation(reward, _progress.currentAlbumTitle,
                                                     GetCurrentAlbumIndex(), uncovered,
                                                     _progress.currentCardIndex, CurrentOrder().front());
}

SolStoriesRewardType SolStoriesManager::MoveToNextCard() {
    GameManager& manager = *Registry().GameManager;
    auto& counters = manager.GameManagerSnapshotData;
    const int wins = manager.NumberOfTotalWinsFromInstall();
    const size_t row = static_cast<size_t>(GetCurrentAlbumIndex());
    int& card = _progress.currentCardIndex;
    if (card < Album::CARDS - 1) {
        if (row == 0 && card == 0) counters._storiesWinsFirstCardClaim = wins;
        if (row == 0 && card == 1) counters._storiesWinsSecondCardClaim = wins;
        ++card;
        _progress.currentPieceIndex = 1;
        return SolStoriesRewardType::CARD_COMPLETED;
    }
    if (!IsCompleted(_progress.currentAlbumTitle))
        _progress.completedAlbums.push_back(_progress.currentAlbumTitle);
    if (row + 1 == Album::All().size()) {
        Registry().AnalyticsManager->SendAllSolStoriesCollectedEvent();
        return SolStoriesRewardType::LAST_ALBUM_COMPLETED;
    }
    if (row == 0) counters._storiesWinsFirstAlbumClaim = wins;
    _progress.currentAlbumTitle = Album::All()[row + 1].AlbumTitle;
    card = 0;
    _progress.currentPieceIndex = 1;
    return SolStoriesRewardType::NOT_LAST_ALBUM_COMPLETED;
}

void SolStoriesManager::SolStoriesButtonClicked() {
    if (SolStoriesPhase == NEW_STORIES_UNLOCKED) {
        _progress.newStoriesIntroCounter = NO_NOTICE;
        SaveSolStoriesData();
    }
    if (SolStoriesPhase == ALL_ALBUMS_COMPLETED) {
        Registry().UIManager->DisplayCollectibles(CollectiblesTabToFocus::SOL_STORIES);
    } else {
        Registry().UIManager->DisplaySolStoriesInEndGameScreen();
    }
}

// --- Questions

bool SolStoriesManager::ShouldShowRewardAfterNextWin() const {
    return SolStoriesPhase == ALBUM_VIEW && _progress.currentPieceIndex >= Album::PIECES - 1;
}

bool SolStoriesManager::ShouldShowRewardAfterPreviousWin() const {
    return SolStoriesPhase == ALBUM_VIEW && _progress.currentPieceIndex == Album::PIECES;
}

bool SolStoriesManager::ShouldShowNewStoriesIntroAfterNextWin() const {
    return _progress.newStoriesIntroCounter != NO_NOTICE &&
           _progress.newStoriesIntroCounter < MAX_TIMES_TO_SHOW_NEW_STORIES_INTRO;
}

bool SolStoriesManager::IsCompleted(SolStoriesAlbumTitle title) const {
    return Contains(_progress.completedAlbums, title);
}

bool SolStoriesManager::AreAllAlbumsCompleted() const {
    return _progress.completedAlbums.size() == Album::All().size();
}

bool SolStoriesManager::AreAllAlbumsBeforeV1_54Completed() const {
    return std::ranges::all_of(Album::All().first(static_cast<size_t>(FIRST_LATER_ALBUM)),
                               [this](const Album& album) { return IsCompleted(album.AlbumTitle); });
}

std::shared_ptr<CollectiblesAlbumsUiData> SolStoriesManager::GetCurrentAlbumData() const {
    auto data = std::make_shared<CollectiblesAlbumsUiData>();
    data->CurrentAlbumIndex = GetCurrentAlbumIndex();
    data->CurrentCardIndex = _progress.currentCardIndex;
    data->CurrentCardRevealedPiecesIds = UncoveredPieces();
    return data;
}

int SolStoriesManager::HowManyCardsCollected() const {
    const int inAlbums = static_cast<int>(_progress.completedAlbums.size()) * Album::CARDS;
    return AreAllAlbumsCompleted() ? inAlbums : inAlbums + _progress.currentCardIndex;
}

const Album::RevealOrder& SolStoriesManager::CurrentOrder() const {
    return Album::Of(_progress.currentAlbumTitle)
        .CardsPiecesRevealOrder[static_cast<size_t>(_progress.currentCardIndex)];
}

std::vector<int> SolStoriesManager::UncoveredPieces() const {
    return {CurrentOrder().begin(), CurrentOrder().begin() + _progress.currentPieceIndex};
}

void SolStoriesManager::SaveSolStoriesData() const {
    Registry().SaveLoadManager->SaveCollectibleCardsData(
        _progress.completedAlbums, _progress.currentAlbumTitle, _progress.currentCardIndex,
        _progress.currentPieceIndex, _progress.newStoriesIntroCounter);
}
