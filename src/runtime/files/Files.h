// Reading and writing whole files.
#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace runtime {

// Writes atomically and at once: to a second file, which is synced and renamed. Throws on failure, leaving
// the old file as it was. REPLACING is called when the new content is on the disk, before the old one goes.
void WriteFileSafely(const std::filesystem::path& path, std::string_view content,
                     const std::function<void()>& replacing = {});
// Writes at once, for a file that doesn't count yet: a kill can leave it half written. Throws on failure.
void WriteFileInPlace(const std::filesystem::path& path, std::string_view content);
// What has been renamed or deleted in the folder so far stays so, even after a power cut.
void SyncFolder(const std::filesystem::path& folder);
// The whole content; none when the file doesn't exist. Throws when it can't be read, or when it is a pipe or
// a device, which could keep the reader waiting for ever, unless MAYBEPIPE.
std::optional<std::string> ReadFile(const std::filesystem::path& path, bool mayBePipe = false);

}  // namespace runtime
