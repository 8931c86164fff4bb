/*
 * Packs a text on the calling thread when it is short or the program is suspended, and on a worker
 * otherwise; one shared pair then carries the text to the worker and the result back to the
 * callback.
 */
#include "telemetry/wendle/Compression.h"

#include "core/common/CorvelCommon.h"
#include "runtime/base/Encoding.h"
#include "runtime/program/Program.h"
#include "runtime/program/Tasks.h"

namespace {

// Some twenty events, which take a fraction of a millisecond.
constexpr size_t LONGEST_SHORT_TEXT = 16'000;

bool TryToPack(std::string& text) {
    try {
        // The assignment happens only after Gzip has returned, so a throw leaves the text whole
        // for the caller to send.
        text = Gzip(text);
        return true;
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::ZIP_WENDLE_EVENT, failure);
        return false;
    }
}

}  // namespace

void Compress(std::string text, Ref<Referable> owner, std::function<void(const std::string&, bool)> done) {
    if (text.size() <= LONGEST_SHORT_TEXT || Program::Current()->IsSuspended()) {
        const bool isCompressed = TryToPack(text);
        return done(text, isCompressed);
    }
    const auto job = std::make_shared<std::pair<std::string, bool>>(std::move(text), false);
    Workers::Run([job] { job->second = TryToPack(job->first); },
                 [job, owner, done = std::move(done)](std::exception_ptr) {
                     if (owner) done(job->first, job->second);
                 });
}
