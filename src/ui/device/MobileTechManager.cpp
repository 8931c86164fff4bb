/*
 * Asks the Android system about gestures, insets, the navigation bar and the kind of device, and
 * turns failures into neutral answers. The API level is read once, at construction. The gesture
 * flag starts as false and is set by GetIsAndroidQGesturesMode, so that has to run before the
 * full-screen default or the exclusion areas can depend on it. The exclusion calls also need the
 * full-screen flag, and a failure in them clears the gesture flag.
 */
#include "ui/device/MobileTechManager.h"

#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/base/Encoding.h"
#include "runtime/device/Device.h"
#include "services/CorvelAndroidUtils.h"
#include "telemetry/thrask/ThraskDeviceType.h"
#include "ui/device/NavigationBarPosition.h"

namespace {

// Case matters, so callers put the text in lower case before they look for a lower-case part.
bool Contains(const std::string& text, const char* part) { return text.find(part) != std::string::npos; }

constexpr int GESTURES = 2, TELEVISION = 4;

}  // namespace

// The level is read in the initializer, before the object is registered, so nobody can find it in
// the registry without one.
MobileTechManager::MobileTechManager() : _androidApiLevel(GetAndroidApiLevel()) {
    Registry().MobileTechManager = this;
}

int MobileTechManager::GetAndroidApiLevel() {
    try {
        const std::string system = LowerCase(Device::Current().OsText());
        const size_t api = system.find("api-");
        if (!Contains(system, "android") || api == std::string::npos) return -1;
        // The search starts at "api-" to skip earlier numbers: "android os 10 / api-29" gives 29,
        // not 10. The conversion stops at the first character that is no digit.
        const size_t digits = system.find_first_of("0123456789", api);
        // Caught just below, so this case is logged and gives -1. A system without "android" or
        // "api-" gives -1 without a log entry.
        if (digits == std::string::npos) throw std::invalid_argument("no level in " + system);
        return std::stoi(system.substr(digits));
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::GET_ANDROID_SDK_LEVEL, failure);
        return -1;
    }
}

void MobileTechManager::GetIsAndroidQGesturesMode() {
    try {
        _isDeviceUsingAndroidQGestures = CorvelAndroidUtils::Current().GetDeviceNavigationMode() == GESTURES;
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::GET_GESTURE_MODE, failure);
        // A failed question also clears an earlier positive answer.
        _isDeviceUsingAndroidQGestures = false;
    }
}

bool MobileTechManager::ShouldSetAppDefaultToFullScreenOnFirstOpen() const {
    try {
        // With gestures, the game starts in full screen unless it runs in a window. Without them,
        // the model name decides.
        if (_isDeviceUsingAndroidQGestures) return !CorvelAndroidUtils::Current().IsWindowed();
        return Contains(LowerCase(Device::Current().Model()), "sm-");
    } catch (const std::exception&) {
        return false;
    }
}

void MobileTechManager::SetAndroidQGestureExclusionRectsIfNeeded() {
    // Does nothing unless both flags are set, so SetFullScreen(true) has to come before this call.
    if (!_isDeviceUsingAndroidQGestures || !_isFullScreen) return;
    try {
        const Vector2 screen = Device::Current().ScreenSize();
        CorvelAndroidUtils::Current().SetGestureExclusionRects(0, static_cast<int>(screen.y),
                                                               static_cast<int>(screen.x));
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::SET_GESTURE_EXCLUSION, failure);
        // Clearing the flag stops further attempts, which would probably fail and be logged again.
        // It also changes what IsDeviceUsingAndroidQGestures reports from now on.
        _isDeviceUsingAndroidQGestures = false;
    }
}

void MobileTechManager::CancelAndroidQGestureExclusionRects() {
    // Cancel before SetFullScreen(false): once that flag is cleared, this returns early and the
    // areas stay in place.
    if (!_isDeviceUsingAndroidQGestures || !_isFullScreen) return;
    try {
        CorvelAndroidUtils::Current().CancelGestureExclusionRects();
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::SET_GESTURE_EXCLUSION, failure);
        _isDeviceUsingAndroidQGestures = false;
    }
}

std::pair<int, int> MobileTechManager::CalcBannerPosition(int yPositionInPixelsFromBottom, int bannerWidthPx,
                                                          int screenHeight) const {
    try {
        const auto place = CorvelAndroidUtils::Current().CalculateBannerDpPosition(
            bannerWidthPx, yPositionInPixelsFromBottom, screenHeight);
        // An answer with fewer than two values is treated like a failure and falls through to the
        // calculation.
        if (place.size() >= 2) return {place[0], place[1]};
    } catch (const std::exception&) {
        // The position is worked out below instead.
    }
    const float dotsPerInch = Device::Current().DotsPerInch();
    // Without a known density, the division below would be by zero.
    if (dotsPerInch == 0) return {0, 0};
    // One density-independent pixel is one pixel at 160 dots per inch. At 320 the scale is 2: on a
    // screen of 1080 by 2400, a banner 640 wide and 100 from the bottom gets x = 440 / 2 / 2 = 110
    // and y = 1200 - 50 = 1150.
    const float scale = dotsPerInch / 160;
    const Vector2 screen = Device::Current().ScreenSize();
    const float x = (screen.x - static_cast<float>(bannerWidthPx)) * 0.5f / scale;
    const float y = screen.y / scale - static_cast<float>(yPositionInPixelsFromBottom) / scale;
    return {static_cast<int>(x), static_cast<int>(std::nearbyint(y))};
}

NavigationBarPosition MobileTechManager::GetNavigationBarPosition() const {
    try {
        const std::string place = CorvelAndroidUtils::Current().GetNavigationBarPosition();
        if (place == "top") return NavigationBarPosition::TOP;
        if (place == "right") return NavigationBarPosition::RIGHT;
        if (place == "bottom") return NavigationBarPosition::BOTTOM;
        if (place == "left") return NavigationBarPosition::LEFT;
    } catch (const std::exception&) {
        // A failure counts as having no navigation bar.
    }
    // Also the answer for a word that is none of the four above.
    return NavigationBarPosition::NOT_VISIBLE;
}

std::array<int, 4> MobileTechManager::GetInsets() const {
    try {
        const auto insets = CorvelAndroidUtils::Current().GetInsetsValues();
        // Any other count is dropped whole, since the places would no longer tell the sides apart.
        // The result is then four zeros.
        if (insets.size() == 4) return {insets[0], insets[1], insets[2], insets[3]};
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::GET_INSETS, failure);
    }
    return {};
}

// Goes from the firmest evidence to the weakest: declared system features, then the current mode,
// then words in the build texts. Later steps run only while nothing has matched.
ThraskDeviceType MobileTechManager::GetMobileDeviceType() const {
    using enum ThraskDeviceType;
    try {
        auto& utils = CorvelAndroidUtils::Current();
        bool isChromebook = utils.HasSystemFeature("org.chromium.arc");
        bool isPc = utils.HasSystemFeature("android.software.pc");
        bool isTelevision = utils.HasSystemFeature("android.software.leanback");
        if (!isChromebook && !isPc && !isTelevision) isTelevision = utils.GetCurrentModeType() == TELEVISION;
        // Tested again because the mode may just have settled it as a television.
        if (!isChromebook && !isPc && !isTelevision) {
            const std::string device = LowerCase(utils.BuildText("DEVICE"));
            isChromebook = Contains(device, "cheets") ||
                           Contains(LowerCase(utils.BuildText("PRODUCT")), "cheets") ||
                           Contains(LowerCase(utils.BuildText("MODEL")), "chromebook");
            isPc = Contains(device, "win");
        }
        // The order decides when several features are present: a device that declares both the
        // first and the third counts as a CHROMEBOOK.
        if (isChromebook) return CHROMEBOOK;
        if (isPc) return GPGPC;
        if (isTelevision) return SMART_TV;
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::GET_ANDROID_DEVICE_TYPE, failure);
    }
    // Reached when nothing matched and also after a failure, so a failed query still yields a
    // tablet or a phone.
    return CorvelCommon::IsTablet() ? TABLET : PHONE;
}
