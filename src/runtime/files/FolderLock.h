// Keeps a second program from using the same folder. The system releases it however the program ends.
#pragma once

#include <filesystem>

namespace runtime {

class FolderLock {
  public:
    // Makes the folder, if it can. Waits for a program that is leaving.
    explicit FolderLock(std::filesystem::path folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    bool IsHeldByAnother() const { return isHeldByAnother_; }
    // Tells others that the folder will be free in a few seconds.
    void Leave();
    // Tries a real write, since a full disk shows in no other way.
    bool CanWrite() const;

  private:
    bool Try(int kind) const;

    std::filesystem::path folder_;
    int number_ = -1;
    bool isHeldByAnother_ = false;
};

}  // namespace runtime
