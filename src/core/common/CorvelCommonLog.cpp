#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/base/Encoding.h"
#include "runtime/base/Log.h"
#include "runtime/base/TypeName.h"
#include "runtime/device/Device.h"
#include "runtime/files/Json.h"
#include "runtime/time/Clock.h"
#include "telemetry/FirebaseAnalyticsManager.h"

namespace {

std::string Code(ErrorSource source) { return "corvelCode" + std::to_string(static_cast<int>(source)); }

// Only failures of the operating system have an error number; all others give 0.
int ResultCode(const std::exception& exception) {
    const auto* failure = dynamic_cast<const std::system_error*>(&exception);
    return failure ? failure->code().value() : 0;
}

// Calls HANDLE with the failure that caused this one, if there is any.
template <class Handle>
void WithInner(const std::exception& exception, const Handle& handle) {
    try {
        std::rethrow_if_nested(exception);
    } catch (const std::exception& inner) {
        handle(inner);
    } catch (...) {
    }
}

}  // namespace

void CorvelCommon::LogInfo(const std::string& logString) { Log::Information("corvelInfo: " + logString); }

void CorvelCommon::LogDebug(const std::string& logString) {
    if (!Device::Current().developmentBuild) return;
    std::string line;
    AppendJsonNumber(line, static_cast<float>(Clock::Now()));
    Log::Information(line + " " + logString);
}

void CorvelCommon::LogInfoInParts(const std::string& text) {
    constexpr int LONGEST = 950;
    const int length = TextLength(text);
    const int count = (length + LONGEST - 1) / LONGEST;
    for (int i = 0; i < count; ++i) {
        const int start = i * LONGEST;
        Log::Information("corvelInfo " + std::to_string(i + 1) + "/" + std::to_string(count) + ": " +
                         Substring(text, start, std::min(LONGEST, length - start)));
    }
}

void CorvelCommon::LogError(ErrorSource errorSource, const std::string& moreData) {
    Log::Information(Code(errorSource) + ": " + moreData);
}

void CorvelCommon::LogException(ErrorSource exceptionSource, const std::exception& exception,
                                const std::string& moreData) {
    const std::string code = Code(exceptionSource);
    Log::Information("corvel exception= " + Demangled(typeid(exception).name()));
    std::string line = code + ": " + exception.what() + ", result: " + std::to_string(ResultCode(exception));
    WithInner(exception, [&](const std::exception& inner) {
        line += std::string(", inner: ") + inner.what() + ", result " + std::to_string(ResultCode(inner));
    });
    Log::Information(line + ", more data: " + moreData);

    const auto* registry = Singletons::Instance();
    auto* analytics = registry ? registry->AnalyticsManager.get() : nullptr;
    if (!analytics) return;
    analytics->LogCrashlytics("Exception was thrown, source=" + EnumName(exceptionSource) + ", code=" + code +
                              ", data=" + moreData);
    if (analytics->wasInitializedSuccessfully) analytics->RecordException(exception);
}

std::string CorvelCommon::GetExceptionData(const std::exception* exception) {
    if (!exception) return "exception is null";
    std::string data =
        ", Hresult=" + std::to_string(ResultCode(*exception)) + ", message=" + exception->what();
    WithInner(*exception, [&](const std::exception& inner) {
        data += ", inner Hresult=" + std::to_string(ResultCode(inner)) + ", inner message=" + inner.what();
    });
    return data;
}
