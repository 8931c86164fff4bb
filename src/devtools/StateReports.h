// The state of other rooms as plain text. A value that can't be determined reads "n/a".
#pragma once

#include <string>

// The player, the moving cards, the screen and the device.
std::string DeviceReport();
// Advertising, attribution and consent.
std::string AdvertisingReport();
