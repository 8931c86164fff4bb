#include <gtest/gtest.h>

#include "runtime/base/Log.h"
#include "runtime/device/Device.h"
#include "services/CorvelAndroidUtils.h"
#include "telemetry/thrask/ThraskDeviceType.h"
#include "ui/device/MobileTechManager.h"
#include "ui/device/NavigationBarPosition.h"

namespace {

class Phone : public DesktopUtils {
  public:
    int GetDeviceNavigationMode() override { return Answer(mode); }
    bool IsWindowed() override { return false; }
    void SetGestureExclusionRects(int, int height, int width) override {
        Answer(0);
        exclusions.push_back(std::to_string(width) + "x" + std::to_string(height));
    }
    void CancelGestureExclusionRects() override { exclusions.emplace_back("none"); }
    std::string GetNavigationBarPosition() override { return bar; }
    std::vector<int> GetInsetsValues() override { return insets; }
    bool HasSystemFeature(const std::string& name) override { return Answer(features.count(name) > 0); }
    int GetCurrentModeType() override { return mode; }
    std::string BuildText(const std::string& name) override { return build[name]; }

    template <class T>
    T Answer(T answer) const {
        if (fails) throw std::runtime_error("no answer");
        return answer;
    }

    int mode = 0;
    bool fails = false;
    std::string bar;
    std::vector<int> insets{1, 2, 3, 4};
    std::set<std::string> features;
    std::map<std::string, std::string> build;
    std::vector<std::string> exclusions;
};

class NamedDevice : public TestDevice {
  public:
    std::string OsText() override { return system; }
    Vector2 ScreenSize() override { return {1080, 2400}; }
    std::string system = "Test OS 1";
};

class DeviceTest : public testing::Test {
  protected:
    DeviceTest() {
        Log::SetReceiver(
            [this](LogLevel, std::string_view line) { errors += line.starts_with("corvelCode"); });
        Device::SetCurrent(device);
        CorvelAndroidUtils::SetCurrent(phone);
    }
    ~DeviceTest() override {
        CorvelAndroidUtils::SetCurrent(nullptr);
        Device::SetCurrent(nullptr);
        Log::SetReceiver({});
    }
    int errors = 0;
    std::shared_ptr<Phone> phone = std::make_shared<Phone>();
    std::shared_ptr<NamedDevice> device = std::make_shared<NamedDevice>();
};

}  // namespace

TEST_F(DeviceTest, LevelOfTheSystem) {
    struct Case {
        const char* system;
        int level, errors;
    };
    for (const Case& known :
         {Case{"Android OS 10 / API-29 (QP1A)", 29, 0}, Case{"Linux 6.1 api-3", -1, 0},
          Case{"Android 10", -1, 0}, Case{"Android API-", -1, 1}, Case{"Android API-99999999999", -1, 1}}) {
        device->system = known.system;
        errors = 0;
        EXPECT_EQ(MobileTechManager().AndroidApiLevel(), known.level) << known.system;
        EXPECT_EQ(errors, known.errors) << known.system;
    }
}

TEST_F(DeviceTest, GesturesAreKeptFromAGameThatFillsTheScreen) {
    MobileTechManager manager;
    manager.SetFullScreen(true);
    manager.SetAndroidQGestureExclusionRectsIfNeeded();
    phone->mode = 2;
    manager.GetIsAndroidQGesturesMode();
    manager.SetFullScreen(false);
    manager.SetAndroidQGestureExclusionRectsIfNeeded();
    manager.CancelAndroidQGestureExclusionRects();
    EXPECT_TRUE(phone->exclusions.empty());
    manager.SetFullScreen(true);
    manager.SetAndroidQGestureExclusionRectsIfNeeded();
    manager.CancelAndroidQGestureExclusionRects();
    EXPECT_EQ(phone->exclusions, (std::vector<std::string>{"1080x2400", "none"}));
    // After a failure nothing is tried any more, and the back button doesn't ask.
    phone->fails = true;
    manager.SetAndroidQGestureExclusionRectsIfNeeded();
    EXPECT_FALSE(manager.IsDeviceUsingAndroidQGestures());
    EXPECT_EQ(errors, 1);
}

TEST_F(DeviceTest, FullScreenFromTheFirstRun) {
    MobileTechManager manager;
    for (const auto& [model, isFull] :
         {std::pair{"SM-G991B", true}, std::pair{"Pixel 7", false}, std::pair{"n/a", false}}) {
        device->model = model;
        EXPECT_EQ(manager.ShouldSetAppDefaultToFullScreenOnFirstOpen(), isFull) << model;
    }
}

TEST_F(DeviceTest, PlacesOnTheScreen) {
    MobileTechManager manager;
    EXPECT_EQ(manager.GetInsets(), (std::array{1, 2, 3, 4}));
    phone->insets.pop_back();
    EXPECT_EQ(manager.GetInsets(), (std::array{0, 0, 0, 0}));
    phone->bar = "left";
    EXPECT_EQ(manager.GetNavigationBarPosition(), NavigationBarPosition::LEFT);
    phone->bar = "Bottom";
    EXPECT_EQ(manager.GetNavigationBarPosition(), NavigationBarPosition::NOT_VISIBLE);
    device->dpi = 480;
    EXPECT_EQ(manager.CalcBannerPosition(300, 1080, 1), (std::pair{0, 700}));
    device->dpi = 0;
    EXPECT_EQ(manager.CalcBannerPosition(300, 1080, 1), (std::pair{0, 0}));
    EXPECT_EQ(errors, 0);
}

TEST_F(DeviceTest, KindsOfDevices) {
    using enum ThraskDeviceType;
    MobileTechManager manager;
    device->dpi = 420;
    EXPECT_EQ(manager.GetMobileDeviceType(), PHONE);
    phone->build["MODEL"] = "HP Chromebook 14";
    EXPECT_EQ(manager.GetMobileDeviceType(), CHROMEBOOK);
    phone->mode = 4;
    EXPECT_EQ(manager.GetMobileDeviceType(), SMART_TV);
    phone->features = {"android.software.pc", "android.software.leanback"};
    EXPECT_EQ(manager.GetMobileDeviceType(), GPGPC);
    phone->fails = true;
    EXPECT_EQ(manager.GetMobileDeviceType(), PHONE);
    EXPECT_EQ(errors, 1);
}
