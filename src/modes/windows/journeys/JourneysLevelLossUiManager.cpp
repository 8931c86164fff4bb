#include "modes/windows/journeys/JourneysLevelLossUiManager.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "endgame/windows/result/RibbonCards.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneyLevelLossReason.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/base/Chance.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Paint.h"
#include "ui/widgets/SlideboxAnimationUiConnector.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr float DELAY = 0.3f;
constexpr Vector2 ZID{300, 248};
constexpr float ROOM_ABOVE_ZID = 116;
constexpr float THING = 150, SCALE_OF_FAN = 0.8f;
constexpr float SHINE_ON_DARK = 0.3f;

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

// Zid offers a hot drink, and things from beside the journey's path gather above him.
RibbonCards& AddComfort(const journey::Panel& panel) {
    const Vector2 size = ZID + Vector2{0, ROOM_ABOVE_ZID};
    Object& place = kit::Wants(kit::Pinned(*panel.body, "Comfort", {0.5f, 0.5f}, {}, size), size);
    kit::AddPicture(place, "zid/comfort.svg", ZID).Rect().SetPosition({0, -ROOM_ABOVE_ZID / 2});
    Object& fan = kit::Pinned(place, "Fan", {0.5f, 1}, {0, -THING * SCALE_OF_FAN / 2}, {});
    fan.Rect().SetScale(SCALE_OF_FAN);
    std::vector<Ref<Object>> things;
    for (int i = 0; i < RibbonCards::CARDS; ++i) {
        Image& thing = journey::AddSprite(
            fan, "Thing", panel.design->Own("drifter_" + std::to_string(i % panel.design->Drifters())));
        thing.Rect().SetSize({THING, THING});
        things.emplace_back(thing.GetObject());
    }
    return RibbonCards::Build(fan, std::move(things));
}

}  // namespace

void JourneysLevelLossUiManager::Initialize(WindowType) {
    Registry().JourneysLevelLossUiManager = this;
    journey::Panel panel = journey::AddPanel(AddContent(1, DELAY), "Panel",
                                             JourneyDesign::Find(Journeys().GetCurrentJourneyId()),
                                             _isPortrait, TitleOf(Registry().Game->JourneyLevelLossReason));
    journey::FollowFontSize(*panel.title, _isPortrait
                                              ? &LayoutValues::JourneyLevelLossTitleFontSizePortrait
                                              : &LayoutValues::JourneyLevelLossTitleFontSizeLandscape);
    journey::FollowLineSpacing(*panel.title, &LayoutValues::JourneyLevelLossTitleLineSpacing);
    _things = AddComfort(panel);
    panel.AddText("Explanation", CurrentLocalization()->BetterLuckNextTime);
    AddButtons(panel);
    if (!IsRebuilt()) {
        Start(Enter());
    } else {
        _things->ShowAtRest();
        _shine->RunSlideboxAnimation(true, 2, 6);
    }
}

void JourneysLevelLossUiManager::AddButtons(journey::Panel& panel) {
    const BaseLocalization& texts = *CurrentLocalization();
    const auto addButton = [&](const char* name, bool isGolden, const std::string& text, VerticalAlign align,
                               std::function<void()> handler) -> Object& {
        const kit::TextButton made = panel.AddButton(name, isGolden);
        Bind(made, text, std::move(handler));
        journey::FollowFontSize(*made.text, _isPortrait
                                                ? &LayoutValues::JourneyLevelLossButtonTextFontSizePortrait
                                                : &LayoutValues::JourneyLevelLossButtonTextFontSizeLandscape);
        journey::FollowLineSpacing(*made.text, &LayoutValues::JourneyLevelLossButtonsLineSpacing);
        journey::AlignVertically(*made.text, align);
        return *made.object;
    };
    const VerticalAlign align = texts.JourneyLevelLossTryAgainButtonVerticalAlignment;
    const bool hasOffer = Journeys().ShouldSuggestToTryADifferentDeal();
    if (hasOffer) {
        panel.AddText("Remark", texts.PlayAnAlternateLevel, 34).SetColor(panel.design->PaleColor());
        addButton("TryADifferentDeal", true, texts.TryADifferentDeal, align,
                  [] { Journeys().TryADifferentDeal(); });
    }
    _shine = SlideboxAnimationUiConnector::AddShine(
        addButton("TryAgain", !hasOffer, texts.TryAgain, align, [] { Journeys().RetryJourneyLevel(); }));
    if (hasOffer) _shine->maskRT->Add<Group>().SetAlpha(SHINE_ON_DARK);
    addButton("BackToMap", false, texts.BackToTheMapButtonText,
              texts.JourneyLevelLossBackToMapButtonVerticalAlignment, [this] { GoToJourneyMap(); });
}

Routine JourneysLevelLossUiManager::Enter() {
    using enum RibbonCardsAnimationsType;
    static constexpr std::array ENTRANCES = {JUMP_FROM_SIDES, DROP_FROM_TOP, SCALE_IN, SPREAD,
                                             SCALE_IN_AND_SPREAD};
    co_await Seconds(DELAY);
    Registry().UIManager->PlaySFX(SoundableActions::JOURNEY_LEVEL_LOST);
    Start(_things->Play(ENTRANCES[static_cast<size_t>(Chance::Integer(0, ENTRANCES.size()))]));
    _shine->RunSlideboxAnimation(true, 2, 6);
}

void JourneysLevelLossUiManager::GoToJourneyMap() {
    DisplayJourney();
    // Left below the map, this window would play its sound again at every turn of the screen.
    WindowManager& windows = *Registry().WindowManager;
    if (windows.IsWindowOpen(WindowType::JOURNEY_MAP)) windows.CloseWindow(_windowType, false, false);
}
