#include "runtime/files/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include "runtime/files/FileQueue.h"

namespace runtime {

FolderLock::FolderLock(std::filesystem::path folder) : folder_(std::move(folder)) {
    // The trial write creates a missing folder in the same way as every other write does.
    if (std::error_code error; !std::filesystem::exists(folder_, error)) CanWrite();
    number_ = ::open(folder_.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    isHeldByAnother_ = number_ >= 0 && ::flock(number_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (number_ >= 0) ::close(number_);
}

bool FolderLock::CanWrite() const {
    try {
        WriteFileSafely(folder_ / ".write-trial", "trial");
        std::filesystem::remove(folder_ / ".write-trial");
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace runtime
