#include "telemetry/FirebaseAnalyticsManager.h"

#include "core/Singletons.h"

FirebaseAnalyticsManager::FirebaseAnalyticsManager() { Singletons::Instance()->AnalyticsManager = this; }

void FirebaseAnalyticsManager::InitalizeFirebase() {}

void FirebaseAnalyticsManager::ProcessConsent() {}

bool FirebaseAnalyticsManager::IsReady() const { return wasInitializedSuccessfully; }

void FirebaseAnalyticsManager::LogCrashlytics(const std::string&) {}

void FirebaseAnalyticsManager::RecordException(const std::exception&) {}

void FirebaseAnalyticsManager::UpdateCrashlyticsGame(const std::string&) {}

void FirebaseAnalyticsManager::UpdateCrashlyticsUserKeys() {}

void FirebaseAnalyticsManager::UpdateGameLayoutDimensions() {}

void FirebaseAnalyticsManager::UpdateCrashlyticsCurrDimensions() {}

void FirebaseAnalyticsManager::SendOnboardingDismissed(SolitaireType) {}

void FirebaseAnalyticsManager::SendOnboardingChapterStarted(SolitaireType, int, int) {}

void FirebaseAnalyticsManager::SendOnboardingCompleted(SolitaireType, int) {}

void FirebaseAnalyticsManager::SendAchievementEvent(AchievementType) {}
