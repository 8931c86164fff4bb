/*
 * Answers questions about a Linux desktop: SDL knows the displays and the clipboard, GIO the
 * installed programs, the environment the language, and the current Program the size of the
 * screen. Facts are asked for anew on each call, so they follow a window that moves to another
 * display. An address passes MayOpen, then CanOpen unless it is a file, and only then StartOpener.
 * The one thing kept between calls is the list of started processes, which isn't locked.
 */
#include <SDL.h>
#include <gio/gio.h>
#include <spawn.h>
#include <sys/utsname.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <fstream>

#include "runtime/base/Log.h"
#include "runtime/device/Device.h"
#include "runtime/files/Folders.h"
#include "runtime/program/Program.h"

namespace runtime {
namespace {

// "pt_BR.UTF-8@x" as {"pt", "BR"}; empty when nothing is set.
std::pair<std::string, std::string> SystemLocale() {
    // The first variable that isn't empty decides, in the usual POSIX order of precedence, even if
    // it only says "C".
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (!value || !*value) continue;
        std::string name = value;
        // find_first_of gives npos when there is no suffix, and erase would throw on that; the
        // minimum makes it erase nothing.
        name.erase(std::min(name.find_first_of(".@"), name.size()));
        if (name == "C" || name == "POSIX") return {};
        const size_t line = std::min(name.find('_'), name.size());
        return {name.substr(0, line), line < name.size() ? name.substr(line + 1) : ""};
    }
    return {};
}

bool MayOpen(const std::string& address) {
    // The only files allowed are pictures that the game made itself.
    const std::filesystem::path file = address;
    // The folder must match exactly, so pictures in subfolders of the cache don't qualify.
    if (file.parent_path() == Folders::Cache() && file.extension() == ".png") return true;
    static constexpr const char* SCHEMES[] = {"https://", "http://", "mailto:", "market://",
                                              "samsungapps://"};
    // The schemes are compared with case. The unsigned type keeps UTF-8 bytes from looking like
    // negative numbers and thus like control characters.
    return std::any_of(std::begin(SCHEMES), std::end(SCHEMES),
                       [&](const char* scheme) { return address.starts_with(scheme); }) &&
           std::none_of(address.begin(), address.end(), [](unsigned char c) { return c < 0x20; });
}

// Starts xdg-open in a group of its own, so that a browser outlives the game's terminal.
pid_t StartOpener(std::string address) {
    std::string program = "xdg-open";
    // No shell is involved, so the address arrives as one argument and needs no quoting. It is a
    // copy because the argument list wants writable text.
    char* arguments[] = {program.data(), address.data(), nullptr};
    posix_spawnattr_t how;
    ::posix_spawnattr_init(&how);
    ::posix_spawnattr_setflags(&how, POSIX_SPAWN_SETPGROUP);
    pid_t child = 0;
    const int failure = ::posix_spawnp(&child, program.c_str(), nullptr, &how, arguments, environ);
    ::posix_spawnattr_destroy(&how);
    // 0 can stand for failure, as no child has that number.
    return failure ? 0 : child;
}

class DesktopDevice : public Device {
  public:
    Vector2 ScreenSize() override {
        const Program* program = Program::Current();
        // Without a program the size is zero, which IsTablet takes for a small screen.
        return program ? program->ScreenSize() : Vector2{};
    }

    float DotsPerInch() override {
        float dots = 0;
        // 0 means that the density is unknown.
        return SDL_GetDisplayDPI(Screen(), &dots, nullptr, nullptr) == 0 ? dots : 0;
    }

    Area SafeArea() override {
        const Vector2 size = ScreenSize();
        return {0, 0, size.x, size.y};
    }
    Edges Insets() override { return {}; }

    void AllowOrientations(bool portrait, bool landscape) override {
        if (Program* program = Program::Current())
            program->GetDisplay().AllowOrientations(portrait, landscape);
    }

    std::pair<int, int> RefreshRate() override {
        SDL_DisplayMode mode{};
        // SDL reports a rate of 0 when it doesn't know it.
        if (SDL_GetCurrentDisplayMode(Screen(), &mode) != 0 || mode.refresh_rate <= 0) return {60, 1};
        return {mode.refresh_rate, 1};
    }

    std::string SystemLanguage() override {
        const auto [language, country] = SystemLocale();
        if (language.empty()) return "en";
        // The country is added only where it makes a different written language.
        const bool differs = !country.empty() && (language == "pt" || language == "zh");
        // "pt_BR" gives "pt-BR", but "de_AT" only "de".
        return differs ? language + "-" + country : language;
    }
    std::string SystemCountry() override { return SystemLocale().second; }

    std::string Model() override {
        std::string model;
        std::ifstream file("/sys/devices/virtual/dmi/id/product_name");
        std::getline(file, model);
        // If the file can't be read, the line stays empty as well.
        return model.empty() ? "PC" : model;
    }

    std::string OsText() override {
        utsname facts{};
        if (::uname(&facts) != 0) return "Linux";
        return std::string(facts.sysname) + " " + facts.release;
    }
    bool IsTablet() override {
        const Vector2 size = ScreenSize();
        const float dots = DotsPerInch();
        // Measures the shorter side in inches: 1080 pixels at 96 dots are 11.25, a tablet; 720 at
        // 220 are about 3.3, none. An unknown density never counts as one.
        return dots > 0 && std::min(size.x, size.y) / dots > 3.6f;
    }

    bool OpenAddress(const std::string& address) override {
        if (!MayOpen(address)) {
            Log::Warning("an address of an unknown kind wasn't opened");
            return false;
        }
        // A path has no scheme that a program could be looked up for.
        const bool isFile = address.starts_with('/');
        if (!isFile && !CanOpen(address)) return false;
        const pid_t child = StartOpener(address);
        if (!child) return false;
        // It may run as long as the browser that it starts.
        openers_.push_back(child);
        // waitpid gives 0 only while the child runs. Asking also clears away those that have
        // ended, which would otherwise remain as zombies; this happens just when another address
        // is opened.
        std::erase_if(openers_, [](pid_t opener) { return ::waitpid(opener, nullptr, WNOHANG) != 0; });
        return true;
    }

    // The opener itself can't be relied on for that: it may take seconds to fail, or put a browser for
    // terminals into the one that the game was started from.
    bool CanOpen(const std::string& address) override {
        const std::string scheme = address.substr(0, address.find(':'));
        GAppInfo* const program = ::g_app_info_get_default_for_uri_scheme(scheme.c_str());
        // The caller owns the returned reference, and only its existence matters here.
        if (program) ::g_object_unref(program);
        return program != nullptr;
    }

    void CopyText(const std::string& text) override {
        if (SDL_SetClipboardText(text.c_str()) != 0)
            Log::Warning(std::string("clipboard: ") + SDL_GetError());
    }

    // Nothing waits in the background of a desktop: leaving ends the program.
    void MoveToBackground() override {
        if (Program* program = Program::Current()) program->Quit();
    }

  private:
    static SDL_Window* Window() {
        SDL_Window* focused = SDL_GetKeyboardFocus();
        // When no window has the focus, the first one that SDL created is used; its numbers start
        // at 1.
        return focused ? focused : SDL_GetWindowFromID(1);
    }
    static int Screen() {
        SDL_Window* window = Window();
        // SDL gives a negative index on failure, which becomes the first display.
        return window ? std::max(SDL_GetWindowDisplayIndex(window), 0) : 0;
    }

    std::vector<pid_t> openers_;
};

}  // namespace

std::shared_ptr<Device> OpenDesktopDevice() { return std::make_shared<DesktopDevice>(); }

}  // namespace runtime
