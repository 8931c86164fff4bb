#include "runtime/files/FileQueue.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <system_error>
#include <thread>
#include <vector>

#include "runtime/base/Log.h"
#include "runtime/program/Tasks.h"

namespace runtime {
namespace {

[[noreturn]] void Fail(const char* what, const std::filesystem::path& path) {
    throw std::system_error(errno, std::generic_category(), std::string(what) + " " + path.string());
}

std::atomic<int> failures = 0;

class OpenFile {
  public:
    OpenFile(const std::filesystem::path& path, int flags)
        : number(::open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
    OpenFile(const OpenFile&) = delete;
    ~OpenFile() {
        if (number >= 0) ::close(number);
    }
    const int number;
};

void SyncFolder(const std::filesystem::path& folder) {
    const OpenFile open(folder, O_RDONLY | O_DIRECTORY);
    if (open.number < 0 || ::fsync(open.number) != 0) Fail("can't sync", folder);
}

void MakeFolder(const std::filesystem::path& folder) {
    if (folder.empty() || std::filesystem::is_directory(folder)) return;
    const std::filesystem::path parent = folder.parent_path();
    MakeFolder(parent);
    if (::mkdir(folder.c_str(), 0700) != 0 && errno != EEXIST) Fail("can't make", folder);
    SyncFolder(parent.empty() ? "." : parent);
}

void WriteAll(int file, std::string_view content, const std::filesystem::path& path) {
    while (!content.empty()) {
        const ssize_t written = ::write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written < 0) Fail("can't write", path);
        content.remove_prefix(static_cast<size_t>(written));
    }
}

}  // namespace

void WriteFileSafely(const std::filesystem::path& path, std::string_view content) {
    std::filesystem::path folder = path.parent_path();
    if (folder.empty()) folder = ".";
    MakeFolder(folder);
    std::filesystem::path second = path;
    second += ".new";
    while (true) {
        const OpenFile file(second, O_WRONLY | O_CREAT);
        if (file.number < 0) Fail("can't open", second);
        // Another thread or program may be writing the same file: the later one waits, and finds the second
        // file renamed.
        while (::flock(file.number, LOCK_EX) != 0) {
            if (errno != EINTR) Fail("can't lock", second);
        }
        struct stat mine {
        }, present{};
        if (::fstat(file.number, &mine) != 0) Fail("can't read", second);
        if (::stat(second.c_str(), &present) != 0 || present.st_ino != mine.st_ino) continue;

        try {
            if (::ftruncate(file.number, 0) != 0) Fail("can't write", second);
            WriteAll(file.number, content, second);
            if (::fsync(file.number) != 0) Fail("can't sync", second);
            if (::rename(second.c_str(), path.c_str()) != 0) Fail("can't replace", path);
        } catch (...) {
            ::unlink(second.c_str());
            throw;
        }
        SyncFolder(folder);
        return;
    }
}

void DeleteFileSafely(const std::filesystem::path& path) {
    if (!std::filesystem::remove(path)) return;
    const std::filesystem::path folder = path.parent_path();
    SyncFolder(folder.empty() ? "." : folder);
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    const OpenFile file(path, O_RDONLY);
    if (file.number < 0) {
        if (errno == ENOENT || errno == ENOTDIR) return std::nullopt;
        Fail("can't open", path);
    }
    struct stat facts {};
    if (::fstat(file.number, &facts) != 0) Fail("can't read", path);
    std::string content;
    // Asks for one byte more than the file should have, so that its end shows without a second round.
    size_t room = static_cast<size_t>(facts.st_size) + 1;
    while (true) {
        const size_t before = content.size();
        content.resize(before + room);
        const ssize_t read = ::read(file.number, content.data() + before, room);
        content.resize(before + static_cast<size_t>(std::max<ssize_t>(read, 0)));
        if (read < 0 && errno == EINTR) continue;
        if (read < 0) Fail("can't read", path);
        if (read == 0) return content;
        room = 65536;
    }
}

void MoveAside(const std::filesystem::path& path) {
    if (!std::filesystem::exists(path)) return;
    std::filesystem::path aside;
    for (int i = 1; aside.empty() || std::filesystem::exists(aside); ++i) {
        aside = path.string() + ".damaged" + std::to_string(i);
    }
    std::filesystem::rename(path, aside);
}

// Jobs run one at a time: on a worker, or in the thread that waits for them, so that a wait never depends on
// a free worker.
struct FileQueue::Line {
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::function<void()>> jobs;
    uint64_t added = 0, finished = 0;
    std::thread::id runner;

    uint64_t Add(std::function<void()> job) {
        const std::lock_guard guard(lock);
        jobs.push_back(std::move(job));
        return ++added;
    }

    bool IsInsideJob() {
        const std::lock_guard guard(lock);
        return runner == std::this_thread::get_id();
    }

    // Waits until that many jobs have ended. Called from inside a job, it returns at once.
    void RunTo(uint64_t last) {
        std::unique_lock guard(lock);
        if (runner == std::this_thread::get_id()) return;
        while (finished < last) {
            if (runner != std::thread::id()) {
                changed.wait(guard);
                continue;
            }
            runner = std::this_thread::get_id();
            std::function<void()> job = std::move(jobs.front());
            jobs.pop_front();
            guard.unlock();
            job();
            job = nullptr;
            guard.lock();
            runner = std::thread::id();
            ++finished;
            changed.notify_all();
        }
    }

    // False when there was nothing to wait for.
    bool RunAll() {
        std::unique_lock guard(lock);
        const uint64_t last = added;
        if (finished == last || runner == std::this_thread::get_id()) return false;
        guard.unlock();
        RunTo(last);
        return true;
    }

    // Does WORK after all that was asked for before.
    template <class Work>
    auto InTurn(Work work) -> decltype(work()) {
        if (IsInsideJob()) return work();
        std::optional<decltype(work())> result;
        std::exception_ptr failure;
        RunTo(Add([&] {
            try {
                result.emplace(work());
            } catch (...) {
                failure = std::current_exception();
            }
        }));
        if (failure) std::rethrow_exception(failure);
        return std::move(*result);
    }

    // Never destroyed: a queue may live as long as the program.
    struct Register {
        std::mutex lock;
        std::vector<std::weak_ptr<Line>> lines;
    };
    static Register& All() {
        static Register& all = *new Register;
        return all;
    }
};

FileQueue::FileQueue() : line_(std::make_shared<Line>()) {
    const std::lock_guard guard(Line::All().lock);
    Line::All().lines.push_back(line_);
}

FileQueue::~FileQueue() { Drain(); }

void FileQueue::Enqueue(std::function<void()> work) {
    const uint64_t number = line_->Add(std::move(work));
    Workers::Run([line = line_, number] { line->RunTo(number); });
}

void FileQueue::Write(std::filesystem::path path, std::function<std::string()> content,
                      std::function<void(std::exception_ptr)> done) {
    Enqueue([path = std::move(path), content = std::move(content), done = std::move(done)] {
        std::exception_ptr failure;
        try {
            WriteFileSafely(path, content());
        } catch (const std::exception& exception) {
            ++failures;
            failure = std::current_exception();
            if (!done) Log::Failure("writing " + path.filename().string(), exception);
        }
        if (!done) return;
        try {
            done(failure);
        } catch (const std::exception& exception) {
            Log::Failure("after writing " + path.filename().string(), exception);
        }
    });
}

std::optional<std::string> FileQueue::Read(const std::filesystem::path& path) {
    return line_->InTurn([&] { return ReadFile(path); });
}

bool FileQueue::Exists(const std::filesystem::path& path) {
    return line_->InTurn([&] { return std::filesystem::exists(path); });
}

bool FileQueue::Copy(const std::filesystem::path& from, const std::filesystem::path& to) {
    return line_->InTurn([&] {
        const std::optional<std::string> content = ReadFile(from);
        if (content) WriteFileSafely(to, *content);
        return content.has_value();
    });
}

bool FileQueue::Delete(const std::filesystem::path& path) {
    return line_->InTurn([&] { return std::filesystem::remove(path); });
}

void FileQueue::MoveAside(const std::filesystem::path& path) {
    line_->InTurn([&] {
        runtime::MoveAside(path);
        return true;
    });
}

void FileQueue::Drain() { line_->RunAll(); }

int FileQueue::Failures() { return failures; }

void FileQueue::DrainAll() {
    std::vector<std::shared_ptr<Line>> lines;
    {
        const std::lock_guard guard(Line::All().lock);
        std::erase_if(Line::All().lines, [](const auto& line) { return line.expired(); });
        for (const auto& line : Line::All().lines) lines.push_back(line.lock());
    }
    // The action that follows a write may write again, also to another queue, so repeat until all rest.
    bool worked = true;
    while (worked) {
        worked = false;
        for (const auto& line : lines) worked |= line && line->RunAll();
    }
}

}  // namespace runtime
