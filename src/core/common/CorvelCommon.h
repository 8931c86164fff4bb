// Small operations that every room uses.
#pragma once

#include "runtime/Use.h"
#include "runtime/layout/Easing.h"
#include "runtime/scene/Routine.h"
#include "runtime/time/DateTime.h"

class BaseGameRules;
class BaseSolitaireObject;
class Card;
class Cell;
class LocalizationText;
enum class ErrorSource : int;
enum class Language : int;
enum class ScreenLayoutType : int;
enum class Suit : int;

class CorvelCommon {
  public:
    // Log. Failures carry the number of the place that failed; whoever catches one logs it here, once.

    static void LogInfo(const std::string& logString);
    // Logs only in a development build.
    static void LogDebug(const std::string& logString);
    // Logs a long text in pieces, since a console would cut it.
    static void LogInfoInParts(const std::string& text);
    // Writes to the console only; the crash reporter is not told.
    static void LogError(ErrorSource errorSource, const std::string& moreData);
    // Logs the exception and also tells the crash reporter.
    static void LogException(ErrorSource exceptionSource, const std::exception& exception,
                             const std::string& moreData = "");
    static std::string GetExceptionData(const std::exception* exception);

    // Calendar clock. Everything reads it here, since the developer tools can shift it by whole hours.

    static DateTime DateTimeNow();  // local
    static DateTime DateTimeUtcNow();
    static DateTime DateTimeToday();  // local, at 00:00
    // Whole seconds, milliseconds and whole days since 1970.
    static int CurrentEpochForUtc();
    static double CurrentEpochForUtcInMills();
    static int CurrentEpochDayForUtc();
    static int ConvertDateTimeToEpoch(DateTime dateTime);
    static DateTime ConvertEpochToDateTime(int epoch);
    // Day numbers: 2459683 is 2022-04-14, each day counts one more.
    static int ConvertToJulianDate(DateTime date);
    static DateTime ConvertJulianDateToDateTime(int julianDate);
    // "1:05", "62:05"; and with hours and days, "1:02:05".
    static std::string ConvertTimeFromSecondsToMMSS(float timeInSeconds);
    static std::string ConvertTimeFromSecondsToHHMMDD(float timeInSeconds);

    // The edition, the player, the device

    static bool IsMarisel();  // one of the full editions
    static bool IsAndroidMarisel();
    static bool IsRussianPlayer();
    static bool IsTablet();
    static std::string GetApplicationCode();
    static std::string GetIsoLanguageCode(Language language);
    static std::string GetBase64DeviceModelName();
    // Whether the owner has named the game's page, and the device has a program for its store.
    static bool HasStorePage();
    static void OpenStorePage();

    // Texts from and for servers

    // The signature that the game's own server checks.
    static std::string ServerMD5Sum(const std::string& strToEncrypt);
    // Both give the default for an empty text, and for an unreadable one, which is logged. Negative numbers
    // count as 0.
    static std::vector<int> ParseCommaSeparatedValues(const std::string& param,
                                                      const std::vector<int>& defaultValueOnError);
    static std::vector<std::string> ParseTildaSeparatedValues(
        const std::string& param, const std::vector<std::string>& defaultValueOnError);
    static std::string ReverseString(const std::string& text);

    // Animations. Each is a routine for the caller's own component, and ends when its target is gone.
    // Seconds, canvas units, degrees.

    static Routine FadeCanvasGroup(Ref<Group> canvasGroup, float fadeDuration, float oldAlpha, float newAlpha,
                                   float delayBeforeStart);
    static Routine FadeCanvasGroup(std::vector<Ref<Group>> canvasGroups, float fadeDuration, float oldAlpha,
                                   float newAlpha, float delayBeforeStart);
    static Routine FadeImage(Ref<Image> image, float fadeDuration, float oldAlpha, float newAlpha,
                             float delayBeforeStart);
    static Routine FadeText(Ref<Text> textField, float fadeDuration, float oldAlpha, float newAlpha,
                            float delayBeforeStart);
    // MOVEMENTFUNCTION turns progress into a position.
    static Routine MoveRT(Ref<Object> rt, Vector2 originPosition, Vector2 distanceToMove, float duration,
                          bool useSmoothStep, std::function<Vector2(float)> movementFunction = {});
    static Routine MoveRTWithEasing(Ref<Object> rt, Vector2 originPosition, Vector2 distanceToMove,
                                    float duration, EasingFunction functionToUse);
    static Routine ChangeScaleGradually(Ref<Object> rt, float duration, float newXScale, float newYScale,
                                        EasingFunction functionToUse = nullptr);
    static Routine PulseRT(Ref<Object> rt, float scaleAmount, float duration);  // endless
    static Routine BounceRT(Ref<Object> rt, int numberOfBounces, float duration, float strength,
                            Ease easingFunction);
    static Routine RotateRTContinuously(Ref<Object> rt,
                                        float degreesPerFrame);  // endless; actually degrees per second
    static Routine RotateSetAmount(Ref<Object> rt, float angle, float duration);
    static Routine JumpEffectCoroutine(Ref<Object> rt);  // endless
    static Routine ScrollListToItem(Ref<Object> target, Ref<ScrollView> scrollView, float visibleScrollHeight,
                                    Ref<Object> content, float scrollDuration);
    static Routine MoveObjectLocalPositionWhileChangingScaleAndRotation(
        Ref<Object> rt, float duration, Vector2 originPosition, Vector2 destinationPosition,
        Vector3 startingScale, Vector3 destinationScale, Vector3 startingRotation,
        Vector3 destinationRotation);
    static Routine MoveObjectLocalPositionWhileChangingRectWidthAndHeightAndRotation(
        Ref<Object> rt, float duration, Vector2 originPosition, Vector2 destinationPosition,
        float startingWidth, float destinationWidth, float startingHeight, float destinationHeight,
        Vector3 startingRotation, Vector3 destinationRotation);
    static Vector2 SmootherStep(Vector2 start, Vector2 end, float t);
    // Depends on how many lines the field shows.
    static void SetTextFieldVerticalAlignment(const Ref<Text>& field);

    // Layout

    static void SetRTOffsetsAccordingToLayoutType(const Ref<Object>& rt, ScreenLayoutType layoutType);
    // Margins that centre a level's number in its badge.
    static Edges LevelNumberOffsetInsideBadge(int levelNumber);

    // Texts in fields (localization/TextFields.cpp)

    // Text, font, size, direction, spacing and material, in this order. With the flag the field is aligned to
    // the side where the language begins.
    static void SetTextField(const Ref<Text>& field, const LocalizationText& data,
                             bool changeAlignmentAccordingToLanguageAlignment = false);
    // Another text for a field that already has its language's font. Whether it shows capitals must be set
    // first.
    static void ChangeText(const Ref<Text>& field, const std::string& text);
    // The letters as a field shows them: the first function is for capitals, the second for ordinary letters.
    // Reverse them for fields that draw in the language's direction, but not for digits alone or for fields
    // that only draw from left to right.
    static std::string CorrectLetters(const std::string& inputText, bool shouldReverseTheText);
    static std::string CorrectLettersForLowercaseFont(const std::string& inputText,
                                                      bool shouldReverseTheText);
    // Centres a label as the language's letters need it.
    static void SetAlignText(const Ref<Text>& textField);

    // Cards (engine/cards/CardRules.cpp)

    static bool AreSuitsOfOppositeColor(Suit suit1, Suit suit2);
    static std::vector<Suit> GetOppositeColorSuits(Suit suit);
    // Whether both lists hold the same ranks and suits in the same order.
    static bool AreTwoCardsListsIdentical(const std::vector<Card*>& firstCardsList,
                                          const std::vector<Card*>& secondCardsList);
    // The card directly below; null at the bottom.
    static Card* PreviousCardInContainer(const Card* card);
    // Whether another card lies on this one.
    static bool IsCardOverlappedInPyramid(const std::vector<Cell*>& cells, const BaseGameRules& rules,
                                          const Card* card);
    // Whether at most one card still covers this cell of the game on the table, so that moving that card
    // frees it.
    static bool WillCellBeUnblockedAfterTheMove(int cellId);
    // How many of the cells under the card and its drop zone become free, and how many there are.
    static std::pair<int, int> NumberOfCellsAndCardsMoveCanFreeInPyramid(const Card* card,
                                                                         const BaseSolitaireObject* dropZone);
    static std::vector<Card*> CardsTheMoveCanFreeInPyramid(const Card* card,
                                                           const BaseSolitaireObject* dropZone);
};
