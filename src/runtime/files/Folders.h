// Where things are kept on disk.
#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace runtime {

class Folders {
  public:
    // Private data ($XDG_DATA_HOME/<program>) and what can be made again.
    static std::filesystem::path Data();
    static std::filesystem::path Cache();
    // Art, texts, sounds, fonts that come with the program; read only.
    static std::filesystem::path Assets();

    // Gives an edition of the program private data of its own, beside those of the ordinary one.
    static void SetEdition(const std::string& name);
    // Replaces the data folder (tests, --data); the cache is then inside it.
    static void SetData(std::filesystem::path folder);

    // The text of a file, by its path below the assets; none when it is missing.
    static std::optional<std::string> ReadText(const std::string& path);
};

}  // namespace runtime
