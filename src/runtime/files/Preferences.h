// Small values kept by key: texts and 32-bit integers. What has changed is stored with the frame's step of
// the data folder.
#pragma once

#include <set>
#include <string>
#include <vector>

namespace runtime {

class Preferences {
  public:
    static constexpr const char* FILE_NAME = "preferences.json";  // in the data folder

    // Both return "" and 0 (or the given value) when the key is missing or of the other kind.
    static std::string GetText(const std::string& key, const std::string& missing = "");
    static int GetInteger(const std::string& key, int missing = 0);
    static void SetText(const std::string& key, std::string value);
    static void SetInteger(const std::string& key, int value);
    static bool Has(const std::string& key);
    static void Delete(const std::string& key);
    static std::vector<std::string> Keys();
    // What the version before the loaded file had; "" when the key was missing there.
    static std::string GetTextBefore(const std::string& key);
    // Replaces a damaged text by that one. False when there is none, or no other.
    static bool FallBack(const std::string& key);
    // A change to one of these keys isn't urgent, since all values are stored together.
    static void SetPatientKeys(std::set<std::string> keys);

    // Forgets what is in memory and reads the disk again (another data folder, a restart in a test).
    static void Reload();
};

}  // namespace runtime
