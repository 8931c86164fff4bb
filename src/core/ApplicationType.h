// The store editions that this code builds. The numbers are sent to the game's own servers.
#pragma once

enum class ApplicationType : int {
    ANDROID_MARISEL = 0,
    IOS_MARISEL = 1,
    ANDROID_DREVIK = 2,       // Spider and its kin
    ANDROID_KELMAR = 3,       // FreeCell and Eight Off
    ANDROID_TRESSEN = 4,      // Klondike and its kin
    ANDROID_ALT_MARISEL = 5,  // the full edition for another store
};
