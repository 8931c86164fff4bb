// A file of the data folder that holds one record as scrambled JSON text.
#pragma once

#include <atomic>

#include "runtime/Use.h"
#include "runtime/files/FileQueue.h"
#include "storage/StoredRecord.h"

enum class ErrorSource : int;

class DataFile {
  public:
    explicit DataFile(const char* name, ErrorSource failureSource);
    // For one of several files that share a queue. Its failures are logged with its path.
    DataFile(const char* name, ErrorSource failureSource, std::shared_ptr<FileQueue> queue);

    // Writes in the background, from a copy of the record. THEN runs on the worker after a write that
    // succeeded.
    template <class Record>
    void Write(const Record& record, std::function<void()> then = {}) {
        WriteText([record] { return ToJson(record); }, _failureSource, std::move(then));
    }
    void WriteText(std::function<std::string()> json, ErrorSource failureSource,
                   std::function<void()> then = {});
    // Writes at once, waits, and tells whether the text is on the disk.
    bool WriteNow(const std::string& json);

    // None when the file is missing or empty. What can't be read is logged, moved aside and counts as
    // missing.
    template <class Record>
    std::optional<Record> Load() {
        std::optional<Record> record;
        Read([&](const std::string& json) { record = ParseRecord<Record>(json); });
        return record;
    }
    // TAKE gets the text, empty when there is none, and throws when it is of no use.
    void Read(const std::function<void(const std::string& json)>& take) { Read(take, _failureSource); }
    void Read(const std::function<void(const std::string& json)>& take, ErrorSource failureSource);

    // Renames a file that can't be used, so that it is never written over.
    void MoveAside();
    bool Exists();
    void Delete();
    // Whether the last write, if there was any, succeeded. Waits for it.
    bool IsWritten();

    const std::filesystem::path path;
    FileQueue& Queue() { return *_queue; }

  private:
    const ErrorSource _failureSource;
    const std::string _moreData;
    const std::shared_ptr<FileQueue> _queue;
    const std::shared_ptr<std::atomic<bool>> _failed = std::make_shared<std::atomic<bool>>(false);
};
