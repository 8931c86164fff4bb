/*
 * Holds the one back end that answers for the phone, beginning with the desktop's, which asks the
 * runtime's own device and preferences.
 */
#include "services/CorvelAndroidUtils.h"

#include "runtime/device/Device.h"
#include "runtime/files/Preferences.h"

static std::shared_ptr<CorvelAndroidUtils>& Present() {
    static std::shared_ptr<CorvelAndroidUtils> utils = std::make_shared<DesktopUtils>();
    return utils;
}

CorvelAndroidUtils& CorvelAndroidUtils::Current() { return *Present(); }

// The replaced back end dies here unless something else shares it, so a reference from Current()
// must not be kept across this call.
void CorvelAndroidUtils::SetCurrent(std::shared_ptr<CorvelAndroidUtils> utils) {
    Present() = utils ? std::move(utils) : std::make_shared<DesktopUtils>();
}

std::vector<int> DesktopUtils::GetInsetsValues() {
    const runtime::Edges insets = runtime::Device::Current().Insets();
    return {static_cast<int>(insets.top), static_cast<int>(insets.right), static_cast<int>(insets.bottom),
            static_cast<int>(insets.left)};
}

std::string DesktopUtils::GetSharedPref(const std::string& key) { return runtime::Preferences::GetText(key); }
