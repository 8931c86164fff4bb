/*
 * Opens, fills and closes the screen that follows a won game. Initialize builds the view from the
 * hub's EndGameUiData, sets texts and buttons, and starts RunEndGameAnimation, which leads to the
 * result. CloseSelf takes this back in a fixed order: routines, option events, cards, and the view
 * last. A change of language runs the two one after the other. An empty view means closed, which
 * is what IsOpen tests for callers such as the story albums.
 */
#include "endgame/windows/result/EndGameUIManager.h"

#include "board/AudioManager.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "endgame/review/RateUsManager.h"
#include "endgame/windows/result/EndGameNotificationLineUiManager.h"
#include "modes/daily/DailyChallengeManager.h"
#include "modes/journeys/JourneysManager.h"
#include "modes/masters/MastersWayManager.h"
#include "modes/windows/daily/DailyChallengesAreaUiConnector.h"
#include "modes/windows/masters/MastersWayChallengeUiConnector.h"
#include "rewards/themes/ThemesRewardsEndGameUiData.h"
#include "rewards/windows/albums/SolIconEndGameUiConnector.h"
#include "rewards/windows/albums/SolStoriesEndGameUiManager.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/ShareManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

// White text is legible on these tables without a dim layer.
constexpr int CALM_BACKGROUNDS[] = {600, 628, 629};
// Added to the language's own spacing: a language with -2 ends up at 7.
constexpr float HEADER_CHARACTER_SPACING = 9;

// Sets a text with a strong outline, which lifts it off the table or the ribbon.
void SetLifted(const Ref<Text>& field, const std::string& text) {
    CorvelCommon::SetTextField(field,
                               {text, FontType::PRIMARY_INSTANTIATED, FontMaterialType::STRONG_OUTLINE});
}

}  // namespace

UiManager& EndGameUIManager::Hub() { return *Registry().UIManager; }

// Valid only while the hub holds a win. Initialize stops before using it otherwise, and the
// rate-us answers test for it.
EndGameUiData& EndGameUIManager::Data() { return *Hub().EndGameUiData; }

const ThemesRewardsEndGameUiData& EndGameUIManager::Levels() {
    // One shared empty object spares the callers a null test; it is const because all of them
    // would see a change.
    static const ThemesRewardsEndGameUiData none;
    return Data().LevelsEndGameUiData ? *Data().LevelsEndGameUiData : none;
}

bool EndGameUIManager::IsFirstDisplayOfJourney() {
    return Data().PlayMode == PlayMode::JOURNEY && Data().IsFirstDisplay;
}

// --- Opening and closing

AbstractUiWindow& EndGameUIManager::Build(Object& parent, bool isPortrait) {
    return kit::Filling(parent, isPortrait ? "EndGamePortrait" : "EndGameLandscape")
        .Add<EndGameUIManager>(isPortrait);
}

void EndGameUIManager::Woken() { Registry().EndGameUIManager = this; }

void EndGameUIManager::Initialize(WindowType) {
    // Each orientation has a screen of its own, so the one being opened registers again to be the
    // one that others reach.
    Registry().EndGameUIManager = this;
    // Without a win no view is built, IsOpen stays false, and the calls that test it do nothing.
    if (!Hub().EndGameUiData) return;
    // Copied so that it holds for this whole opening, even if the win's data changes meanwhile.
    _isFirstDisplay = Data().IsFirstDisplay;
    // The same object is opened repeatedly, for example by ChangeLanguage, so the flags of the
    // last opening must go.
    _endGameScreenShown = _objectiveCompleteAnimationEnded = _wasProgressBarStarted = false;
    _view = EndGameView::Build(GetObject(), _isPortrait, Data(), [this] {
        // However often the view calls back, one pulse at most is started.
        if (!_nextChallengePulse) _nextChallengePulse = Start(HighlightNextChallengeButton());
    });
    FillPanel();
    FillBottomArea();
    // The subscriptions are kept so that CloseSelf can drop them; a later event would otherwise
    // reach a view that is gone.
    _optionEvents.push_back(
        OptionsManager::BackgroundChangedEvent.Subscribe([this](int) { AdjustToBackground(); }));
    _optionEvents.push_back(
        OptionsManager::darkModeChangedEvent.Subscribe([this](bool) { AdjustToBackground(); }));
    // Needed for a repeated display too, because the board has to be hidden behind the result.
    Start(RunEndGameAnimation());
    // A result that has been shown appears at once in a new layout.
    if (IsRebuilt() && !_isFirstDisplay) ShowEndGameScreen();
}

void EndGameUIManager::ChangeLanguage() {
    if (!IsOpen()) return;
    // Must come first: it rescues the cards from the old view, which Initialize replaces. What has
    // been reached so far is kept in the win's data, so the new view carries on from there.
    CloseSelf();
    Initialize(_windowType);
}

void EndGameUIManager::CloseSelf() {
    if (!IsOpen()) return;
    // Cards that have begun to vanish don't fly again after a turn of the screen.
    if (_endCardsAnimation) Data().DidAllCardsDisappeared = true;
    // No routine may move the cards or use the view while they are taken apart below.
    StopAll();
    Registry().AudioManager->StopPointsCount();
    _optionEvents.clear();
    _view.solIcon->StopHighlightSolIconCoroutine();
    // Has to precede Destroy, since the cards are children of the view and would be lost with it.
    ReturnCardsToBoard();
    _view.screen->Destroy();
}

bool EndGameUIManager::IsBackgroundCalm() {
    return Contains(CALM_BACKGROUNDS, Registry().OptionsManager->BackgroundId);
}

void EndGameUIManager::AdjustToBackground() {
    // RunEndGameAnimation sets or fades this layer at the opening; here a table chosen meanwhile
    // takes effect at once.
    _view.dimLayer->SetAlpha(IsBackgroundCalm() ? 0 : 1);
    for (const auto& challenge : _view.mastersWayChallenges)
        challenge->unsolvedBackground->SetColor(Hub().PlayModeBadgeBackgroundColor());
}

// --- Texts and buttons

void EndGameUIManager::FillPanel() {
    const BaseLocalization& texts = *CurrentLocalization();
    EndGameNotificationLineUiManager& line = *_view.notificationLine;
    // The third value is moves, Vegas or score. Moves are asked for first and so take precedence
    // in a Vegas game as well.
    const std::string scoreOrMoves = Data().ShowsMoves()             ? texts.MovesHeaderForEndGame()
                                     : IsVegas(Data().SolitaireType) ? texts.VegasHeaderForEndGame()
                                                                     : texts.ScoreHeaderForEndGame();
    const float spacing = texts.EndGamePerformanceTextCharacterSpacing + HEADER_CHARACTER_SPACING;
    for (const auto& [field, text] : {std::pair{line.time.header, texts.TimeHeaderForEndGame()},
                                      std::pair{line.streak.header, texts.StreakHeaderForEndGame()},
                                      std::pair{line.scoreOrMoves.header, scoreOrMoves}}) {
        WindowTexts::SetLabel(field, text);
        field->SetCharacterSpacing(spacing);
    }
    line.ChangeLanguage();
    SetLifted(_view.ribbonText, texts.YouWon);
    SetLifted(_view.journey.text, texts.ObjectiveComplete);

    Bind(_view.tapToSkip, texts.TapToSkip, [this] { TapToSkipClicked(); });
    Bind(_view.journey.tapToSkip, [this] { ObjectiveCompleteClickedToSkip(); });
    Bind(_view.home, [] {
        Hub().PlaySFX(SoundableActions::BUTTON_CLICKED);
        Registry().InspectorData->PlayClicked();
    });
    Bind(_view.share, [] { Registry().ShareManager->ShareApp(); });
    Bind(_view.restart, texts.Restart, [] {
        Registry().GameManager->StartGameRequested(
            GameStartupData::SetSavedGame(StartGameOrigin::ENDGAME_RESTART, SaveSlotType::RESTART));
    });
    // The captured line and the button are parts of the same view, so the binding lasts no longer
    // than the line it uses.
    Bind(_view.statistics, texts.Statistics,
         [&line] { line.PersonalRecordStatsClicked(Data().FocusOnStatisticsTab); });
}

void EndGameUIManager::FillBottomArea() {
    const BaseLocalization& texts = *CurrentLocalization();
    // The view of a challenge has no button for changing the game, and its absence tells the two
    // layouts apart.
    const bool isChallenge = !_view.changeGame.object;
    Bind(_view.next, isChallenge ? texts.EndGameNextChallengeButton() : texts.NewGame,
         [this] { NewGameClicked(); });
    WindowTexts::SetLabel(_view.stories.text, texts.Stories);
    _view.solIcon->Initialize();
    if (isChallenge) {
        _view.next.text->SetAlign(HorizontalAlign::CENTER, texts.EndGameNextChallengeButtonAlignment);
        // A challenge needn't be a daily one, so this area may be missing.
        if (_view.dailyChallenges) _view.dailyChallenges->ChangeLanguage();
        // The buttons bound below belong to the other layout.
        return;
    }
    // This binding and the next three look up the current game or their manager at the tap, not
    // when the button is filled.
    Bind(_view.changeGame, texts.ChangeGameButtonEndGame(_isPortrait),
         [] { Registry().InspectorData->MoreGamesClicked(); });
    Bind(_view.mastersWay, texts.MastersWayButtonEndGame(_isPortrait),
         [] { Registry().MastersWayManager->DisplayMastersWayScreen(CurrentType(), false); });
    Bind(_view.journeyButton, texts.JourneyButtonEndGame(_isPortrait),
         [] { Registry().JourneysManager->DisplayJourney(CurrentType()); });
    Bind(_view.dailyChallenge, texts.DailyChallengeButtonEndGame(_isPortrait),
         [] { Registry().DailyChallengeManager->DisplayDailyChallenges(std::nullopt, CurrentType()); });
    _view.dailyChallenge.text->SetLineSpacing(texts.EndGameDailyButtonLineSpacing);
    // Landscape keeps the alignment that the captions were built with.
    if (!_isPortrait) return;
    // Captions of one line and of two begin at the same height.
    for (const auto* button :
         {&_view.changeGame, &_view.mastersWay, &_view.journeyButton, &_view.dailyChallenge, &_view.stories})
        button->text->SetAlign(HorizontalAlign::CENTER, VerticalAlign::TOP);
}

void EndGameUIManager::NewGameClicked() {
    Hub().PlaySFX(SoundableActions::BUTTON_CLICKED);
    Registry().GameManager->StartNextGameFromEndGameContinueClicked(false);
}

void EndGameUIManager::TapToSkipClicked() {
    // Silence comes first, so a sound started by the ending isn't cut off.
    Registry().AudioManager->StopAllSounds();
    EndLevelProgressBarAndCardsAnimations();
}

// --- The story albums

void EndGameUIManager::ShowFirstPieceProgress() {
    // The icon can be inactive even while the screen is open, so both are tested.
    if (IsOpen() && _view.solIcon->IsActive())
        _view.solIcon->Start(_view.solIcon->ShowFirstPieceProgressCoroutine());
}

void EndGameUIManager::ShowAddSolCardToAlbumAnimation() {
    ShowFirstPieceProgress();
    // Independent of this screen being open: the album window has its own entry in the registry,
    // which may be empty.
    if (auto* album = Registry().SolStoriesEndGameUiManager.get()) album->ShowAddCardToAlbumAnimation();
}

void EndGameUIManager::DisableSolButton() {
    if (IsOpen()) _view.solIcon->DisableSolButton();
}

void EndGameUIManager::EnableSolButton() {
    if (IsOpen()) _view.solIcon->EnableSolButton();
}

// --- The answers of the rate-us window

void EndGameUIManager::RateUsClicked() {
    // Noted in the win's data so that a rebuilt screen finds the question answered. The win may be
    // gone by the time the player answers; the manager hears of the answer all the same.
    if (Hub().EndGameUiData) Data().ReviewPopupType = ReviewPopupType::DONT_SHOW;
    Registry().RateUsManager->RateUsRequested();
}

void EndGameUIManager::RateUsClosed() {
    if (Hub().EndGameUiData) Data().ReviewPopupType = ReviewPopupType::DONT_SHOW;
    Registry().RateUsManager->PlayerDidntUseRateUsOption();
}
