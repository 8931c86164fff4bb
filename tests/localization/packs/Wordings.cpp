#include "Wordings.h"

#include "core/EnumName.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"
#include "endgame/achievements/AchievementType.h"
#include "engine/cards/Rank.h"
#include "engine/cards/Suit.h"
#include "modes/daily/EndGameDailyChallengeMessageType.h"
#include "modes/journeys/JourneyLevel.h"
#include "modes/journeys/JourneyTitleEnum.h"
#include "modes/leaderboards/HighScoreType.h"
#include "rewards/albums/SolStoriesAlbumTitle.h"
#include "rewards/themes/ThemesItemSetup.h"
#include "runtime/base/Encoding.h"

namespace {

using GamesLeft = std::vector<std::pair<SolitaireType, int>>;

template <class T>
T Parse(const std::string& text) {
    if constexpr (std::is_same_v<T, std::string>) {
        return text;
    } else if constexpr (std::is_same_v<T, char32_t>) {
        return ToCodePoints(text).at(0);
    } else if constexpr (std::is_same_v<T, bool>) {
        if (text == "true" || text == "false") return text == "true";
    } else if constexpr (std::is_same_v<T, DateTime>) {
        const auto parts = Split(text, '-');
        return DateTime::FromParts(Parse<int>(parts.at(0)), Parse<int>(parts.at(1)), Parse<int>(parts.at(2)));
    } else if constexpr (std::is_same_v<T, GamesLeft>) {
        GamesLeft games;
        for (const std::string& game : Split(text == "none" ? "" : text, '+')) {
            const auto parts = Split(game, ':');
            games.emplace_back(Parse<SolitaireType>(parts.at(0)), Parse<int>(parts.at(1)));
        }
        return games;
    } else {
        if (const auto number = ParseInteger(text)) return static_cast<T>(*number);
        if constexpr (std::is_enum_v<T>) {
            if (const auto member = EnumValue<T>(text)) return *member;
        }
    }
    throw std::runtime_error("this argument doesn't fit: " + text);
}

template <class T>
Arguments Samples() {
    if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, char32_t>) return {"12"};
    if constexpr (std::is_same_v<T, bool>) return {"false", "true"};
    if constexpr (std::is_same_v<T, int>)
        return Split("0 1 2 3 4 5 7 11 21 22 70 1000 4000 90000 10000000", ' ');
    if constexpr (std::is_same_v<T, GamesLeft>) return {"SCORPION:1", "SCORPION:3+EIGHTOFF:2+MEMORY:1"};
    Arguments samples;
    if constexpr (std::is_same_v<T, DateTime>) {
        for (int month = 1; month <= 12; ++month) samples.push_back("2024-" + std::to_string(month) + "-21");
    } else if constexpr (std::is_same_v<T, SolitaireType>) {
        for (const T type : EnumMembers<T>()) samples.push_back(EnumName(type));
    } else {
        const int count = std::is_same_v<T, Suit> ? 4 : std::is_same_v<T, Rank> ? 13 : 20;
        for (int number = 0; number < count; ++number) samples.push_back(std::to_string(number));
    }
    return samples;
}

// Every sample of every argument occurs; a flag occurs with each sample of the argument before it.
std::vector<Arguments> Combine(const std::vector<Arguments>& columns) {
    size_t longest = 1;
    for (const Arguments& column : columns) longest = std::max(longest, column.size());
    std::vector<Arguments> rows;
    for (size_t shift = 0; shift < std::max<size_t>(columns.size(), 1); ++shift) {
        for (size_t i = 0; i < longest; ++i) {
            Arguments& row = rows.emplace_back();
            for (const Arguments& column : columns)
                row.push_back(column[(i + shift * row.size()) % column.size()]);
        }
    }
    return rows;
}

template <class... T>
Wording Builder(const char* name, std::string (BaseLocalization::*builder)(T...) const) {
    const auto say = [builder](const BaseLocalization& texts, const Arguments& arguments) {
        if (arguments.size() != sizeof...(T)) throw std::runtime_error("wrong number of arguments");
        return [&]<size_t... I>(std::index_sequence<I...>) {
            return (texts.*builder)(Parse<std::decay_t<T>>(arguments[I])...);
        }
        (std::index_sequence_for<T...>());
    };
    return {name, false, say, Combine({Samples<std::decay_t<T>>()...})};
}

std::vector<Wording> Collect() {
    static const std::pair<const char*, std::string LocalizedTexts::*> TEXTS[] = {
#define TEXT(key) {#key, &LocalizedTexts::key},
#include "localization/Texts.inc"
#undef TEXT
    };
    std::vector<Wording> all;
    for (const auto& text : TEXTS) {
        const auto say = [&text](const BaseLocalization& texts, const Arguments&) {
            return texts.*text.second;
        };
        all.push_back({text.first, true, say, {Arguments()}});
    }
#define BUILDER(name) all.push_back(Builder(#name, &BaseLocalization::name))
    BUILDER(TheNameIsTooLongText);
    BUILDER(TheNameIsTooShortText);
    BUILDER(IsNotAllowedInTheNameText);
    BUILDER(LongGameNameText);
    BUILDER(ShortGameNameText);
    BUILDER(ShortGameTypeText);
    BUILDER(MoreGames);
    BUILDER(GetGameMode);
    BUILDER(NumbersFormat);
    BUILDER(PerformanceNumberFormat);
    BUILDER(AchievementDifficultyLevelHeader);
    BUILDER(AchievementLeftToUnlockText);
    BUILDER(TotalWinsPerentage);
    BUILDER(PageNumber);
    BUILDER(MonthText);
    BUILDER(DateWithDayAndMonth);
    BUILDER(DateRangeForWeekHeader);
    BUILDER(ConvertDateTimeToDisplayableDate);
    BUILDER(ConvertEpochToDisplayableDate);
    BUILDER(PerformanceDate);
    BUILDER(DailyChallengeMonthAndYear);
    BUILDER(DailyChallengeDateEndGame);
    BUILDER(PerformanceTimeFormat);
    BUILDER(Countdown);
    BUILDER(MagicWandCooldownCountdown);
    BUILDER(ScoreText);
    BUILDER(CumulativeVegasScoreText);
    BUILDER(MovesText);
    BUILDER(HintNumberText);
    BUILDER(NumberedGameStarted);
    BUILDER(DailyChallengeStarted);
    BUILDER(MastersWayGameStarted);
    BUILDER(YourStreakWillBeLost);
    BUILDER(CollectiblesTextForInGameMenu);
    BUILDER(CollectiblesButton);
    BUILDER(GetGamesSpriteAndText);
    BUILDER(GetTapGamesToSwitchGameTypeText);
    BUILDER(LoadingAdWithDots);
    BUILDER(FreecellExplanationGeneralYouTriedToMoveXCards);
    BUILDER(FreecellExplanationSpecificYouTriedToMoveXCards);
    BUILDER(FreecellExplanationThereAreMultipleEmptyCells);
    BUILDER(FreecellExplanationAndMultipleEmptyPiles);
    BUILDER(FreecellExplanationYouCanMoveMultipleCards);
    BUILDER(AutoMoveFromWasteToEmptyPileText);
    BUILDER(AutoMoveFromWasteToEmptyPileDescText);
    BUILDER(AddedAnOptionToChangeTheCardsSize);
    BUILDER(WhereToChangeLanguageInstructions);
    BUILDER(TipWithColon);
    BUILDER(InvalidCode);
    BUILDER(StatisticsWithDash);
    BUILDER(GamesWonWithoutUndoStatsScreen);
    BUILDER(LeaderboardHeader);
    BUILDER(LeaderboardEntry);
    BUILDER(GotIntoHighscoresText);
    BUILDER(GotHighscoreTypeText);
    BUILDER(NewHighscore);
    BUILDER(AchievementDescription);
    BUILDER(AchievementTextWithInfo);
    BUILDER(LeftToUnlockText);
    BUILDER(TimeHeaderForEndGame);
    BUILDER(StreakHeaderForEndGame);
    BUILDER(ScoreHeaderForEndGame);
    BUILDER(VegasHeaderForEndGame);
    BUILDER(MovesHeaderForEndGame);
    BUILDER(MastersWayButtonEndGame);
    BUILDER(DailyChallengeButtonEndGame);
    BUILDER(JourneyButtonEndGame);
    BUILDER(ChangeGameButtonEndGame);
    BUILDER(EndGameNextChallengeButton);
    BUILDER(BackToTheMapNewGameButton);
    BUILDER(NewAchievementEndGame);
    BUILDER(NewRankEndGame);
    BUILDER(CurrentDailyChallengeNumber);
    BUILDER(DailyChallengesLeftForAday);
    BUILDER(DailyChallengeEndGameText);
    BUILDER(NoInternetEndGameDailyChallenge);
    BUILDER(LoadingLeaderboardFailedEndGameDailyChallenge);
    BUILDER(MastersWayLevelCompletedHeader);
    BUILDER(MastersWayAllLevelsSolvedHeader);
    BUILDER(MastersWayEndGameHeader);
    BUILDER(MastersWayChallengesLeftForLevelBody);
    BUILDER(MastersWayWinRate);
    BUILDER(MastersWayLevelName);
    BUILDER(MastersWayGameNumber);
    BUILDER(MastersWayHelp);
    BUILDER(JourneyTitle);
    BUILDER(CurrentJourneyCountdown);
    BUILDER(JourneysPlayLevel);
    BUILDER(JourneyLevelNumber);
    BUILDER(JourneyTokenExplanation);
    BUILDER(GetTokenSpritesText);
    BUILDER(JourneyLevelObjectiveExplanation);
    BUILDER(JourneyLevelObjectiveInDepthExplanation);
    BUILDER(JourneyLevelRestrictionCountDown);
    BUILDER(MovesLeftInCorrectOrder);
    BUILDER(TimeLeftInCorrectOrder);
    BUILDER(JourneyTutorialTitleWithAppropriateLineBreaks);
    BUILDER(JourneyTutorialFirstPartWithAppropriateLineBreaks);
    BUILDER(JourneyTutorialSecondPartWithAppropriateLineBreaks);
    BUILDER(NextJourneyWillStartInCollectiblesScreen);
    BUILDER(WinsLeftToLevelUp);
    BUILDER(LevelRewardUnlocked);
    BUILDER(UsesFourColorSuitsOnlyInSuitableGamesSuchAs);
    BUILDER(LevelNumberOfWins);
    BUILDER(NoInternetYouCanClaimTheRewardLaterFromThemesScreen);
    BUILDER(AlbumNumber);
    BUILDER(SolStoriesAlbumTitleText);
    BUILDER(SolStoriesAlbumHeaderInEndGamePortrait);
    BUILDER(WatchTheWholeAdForRewardSolStories);
    BUILDER(ContinueButtonSolStoriesScreen);
    BUILDER(GetCardRepresentation);
    BUILDER(GetRankRepresentation);
    BUILDER(GetSpriteRepresentaionOfRank);
    BUILDER(AppName);
    BUILDER(GetAndroidAltMariselAppName);
    BUILDER(GetAndroidStoreName);
    BUILDER(ShareLink);
#undef BUILDER
    std::ranges::find(all, "LoadingAdWithDots", &Wording::name)->samples = {{"3"}};  // not millions of dots
    return all;
}

}  // namespace

const std::vector<Wording>& AllWordings() {
    static const std::vector<Wording> all = Collect();
    return all;
}

const Wording& FindWording(const std::string& name) {
    const auto found = std::ranges::find(AllWordings(), name, &Wording::name);
    if (found == AllWordings().end()) throw std::runtime_error("no text or builder is called " + name);
    return *found;
}

Surroundings& TestSurroundings() {
    static Surroundings surroundings;
    return surroundings;
}

Surroundings Surroundings::Now() { return TestSurroundings(); }

void ResetSurroundings() {
    TestSurroundings() = {
        true, "#AABBCC", nullptr, {}, "help@example.org", "privacy@example.org", "example.org/get"};
}

void PlayJourneyLevel(const std::string& description) {
    const auto level = std::make_shared<JourneyLevel>();
    JourneyLevelObjective& objective = level->Objective;
    for (const std::string& word : Split(description, ' ')) {
        const auto parts = Split(word, '=');
        if (parts[0] == "rank") {
            objective.RelevantRank = Parse<Rank>(parts.at(1));
        } else if (parts[0] == "highest") {
            level->HighestRank = Parse<Rank>(parts.at(1));
        } else if (parts[0] == "suits") {
            for (const std::string& suit : Split(parts.at(1), '+'))
                objective.RelevantSuits.push_back(Parse<Suit>(suit));
        } else if (parts[0] == "moves") {
            objective.RestrictingMoves = true;
            objective.MaxMovesAllowed = Parse<int>(parts.at(1));
        } else if (parts[0] == "time") {
            objective.RestrictingTime = true;
            objective.MaxTimeAllowed = static_cast<float>(Parse<int>(parts.at(1)));
        } else {
            objective.ObjectiveType = Parse<JourneyLevelObjectiveType>(word);
        }
    }
    TestSurroundings().journeyLevel = level;
}

std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);) {
        if (const std::string_view bare = WithoutBlanks(part); !bare.empty()) parts.emplace_back(bare);
    }
    return parts;
}
