#include <gtest/gtest.h>

#include "core/AppData.h"
#include "core/Constants.h"
#include "core/EditionSettings.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "core/common/Lists.h"
#include "core/tables/Dictionaries.h"
#include "endgame/EndGameAnimationName.h"
#include "endgame/achievements/AchievementType.h"
#include "engine/rules/BaseGameRules.h"
#include "localization/BaseLocalization.h"
#include "localization/Language.h"
#include "localization/Languages.h"
#include "telemetry/thrask/ThraskDailyJsonDataV4.h"
#include "tutorials/rules/TutorialPageTable.h"
#include "ui/windows/newgame/GameCategories.h"

namespace {

TEST(EnumName, FindsMembersAcrossGapsAndNumbersElsewhere) {
    EXPECT_EQ(EnumName(SolitaireType::KLONDIKE_1_CARD), "KLONDIKE_1_CARD");
    EXPECT_EQ(EnumName(SolitaireType::EASY_HIDDEN_TRIPEAKS), "EASY_HIDDEN_TRIPEAKS");
    EXPECT_EQ(EnumName(static_cast<SolitaireType>(4)), "4");
    EXPECT_EQ(EnumName(static_cast<SolitaireType>(-7)), "-7");
    EXPECT_EQ(EnumName(ErrorSource::MAGIC_WAND), "MAGIC_WAND");
    EXPECT_EQ(EnumValue<StartGameOrigin>("ACHIEVEMENTS"), StartGameOrigin::ACHIEVEMENTS);
    EXPECT_EQ(EnumValue<StartGameOrigin>("25"), std::nullopt);
}

template <class Key, class Row>
std::set<Key> Keys(const Table<Key, Row>& table) {
    std::set<Key> keys;
    for (const auto& [key, row] : table) keys.insert(key);
    EXPECT_EQ(keys.size(), table.size()) << "a row stands twice";
    return keys;
}

template <class Key>
std::set<Key> Members() {
    const std::vector<Key> members = EnumMembers<Key>();
    return {members.begin(), members.end()};
}

TEST(Tables, HaveARowForEveryMember) {
    EXPECT_EQ(Keys(Dictionaries::ApplicationDictionary()), Members<ApplicationType>());
    EXPECT_EQ(Keys(Dictionaries::GamesDictionary()), Members<SolitaireType>());
    for (const Language language : EnumMembers<Language>())
        EXPECT_TRUE(FindLanguage(language)) << EnumName(language);
    EXPECT_EQ(Keys(Dictionaries::EndGameAnimations()), Members<EndGameAnimationName>());
    EXPECT_EQ(Keys(Dictionaries::AchievementsDictionary()), Members<AchievementType>());
}

TEST(Tables, EveryGameHasItsClassesAndThresholds) {
    for (const auto& [type, row] : Dictionaries::GamesDictionary()) {
        SCOPED_TRACE(EnumName(type));
        EXPECT_TRUE(row.LayoutManager && row.GameController && row.RulesSet);
        EXPECT_GE(row.MaxPlayTimeForWendleInSeconds, 3600);
        const bool isVegas = row.SolitaireFamily == SolitaireFamily::VEGAS;
        EXPECT_EQ(row.MinimumTimeThatAwardsBonus == 0, isVegas);
        EXPECT_EQ(row.DailyChallengeFileName.empty(), isVegas);
        EXPECT_FALSE(row.HasMastersWayMode && row.MastersWayFileName.empty());
    }
}

TEST(Tables, EditionsOfferTheirOwnGames) {
    const auto& editions = Dictionaries::ApplicationDictionary();
    const auto& full = editions[ApplicationType::ANDROID_MARISEL].AllGames;
    EXPECT_EQ(std::set(full.begin(), full.end()), Members<SolitaireType>());
    EXPECT_EQ(full.back(), SolitaireType::MEMORY);
    EXPECT_EQ(editions[ApplicationType::IOS_MARISEL].AllGames.back(), SolitaireType::EASY_MEMORY);
    std::set<std::string> codes;
    for (const auto& [edition, row] : editions) {
        SCOPED_TRACE(EnumName(edition));
        EXPECT_NE(std::find(row.AllGames.begin(), row.AllGames.end(), row.DefaultGame), row.AllGames.end());
        EXPECT_TRUE(codes.insert(EditionSettings::Of(edition).ApplicationCode).second);
    }
}

TEST(Tables, EveryGameStandsInTheReportsTheCategoriesAndTheRules) {
    ThraskDailyJsonDataV4 report;
    const BaseLocalization english(Language::ENGLISH);
    for (const SolitaireType type : EnumMembers<SolitaireType>()) {
        EXPECT_TRUE(report.Game(type)) << EnumName(type);
        EXPECT_GE(HowToPlayPages(type, english).size(), 2U) << EnumName(type);
    }
    for (const auto& [edition, row] : Dictionaries::ApplicationDictionary()) {
        std::vector<SolitaireType> listed;
        for (const GameCategory& category : CategoriesOf(edition))
            listed.insert(listed.end(), category.Games.begin(), category.Games.end());
        EXPECT_TRUE(std::ranges::is_permutation(listed, row.AllGames)) << EnumName(edition);
    }
}

TEST(Tables, AnUnknownEditionStopsTheStart) {
    try {
        AppData::SelectEdition(static_cast<ApplicationType>(17));
        FAIL();
    } catch (const std::exception& failure) {
        EXPECT_STREQ(failure.what(), "Unknown application type: 17");
    }
    EXPECT_EQ(AppData::ApplicationType, ApplicationType::ANDROID_MARISEL);
}

TEST(Tables, AchievementsBelongToTheEditionsWithTheirGame) {
    using enum ApplicationType;
    using enum AchievementType;
    const std::vector<ApplicationType> all = EnumMembers<ApplicationType>();
    const std::pair<AchievementType, std::vector<ApplicationType>> examples[] = {
        {FIRST_WIN, all},
        {VEGAS_2_WINS_STREAK, {ANDROID_MARISEL, IOS_MARISEL, ANDROID_TRESSEN, ANDROID_ALT_MARISEL}},
        {SPIDER_4_SUITS_WIN, {ANDROID_MARISEL, IOS_MARISEL, ANDROID_DREVIK, ANDROID_ALT_MARISEL}},
        {FREECELL_UNDER_3_MINUTES, {ANDROID_MARISEL, IOS_MARISEL, ANDROID_KELMAR, ANDROID_ALT_MARISEL}},
        {MEMORY_WON_UNDER_70_MOVES, {ANDROID_MARISEL, IOS_MARISEL, ANDROID_ALT_MARISEL}},
        {ONE_WIN_OF_EACH_GAME_TYPE, {ANDROID_MARISEL, IOS_MARISEL, ANDROID_ALT_MARISEL}},
    };
    for (const auto& [achievement, editions] : examples)
        EXPECT_EQ(Dictionaries::AchievementsDictionary()[achievement], editions) << EnumName(achievement);
}

TEST(Tables, TheExampleOfAFourColorGameIsOneThatTheEditionHas) {
    for (const auto& [edition, row] : Dictionaries::ApplicationDictionary()) {
        std::vector<SolitaireType> possible = row.AllGames;
        std::erase_if(possible, [](SolitaireType type) {
            return !Dictionaries::GamesDictionary()[type].RulesSet()->CanUseFourColorCards;
        });
        EXPECT_EQ(row.FourColorGame.has_value(), !possible.empty()) << EnumName(edition);
        EXPECT_TRUE(possible.empty() || Contains(possible, row.FourColorGame.value())) << EnumName(edition);
    }
}

TEST(Tables, FiguresAreWholeAndTakeAllCards) {
    for (const auto& [name, row] : Dictionaries::EndGameAnimations()) {
        SCOPED_TRACE(EnumName(name));
        int cards = 0;
        for (const EndGamePath& path : row.Paths) {
            cards += path.NumberOfCardsPerDeck;
            // An open outline would make its cards jump from its end to its start.
            const auto& curves = path.OriginalSetupCurves;
            EXPECT_LE((curves.back().CurveEnd - curves.front().CurveStart).Length(), 2);
        }
        EXPECT_EQ(cards, 52);
    }
}

TEST(Constants, EveryRewardIsAThemeToBeWon) {
    const auto isFree = [](int id) {
        const auto& items = Constants::THEMES_ITEMS_SETUP;
        const auto item =
            std::find_if(items.begin(), items.end(), [&](const auto& each) { return each.ItemId == id; });
        if (item == items.end()) throw std::out_of_range("no theme " + std::to_string(id));
        return item->ItemMode == ThemesItemMode::FREE;
    };
    for (const int id : Constants::DEFAULT_REWARDS_ORDER) EXPECT_FALSE(isFree(id)) << id;
    for (const int id : Constants::DEFAULT_REWARDS_ORDER_KELMAR_APP) EXPECT_FALSE(isFree(id)) << id;
    for (const int id : {19, 300, 629, 17, 317, 628}) EXPECT_TRUE(isFree(id)) << id;
    static_assert(Constants::DEFAULT_REWARDS_ORDER.size() == Constants::DEFAULT_WINS_PER_REWARD.size());
    static_assert(Constants::DEFAULT_REWARDS_ORDER_KELMAR_APP.size() ==
                  Constants::DEFAULT_WINS_PER_REWARD_KELMAR_APP.size());
}

}  // namespace
