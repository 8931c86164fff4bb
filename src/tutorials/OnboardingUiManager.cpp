#include "tutorials/OnboardingUiManager.h"

void OnboardingUiManager::OnboardingChapterWon() {}

void OnboardingUiManager::TerminateAnimations() {}
