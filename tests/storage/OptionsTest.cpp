#include <gtest/gtest.h>

#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/conductor/GameManager.h"
#include "storage/Storage.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"

namespace {

class OptionsTest : public testing::Test {
  protected:
    OptionsTest() { AppData::SelectEdition(ApplicationType::ANDROID_KELMAR); }

    // What a new start would find.
    Options Stored() {
        storage.Restart();
        return storage->LoadOptions().value();
    }

    Storage storage;
};

}  // namespace

TEST_F(OptionsTest, TheFirstRunIsStoredWithTheFirstChange) {
    OptionsManager options;
    EXPECT_FALSE(storage->LoadOptions());
    options.ChangeCompactLandscapeMenuFromDefault(CompactMenuMode::COMPACT_OFF);
    const std::string text = Preferences::GetText("SAVED_OPTIONS");
    const size_t games = text.find("\"_gamesOptions\":[");
    EXPECT_EQ(
        text.substr(0, games),
        "{\"_language\":0,\"_backgroundId\":629,\"_cardFrontId\":19,\"_cardBackId\":300,\"_isSoundOn\":true,"
        "\"_isToShowStatusBar\":true,\"_isRightHanded\":true,\"_isToShowTime\":true,\"_isToShowScore\":true,"
        "\"_isToShowMoves\":true,\"_isToShowDropZones\":true,\"_disableTap\":false,"
        "\"_isToHighlightDraggableCards\":true,\"_isFreecellShowNotEnoughEmptySpacesNotification\":true,"
        "\"_isAutoMoveFromWasteToEmptyPileInFortyThieves\":false,\"_isNonDraggableAnimationOn\":true,"
        "\"_autoplayObviousMoves\":false,\"_isFastHints\":true,\"_orientationMode\":0,"
        "\"_onlySolvableGames\":true,\"_compactLandscapeMenu\":2,\"_streakWillBeLostWarning\":false,"
        "\"_darkMode\":false,\"_backgroundIdBeforeDarkMode\":629,\"_cardFrontIdBeforeDarkMode\":19,"
        "\"_cardBackIdBeforeDarkMode\":300,\"_lockBottomMenu\":true,");
    EXPECT_TRUE(text.substr(text.find(']'))
                    .starts_with("],\"_wasZoomChanged\":false,\"_zoomLevel\":0,\"_magicWand\":true"));
    EXPECT_EQ(Stored().SolitaireTypeOptions.size(), AppData::ApplicationParameters->AllGames.size());
}

TEST_F(OptionsTest, AStoredTextWithGaps) {
    Preferences::SetText("SAVED_OPTIONS", "{\"_cardFrontId\":7,\"_gamesOptions\":[]}");
    const OptionsManager options;
    EXPECT_FALSE(options.MagicWand);
    EXPECT_TRUE(options.LockBottomMenu);
    EXPECT_EQ(options.CardFrontIdBeforeDarkMode, 7);
    EXPECT_EQ(storage->LoadOptions().value().SolitaireTypeOptions.size(),
              AppData::ApplicationParameters->AllGames.size());
}

TEST_F(OptionsTest, ADamagedTextIsAFirstRun) {
    Preferences::SetText("SAVED_OPTIONS", "{\"_cardFrontId\":7");
    EXPECT_EQ(OptionsManager().CardFrontId, 19);
}

TEST_F(OptionsTest, EverySwitchIsFlippedToldAndStored) {
    GameManager manager;
    Registry().GameManager = &manager;
    OptionsManager options;
    struct Case {
        OptionType type;
        const bool& value;
        Event<bool>& event;
    };
    const Case cases[] = {
#define SWITCH(name, stored, forNew, forOld, option, number, event) \
    {OptionType::option, options.name, OptionsManager::event},
#include "storage/options/Options.inc"
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(EnumName(one.type));
        const bool before = one.value;
        std::vector<bool> told;
        const Subscription listening = one.event.Subscribe([&](bool value) { told.push_back(value); });
        const Subscription failing = one.event.Subscribe([](bool) { throw std::runtime_error("listener"); });
        manager.GameManagerSnapshotData._optionChanged = false;
        options.ChangeOption(one.type);
        EXPECT_EQ(one.value, !before);
        EXPECT_EQ(told, std::vector{!before});
        EXPECT_EQ(manager.GameManagerSnapshotData._optionChanged, one.type != OptionType::SOUND_ON);
        const std::string stored = Preferences::GetText("SAVED_OPTIONS");
        options.ChangeOption(one.type);
        EXPECT_EQ(one.value, before);
        EXPECT_NE(stored, Preferences::GetText("SAVED_OPTIONS"));
    }
    const std::string before = Preferences::GetText("SAVED_OPTIONS");
    options.ChangeOption(OptionType::SIDE_EDGES);
    EXPECT_EQ(Preferences::GetText("SAVED_OPTIONS"), before);
}

TEST_F(OptionsTest, DarkModeRemembersTheThemes) {
    OptionsManager options;
    const auto themes = [&] {
        return std::vector{options.BackgroundId, options.CardFrontId, options.CardBackId};
    };
    options.ChangeVisualOption(OptionType::CARD_FRONT, 5);
    options.ChangeOption(OptionType::DARK_MODE);
    EXPECT_EQ(themes(), (std::vector{628, 17, 317}));
    options.ChangeVisualOption(OptionType::BACKGROUND, 610);
    options.ChangeOption(OptionType::DARK_MODE);
    EXPECT_EQ(themes(), (std::vector{629, 5, 300}));
}

TEST_F(OptionsTest, SettingsOfAGameType) {
    OptionsManager options;
    const size_t count = AppData::ApplicationParameters->AllGames.size();
    EXPECT_TRUE(options.OnlySolvableGames(SolitaireType::SCORPION)) << "no game of this edition";
    options.ToggleOfferAutocompleteOption(SolitaireType::SCORPION);
    EXPECT_FALSE(options.IsOfferAutocompleteOptionTurnedOn(SolitaireType::SCORPION));
    const Options stored = Stored();
    ASSERT_EQ(stored.SolitaireTypeOptions.size(), count + 1);
    EXPECT_EQ(ToJson(stored.SolitaireTypeOptions.back()),
              "{\"game\":9,\"onlySolvable\":true,\"offerAutocomplete\":false}");
}
