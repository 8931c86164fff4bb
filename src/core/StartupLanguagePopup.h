// Which languages the player is asked to choose between after the start.
#pragma once

enum class StartupLanguagePopup : int {
    DONT_SHOW = 0,
    SERBIAN_OR_CROATIAN = 2,
    ENGLISH_OR_RUSSIAN = 3,
};
