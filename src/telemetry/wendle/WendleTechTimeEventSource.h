// What has become ready after the start.
#pragma once

enum class WendleTechTimeEventSource : int {
    NONE = 0,
    APPSFLYER_INIT = 1,
    APPSFLYER_ATT = 2,
    ADMOB = 3,
    IS = 4,
    FIREBASE = 5,
    UIREADY = 6,
};
