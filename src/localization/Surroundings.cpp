/*
 * Gathers what texts depend on from the managers, the edition settings and the app data. Each call
 * reads everything anew, so a result kept for later doesn't follow a turn of the screen.
 */
#include "localization/Surroundings.h"

#include "core/AppData.h"
#include "core/EditionSettings.h"
#include "core/Singletons.h"
#include "modes/journeys/JourneysManager.h"
#include "ui/hub/UiManager.h"

Surroundings Surroundings::Now() {
    const UiManager* ui = Registry().UIManager.get();
    const JourneysManager* journeys = Registry().JourneysManager.get();
    const EditionSettings& settings = EditionSettings::Current();
    // Without a UI manager the screen counts as not upright.
    return {.isPortrait = ui && ui->IsPortraitOrientation(),
            .statsTextColor = ui ? ui->StatsTextColor() : "",
            .journeyLevel = journeys ? journeys->CurrentJourneyLevel : nullptr,
            .edition = AppData::ApplicationType,
            .supportAddress = settings.SUPPORT_EMAIL_ADDRESS,
            .privacyAddress = settings.PRIVACY_EMAIL_ADDRESS,
            .shareLink = settings.SHARE_URL};
}
