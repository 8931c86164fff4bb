#include "modes/windows/journeys/JourneyPopup.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "modes/journeys/JourneysManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Panels.h"
#include "ui/windowing/WindowTexts.h"

JourneysManager& JourneyPopup::Journeys() { return *Registry().JourneysManager; }

void JourneyPopup::DisplayJourney() {
    Journeys().DisplayJourney(Registry().GameManager->CurrentGameData->SolitaireType);
}

Object& JourneyPopup::AddContent(float fade, float delay) {
    Object& content = *kit::AddDimmer(GetObject(), "Content").window;
    Group& group = content.Add<Group>();
    FadeIn(group, fade, delay);
    return content;
}

Routine JourneyPopup::CountDownToNextJourney(Ref<Text> field) {
    field->SetColor(kit::look::GOLD);
    for (int left; (left = Journeys().TimeUntillStartOfNextJourney()) >= 1;) {
        CorvelCommon::ChangeText(field, CurrentLocalization()->Countdown(left));
        co_await RealSeconds(1);
    }
    CloseSelf();
    DisplayJourney();
}
