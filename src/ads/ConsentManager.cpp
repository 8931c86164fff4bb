#include "ads/ConsentManager.h"

#include "core/Singletons.h"

void ConsentManager::Woken() { Singletons::Instance()->ConsentManager = this; }

void ConsentManager::ReadConsentOnStart() {}

void ConsentManager::CallGetGdprConsent() {}

bool ConsentManager::CanServePersonalizedAds() const { return false; }

bool ConsentManager::IsWaitingForConsent() const { return false; }
