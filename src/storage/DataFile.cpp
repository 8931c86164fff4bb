#include "storage/DataFile.h"

#include "core/EditionSettings.h"
#include "core/common/CorvelCommon.h"
#include "runtime/files/Folders.h"
#include "storage/SaveLoadManager.h"

DataFile::DataFile(const char* name, ErrorSource failureSource)
    : path(Folders::Data() / name), _failureSource(failureSource), _queue(std::make_shared<FileQueue>()) {}

DataFile::DataFile(const char* name, ErrorSource failureSource, std::shared_ptr<FileQueue> queue)
    : path(Folders::Data() / name),
      _failureSource(failureSource),
      _moreData(path.string()),
      _queue(std::move(queue)) {}

void DataFile::WriteText(std::function<std::string()> json, ErrorSource failureSource,
                         std::function<void()> then) {
    _queue->Write(
        path, [json = std::move(json)] { return SaveLoadManager::EncryptDecryptString(json()); },
        [failed = _failed, failureSource, moreData = failureSource == _failureSource ? _moreData : "",
         then = std::move(then)](std::exception_ptr failure) {
            *failed = failure != nullptr;
            try {
                if (failure) std::rethrow_exception(failure);
                if (then) then();
            } catch (const std::exception& exception) {
                CorvelCommon::LogException(failureSource, exception, moreData);
            }
        });
}

bool DataFile::WriteNow(const std::string& json) {
    WriteText([json] { return json; }, _failureSource);
    return IsWritten();
}

void DataFile::Read(const std::function<void(const std::string& json)>& take, ErrorSource failureSource) {
    // Without the scrambler key nobody can tell whether the file is damaged.
    bool mayBeDamaged = true;
    try {
        const std::string stored = _queue->Read(path).value_or("");
        mayBeDamaged = !EditionSettings::Current().ENCRYPT_DECRYPT_KEY.empty();
        take(stored.empty() ? stored : SaveLoadManager::EncryptDecryptString(stored));
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(failureSource, failure, _moreData);
        if (mayBeDamaged) MoveAside();
    }
}

void DataFile::MoveAside() {
    try {
        _queue->MoveAside(path);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(_failureSource, failure, _moreData);
    }
}

bool DataFile::Exists() {
    try {
        return _queue->Exists(path);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(_failureSource, failure, _moreData);
        return false;
    }
}

void DataFile::Delete() {
    try {
        _queue->Delete(path);
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(_failureSource, failure, _moreData);
    }
}

bool DataFile::IsWritten() {
    _queue->Drain();
    return !*_failed;
}
