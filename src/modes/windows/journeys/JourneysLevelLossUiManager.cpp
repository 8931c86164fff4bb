#include "modes/windows/journeys/JourneysLevelLossUiManager.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "endgame/windows/result/RibbonCards.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/base/Chance.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/widgets/SlideboxAnimationUiConnector.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr float DELAY = 0.3f;
constexpr float PANEL_WIDTH = 882, PANEL_MARGIN = 56;
constexpr Vector2 TOP{0.5f, 1};
constexpr float LANDSCAPE_SCALE = 0.8f;

std::string TitleOf(JourneyLevelLossReason reason) {
    const BaseLocalization& texts = *CurrentLocalization();
    switch (reason) {
        case JourneyLevelLossReason::MOVES:
            return texts.OutOfMoves;
        case JourneyLevelLossReason::TIME:
            return texts.TimesUp;
        case JourneyLevelLossReason::FINISHED:
            return texts.SoClose;
        default:
            return "";
    }
}

}  // namespace

Object& JourneysLevelLossUiManager::AddWideButton(Object& body, const std::string& name, bool isGolden,
                                                  const std::string& text, VerticalAlign align,
                                                  std::function<void()> handler) const {
    const kit::TextButton made =
        kit::AddButton(body, name, isGolden ? kit::ButtonKind::GOLDEN : kit::ButtonKind::WHITE);
    made.object->Rect().SetAnchor({0.5f, 0.5f});
    made.object->Rect().SetSize({PANEL_WIDTH - 2 * PANEL_MARGIN, kit::look::BUTTON_HEIGHT});
    Bind(made, text, std::move(handler));
    journey::FollowFontSize(*made.text, _isPortrait
                                            ? &LayoutValues::JourneyLevelLossButtonTextFontSizePortrait
                                            : &LayoutValues::JourneyLevelLossButtonTextFontSizeLandscape);
    journey::FollowLineSpacing(*made.text, &LayoutValues::JourneyLevelLossButtonsLineSpacing);
    journey::AlignVertically(*made.text, align);
    return *made.object;
}

// Builds, from back to front, the aces, the panel and the ribbon with the title.
void JourneysLevelLossUiManager::Initialize(WindowType) {
    Singletons::Instance()->JourneysLevelLossUiManager = this;
    Object& stage = kit::Column(AddContent(1, DELAY), "Stage");
    stage.Rect().SetAnchor({0.5f, 0.5f});
    stage.Rect().SetPosition({0, _isPortrait ? -130.0f : -160.0f});
    stage.Rect().SetWidth(PANEL_WIDTH);
    stage.Rect().SetScale(_isPortrait ? 1 : LANDSCAPE_SCALE);
    kit::Fitted(stage, false, true);
    _ribbonCards = RibbonCards::Build(kit::Outside(kit::Pinned(stage, "RibbonCards", TOP, {0, 212}, {})));

    Object& panel = kit::Column(stage, "Panel");
    kit::AddShadow(panel, "panel_shadow");
    Object& body = kit::Column(panel, "Body", 26, {PANEL_MARGIN, PANEL_MARGIN, 130, PANEL_MARGIN});
    kit::AddShape(body, "panel");
    WindowTexts::SetText(kit::AddText(body, "Explanation", kit::Role::BODY),
                         CurrentLocalization()->BetterLuckNextTime);
    kit::Gap(body, 0);
    AddButtons(body);

    Object& ribbon = kit::Outside(kit::AddPicture(stage, "endgame/ribbon.svg", {1074, 290}).GetObject());
    ribbon.Rect().SetAnchor(TOP);
    ribbon.Rect().SetPosition({0, -20});
    Text& title = kit::AddLabel(kit::Pinned(ribbon, "Words", {0.5f, 0.5f}, {0, 56}, {760, 150}), "Title", 84,
                                kit::look::WHITE);
    title.SetBend(CurrentLocalization()->EndGameRibbonTextCurve != 0 ? 1300 : 0);
    WindowTexts::SetText(title, TitleOf(Singletons::Instance()->Game->JourneyLevelLossReason));
    journey::FollowFontSize(title, _isPortrait ? &LayoutValues::JourneyLevelLossTitleFontSizePortrait
                                               : &LayoutValues::JourneyLevelLossTitleFontSizeLandscape);
    journey::FollowLineSpacing(title, &LayoutValues::JourneyLevelLossTitleLineSpacing);
    if (!IsRebuilt()) {
        Start(Enter());
    } else {
        _ribbonCards->ShowAtRest();
        _shine->RunSlideboxAnimation(true, 2, 6);
    }
}

void JourneysLevelLossUiManager::AddButtons(Object& body) {
    const BaseLocalization& texts = *CurrentLocalization();
    const bool hasOffer = Journeys().ShouldSuggestToTryADifferentDeal();
    const VerticalAlign align = texts.JourneyLevelLossTryAgainButtonVerticalAlignment;
    if (hasOffer) {
        Object& offer = kit::Column(body, "Offer", 12, {0, 0, 0, 8});
        AddWideButton(offer, "TryADifferentDeal", true, texts.TryADifferentDeal, align,
                      [] { Journeys().TryADifferentDeal(); });
        WindowTexts::SetText(kit::AddText(offer, "Remark", kit::Role::QUIET), texts.PlayAnAlternateLevel);
    }
    Object& tryAgain = AddWideButton(body, "TryAgain", !hasOffer, texts.TryAgain, align,
                                     [] { Journeys().RetryJourneyLevel(); });
    _shine = SlideboxAnimationUiConnector::AddShine(tryAgain);
    AddWideButton(body, "BackToMap", false, texts.BackToTheMapButtonText,
                  texts.JourneyLevelLossBackToMapButtonVerticalAlignment, [this] { GoToJourneyMap(); });
}

Routine JourneysLevelLossUiManager::Enter() {
    using enum RibbonCardsAnimationsType;
    static constexpr std::array ENTRANCES = {JUMP_FROM_SIDES, DROP_FROM_TOP, SCALE_IN, SPREAD,
                                             SCALE_IN_AND_SPREAD};
    co_await Seconds(DELAY);
    Singletons::Instance()->UIManager->PlaySFX(SoundableActions::JOURNEY_LEVEL_LOST);
    Start(_ribbonCards->Play(ENTRANCES[static_cast<size_t>(Chance::Integer(0, ENTRANCES.size()))]));
    _shine->RunSlideboxAnimation(true, 2, 6);
}

void JourneysLevelLossUiManager::GoToJourneyMap() {
    DisplayJourney();
    // Left below the map, this window would play its sound again at every turn of the screen.
    WindowManager& windows = *Singletons::Instance()->WindowManager;
    if (windows.IsWindowOpen(WindowType::JOURNEY_MAP)) windows.CloseWindow(_windowType, false, false);
}
