#include "board/AudioManager.h"

#include "core/GameStartupData.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/GameFamily.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "engine/SolitaireGameState.h"
#include "rewards/RewardsManager.h"
#include "runtime/base/Chance.h"
#include "runtime/sound/Audio.h"
#include "runtime/time/Clock.h"
#include "storage/options/OptionsManager.h"

namespace {

using enum SoundableActions;

constexpr double TIME_TO_RESET_MOVE_TO_FOUNDATION_SOUNDS = 5;
constexpr const char* POINTS_COUNT_CLIP = "gameWonPointsCountClip";

struct Sound {
    SoundableActions action;
    const char* clip;
};

// These sounds always play the same clip, whatever the state of the game.
constexpr Sound PLAIN_SOUNDS[] = {
    {UNDO_MOVE, "undoClip"},
    {UNDO_MOVE_UNAVAILABLE, "unmovableCardClickedClip"},
    {UNMOVEABLE_CARD_CLICKED, "unmovableCardClickedClip"},
    {DRAG_REVERTED, "dragRevertedClip"},
    {HINT, "hintClip"},
    {POINTS_COUNT, POINTS_COUNT_CLIP},
    {OPEN_MENU, "openMenuClip"},
    {CLOSE_MENU, "closeMenuClip"},
    {SPIDER_DEAL, "spiderDealClip"},
    {SOL_STORIES_REVEAL_PIECE, "solStoriesRevealPiece"},
    {SOL_STORIES_REWARDED_CARD_GROW, "solStoriesRewardedCardGrow"},
    {SOL_STORIES_REWARDED_CARD_FLY_TO_BUTTON, "solStoriesRewardedCardFlyToFunButton"},
    {SLIDEBOX_MOVE, "slideboxMove"},
    {SOL_STORIES_ALBUM_COMPLETED, "solStoriesAlbumCompleted"},
    {SOL_STORIES_MOVE_TO_FIRST_CARD, "solStoriesMoveToFirstCard"},
    {BUTTON_CLICKED, "openMenuClip"},
    {SOL_STORIES_ICON_GLOW, "solStoriesIconGlow"},
    {SOL_STORIES_SCROLL_BETWEEN_CARDS, "solStoriesScrollBetweenCards"},
    {SOL_STORIES_CARD_GLOW, "solStoriesCardGlow"},
    {DAILY_CHALLENGE_CHANGE_DAY, "focusOnElement"},
    {DAILY_CHALLENGE_CHANGE_MONTH, "slideInOrOut"},
    {CONFETTI, "confetti"},
    {JOURNEY_BANNER_ANIMATION, "journeyBannerWhoosh"},
    {JOURNEY_LEVEL_PROGRESS, "journeyLevelProgress"},
    {TOGGLE, "toggle"},
    {COLLECTIBLES_ZOOM_IN, "whooshIn"},
    {COLLECTIBLES_ZOOM_OUT, "whooshOut"},
    {GETTING_REGULAR_TOKEN, "gettingRegularToken"},
    {GETTING_THIRD_TOKEN, "gettingThirdToken"},
    {JOURNEY_COMPLETED_POP_UP, "journeyCompleted"},
    {TAB, "tabChange"},
    {SETTINGS_SWITCH, "settingsSwitch"},
    {SHOW_AUTOCOMPLETE_BUTTON, "showAutocompleteButton"},
    {REWARD_POPUP_OPENED, "rewardPopupOpened"},
    {END_GAME_CLASSIC_GAME, "endGameClassicGame"},
    {DAILY_CHALLENGE_TROPHY_WON, "dailyChallengeTrophyWon"},
    {DAILY_CHALLENGE_TROPHY_REVEALED, "dailyChallengeTrophyRevealed"},
    {JOURNEY_LEVEL_LOST, "journeyLevelLost"},
    {JOURNEY_WELL_DONE, "journeyWellDone"},
    {MORE_GAMES_GAME_BOX_OPENED, "moreGamesGameBoxOpened"},
    {ZOOM_IN, "zoomIn"},
    {ZOOM_OUT, "zoomOut"},
    {MW_FLY_TO_CENTER, "mwFlyToCenter"},
    {MW_USE_ON_CARD, "mwUseOnCard"},
    {MW_NO_MORE_MOVES, "mwNoMoreMoves"},
    {MW_REWARD_EARNED, "mwRewardEarned"},
    {MW_COUNTER_INCREASE, "mwCounterIncrease"},
};

// Clips called NAME_0, NAME_1 and so on.
struct ClipList {
    const char* name;
    int count;

    void Play(int index) const { Audio::Current().Play(std::string(name) + "_" + std::to_string(index)); }
    void PlayAny() const { Play(Chance::Integer(0, count)); }
    // Plays the clip at INDEX and advances it; after the last clip comes the first again.
    void PlayNext(int& index) const {
        Play(index);
        index = (index + 1) % count;
    }
};

constexpr ClipList MOVE_TO_PILE_CLIPS{"moveToPileClip", 5};
constexpr ClipList MOVE_TO_WASTE_CLIPS{"moveToWasteClip", 4};
constexpr ClipList PICKUP_CARD_CLIPS{"pickupCardClips", 4};
constexpr ClipList MOVE_TO_FOUNDATION_CLIPS{"moveToFoundationClip", 10};
constexpr ClipList MOVE_TO_FOUNDATION_IN_AUTOCOMPLETE_CLIPS{"moveToFoundationInAutoCompleteClip", 13};
constexpr ClipList RIBBON_CARD_CLIPS{"fourRibbonCardsSounds", 4};

void Play(const char* clip) { Audio::Current().Play(clip); }

bool IsSoundOn() {
    const OptionsManager* options = Registry().OptionsManager.get();
    return options && options->IsSoundOn;
}

const GameStartupData* CurrentGameData() {
    const GameManager* games = Registry().GameManager.get();
    return games ? games->CurrentGameData.get() : nullptr;
}

}  // namespace

void AudioManager::Woken() { Registry().AudioManager = this; }

void AudioManager::SwitchedOn() {
    _soundOption = OptionsManager::IsSoundOnChangedEvent.Subscribe(
        [this](bool isSoundOn) { StopCurrentlyPlayedSfxIfSoundTurnedOff(isSoundOn); });
}

bool AudioManager::IsSpiderTypeGame() const {
    const GameStartupData* game = CurrentGameData();
    if (!game) return false;
    const SolitaireFamily family = FamilyOf(game->SolitaireType);
    return family == SolitaireFamily::SPIDER || family == SolitaireFamily::SIMPLE_SIMON ||
           family == SolitaireFamily::SCORPION;
}

void AudioManager::PlaySFX(SoundableActions soundableAction, SolitaireGameState gameState) {
    if (!IsSoundOn()) return;
    const bool isPlaying = gameState == SolitaireGameState::DURING_GAME;
    switch (soundableAction) {
        case DEAL_FROM_DECK:
            Play(IsSpiderTypeGame() ? "dealFromDeckSpiderClip" : "dealFromDeckClip");
            break;
        case MOVE_TO_PILE:
        case MOVE_TO_CELL:
            if (isPlaying || gameState == SolitaireGameState::AUTO_COMPLETE) MOVE_TO_PILE_CLIPS.PlayAny();
            break;
        case SWIPE_SCREENS:
            MOVE_TO_PILE_CLIPS.PlayAny();
            break;
        case MOVE_TO_WASTE:
            if (isPlaying) MOVE_TO_WASTE_CLIPS.PlayAny();
            break;
        case WASTE_BACK_TO_STOCK:
            if (isPlaying) Play("wasteBackToStockClip");
            break;
        case EMPTY_STOCK:
            if (isPlaying) Play("emptyStockClip");
            break;
        case PICKUP_CARD:
            PICKUP_CARD_CLIPS.PlayAny();
            break;
        case MOVE_TO_FOUNDATION_DURING_AUTOCOMPLETE:
            if (IsSpiderTypeGame()) {
                PlayMoveToFoundationDuringGame();
            } else {
                MOVE_TO_FOUNDATION_IN_AUTOCOMPLETE_CLIPS.PlayNext(_autocompleteFoundationSoundsIndex);
            }
            break;
        case MOVE_TO_FOUNDATION_DURING_GAME:
            PlayMoveToFoundationDuringGame();
            break;
        case GAME_WON_FROM_TUTORIAL:
        case CARDS_DANCE:
            StopAllSounds();
            Play("cardsDanceClip");
            break;
        case END_GAME_CARDS_DANCE:
            _endGameRoutine = Start(PlayCardsDance());
            break;
        default:
            for (const Sound& sound : PLAIN_SOUNDS) {
                if (sound.action == soundableAction) Play(sound.clip);
            }
    }
    _previousSound = soundableAction;
}

// Cards that reach the foundations shortly after each other climb a scale.
void AudioManager::PlayMoveToFoundationDuringGame() {
    if (_moveToFoundationSoundType == MoveToFoundationSoundType::MULTIPLE_CARDS) {
        Play("spiderFoundationClip");
        return;
    }
    const double now = Clock::Now();
    if (now - _previousMoveToFoundationTime > TIME_TO_RESET_MOVE_TO_FOUNDATION_SOUNDS)
        _foundationSoundsIndex = 0;
    MOVE_TO_FOUNDATION_CLIPS.PlayNext(_foundationSoundsIndex);
    _previousMoveToFoundationTime = now;
}

Routine AudioManager::PlayCardsDance() {
    if (!IsSoundOn() || IsJourneyPlayed()) co_return;
    Audio::Current().StopAll();
    Play("autocompleteEnd");
    const RewardsManager* rewards = Registry().RewardsManager.get();
    if (rewards && rewards->ShouldShowThemesRewardAfterNextWin()) co_return;
    if (_moveToFoundationSoundType == MoveToFoundationSoundType::MULTIPLE_CARDS) co_await Seconds(0.4);
    co_await Seconds(0.56);
    Play("cardsDanceClip");
}

void AudioManager::PlayRibbonCardSound(int cardId) {
    if (IsSoundOn() && cardId >= 0 && cardId < RIBBON_CARD_CLIPS.count) RIBBON_CARD_CLIPS.Play(cardId);
}

void AudioManager::GameStarted() {
    StopAllSounds();
    _foundationSoundsIndex = 0;
    _autocompleteFoundationSoundsIndex = 0;
    _previousMoveToFoundationTime = 0;
    _moveToFoundationSoundType = IsSpiderTypeGame() ? MoveToFoundationSoundType::MULTIPLE_CARDS
                                                    : MoveToFoundationSoundType::SINGLE_CARD_STANDART_SOUND;
}

void AudioManager::StopAllSounds() {
    _endGameRoutine.Stop();
    Audio::Current().StopAll();
}

void AudioManager::StopPointsCount() { Audio::Current().Stop(POINTS_COUNT_CLIP); }

void AudioManager::StopHintSound() {
    if (_previousSound == HINT) Audio::Current().StopAll();
}

void AudioManager::StopCurrentlyPlayedSfxIfSoundTurnedOff(bool isSoundOn) {
    if (!isSoundOn) StopAllSounds();
}
