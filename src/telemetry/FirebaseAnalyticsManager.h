// Analytics and crash reports.
#pragma once

#include "core/SolitaireType.h"
#include "runtime/Use.h"

enum class AchievementType : int;

class FirebaseAnalyticsManager : public Referable {
  public:
    FirebaseAnalyticsManager();

    void InitalizeFirebase();
    void ProcessConsent();
    bool IsReady() const;
    // A breadcrumb for the crash reporter. Never fails.
    void LogCrashlytics(const std::string& text);
    // Reports a failure that the game survived.
    void RecordException(const std::exception& exception);
    void UpdateCrashlyticsGame(const std::string& text);
    void UpdateCrashlyticsUserKeys();
    void UpdateGameLayoutDimensions();
    void UpdateCrashlyticsCurrDimensions();

    void SendAchievementEvent(AchievementType achievementType);
    void SendOnboardingDismissed(SolitaireType solitaireType);
    void SendOnboardingChapterStarted(SolitaireType solitaireType, int chapter, int previousChapterSeconds);
    void SendOnboardingCompleted(SolitaireType solitaireType, int previousChapterSeconds);

    bool wasInitializedSuccessfully = false;
};
