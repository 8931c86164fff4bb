// Why the event pipeline sends its record of the installation.
#pragma once

enum class ThraskMetadataSendReason : int {
    FIRST_SEND_EVER = 0,
    FIRST_APP_RUN_AFTER_GETTING_DATA = 1,
    ATTRIBUTION_CHANGE = 2,
    UPGRADE = 3,
    PULL_RESEND = 4,
};
