// Everything the interface says in one language: fixed texts, texts built from numbers, names and dates, and
// the layout values that make them fit. A language's texts are data, in packs/; here is how they are put
// together.
#pragma once

#include "localization/LayoutValues.h"
#include "localization/Pattern.h"
#include "localization/TextKey.h"
#include "localization/letters/LanguageSetup.h"
#include "runtime/time/DateTime.h"

// Both structs are used here only through a reference or a pointer to member, so a declaration is
// enough and users of this header need not include the packs.
struct LanguagePack;
struct ObjectiveText;
// An enum declared with its underlying type can be passed by value without its list of members.
// The type given here must match the one in the full definition, or the code will not compile
// where both are seen.
enum class AchievementType : int;
enum class EndGameDailyChallengeMessageType : int;
enum class HighScoreType : int;
enum class JourneyTitleEnum : int;
// Inside the class the plain name Language means the field, which is why the type is written
// ::Language there.
enum class Language : int;
// Its numbers are used as indexes into the tables generated from Patterns.inc, so the enum and
// that list must keep the same order.
enum class PatternKey : int;
enum class PlayMode : int;
enum class Rank : int;
enum class SolStoriesAlbumTitle : int;
enum class SolitaireType : int;
enum class SolitaireUiGroupType : int;
enum class Suit : int;
enum class ThemesItemType : int;

// The fixed texts and layout values are inherited as plain fields, so callers read them directly.
// The constructor fills them once for one language; changing language means building a new object,
// as ChangeLocalization does. The texts that depend on arguments come from const methods, which
// return a new string for each call and leave the fields as they are.
class BaseLocalization : public Referable, public LocalizedTexts, public LayoutValues {
  public:
    // A language missing from the table gets the English pack and fonts, but the Language field
    // keeps the value that was asked for, and letters are still corrected for that value.
    explicit BaseLocalization(::Language language);
    ~BaseLocalization() override;

    ::Language Language;
    ::LanguageSetup LanguageSetup;

    // Decided by the script of the pack and not by the language itself, so languages that share a
    // script get the same answer.
    bool EasternLanguage() const;
    // Unlike its neighbors, this does not look at the script: it returns a value held in the
    // inherited fields.
    bool LanguageHasZoomTranslations() const;
    // False for the Han script alone; a language in another script, Arabic for example, gives
    // true.
    bool WritesBlanks() const;  // between words
    // Texts of this language one below the other.
    std::string InLines(std::vector<std::string> texts, std::string_view separator = "\n") const;
    // The counterpart of InLines for its default separator. It looks for a line break, so lines
    // joined with a separator that has none come back as one line. In Arabic the first line is
    // taken from the end of the text.
    std::string FirstLineOf(const std::string& text) const;
    // The letters as this language's fields show them (Letters.h).
    std::string CorrectLetters(const std::string& text, bool shouldReverse) const;

    // Names of languages and players
    static std::string LanguageNativeText(::Language language);
    // Goes by the Language field, so a language without a row gets the English default name.
    std::string DefaultPlayerNameInCurrentLanguage() const;
    // Static, like LanguageNativeText, so a name can be had for a language other than the current
    // one without building its localization.
    static std::string DefaultPlayerNameForLanguage(::Language language);
    // Keeps an untouched default name in step with the app: a default from one language becomes
    // the default of this one. It goes by the name alone, so a player who typed such a name by
    // hand has it replaced as well.
    std::string IfNameIsDefaultConvertItToTheAppLanguage(const std::string& name) const;
    std::string TheNameIsTooLongText(int maxNameLength) const;
    std::string TheNameIsTooShortText(int minNameLength) const;
    // A char32_t holds a whole code point, so a letter such as é, which takes two bytes in UTF-8,
    // still fits in this one argument.
    std::string IsNotAllowedInTheNameText(char32_t notAllowedCharacter) const;

    // Names of games
    std::string LongGameNameText(SolitaireType solitaireType, bool shortName) const;
    std::string ShortGameNameText(SolitaireType solitaireType) const;
    std::string ShortGameTypeText(SolitaireUiGroupType solitaireGroupType, bool makeLongTextInTwoLines) const;
    std::string MoreGames(bool makeLongTextInTwoLines) const;
    std::string GetGameMode(PlayMode mode) const;

    // Numbers and counters
    std::string NumbersFormat(int inputNumber) const;
    std::string PerformanceNumberFormat(int number) const;
    std::string AchievementDifficultyLevelHeader(int firstNumber, int secondNumber) const;
    std::string AchievementLeftToUnlockText(int firstNumber, int secondNumber) const;
    std::string TotalWinsPerentage(int totalPlayed, int totalWins) const;
    std::string PageNumber(int currentPage, int totalPages) const;

    // Dates and times
    std::string MonthText(DateTime date, bool isShortText) const;
    std::string DateWithDayAndMonth(DateTime dateTime) const;
    std::string DateRangeForWeekHeader(DateTime startDate, DateTime endDate) const;
    std::string ConvertDateTimeToDisplayableDate(DateTime dateTime) const;
    std::string ConvertEpochToDisplayableDate(int epoch) const;
    std::string PerformanceDate(DateTime dateTime) const;
    std::string DailyChallengeMonthAndYear(DateTime date) const;
    std::string DailyChallengeDateEndGame(DateTime date) const;
    std::string PerformanceTimeFormat(int seconds) const;
    // Formats the number it is given and starts no timer, so the caller has to ask again as the
    // seconds pass.
    std::string Countdown(int remainingSeconds) const;
    std::string MagicWandCooldownCountdown(int remainingSeconds) const;

    // Game screen
    std::string ScoreText(int score) const;
    // The orientation comes from the caller and the result is a plain string, so a text made for
    // portrait does not follow when the screen turns: it must be asked for again. The same goes
    // for the other methods that take isPortrait.
    std::string CumulativeVegasScoreText(int cumulativeScore, bool isPortrait) const;
    std::string MovesText(int moves, bool smallSpaceInd) const;
    std::string HintNumberText(int hintNumber, int totalHintsNumber) const;
    std::string NumberedGameStarted(SolitaireType solitaireType, int gameId) const;
    std::string DailyChallengeStarted(SolitaireType solitaireType, bool isPortrait) const;
    std::string MastersWayGameStarted(SolitaireType solitaireType, bool isPortrait) const;
    std::string YourStreakWillBeLost(int streak) const;
    std::string CollectiblesTextForInGameMenu() const;
    std::string CollectiblesButton() const;
    // Other wordings can include this text by its name. Compose then takes the pattern directly,
    // the language's own or else the common one, so a change made only in this method would not
    // show up inside those wordings.
    std::string GetGamesSpriteAndText() const;
    std::string GetTapGamesToSwitchGameTypeText(bool isPortrait) const;
    std::string LoadingAdWithDots(int numberOfDots) const;

    // Why a group of cards can't move in FreeCell and Eight Off
    std::string FreecellExplanationGeneralYouTriedToMoveXCards(int numCards) const;
    std::string FreecellExplanationSpecificYouTriedToMoveXCards(int numCards, bool movingToEmptyPile) const;
    std::string FreecellExplanationThereAreMultipleEmptyCells(int numEmptyCells) const;
    std::string FreecellExplanationAndMultipleEmptyPiles(int numEmptyPiles, bool movingToEmptyPile) const;
    std::string FreecellExplanationYouCanMoveMultipleCards(int numMovableCards, bool movingToEmptyPile) const;

    // Options and tutorials
    std::string AutoMoveFromWasteToEmptyPileText() const;
    std::string AutoMoveFromWasteToEmptyPileDescText() const;
    std::string AddedAnOptionToChangeTheCardsSize(bool isPortrait) const;
    std::string WhereToChangeLanguageInstructions() const;
    std::string TipWithColon() const;
    std::string InvalidCode() const;

    // Statistics, achievements and leaderboards
    std::string StatisticsWithDash() const;
    std::string GamesWonWithoutUndoStatsScreen(bool isPortrait) const;
    std::string LeaderboardHeader(bool isPortrait) const;
    std::string LeaderboardEntry(HighScoreType highScoreType, int highscorePosition) const;
    std::string GotIntoHighscoresText(HighScoreType highScoreType, int highscorePosition) const;
    std::string GotHighscoreTypeText(HighScoreType highScoreType) const;
    std::string NewHighscore(const std::string& header, const std::string& value) const;
    std::string AchievementDescription(AchievementType achievementsType) const;
    std::string AchievementTextWithInfo(const std::string& header, const std::string& info) const;
    // The games still to win, with the wins that each needs.
    std::string LeftToUnlockText(const std::vector<std::pair<SolitaireType, int>>& gamesLeft) const;

    // End of game
    std::string TimeHeaderForEndGame() const;
    std::string StreakHeaderForEndGame() const;
    std::string ScoreHeaderForEndGame() const;
    std::string VegasHeaderForEndGame() const;
    std::string MovesHeaderForEndGame() const;
    std::string MastersWayButtonEndGame(bool smallSpaceInd) const;
    std::string DailyChallengeButtonEndGame(bool smallSpaceInd) const;
    std::string JourneyButtonEndGame(bool smallSpaceInd) const;
    std::string ChangeGameButtonEndGame(bool smallSpaceInd) const;
    std::string EndGameNextChallengeButton() const;
    std::string BackToTheMapNewGameButton() const;
    std::string NewAchievementEndGame(const std::string& achievementBodyText) const;
    std::string NewRankEndGame(const std::string& rankName) const;

    // Daily challenges
    std::string CurrentDailyChallengeNumber(int challengeNumber) const;
    std::string DailyChallengesLeftForAday(int numberOfChallengesLeft) const;
    std::string DailyChallengeEndGameText(
        EndGameDailyChallengeMessageType endGameDailyChallengeMessageType) const;
    std::string NoInternetEndGameDailyChallenge() const;
    std::string LoadingLeaderboardFailedEndGameDailyChallenge() const;

    // Master's Way
    std::string MastersWayLevelCompletedHeader(bool isPortrait) const;
    std::string MastersWayAllLevelsSolvedHeader(bool isPortrait) const;
    std::string MastersWayEndGameHeader(bool isPortrait) const;
    std::string MastersWayChallengesLeftForLevelBody(int numberOfChallengesLeft) const;
    std::string MastersWayWinRate(int winRate) const;
    std::string MastersWayLevelName(int levelNumber) const;
    std::string MastersWayGameNumber(int gameNumber) const;
    std::string MastersWayHelp() const;

    // Journeys; the explanations describe the journey level being played
    std::string JourneyTitle(JourneyTitleEnum journeyTitle) const;
    std::string CurrentJourneyCountdown(int timeLeft) const;
    std::string JourneysPlayLevel(int levelNumber) const;
    std::string JourneyLevelNumber(int levelNum) const;
    std::string JourneyTokenExplanation(int journeyId) const;
    std::string GetTokenSpritesText(int journeyId) const;
    std::string JourneyLevelObjectiveExplanation(bool withRestriction) const;
    std::string JourneyLevelObjectiveInDepthExplanation(bool withRestriction) const;
    std::string JourneyLevelRestrictionCountDown(const std::string& restriction) const;
    std::string MovesLeftInCorrectOrder(const std::string& movesLeft) const;
    std::string TimeLeftInCorrectOrder(const std::string& timeLeft) const;
    std::string JourneyTutorialTitleWithAppropriateLineBreaks(bool isPortrait) const;
    std::string JourneyTutorialFirstPartWithAppropriateLineBreaks(bool isPortrait) const;
    std::string JourneyTutorialSecondPartWithAppropriateLineBreaks(bool isPortrait) const;
    std::string NextJourneyWillStartInCollectiblesScreen() const;

    // Themes, rewards and story albums
    std::string WinsLeftToLevelUp(int numberOfWinsToLevelUp, bool smallSpaceInd) const;
    std::string LevelRewardUnlocked(ThemesItemType rewardType, bool smallSpaceInd) const;
    std::string UsesFourColorSuitsOnlyInSuitableGamesSuchAs(SolitaireType example) const;
    std::string LevelNumberOfWins(int currentNumberOfWinsForTheLevel, int numberOfWinsToLevelUp) const;
    std::string NoInternetYouCanClaimTheRewardLaterFromThemesScreen() const;
    std::string AlbumNumber(int albumNumber) const;
    std::string SolStoriesAlbumTitleText(SolStoriesAlbumTitle solStoriesAlbumTitle) const;
    std::string SolStoriesAlbumHeaderInEndGamePortrait(int albumNumber,
                                                       SolStoriesAlbumTitle albumTitle) const;
    std::string WatchTheWholeAdForRewardSolStories() const;
    std::string ContinueButtonSolStoriesScreen() const;

    // Cards and ranks as pictures and letters within a text
    std::string GetCardRepresentation(Suit suit, Rank rank) const;
    std::string GetRankRepresentation(Rank rank) const;
    std::string GetSpriteRepresentaionOfRank(Rank rank) const;

    // The edition
    std::string AppName() const;
    std::string GetAndroidAltMariselAppName() const;
    // Also reached by name from FindText, under the same condition as AppName.
    std::string GetAndroidStoreName() const;
    // The third method that FindText calls for a name in a wording; it too must not lead back to
    // its own name.
    std::string ShareLink() const;

  private:
    // Also sets LanguageSetup. It must run after InitializeFieldsParameters, because a text can
    // contain a layout value.
    void InitializeTexts();
    // Applies the pack's changes in their order, so if two of them set the same value, the later
    // one stands. The values without a change keep what LayoutValues gives them.
    void InitializeFieldsParameters();
    // The pack's wording with the values in their places, as it was written.
    std::string Compose(std::string_view wording, const PatternValues& values = {}) const;
    // The same wording in the form in which the language stores its texts (StoredForm.h).
    std::string Fill(std::string_view wording, const PatternValues& values = {}) const;
    // Builds a text from the language's own pattern if there is one, else from the common pattern.
    // The two differ in what a name stands for: an own pattern gets other texts as written and is
    // converted as a whole, while a common one gets the finished fields. Call it only after the
    // constructor has filled those fields.
    std::string Build(PatternKey key, const PatternValues& values = {}) const;
    const char* OwnPattern(PatternKey key) const;  // null where the language uses the common pattern
    // The form is a pointer to a member of ObjectiveText, so the caller chooses which wording of
    // an objective to use, for example &ObjectiveText::brief.
    std::string DescribeObjective(PatternKey key, const char* ObjectiveText::*form,
                                  bool withRestriction) const;
    // An empty optional means that the name is unknown, which differs from a known text that
    // happens to be empty. The second argument matters only to the names that transform a text:
    // correct, reverse and format.
    std::optional<std::string> FindText(std::string_view name, const std::string& text) const;

    // Refers to the pack kept by CompletePack, which stays in place until the program ends, so
    // nothing is copied or freed here. Being a reference, it also rules out assigning one
    // localization to another.
    const LanguagePack& _pack;
};
