#include "runtime/files/Folders.h"

#include <cstdlib>
#include <mutex>

#include "runtime/files/FileQueue.h"

namespace runtime {
namespace {

const char* const PROGRAM = "solitaire";

std::mutex lock;
std::filesystem::path ownData;

std::filesystem::path UserFolder(const char* variable, const char* below) {
    const char* set = std::getenv(variable);
    // A relative one is to be ignored.
    if (set && std::filesystem::path(set).is_absolute()) return std::filesystem::path(set) / PROGRAM;
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home && *home ? home : "/tmp") / below / PROGRAM;
}

}  // namespace

std::filesystem::path Folders::Data() {
    const std::lock_guard guard(lock);
    return ownData.empty() ? UserFolder("XDG_DATA_HOME", ".local/share") : ownData;
}

std::filesystem::path Folders::Cache() {
    const std::lock_guard guard(lock);
    return ownData.empty() ? UserFolder("XDG_CACHE_HOME", ".cache") : ownData / "cache";
}

std::filesystem::path Folders::Assets() { return ASSETS_FOLDER; }

void Folders::SetData(std::filesystem::path folder) {
    const std::lock_guard guard(lock);
    ownData = std::move(folder);
}

std::optional<std::string> Folders::ReadText(const std::string& path) { return ReadFile(Assets() / path); }

}  // namespace runtime
