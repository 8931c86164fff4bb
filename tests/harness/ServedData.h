// What a server makes of the game's requests.
#pragma once

#include "runtime/Standard.h"
#include "telemetry/wendle/WendleEvent.h"

// The fields of a form or a query, read as a web server does: a "+" is a blank.
std::map<std::string, std::string> FormOf(const std::string& body);
// The answer to a device that asks for the progress which another one has sent in that form.
std::string ImportReply(std::map<std::string, std::string> exported);

// The events of a compressed upload.
std::vector<WendleEvent> Unpacked(const std::string& body);

// The keys and the columns of the records in a request to the pipeline.
struct PostedRecord {
    std::string key;
    std::vector<std::string> columns;
};
std::vector<PostedRecord> PostedRecords(const std::string& body);
