// The texts of BaseLocalization about challenges, journeys, rewards and editions: which values each pattern
// is given.
#include "core/AppData.h"
#include "core/common/CorvelCommon.h"
#include "engine/cards/Rank.h"
#include "engine/cards/Suit.h"
#include "localization/BaseLocalization.h"
#include "localization/LanguagePack.h"
#include "localization/PatternKey.h"
#include "localization/Surroundings.h"
#include "modes/journeys/JourneyLevel.h"

using P = PatternKey;

// --- End of game

std::string BaseLocalization::TimeHeaderForEndGame() const { return Build(P::TimeHeaderForEndGame); }
std::string BaseLocalization::StreakHeaderForEndGame() const { return Build(P::StreakHeaderForEndGame); }
std::string BaseLocalization::ScoreHeaderForEndGame() const { return Build(P::ScoreHeaderForEndGame); }
std::string BaseLocalization::VegasHeaderForEndGame() const { return Build(P::VegasHeaderForEndGame); }
std::string BaseLocalization::MovesHeaderForEndGame() const { return Build(P::MovesHeaderForEndGame); }

// The quoted names, here "small", are how a pattern refers to its values. Renaming one means
// changing it in the patterns of all packs that use it.
std::string BaseLocalization::MastersWayButtonEndGame(bool smallSpaceInd) const {
    return Build(P::MastersWayButtonEndGame, {{"small", smallSpaceInd}});
}

std::string BaseLocalization::DailyChallengeButtonEndGame(bool smallSpaceInd) const {
    return Build(P::DailyChallengeButtonEndGame, {{"small", smallSpaceInd}});
}

std::string BaseLocalization::JourneyButtonEndGame(bool smallSpaceInd) const {
    return Build(P::JourneyButtonEndGame, {{"small", smallSpaceInd}});
}

std::string BaseLocalization::ChangeGameButtonEndGame(bool smallSpaceInd) const {
    return Build(P::ChangeGameButtonEndGame, {{"small", smallSpaceInd}});
}

std::string BaseLocalization::EndGameNextChallengeButton() const {
    return Build(P::EndGameNextChallengeButton);
}

std::string BaseLocalization::BackToTheMapNewGameButton() const {
    return Build(P::BackToTheMapNewGameButton);
}

// The achievement's text goes in as it comes, so the caller must pass it in the current language
// already.
std::string BaseLocalization::NewAchievementEndGame(const std::string& achievementBodyText) const {
    return Build(P::NewAchievementEndGame, {{"achievement", achievementBodyText}});
}

std::string BaseLocalization::NewRankEndGame(const std::string& rankName) const {
    return Build(P::NewRankEndGame, {{"rank", rankName}});
}

// --- Daily challenges

std::string BaseLocalization::CurrentDailyChallengeNumber(int challengeNumber) const {
    return Build(P::CurrentDailyChallengeNumber, {{"challenge", challengeNumber}});
}

std::string BaseLocalization::DailyChallengesLeftForAday(int numberOfChallengesLeft) const {
    return Build(P::DailyChallengesLeftForAday, {{"challenges", numberOfChallengesLeft}});
}

// Gives the pattern the number twice: "left" as a bare number to choose a wording by, and
// "leftText" as the finished phrase from DailyChallengesLeftForAday. With 2 left, "left" is 2 and
// "leftText" is that phrase built for 2. Renumbering the enumeration would change what players
// read.
std::string BaseLocalization::DailyChallengeEndGameText(
    EndGameDailyChallengeMessageType endGameDailyChallengeMessageType) const {
    // The enumeration's numbers are the challenges left.
    const int left = static_cast<int>(endGameDailyChallengeMessageType);
    return Build(P::DailyChallengeEndGameText,
                 {{"left", left}, {"leftText", DailyChallengesLeftForAday(left)}});
}

std::string BaseLocalization::NoInternetEndGameDailyChallenge() const {
    return Build(P::NoInternetEndGameDailyChallenge);
}

std::string BaseLocalization::LoadingLeaderboardFailedEndGameDailyChallenge() const {
    return Build(P::LoadingLeaderboardFailedEndGameDailyChallenge);
}

// --- Master's Way

std::string BaseLocalization::MastersWayLevelCompletedHeader(bool isPortrait) const {
    // The orientation comes from the caller and isn't looked up here, so a window that is turned
    // has to ask for the text again. The same holds for the other builders with isPortrait.
    return Build(P::MastersWayLevelCompletedHeader, {{"portrait", isPortrait}});
}

std::string BaseLocalization::MastersWayAllLevelsSolvedHeader(bool isPortrait) const {
    return Build(P::MastersWayAllLevelsSolvedHeader, {{"portrait", isPortrait}});
}

std::string BaseLocalization::MastersWayEndGameHeader(bool isPortrait) const {
    return Build(P::MastersWayEndGameHeader, {{"portrait", isPortrait}});
}

std::string BaseLocalization::MastersWayChallengesLeftForLevelBody(int numberOfChallengesLeft) const {
    return Build(P::MastersWayChallengesLeftForLevelBody, {{"games", numberOfChallengesLeft}});
}

// The rate is passed on unchanged under the name "share"; nothing here rounds it or limits its
// range.
std::string BaseLocalization::MastersWayWinRate(int winRate) const {
    return Build(P::MastersWayWinRate, {{"share", winRate}});
}

std::string BaseLocalization::MastersWayLevelName(int levelNumber) const {
    return Build(P::MastersWayLevelName, {{"level", levelNumber}});
}

std::string BaseLocalization::MastersWayGameNumber(int gameNumber) const {
    return Build(P::MastersWayGameNumber, {{"game", gameNumber}});
}

std::string BaseLocalization::MastersWayHelp() const { return Build(P::MastersWayHelp); }

// --- Journeys

std::string BaseLocalization::JourneyTitle(JourneyTitleEnum journeyTitle) const {
    // The cast makes a negative number huge, so the single comparison below catches both ends: 0
    // to 7 find a title, while -1 and 8 give an empty text. The order of titles in each pack must
    // follow the enumeration.
    const auto index = static_cast<size_t>(journeyTitle);
    return index < _pack.journeys.size() ? Fill(_pack.journeys[index]) : "";
}

// The remaining time is first turned into words by Countdown, and the pattern only places the
// result in its sentence.
std::string BaseLocalization::CurrentJourneyCountdown(int timeLeft) const {
    return Build(P::CurrentJourneyCountdown, {{"countdown", Countdown(timeLeft)}});
}

std::string BaseLocalization::JourneysPlayLevel(int levelNumber) const {
    return Build(P::JourneysPlayLevel, {{"level", levelNumber}});
}

std::string BaseLocalization::JourneyLevelNumber(int levelNum) const {
    return Build(P::JourneyLevelNumber, {{"level", levelNum}});
}

// An unknown journey yields an empty token, but the sentence around it is still built.
std::string BaseLocalization::JourneyTokenExplanation(int journeyId) const {
    return Build(P::JourneyTokenExplanation, {{"token", GetTokenSpritesText(journeyId)}});
}

// The position in PICTURES is the journey's id: 0 shows icoPlaneYellow, 7 icoRocketYellow, and any
// id outside 0 to 7 gives an empty text. A further journey needs a picture here and a title in
// every pack, and both arrays must grow.
std::string BaseLocalization::GetTokenSpritesText(int journeyId) const {
    static const std::array<const char*, 8> PICTURES = {"icoPlaneYellow",   "icoCakeYellow",  "icoFishYellow",
                                                        "icoPenguinYellow", "icoHarpYellow",  "icoLeafYellow",
                                                        "icoPawYellow",     "icoRocketYellow"};
    const auto index = static_cast<size_t>(journeyId);
    return index < PICTURES.size() ? Build(P::GetTokenSpritesText, {{"picture", PICTURES[index]}}) : "";
}

// Differs from the in-depth form below only in the outer pattern and in which member of
// ObjectiveText is read; the values are the same for both.
std::string BaseLocalization::JourneyLevelObjectiveExplanation(bool withRestriction) const {
    return DescribeObjective(P::JourneyLevelObjectiveExplanation, &ObjectiveText::brief, withRestriction);
}

std::string BaseLocalization::JourneyLevelObjectiveInDepthExplanation(bool withRestriction) const {
    return DescribeObjective(P::JourneyLevelObjectiveInDepthExplanation, &ObjectiveText::inDepth,
                             withRestriction);
}

// Works in two steps: the pack's text for this type of objective is composed with the card values,
// then the result is put into the pattern KEY together with the limits. FORM is a pointer to a
// member and selects the brief or the in-depth text.
std::string BaseLocalization::DescribeObjective(PatternKey key, const char* ObjectiveText::*form,
                                                bool withRestriction) const {
    // Read once and kept in a local, so every value below belongs to the same level. Outside a
    // journey level there is nothing to describe, and the result is empty.
    const Surroundings now = Surroundings::Now();
    if (!now.journeyLevel) return "";
    const JourneyLevel& level = *now.journeyLevel;
    const JourneyLevelObjective& objective = level.Objective;

    // One picture per relevant suit, all of the same rank. For rank 12 and two suits, "cards"
    // holds two kings, "suits" is 2 and "card" is the first king. Without suits the list is empty,
    // and "card" must then be "" because front() may not be called on an empty vector.
    std::vector<std::string> cards;
    for (const Suit suit : objective.RelevantSuits) {
        cards.push_back(GetCardRepresentation(suit, objective.RelevantRank));
    }
    // The number selects the row among the pack's 21 objectives, so the rows must keep the
    // enumeration's order. A number above 20 leaves only the inner text empty; the outer pattern
    // is still built with the limits.
    const auto type = static_cast<size_t>(objective.ObjectiveType);
    const std::string text =
        type >= _pack.objectives.size()
            ? ""
            : Compose(_pack.objectives[type].*form,
                      {{"rank", static_cast<int>(objective.RelevantRank)},
                       {"suits", static_cast<int>(cards.size())},
                       {"rankPicture", GetSpriteRepresentaionOfRank(objective.RelevantRank)},
                       {"card", cards.empty() ? "" : cards.front()},
                       {"cards", cards},
                       {"highest", GetRankRepresentation(level.HighestRank)}});
    // Tells the pattern which limit to mention: 0 none, 1 moves, 2 time. Moves are tested first,
    // so a level that restricts both reports 1. Without withRestriction it is 0 whatever the level
    // says, and with it 0 still means that the level has no limit.
    const int limit = !withRestriction             ? 0
                      : objective.RestrictingMoves ? 1
                      : objective.RestrictingTime  ? 2
                                                   : 0;
    // Moves and time are handed over in every case, even when they don't apply, so a pattern has
    // to look at "limit" before it uses either. The time is converted from seconds first.
    return Build(key, {{"objective", text},
                       {"type", static_cast<int>(type)},
                       {"restricted", withRestriction},
                       {"limit", limit},
                       {"moves", objective.MaxMovesAllowed},
                       {"time", CorvelCommon::ConvertTimeFromSecondsToMMSS(objective.MaxTimeAllowed)}});
}

std::string BaseLocalization::JourneyLevelRestrictionCountDown(const std::string& restriction) const {
    return Build(P::JourneyLevelRestrictionCountDown, {{"restriction", restriction}});
}

// The value comes in as finished text, and the pattern decides whether it stands before or after
// the words, since languages differ in this.
std::string BaseLocalization::MovesLeftInCorrectOrder(const std::string& movesLeft) const {
    return Build(P::MovesLeftInCorrectOrder, {{"value", movesLeft}});
}

std::string BaseLocalization::TimeLeftInCorrectOrder(const std::string& timeLeft) const {
    return Build(P::TimeLeftInCorrectOrder, {{"value", timeLeft}});
}

std::string BaseLocalization::JourneyTutorialTitleWithAppropriateLineBreaks(bool isPortrait) const {
    return Build(P::JourneyTutorialTitleWithAppropriateLineBreaks, {{"portrait", isPortrait}});
}

std::string BaseLocalization::JourneyTutorialFirstPartWithAppropriateLineBreaks(bool isPortrait) const {
    return Build(P::JourneyTutorialFirstPartWithAppropriateLineBreaks, {{"portrait", isPortrait}});
}

std::string BaseLocalization::JourneyTutorialSecondPartWithAppropriateLineBreaks(bool isPortrait) const {
    return Build(P::JourneyTutorialSecondPartWithAppropriateLineBreaks, {{"portrait", isPortrait}});
}

std::string BaseLocalization::NextJourneyWillStartInCollectiblesScreen() const {
    return Build(P::NextJourneyWillStartInCollectiblesScreen);
}

// --- Themes, rewards and story albums

std::string BaseLocalization::WinsLeftToLevelUp(int numberOfWinsToLevelUp, bool smallSpaceInd) const {
    // Both values reach the pattern, so a language can fit its plural to the number of wins and
    // still have a shorter wording for little space.
    return Build(P::WinsLeftToLevelUp, {{"wins", numberOfWinsToLevelUp}, {"small", smallSpaceInd}});
}

// The pattern sees the reward only as the enumeration's number, so reordering ThemesItemType would
// make the packs name the wrong reward.
std::string BaseLocalization::LevelRewardUnlocked(ThemesItemType rewardType, bool smallSpaceInd) const {
    return Build(P::LevelRewardUnlocked, {{"item", static_cast<int>(rewardType)}, {"small", smallSpaceInd}});
}

// The example's name is looked up in this same language before it is inserted, so the sentence
// never mixes languages.
std::string BaseLocalization::UsesFourColorSuitsOnlyInSuitableGamesSuchAs(SolitaireType example) const {
    return Build(P::UsesFourColorSuitsOnlyInSuitableGamesSuchAs,
                 {{"game", LongGameNameText(example, false)}});
}

// "wins" is what has been reached and "needed" the goal. They are not compared here, so the caller
// must keep the first within the second.
std::string BaseLocalization::LevelNumberOfWins(int currentNumberOfWinsForTheLevel,
                                                int numberOfWinsToLevelUp) const {
    return Build(P::LevelNumberOfWins,
                 {{"wins", currentNumberOfWinsForTheLevel}, {"needed", numberOfWinsToLevelUp}});
}

std::string BaseLocalization::NoInternetYouCanClaimTheRewardLaterFromThemesScreen() const {
    return Build(P::NoInternetYouCanClaimTheRewardLaterFromThemesScreen);
}

std::string BaseLocalization::AlbumNumber(int albumNumber) const {
    return Build(P::AlbumNumber, {{"album", albumNumber}});
}

// Works like JourneyTitle, with 20 albums: 0 to 19 find a title, anything else gives an empty
// text.
std::string BaseLocalization::SolStoriesAlbumTitleText(SolStoriesAlbumTitle solStoriesAlbumTitle) const {
    const auto index = static_cast<size_t>(solStoriesAlbumTitle);
    return index < _pack.albums.size() ? Fill(_pack.albums[index]) : "";
}

// The two parameters are independent. For number 3 and title 5, "number" is the finished text of
// AlbumNumber(3), "title" is the pack's entry 5, and "album" is the bare 5, by which a pattern can
// treat a single title differently. An unknown title leaves "title" empty, but the header is still
// built.
std::string BaseLocalization::SolStoriesAlbumHeaderInEndGamePortrait(int albumNumber,
                                                                     SolStoriesAlbumTitle albumTitle) const {
    return Build(P::SolStoriesAlbumHeaderInEndGamePortrait, {{"number", AlbumNumber(albumNumber)},
                                                             {"title", SolStoriesAlbumTitleText(albumTitle)},
                                                             {"album", static_cast<int>(albumTitle)}});
}

std::string BaseLocalization::WatchTheWholeAdForRewardSolStories() const {
    return Build(P::WatchTheWholeAdForRewardSolStories);
}

std::string BaseLocalization::ContinueButtonSolStoriesScreen() const {
    return Build(P::ContinueButtonSolStoriesScreen);
}

// --- Cards and ranks

std::string BaseLocalization::GetCardRepresentation(Suit suit, Rank rank) const {
    // Numbers the cards suit by suit, 13 to each: rank 0 of suit 1 is 13, and rank 12 of suit 2 is
    // 12 + 26 = 38. The rank must stay within 0 to 12, or the index runs into the next suit.
    return Build(P::GetCardRepresentation, {{"index", static_cast<int>(rank) + 13 * static_cast<int>(suit)}});
}

// Ranks count from 0, printed numbers from 1, so both are given: rank 4 comes with number 5. A
// pattern can pick letters for the ace and the court cards by "rank" and print "number" for the
// others.
std::string BaseLocalization::GetRankRepresentation(Rank rank) const {
    const int number = static_cast<int>(rank);
    return Build(P::GetRankRepresentation, {{"rank", number}, {"number", number + 1}});
}

// Takes no suit, so the picture stands for the rank alone.
std::string BaseLocalization::GetSpriteRepresentaionOfRank(Rank rank) const {
    return Build(P::GetSpriteRepresentaionOfRank, {{"rank", static_cast<int>(rank)}});
}

// --- The edition

std::string BaseLocalization::AppName() const {
    // Goes by the edition in Surroundings. All names but one are ready members; the one for
    // ANDROID_ALT_MARISEL is built from a pattern.
    switch (Surroundings::Now().edition) {
        case ApplicationType::IOS_MARISEL:
            return IosMariselAppName;
        case ApplicationType::ANDROID_DREVIK:
            return AndroidDrevikAppName;
        case ApplicationType::ANDROID_KELMAR:
            return AndroidKelmarAppName;
        case ApplicationType::ANDROID_TRESSEN:
            return AndroidTressenAppName;
        case ApplicationType::ANDROID_ALT_MARISEL:
            return GetAndroidAltMariselAppName();
        // Also serves editions without a case above.
        default:
            return AndroidMariselAppName;
    }
}

std::string BaseLocalization::GetAndroidAltMariselAppName() const {
    return Build(P::GetAndroidAltMariselAppName);
}

// The store's name is the same in every language and so isn't a pattern. EditionTexts.cpp holds
// the same two names, so a change to one belongs in both places.
std::string BaseLocalization::GetAndroidStoreName() const {
    return Surroundings::Now().edition == ApplicationType::ANDROID_ALT_MARISEL ? "Galaxy Store"
                                                                               : "Google Play Store";
}

// The link depends on the surroundings only, not on the language.
std::string BaseLocalization::ShareLink() const { return Surroundings::Now().shareLink; }
