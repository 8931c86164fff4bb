// Every language's tables are complete, and every text can be built from them.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "localization/LanguagePack.h"
#include "localization/Languages.h"
#include "runtime/base/Log.h"

namespace {

// The same list is included twice with a different meaning of TEXT, first for the names and then
// for the fields. Both vectors therefore have the same order, and KEYS[i] is the name of TEXTS[i]
// in every message below.
#define TEXT(key) #key,
const std::vector<std::string> KEYS = {
#include "localization/Texts.inc"
};
#undef TEXT

// Pointers to members let a loop read each text from whichever localization it holds, without
// naming the fields one by one.
#define TEXT(key) &LocalizedTexts::key,
const std::vector<std::string LocalizedTexts::*> TEXTS = {
#include "localization/Texts.inc"
};
#undef TEXT

// A pattern whose common wording is null has nothing to fall back on, so each pack must bring its
// own. The constant has to be declared before the list is included.
constexpr const char* REQUIRED = nullptr;
#define PATTERN(name, common) {#name, common},
const std::vector<std::pair<std::string, const char*>> PATTERNS = {
#include "localization/Patterns.inc"
};
#undef PATTERN

// Rows without a pack are passed over. The trace adds the language's own name to each failure. An
// ASSERT that fails inside the callback leaves only that call, so the remaining languages are
// still looked at.
void ForEachPack(const std::function<void(Language, const LanguagePack&)>& look) {
    for (const LanguageRow& row : AllLanguages()) {
        if (!row.pack) continue;
        SCOPED_TRACE(row.nativeName);
        look(row.language, row.pack());
    }
}

// All that is built from values, one after the other.
std::string BuildAll(const BaseLocalization& texts, int n, bool flag) {
    // The wording does not matter here, as the result is only searched for leftover braces. The
    // same n serves as count, as score and as the value of several enums, so with large numbers
    // the builders also meet enum values that have no name and must still return a finished text.
    const std::string some = "some";
    const DateTime day = DateTime::FromParts(2024, 5, 1);
    const SolitaireType type{n};
    // A builder that is added to the localization has to be added to this chain too, or its
    // pattern goes unchecked by PatternsNameOnlyWhatExists.
    std::string all;
    // clang-format off
    all += texts.TheNameIsTooLongText(n) + texts.TheNameIsTooShortText(n) + texts.IsNotAllowedInTheNameText(U'<');
    all += texts.LongGameNameText(type, flag) + texts.ShortGameNameText(type) + texts.MoreGames(flag);
    all += texts.ShortGameTypeText(SolitaireUiGroupType{n}, flag) + texts.GetGameMode(PlayMode{n});
    all += texts.PerformanceNumberFormat(n) + texts.AchievementDifficultyLevelHeader(n, n);
    all += texts.TotalWinsPerentage(n, n) + texts.PageNumber(n, n) + texts.PerformanceTimeFormat(n);
    all += texts.DateRangeForWeekHeader(day, day) + texts.PerformanceDate(day);
    all += texts.DailyChallengeMonthAndYear(day) + texts.DailyChallengeDateEndGame(day);
    all += texts.MagicWandCooldownCountdown(n) + texts.ScoreText(n) + texts.CumulativeVegasScoreText(n, flag);
    all += texts.MovesText(n, flag) + texts.HintNumberText(n, n) + texts.NumberedGameStarted(type, n);
    all += texts.DailyChallengeStarted(type, flag) + texts.MastersWayGameStarted(type, flag);
    all += texts.YourStreakWillBeLost(n) + texts.CollectiblesTextForInGameMenu() + texts.CollectiblesButton();
    all += texts.GetTapGamesToSwitchGameTypeText(flag) + texts.LoadingAdWithDots(3);
    all += texts.FreecellExplanationGeneralYouTriedToMoveXCards(n);
    all += texts.FreecellExplanationSpecificYouTriedToMoveXCards(n, flag);
    all += texts.FreecellExplanationThereAreMultipleEmptyCells(n);
    all += texts.FreecellExplanationAndMultipleEmptyPiles(n, flag);
    all += texts.FreecellExplanationYouCanMoveMultipleCards(n, flag);
    all += texts.AutoMoveFromWasteToEmptyPileText() + texts.AutoMoveFromWasteToEmptyPileDescText();
    all += texts.AddedAnOptionToChangeTheCardsSize(flag) + texts.WhereToChangeLanguageInstructions();
    all += texts.InvalidCode() + texts.StatisticsWithDash() + texts.GamesWonWithoutUndoStatsScreen(flag);
    all += texts.LeaderboardHeader(flag) + texts.LeaderboardEntry(HighScoreType{n}, n);
    all += texts.NewHighscore(some, some) + texts.AchievementTextWithInfo(some, some);
    // Three entries of the same game exercise the joining of a list, not just a single item.
    all += texts.LeftToUnlockText({{type, n}, {type, n}, {type, n}}) + texts.TimeHeaderForEndGame();
    all += texts.StreakHeaderForEndGame() + texts.ScoreHeaderForEndGame() + texts.VegasHeaderForEndGame();
    all += texts.MovesHeaderForEndGame() + texts.MastersWayButtonEndGame(flag) + texts.JourneyButtonEndGame(flag);
    all += texts.DailyChallengeButtonEndGame(flag) + texts.ChangeGameButtonEndGame(flag);
    all += texts.EndGameNextChallengeButton() + texts.BackToTheMapNewGameButton() + texts.NewRankEndGame(some);
    all += texts.NewAchievementEndGame(some) + texts.CurrentDailyChallengeNumber(n);
    all += texts.DailyChallengeEndGameText(EndGameDailyChallengeMessageType{n});
    all += texts.NoInternetEndGameDailyChallenge() + texts.LoadingLeaderboardFailedEndGameDailyChallenge();
    all += texts.MastersWayLevelCompletedHeader(flag) + texts.MastersWayAllLevelsSolvedHeader(flag);
    all += texts.MastersWayEndGameHeader(flag) + texts.MastersWayChallengesLeftForLevelBody(n);
    all += texts.MastersWayWinRate(n) + texts.MastersWayLevelName(n) + texts.MastersWayGameNumber(n);
    all += texts.MastersWayHelp() + texts.CurrentJourneyCountdown(n) + texts.JourneysPlayLevel(n);
    all += texts.JourneyLevelNumber(n) + texts.JourneyTokenExplanation(n) + texts.JourneyTitle(JourneyTitleEnum{n});
    all += texts.JourneyLevelRestrictionCountDown(some) + texts.MovesLeftInCorrectOrder(some);
    all += texts.TimeLeftInCorrectOrder(some) + texts.JourneyTutorialTitleWithAppropriateLineBreaks(flag);
    all += texts.JourneyTutorialFirstPartWithAppropriateLineBreaks(flag);
    all += texts.JourneyTutorialSecondPartWithAppropriateLineBreaks(flag);
    all += texts.NextJourneyWillStartInCollectiblesScreen() + texts.WinsLeftToLevelUp(n, flag);
    all += texts.LevelRewardUnlocked(ThemesItemType{n}, flag) + texts.LevelNumberOfWins(n, n);
    all += texts.NoInternetYouCanClaimTheRewardLaterFromThemesScreen() + texts.WatchTheWholeAdForRewardSolStories();
    all += texts.SolStoriesAlbumHeaderInEndGamePortrait(n, SolStoriesAlbumTitle{n});
    all += texts.ContinueButtonSolStoriesScreen() + texts.GetCardRepresentation(Suit{1}, Rank{n});
    all += texts.GetRankRepresentation(Rank{n}) + texts.GetSpriteRepresentaionOfRank(Rank{n}) + texts.AppName();
    // clang-format on
    return all;
}

}  // namespace

TEST(Packs, EachTextStandsOnceInTheCommonOrder) {
    // The number is fixed on purpose of the check: whoever adds or removes a key has to change it
    // here as well.
    ASSERT_EQ(KEYS.size(), 487u);
    ForEachPack([](Language, const LanguagePack& pack) {
        // The loop runs to the longer of the two lists, so that both a pack that ends too early
        // and one with rows left over are reported. The two checks on i stop the callback before
        // either list is read past its end.
        for (size_t i = 0; i < std::max(KEYS.size(), pack.texts.size()); ++i) {
            ASSERT_LT(i, pack.texts.size()) << "missing at the end: " << KEYS[i];
            ASSERT_LT(i, KEYS.size()) << "more texts than keys";
            const auto key = static_cast<size_t>(pack.texts[i].key);
            // The smaller number names the culprit. If text 5 is missing, row 5 holds key 6 and
            // the message names 5; if text 4 is doubled, row 5 holds key 4 and the message names
            // 4. Since i is already known to be in range, the smaller of the two is as well,
            // whatever the key.
            ASSERT_EQ(key, i) << "missing, doubled or out of order: " << KEYS[std::min(key, i)];
        }
    });
}

// Unlike the texts, patterns may stand in any order and may be left out when there is a common
// wording. Two rows for one pattern are wrong even then.
TEST(Packs, EachPatternAndNameStandsOnce) {
    ForEachPack([](Language, const LanguagePack& pack) {
        for (size_t i = 0; i < PATTERNS.size(); ++i) {
            // The position in PATTERNS is compared with the number of the key, so the keys must be
            // numbered in the order of Patterns.inc.
            const auto count =
                std::count_if(pack.patterns.begin(), pack.patterns.end(),
                              [&](const auto& row) { return static_cast<size_t>(row.key) == i; });
            EXPECT_LE(count, 1) << PATTERNS[i].first;
            EXPECT_TRUE(count || PATTERNS[i].second) << "missing: " << PATTERNS[i].first;
        }
        // Game names have no common wording to fall back on: each game needs exactly one row in
        // each pack.
        for (const SolitaireType type : EnumMembers<SolitaireType>()) {
            const auto count = std::count_if(pack.games.begin(), pack.games.end(),
                                             [&](const GameName& game) { return game.type == type; });
            EXPECT_EQ(count, 1) << EnumName(type);
        }
        // For the groups, the number of rows and the first one are compared, so a doubled group
        // that hides a missing one would not be noticed here.
        EXPECT_EQ(pack.groups.size(), EnumMembers<SolitaireUiGroupType>().size());
        EXPECT_EQ(pack.groups.front().group, SolitaireUiGroupType::KLONDIKE);
    });
}

// A placeholder that is not filled in shows up in two ways: as a brace left in the finished text
// or as an error in the log. Both are gathered over all languages, and comparing with an empty
// list prints the logged lines when the test fails.
TEST(Packs, PatternsNameOnlyWhatExists) {
    std::vector<std::string> errors;
    Log::SetReceiver([&](LogLevel level, std::string_view line) {
        if (level == LogLevel::ERROR) errors.emplace_back(line);
    });
    ForEachPack([](Language language, const LanguagePack&) {
        const BaseLocalization texts(language);
        for (size_t i = 0; i < TEXTS.size(); ++i) {
            // The fixed texts take no values, so a brace in one of them means a pattern has ended
            // up in the wrong table.
            EXPECT_EQ((texts.*TEXTS[i]).find_first_of("{}"), std::string::npos) << KEYS[i];
        }
        // The small numbers reach different plural forms: in Slavic languages, for instance, 1, 2
        // and 5 take different endings, and 11 and 22 need not follow 1 and 2. The large ones need
        // grouped digits. Each number is built with both values of the flag, because many wordings
        // have two variants.
        for (const int n : {0, 1, 2, 3, 5, 11, 22, 1'000, 70'000, 90'000, 10'000'000}) {
            EXPECT_EQ(BuildAll(texts, n, true).find_first_of("{}"), std::string::npos) << n;
            EXPECT_EQ(BuildAll(texts, n, false).find_first_of("{}"), std::string::npos) << n;
        }
    });
    // The receiver holds a reference to the local list of errors, so it must be removed before the
    // test ends.
    Log::SetReceiver({});
    EXPECT_EQ(errors, std::vector<std::string>());
}

// The check of the common order looks at keys and not at wording, so an empty text would pass
// there. For English, every field must have something in it.
TEST(Packs, EnglishLeavesNoTextOut) {
    const BaseLocalization english(Language::ENGLISH);
    for (size_t i = 0; i < TEXTS.size(); ++i) EXPECT_FALSE((english.*TEXTS[i]).empty()) << KEYS[i];
}
