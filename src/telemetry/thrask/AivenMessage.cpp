/*
 * Builds the POST that carries the collected records to the topic for their kind, version and
 * edition.
 */
#include "telemetry/thrask/AivenMessage.h"

#include "core/AppData.h"
#include "core/Constants.h"
#include "core/EditionSettings.h"
#include "runtime/base/Encoding.h"
#include "runtime/files/Json.h"
#include "telemetry/Reporting.h"

HttpRequest AivenMessage::Request(const std::string& kind, int version) const {
    const EditionSettings& settings = EditionSettings::Current();
    // For kind "daily", version 4 and an edition numbered 2, the debug topic is
    // "test-daily-v4-a2".
    const std::string topic = (AppData::useDebugThraskTopics ? "test-" : "") + kind + "-v" +
                              std::to_string(version) + "-a" +
                              std::to_string(static_cast<int>(AppData::ApplicationType));
    // Without a configured address the whole URL stays empty, instead of being a bare topic name.
    HttpRequest request =
        HttpRequest::PostRaw(settings.THRASK_KAFKA_URL.empty() ? "" : settings.THRASK_KAFKA_URL + topic,
                             ToJson(*this), "application/vnd.kafka.json.v2+json");
    request.headers.emplace(
        request.headers.begin(), "Authorization",
        "Basic " + ToBase64(settings.THRASK_KAFKA_USER_NAME + ":" + settings.THRASK_KAFKA_PASSWORD));
    request.timeOut = Constants::SERVER_TIMEOUT_PERIOD;
    return request;
}
