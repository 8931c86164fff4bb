// A batch of records as the pipeline's proxy takes it: each is a key and one line of values.
#pragma once

#include "runtime/Standard.h"
#include "runtime/net/Http.h"

class AivenMessage {
  public:
    // Takes a daily record or a metadata record.
    template <class Data>
    void Add(Data& data, int playerDay) {
        _records.push_back(
            {std::to_string(data.pid) + std::to_string(playerDay), CreateCSVLineForObjectsFields(data)});
    }
    // KIND is "daily" or "metadata"; with the records' version and the edition it names the topic.
    runtime::HttpRequest Request(const std::string& kind, int version) const;

    template <class V>
    void Fields(V&& visit) {
        visit("records", _records);
    }

  private:
    struct Record {
        std::string key, value;

        template <class V>
        void Fields(V&& visit) {
            visit("key", key);
            visit("value", value);
        }
    };

    // Texts are neither quoted nor escaped.
    template <class Data>
    static std::string CreateCSVLineForObjectsFields(Data& data) {
        std::string line;
        data.Fields([&]<class T>(std::string_view name, const T& value) {
            if (name == "lastChangeId") return;
            if constexpr (std::is_same_v<T, std::string>)
                line += value;
            else
                line += std::to_string(value);
            line += ',';
        });
        line.pop_back();
        return line;
    }

    std::vector<Record> _records;
};
