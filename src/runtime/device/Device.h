// Facts about the device and ways out of the program.
#pragma once

#include <memory>
#include <string>

#include "runtime/layout/Geometry.h"

namespace runtime {

enum class Orientation { PORTRAIT, LANDSCAPE };

class Device {
  public:
    virtual ~Device() = default;

    // The screen.
    virtual Vector2 ScreenSize() = 0;  // pixels
    virtual float DotsPerInch() = 0;
    virtual Area SafeArea() = 0;  // pixels, y up
    virtual Edges Insets() = 0;   // pixels taken by the system's bars
    virtual Orientation GetOrientation();
    virtual void AllowOrientations(bool portrait, bool landscape) = 0;
    virtual std::pair<int, int> RefreshRate() = 0;  // as a ratio

    // The system.
    virtual std::string SystemLanguage() = 0;  // "en", "pt-BR"
    virtual std::string SystemCountry() = 0;   // "GB", or empty
    virtual std::string Model() = 0;
    virtual std::string OsText() = 0;
    virtual bool IsTablet() = 0;
    std::string versionText = "1.0";
    bool developmentBuild = false;

    // Ways out: only for addresses that the game composed. False when nothing could be opened.
    virtual bool OpenAddress(const std::string& address) = 0;
    // Whether there is a program for such addresses.
    virtual bool CanOpen(const std::string& address) = 0;
    virtual void CopyText(const std::string& text) = 0;
    virtual void MoveToBackground() = 0;

    static Device& Current();
    static void SetCurrent(std::shared_ptr<Device> device);
};

// The computer that the program runs on.
std::shared_ptr<Device> OpenDesktopDevice();

// A device for tests: every fact is set by hand, and it remembers what was opened.
class TestDevice : public Device {
  public:
    Vector2 ScreenSize() override;
    float DotsPerInch() override { return dpi; }
    Area SafeArea() override;
    Edges Insets() override { return insets; }
    void AllowOrientations(bool portrait, bool landscape) override { allowed = {portrait, landscape}; }
    std::pair<int, int> RefreshRate() override { return {60, 1}; }
    std::string SystemLanguage() override { return language; }
    std::string SystemCountry() override { return country; }
    std::string Model() override { return model; }
    std::string OsText() override { return "Test OS 1"; }
    bool IsTablet() override { return tablet; }
    bool OpenAddress(const std::string& address) override {
        opened.push_back(address);
        return canOpen;
    }
    bool CanOpen(const std::string&) override { return canOpen; }
    void CopyText(const std::string& text) override { clipboard = text; }
    void MoveToBackground() override { ++movedToBackground; }

    float dpi = 420;
    Edges insets;
    std::pair<bool, bool> allowed{true, true};
    std::string language = "en", country = "GB", model = "Test phone", clipboard;
    bool tablet = false, canOpen = true;
    std::vector<std::string> opened;
    int movedToBackground = 0;
};

}  // namespace runtime
