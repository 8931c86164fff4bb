/*
 * Gives the component four calls with empty bodies, so calling them changes nothing.
 */
#include "tutorials/windows/OnboardingUiManager.h"

void OnboardingUiManager::OnboardingChapterWon() {}

void OnboardingUiManager::DontStartOnboardingClick() {}

void OnboardingUiManager::TerminateAnimations() {}

void OnboardingUiManager::EndOnboarding() {}
