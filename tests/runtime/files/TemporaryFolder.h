#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

#include "runtime/files/Folders.h"
#include "runtime/files/Preferences.h"

// A data folder of its own for as long as it lives.
class TemporaryFolder {
  public:
    explicit TemporaryFolder(const std::filesystem::path& parent = std::filesystem::temp_directory_path()) {
        std::string name = (parent / "filesXXXXXX").string();
        path = ::mkdtemp(name.data());
        runtime::Folders::SetData(path);
        runtime::Preferences::Reload();
    }
    ~TemporaryFolder() {
        runtime::Folders::SetData({});
        runtime::Preferences::Reload();
        std::filesystem::remove_all(path);
    }
    std::filesystem::path path;
};
