#include "harness/ServedData.h"

#include "runtime/Use.h"
#include "runtime/base/Encoding.h"
#include "runtime/files/Json.h"

std::map<std::string, std::string> FormOf(const std::string& body) {
    std::map<std::string, std::string> fields;
    std::string name, piece;
    for (size_t i = 0; i <= body.size(); ++i) {
        const char c = i < body.size() ? body[i] : '&';
        if (c == '=') {
            name = std::exchange(piece, "");
        } else if (c == '&') {
            fields[name] = std::exchange(piece, "");
        } else if (c == '%') {
            piece += static_cast<char>(std::stoi(body.substr(i + 1, 2), nullptr, 16));
            i += 2;
        } else {
            piece += c == '+' ? ' ' : c;
        }
    }
    return fields;
}

std::string ImportReply(std::map<std::string, std::string> exported) {
    std::string reply =
        "0~" + exported["pid"] + "~" + exported["ns"] + "~" + exported["pn"] + "~" + exported["wr"];
    for (const char* kind : {"grewards", "gmasters", "gjourneys", "gstories", "gstats", "gdaily"})
        reply += "~" + exported[kind];
    return reply;
}

std::vector<WendleEvent> Unpacked(const std::string& body) {
    return FromJson<WendleEventListWrapper>(Gunzip(body)).events;
}

std::vector<PostedRecord> PostedRecords(const std::string& body) {
    const JsonValue message = JsonValue::Parse(body);
    std::vector<PostedRecord> records;
    for (const JsonValue& item : message.Find("records")->items) {
        PostedRecord& record = records.emplace_back(PostedRecord{item.Find("key")->text, {}});
        std::istringstream line(item.Find("value")->text);
        for (std::string column; std::getline(line, column, ',');) record.columns.push_back(column);
    }
    return records;
}
