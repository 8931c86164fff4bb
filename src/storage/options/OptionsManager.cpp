/*
 * Holds the player's settings in memory, changes them and writes the whole record back after a
 * change. A switch goes through one order of steps: sound, new value, event for the listeners,
 * usage report, saving. Settings that are on or off share one table, searched by OptionType; the
 * others have setters of their own. Registry entries are looked up at each use and may be absent,
 * and listeners, sounds and reports run guarded, so that the saving at the end is still reached.
 * Settings for a single game live in a list that grows on demand.
 */
#include "storage/options/OptionsManager.h"

#include "board/SoundableActions.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "runtime/scene/Guarded.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionType.h"
#include "telemetry/SnapshotManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleFeatureCategory.h"
#include "ui/hub/UiManager.h"

namespace {

// One row of the table made from Options.inc. The setting is a pointer to a member and not an
// address, so the same row works for whichever Options it is applied to.
struct Switch {
    OptionType type;
    bool Options::*setting;
    Event<bool>& event;
};

// Null for a setting that isn't on or off.
const Switch* FindSwitch(OptionType type) {
    static const Switch switches[] = {
#define SWITCH(name, stored, forNew, forOld, option, number, event) \
    {OptionType::option, &Options::name, OptionsManager::event},
#include "storage/options/Options.inc"
    };
    const auto* found = std::ranges::find(switches, type, &Switch::type);
    return found == std::end(switches) ? nullptr : found;
}

// For callers that need a real switch, IsOn and ChangedEvent: another type throws. ChangeOption
// uses FindSwitch instead, since it puts up with types that have none.
const Switch& SwitchOf(OptionType type) {
    const Switch* found = FindSwitch(type);
    if (!found) throw std::invalid_argument("no switch: " + EnumName(type));
    return *found;
}

// One entry per game of the edition.
std::vector<SolitaireTypeOptions> CreateSolitaireTypeOptionsForAllGames() {
    std::vector<SolitaireTypeOptions> all;
    // Without the parameters the list stays empty; GetSolitaireTypeOptions then adds an entry for
    // a game when it is first asked for.
    if (!AppData::ApplicationParameters) return all;
    for (const SolitaireType type : AppData::ApplicationParameters->AllGames)
        all.push_back({type, true, true});
    return all;
}

// An entry of the registry, or null while it doesn't exist.
template <class T>
T* Find(Ref<T> Singletons::*entry) {
    Singletons* registry = Singletons::Instance();
    return registry ? (registry->*entry).get() : nullptr;
}

// A listener that fails must not keep the change from being stored.
template <class... Values>
void Tell(Event<Values...>& event, Values... values) {
    Guarded("listener of a changed option", [&] { event.Raise(values...); });
}

void PlaySwitchSound() {
    UiManager* ui = Find(&Singletons::UIManager);
    if (ui) Guarded("sound of an option", [&] { ui->PlaySFX(SoundableActions::SETTINGS_SWITCH); });
}

void CountSoundTurnedOff() {
    SnapshotManager* counters = Find(&Singletons::SnapshotManager);
    if (counters) Guarded("counter of an option", [&] { counters->RecordSoundTurnedOff(); });
}

void MarkOptionChanged() {
    if (GameManager* game = Find(&Singletons::GameManager))
        game->GameManagerSnapshotData._optionChanged = true;
}

template <class... Type>
void SendOptionChange(OptionType optionType, const std::string& result, Type... solitaireType) {
    WendleEventManager* events = Find(&Singletons::WendleEventManager);
    if (!events) return;
    Guarded("report of an option", [&] {
        events->SendFeatureUse(WendleFeatureCategory::OPTION_CHANGE, EnumName(optionType), result,
                               solitaireType...);
    });
}

std::string ResultText(bool value) { return value ? "True" : "False"; }

}  // namespace

OptionsManager::OptionsManager() {
    if (Singletons* registry = Singletons::Instance()) registry->OptionsManager = this;

    SaveLoadManager* storage = Find(&Singletons::SaveLoadManager);
    if (auto stored = storage ? storage->LoadOptions() : std::nullopt) {
        _options = std::move(*stored);
        if (_options.SolitaireTypeOptions.empty()) {
            _options.SolitaireTypeOptions = CreateSolitaireTypeOptionsForAllGames();
            SaveOptions();
        }
    } else {
        // These defaults reach the disk only with the first change.
        _options.Initialize(CreateSolitaireTypeOptionsForAllGames());
    }
    // -1 means that no theme has been remembered. With -1 and a current 601 it becomes 601; a
    // remembered 602 stays. Without this, leaving dark mode could select theme -1.
    const auto remember = [](int& before, int current) {
        if (before == -1) before = current;
    };
    remember(_options.BackgroundIdBeforeDarkMode, _options.BackgroundId);
    remember(_options.CardFrontIdBeforeDarkMode, _options.CardFrontId);
    remember(_options.CardBackIdBeforeDarkMode, _options.CardBackId);
}

void OptionsManager::SaveOptions() {
    if (SaveLoadManager* storage = Find(&Singletons::SaveLoadManager)) storage->SaveOptions(_options);
}

void OptionsManager::ChangeOption(OptionType optionType) {
    PlaySwitchSound();
    // Sent as the result for a type that has no switch; such a type is still marked, reported and
    // saved below.
    std::string result = "null";
    if (const Switch* one = FindSwitch(optionType)) {
        // Has to come before the setting is flipped, because the swap reads the old value of
        // DarkMode to know its direction.
        if (optionType == OptionType::DARK_MODE) SwapThemesForDarkMode();
        bool& setting = _options.*one->setting;
        setting = !setting;
        result = ResultText(setting);
        Tell(one->event, bool{setting});
    }
    // The usage counters count the sound separately from the other settings.
    if (optionType != OptionType::SOUND_ON) {
        MarkOptionChanged();
    } else if (!_options.IsSoundOn) {
        // Only turning the sound off is counted; turning it on again changes neither counter.
        CountSoundTurnedOff();
    }
    if (optionType != OptionType::DARK_MODE) SendOptionChange(optionType, result);
    SaveOptions();
}

bool OptionsManager::IsOn(OptionType optionType) const { return _options.*SwitchOf(optionType).setting; }

Event<bool>& OptionsManager::ChangedEvent(OptionType optionType) { return SwitchOf(optionType).event; }

// Going dark with background 601 stores 601 in BackgroundIdBeforeDarkMode and selects the dark
// default; coming back restores 601, and a theme picked in the meantime is dropped. The events for
// themes aren't raised here; only the event of the dark mode switch follows, in ChangeOption.
void OptionsManager::SwapThemesForDarkMode() {
    Options& options = _options;
    if (options.DarkMode) {
        options.BackgroundId = options.BackgroundIdBeforeDarkMode;
        options.CardFrontId = options.CardFrontIdBeforeDarkMode;
        options.CardBackId = options.CardBackIdBeforeDarkMode;
    } else {
        options.BackgroundIdBeforeDarkMode =
            std::exchange(options.BackgroundId, Constants::DEFAULT_BACKGROUND_ID_DARK_MODE);
        options.CardFrontIdBeforeDarkMode =
            std::exchange(options.CardFrontId, Constants::DEFAULT_CARD_FRONT_ID_DARK_MODE);
        options.CardBackIdBeforeDarkMode =
            std::exchange(options.CardBackId, Constants::DEFAULT_CARD_BACK_ID_DARK_MODE);
    }
}

// For any type but these three no setting changes, though the options are saved all the same. In
// contrast to SetBackgroundId and its siblings it raises an event.
void OptionsManager::ChangeVisualOption(OptionType optionAction, int optionValue) {
    if (optionAction == OptionType::BACKGROUND) {
        _options.BackgroundId = optionValue;
        Tell(BackgroundChangedEvent, optionValue);
    } else if (optionAction == OptionType::CARD_FRONT) {
        _options.CardFrontId = optionValue;
        Tell(CardFrontChangedEvent, optionValue);
    } else if (optionAction == OptionType::CARD_BACK) {
        _options.CardBackId = optionValue;
        Tell(CardBackChangedEvent, optionValue);
    }
    SaveOptions();
}

void OptionsManager::SetOrientationLockOption(::OrientationMode newOrientationMode) {
    PlaySwitchSound();
    _options.OrientationMode = newOrientationMode;
    Tell(OrientationModeChangedEvent, newOrientationMode);
    MarkOptionChanged();
    SendOptionChange(OptionType::ORIENTATION_MODE, EnumName(newOrientationMode));
    SaveOptions();
}

void OptionsManager::SetIsToShowStatusBar(bool shouldShowStatusBar) {
    _options.ShouldShowStatusBar = shouldShowStatusBar;
    Tell(DisplayStatusBarChangedEvent, shouldShowStatusBar);
    SaveOptions();
}

void OptionsManager::ChangeCompactLandscapeMenuFromDefault(CompactMenuMode newCompactMenuMode) {
    _options.CompactLandscapeMenu = newCompactMenuMode;
    SaveOptions();
}

// Marks the zoom as changed even if the level is the same as before; UpgradeToV176 takes the mark
// back.
void OptionsManager::SetZoomLevel(int zoomLevel) {
    _options.ZoomLevel = zoomLevel;
    _options.WasZoomChanged = true;
    SaveOptions();
}

void OptionsManager::ChangeLanguageOption(::Language newLanguage) {
    _options.Language = newLanguage;
    SaveOptions();
}

// Stores the choice without raising BackgroundChangedEvent, which ChangeVisualOption does.
void OptionsManager::SetBackgroundId(int backgroundId) {
    _options.BackgroundId = backgroundId;
    SaveOptions();
}

void OptionsManager::SetCardFrontId(int cardFrontId) {
    _options.CardFrontId = cardFrontId;
    SaveOptions();
}

void OptionsManager::SetCardBackId(int cardBackId) {
    _options.CardBackId = cardBackId;
    SaveOptions();
}

// Adds and saves a missing entry with both settings on. The reference points into the vector, so a
// later call that adds another game can make it invalid; use it at once or copy from it.
SolitaireTypeOptions& OptionsManager::GetSolitaireTypeOptions(SolitaireType solitaireType) {
    auto& all = _options.SolitaireTypeOptions;
    const auto found =
        std::find_if(all.begin(), all.end(), [&](const auto& entry) { return entry.game == solitaireType; });
    if (found != all.end()) return *found;
    all.push_back({solitaireType, true, true});
    SaveOptions();
    return all.back();
}

// Not const, because asking about a game without an entry adds one and saves the options.
bool OptionsManager::OnlySolvableGames(SolitaireType solitaireType) {
    return GetSolitaireTypeOptions(solitaireType).onlySolvable;
}

bool OptionsManager::IsOfferAutocompleteOptionTurnedOn(SolitaireType solitaireType) {
    return GetSolitaireTypeOptions(solitaireType).offerAutocomplete;
}

bool OptionsManager::ShouldShowTheOfferAutocompleteOption(SolitaireType solitaireType) const {
    return Dictionaries::GamesDictionary()[solitaireType].HasOfferAutocompleteOption;
}

void OptionsManager::ToggleOnlySolvableOption(SolitaireType solitaireType) {
    bool& setting = GetSolitaireTypeOptions(solitaireType).onlySolvable;
    // The value is copied before the listeners run: one that asks for a new game's options could
    // make the vector grow and leave the reference dangling.
    const bool value = setting = !setting;
    Tell(onlySolvableGamesChangedEvent, solitaireType, value);
    SendOptionChange(OptionType::DEAL_ONLY_SOLVABLE_GAMES, ResultText(value), solitaireType);
    SaveOptions();
}

void OptionsManager::ToggleOfferAutocompleteOption(SolitaireType solitaireType) {
    bool& setting = GetSolitaireTypeOptions(solitaireType).offerAutocomplete;
    const bool value = setting = !setting;
    Tell(offerAutocompleteGamesChangedEvent, solitaireType, value);
    SendOptionChange(OptionType::SHOW_AUTOCOMPLETE, ResultText(value), solitaireType);
    SaveOptions();
}

// Turns background 1 into 601, 2 into 602 and any other into the default. It has to run just once,
// since a second run would find 601 and no longer recognise it as a choice.
void OptionsManager::UpgradeThemesToV126() {
    const int old = _options.BackgroundId;
    _options.BackgroundId = old == 1 ? 601 : old == 2 ? 602 : Constants::DEFAULT_BACKGROUND_ID;
    _options.CardFrontId = Constants::DEFAULT_CARD_FRONT_ID;
    _options.CardBackId = Constants::DEFAULT_CARD_BACK_ID;
    SaveOptions();
}

// Overrides what the player had chosen for each game that has an entry; entries added later start
// with true anyway.
void OptionsManager::UpgradeToV171() {
    for (SolitaireTypeOptions& options : _options.SolitaireTypeOptions) options.offerAutocomplete = true;
    SaveOptions();
}

void OptionsManager::UpgradeToV176() {
    CorvelCommon::LogInfo("UpgradeToV176");
    _options.ZoomLevel = Constants::ZOOM_LEVEL_DEFAULT;
    _options.WasZoomChanged = false;
    SaveOptions();
}

void OptionsManager::UpgradeToV179() {
    CorvelCommon::LogInfo("UpgradeToV179");
    _options.MagicWand = Constants::MW_DEFAULT_OPTION_VALUE;
    SaveOptions();
}
