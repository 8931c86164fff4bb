// Files that are written in the background and never half written.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace runtime {

// Writes atomically, now: to a second file, synced, renamed. Throws on failure, leaving the old file as it
// was.
void WriteFileSafely(const std::filesystem::path& path, std::string_view content);
// Deletes for good: not even a power cut brings the file back. Does nothing when there is none.
void DeleteFileSafely(const std::filesystem::path& path);
// The whole content; none when the file doesn't exist. Throws when it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& path);
// Renames a file that can't be read to "NAME.damaged1", 2 and so on, so that no write replaces it. Does
// nothing when there is no such file; throws when it can't be renamed.
void MoveAside(const std::filesystem::path& path);

// One first-in-first-out queue for all files of a kind. Writes run on a worker in the order they were asked
// for; every read, copy, deletion and existence test first waits for those before it. A thread that waits
// helps with the queue, so what is said below to run on the worker may also run in that thread.
class FileQueue {
  public:
    FileQueue();
    ~FileQueue();
    FileQueue(const FileQueue&) = delete;

    // CONTENT is made on the worker, so it must own what it reads. DONE runs on the worker: null, or the
    // failure.
    void Write(std::filesystem::path path, std::function<std::string()> content,
               std::function<void(std::exception_ptr)> done = {});
    // Runs WORK on the worker in its turn; what it asks of this queue happens at once. It must not throw.
    void Enqueue(std::function<void()> work);
    std::optional<std::string> Read(const std::filesystem::path& path);
    bool Exists(const std::filesystem::path& path);
    // False when there was nothing to copy or delete.
    bool Copy(const std::filesystem::path& from, const std::filesystem::path& to);
    bool Delete(const std::filesystem::path& path);
    void MoveAside(const std::filesystem::path& path);
    void Drain();

    // How many writes have failed since the program's start, as they do on a full disk.
    static int Failures();
    // Waits for all queues; the program calls it before it ends.
    static void DrainAll();

  private:
    struct Line;
    std::shared_ptr<Line> line_;
};

}  // namespace runtime
