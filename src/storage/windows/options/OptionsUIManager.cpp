/*
 * Builds the options window and keeps its controls in step with the stored settings. Initialize
 * first finds out the game type, then adds the lines in their order on screen: the game's own,
 * general, appearance, advanced and information, and last the version. A press on a setting goes
 * to the options manager, which stores the change and raises an event; the subscription made along
 * with the line then updates the control. So a change made elsewhere shows up here as well, and no
 * press handler sets its control directly.
 */
#include "storage/windows/options/OptionsUIManager.h"

#include "ads/MonetizationManager.h"
#include "assist/MagicWandMode.h"
#include "core/AppData.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/common/GameFamily.h"
#include "core/common/Shortcuts.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "core/tables/SolitaireGameParameters.h"
#include "endgame/statistics/StatisticsManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/device/Device.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/ShareManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTexts.h"
#include "ui/windowing/WindowType.h"

namespace {

using O = OptionsManager;

constexpr float LANDSCAPE_WIDTH = 1300;

// The title serves both as the name of the line's object and as its text, so it is the same in
// each language.
constexpr std::pair<const char*, WindowType> DEVELOPER_WINDOWS[] = {
    {"Dev Tools", WindowType::DEV_TOOLS},
    {"Dev Tools Ad History", WindowType::DEV_TOOLS_AD_HISTORY},
    {"Dev Tools Info", WindowType::DEV_TOOLS_INFO},
    {"Dev Tools Pull", WindowType::DEV_TOOLS_THRASK},
    {"Dev Tools Monetization", WindowType::DEV_TOOLS_MONETIZATION},
    {"Dev Tools Time Machine", WindowType::DEV_TOOLS_TIME_MACHINE},
};

// Looks the manager up at each call, so it has to be registered before a line is built or pressed.
OptionsManager& Settings() { return *Registry().OptionsManager; }

}  // namespace

// The sheet comes first because the window component is added to the sheet's own window object and
// receives the list made in the sheet's body.
AbstractUiWindow& OptionsUIManager::Build(Object& parent, bool isPortrait) {
    kit::SheetStyle style;
    style.landscapeWidth = LANDSCAPE_WIDTH;
    const kit::Sheet sheet = kit::AddSheet(parent, "Options", isPortrait, style);
    return sheet.window->Add<OptionsUIManager>(sheet, kit::AddList(*sheet.body, "Lines", 10));
}

void OptionsUIManager::Initialize(WindowType) {
    Registry().OptionsUiManager = this;
    WindowTexts::SetLabel(_sheet.title, CurrentLocalization()->Options);
    Bind(_sheet.close, CurrentLocalization()->Close, [this] { CloseSelf(); });
    // Has to come before the lines, which depend on the type. Without a current game the member
    // keeps the value it had, and the game's lines are built for that.
    if (Manager().CurrentGameData) _solitaireType = Manager().CurrentGameData->SolitaireType;
    AddLinesOfTheGame();
    AddGeneralLines();
    AddAppearanceLines();
    AddAdvancedAndInformationLines();
    _lines.AddVersionLine().SetText(VersionLine());
}

// --- The lines

void OptionsUIManager::AddLinesOfTheGame() {
    const BaseLocalization& texts = *CurrentLocalization();
    // A local copy that the handlers below capture by value, so each toggles the game it was made
    // for.
    const SolitaireType type = _solitaireType;
    const SolitaireFamily family = Dictionaries::GamesDictionary()[type].SolitaireFamily;
    // Returns before the category is added, so these games get no empty heading and the list
    // begins with the general lines.
    if (family == SolitaireFamily::MEMORY) return;
    _lines.AddCategory(texts.LongGameNameText(type, false), kit::hue::ORANGE);
    // An edition offers only the games that these lines are meant for.
    if (IsVegas(type)) {
        // A press only opens another window; the score itself is reset in
        // ResetVegasCumulativeScoreConfirmed.
        AddOpener({"ResetCumulativeScore", "coins", texts.ResetCumulativeScore},
                  WindowType::SHOULD_RESET_CUMULATIVE_SCORE);
    } else if (family == SolitaireFamily::FREECELL || family == SolitaireFamily::EIGHTOFF) {
        AddSwitch({"ExplainBlockedMoves", "message-circle", texts.ShowEmptySpacesNotification,
                   texts.ShowEmptySpacesNotificationDesc},
                  OptionType::FREECELL_SHOW_SPACES_NOTIFICATION);
    } else if (family == SolitaireFamily::FORTY_THIEVES) {
        AddSwitch({"TapToEmptyPile", "square-dashed", texts.AutoMoveFromWasteToEmptyPileText(),
                   texts.AutoMoveFromWasteToEmptyPileDescText()},
                  OptionType::FORTY_THIEVES_TAP_TO_EMPTY_PILE);
    }
    // Asked again apart from the chain above, because the games of the other branches, and those
    // that match none, get this switch too.
    if (!IsVegas(type)) {
        AddSwitchOfTheGame({"SolvableGamesOnly", "badge-check", texts.SolvableGamesOnly},
                           Settings().OnlySolvableGames(type), O::onlySolvableGamesChangedEvent, [type] {
                               // Counts each press, whether it turns the setting on or off.
                               ++Manager().GameManagerSnapshotData._timesSolveableToggled;
                               Settings().ToggleOnlySolvableOption(type);
                           });
    }
    // Compares the exact type, so other games of the same family do not get this line.
    if (type == SolitaireType::CLASSIC_FREECELL)
        AddOpener({"NumberedGame", "hash", texts.NumberedGame}, WindowType::NUMBERED_GAME_FROM_OPTIONS);
    if (Settings().ShouldShowTheOfferAutocompleteOption(type)) {
        AddSwitchOfTheGame({"OfferAutocomplete", "fast-forward", texts.OfferAutocompleteWhenPossible},
                           Settings().IsOfferAutocompleteOptionTurnedOn(type),
                           O::offerAutocompleteGamesChangedEvent,
                           [type] { Settings().ToggleOfferAutocompleteOption(type); });
    }
}

void OptionsUIManager::AddGeneralLines() {
    using enum OptionType;
    const BaseLocalization& texts = *CurrentLocalization();
    _lines.AddCategory(texts.General, kit::hue::GREEN, texts.IsGeneralOptionsHeaderLowered);
    AddSwitch({"Sound", "volume-2", texts.Sound}, SOUND_ON);
    const auto showOrientation =
        _lines.AddOrientation({"Orientation", "smartphone", texts.Orientation}, texts.Auto,
                              [](OrientationMode mode) { Settings().SetOrientationLockOption(mode); });
    // The event reports only changes, so the first state has to be set by hand.
    showOrientation(Settings().OrientationMode);
    _listeners.push_back(O::OrientationModeChangedEvent.Subscribe(showOrientation));
    // The setting says the reverse of the label: with the status bar stored as shown, the full
    // screen switch is off.
    AddSwitch({"FullScreen", "maximize", texts.FullScreen}, SHOW_STATUS_BAR, Shows::THE_OPPOSITE);
    AddSwitch({"LeftHanded", "hand", texts.LeftHanded}, RIGHT_HANDED, Shows::THE_OPPOSITE);
    // The mode is read once, while the lines are built; a later change of it neither adds nor
    // removes the switch.
    const MagicWandMode wand = Manager().GameManagerData._mwModeAtGameStart;
    if (wand == MagicWandMode::MENU_BAR || wand == MagicWandMode::STANDALONE) {
        AddSwitch({"MagicWand", "wand-sparkles", texts.MagicWand}, MAGIC_WAND);
    }
    // Stored as a ban on tapping, so a stored false shows this switch as on.
    AddSwitch({"TapToMove", "pointer", texts.TapToMove, texts.TapToMoveDesc}, DISABLE_TAP,
              Shows::THE_OPPOSITE);
    AddSwitch({"AutoHideMenu", "eye-off", texts.AutoHideMenu}, LOCK_BOTTOM_MENU, Shows::THE_OPPOSITE);
    if (AppData::ApplicationType != ApplicationType::ANDROID_DREVIK) {
        AddSwitch({"Autoplay", "zap", texts.AutoplayObviousMoves, texts.AutoPlayObviousMovesDesc},
                  AUTOPLAY_OBVIOUS_MOVES);
    }
    AddSwitch({"StreakWarning", "flame", texts.WarnBeforeLosingAWinningStreak,
               texts.WarnBeforeLosingAWinningStreakDesc},
              STREAK_WILL_BE_LOST_WARNING);
}

void OptionsUIManager::AddAppearanceLines() {
    using enum OptionType;
    const BaseLocalization& texts = *CurrentLocalization();
    _lines.AddCategory(texts.Appearance, kit::hue::PURPLE);
    _lines.AddButton({"Themes", "palette", texts.Themes},
                     [] { Registry().UIManager->DisplayThemes(ThemesItemType::BACKGROUND); });
    // The panel shows its effect on the cards, which a journey's map hides.
    if (IsDuringGame() && !Registry().WindowManager->IsWindowOpen(WindowType::JOURNEY_MAP)) {
        _lines.AddButton({"Zoom", "zoom-in", texts.Zoom}, [this] {
            // Closes the options first, so that they do not cover the cards whose size is to be
            // changed. What follows uses no member of this window.
            CloseSelf();
            Registry().InspectorData->ZoomClicked();
        });
    }
    AddSwitch({"FastHints", "lightbulb", texts.FastHints, texts.FastHintsDesc}, FAST_HINTS);
    AddSwitch({"ShowDropZones", "target", texts.ShowDropZones, texts.ShowDropZonesDesc}, SHOW_DROP_ZONES);
    AddSwitch({"MarkDraggableCards", "layers", texts.MarkDraggableCards, texts.MarkDraggableCardsDesc},
              MARK_DRAGGABLE_CARDS);
    AddSwitch({"ShowTime", "timer", texts.Time}, SHOW_TIME);
    AddSwitch({"ShowScore", "star", texts.Score}, SHOW_SCORE);
    AddSwitch({"ShowMoves", "move", texts.Moves}, SHOW_MOVES);
    AddSwitch({"Shake", "vibrate", texts.NonDraggableAnimation}, CARD_SHAKE_EFFECT);
}

void OptionsUIManager::AddAdvancedAndInformationLines() {
    const BaseLocalization& texts = *CurrentLocalization();
    _lines.AddCategory(texts.Advanced, kit::hue::BLUE);
    _lines.AddButton({"Language", "languages", texts.LanguageText},
                     [] { Registry().UIManager->DisplayLanguages(); });
    AddOpener({"NewDevice", "tablet-smartphone", texts.DevMigMoveStatsToANewDevice},
              WindowType::DEVICE_MIGRATION);
    AddOpener({"ChangeName", "user", texts.ChangeName}, WindowType::CHANGE_PLAYER_NAME_FROM_OPTION);

    _lines.AddCategory(texts.Information, kit::hue::GREY);
    // Without this saved data the developer lines are not built at all, rather than hidden.
    if (Registry().SaveLoadManager->IsSavedDevModeDataExists()) {
        for (const auto& [title, window] : DEVELOPER_WINDOWS) AddOpener({title, "wrench", title}, window);
    }
    // As with zoom, this window closes before the next step starts.
    _lines.AddButton({"Share", "share-2", texts.ShareWithAFriend}, [this] {
        CloseSelf();
        Registry().ShareManager->ShareApp();
    });
    AddOpener({"Privacy", "shield", texts.PrivacyPolicy}, WindowType::PRIVACY_POLICY);
    AddOpener({"ReportAnAd", "flag", texts.ReportAnAd}, WindowType::REPORT_AN_AD);
    AddOpener({"Feedback", "mail", texts.SendFeedback}, WindowType::FEEDBACK);
}

// Puts the state of the game into one short line. If the mode's name began with N, then type 3,
// seed 120, day 45 and a player who can load reward ads would give N-3-120-45-1, followed by the
// ad interval. The build identifier stands before it, and the tail is grey.
std::string OptionsUIManager::VersionLine() {
    const GameStartupDataPtr& game = Manager().CurrentGameData;
    // Without a game there is nothing for the tail, so the plain version has to do.
    if (!game) return "v" + Device::Current().versionText;
    // A failure while the details are gathered is logged and costs only the tail; the window still
    // opens with the build identifier.
    try {
        const MonetizationManager& ads = *Registry().MonetizationManager;
        // An empty name gives an empty string here, not an exception, as substr accepts a start
        // equal to the length.
        std::string tail = EnumName(game->PlayMode).substr(0, 1);
        for (const int number : {static_cast<int>(game->SolitaireType), game->SeedNumber, Manager().PlayerDay,
                                 ads.PlayerNotCapableOfLoadingRewardAd() ? 0 : 1}) {
            tail += "-" + std::to_string(number);
        }
        return AppData::BuildIdentifier + " <color=#B7B7B7>" + tail + "-" +
               FormatNumber(ads.GetInterstitialAdInterval(), 3, true) + "</color>";
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::VERSION_LINE_DATA_ERROR, failure);
        return AppData::BuildIdentifier;
    }
}

// --- Their kinds

void OptionsUIManager::AddSwitch(const Label& label, OptionType option, Shows shows) {
    // Comparing the two flags turns the value round when needed: for THE_OPPOSITE, a stored true
    // gives true == false, so off, and a stored false gives false == false, so on. The first state
    // and the later events both go through this function, so they cannot disagree.
    const auto show = [control = _lines.AddSwitch(label, [this, option] { ChangeOption(option); }),
                       shows](bool stored) { control(stored == (shows == Shows::THE_VALUE)); };
    show(Settings().IsOn(option));
    // The handler tests its reference to the window at each event and touches the control only
    // while that holds.
    _listeners.push_back(O::ChangedEvent(option).Subscribe([self = Ref(this), show](bool stored) {
        if (self) show(stored);
    }));
}

// The caller passes the first value, because each of these settings has a getter of its own. The
// event is shared by all game types.
void OptionsUIManager::AddSwitchOfTheGame(const Label& label, bool value, Event<SolitaireType, bool>& changed,
                                          std::function<void()> action) {
    const auto show = _lines.AddSwitch(label, std::move(action));
    show(value);
    _listeners.push_back(changed.Subscribe([this, show](SolitaireType type, bool isOn) {
        // Without this test, a change for another game would move the switch of this one.
        if (type == _solitaireType) show(isOn);
    }));
}

// The window type is captured by value, so the line does not depend on the loop or call that
// supplied it.
void OptionsUIManager::AddOpener(const Label& label, WindowType window) {
    _lines.AddButton(label, [window] { Registry().WindowManager->OpenWindow(window, true); });
}

// Passes no new value: the manager flips what is stored, so switches that show the opposite need
// no special case. Only sound has its presses counted.
void OptionsUIManager::ChangeOption(OptionType option) {
    if (option == OptionType::SOUND_ON) ++Manager().GameManagerSnapshotData._soundOptionChangedTimes;
    Settings().ChangeOption(option);
}

// Needs a current game, since the type is read from it at the moment of the call and not from the
// one kept by this window.
void OptionsUIManager::ResetVegasCumulativeScoreConfirmed() {
    Registry().StatisticsManager->ResetCumulativeScore(Manager().CurrentGameData->SolitaireType);
}
