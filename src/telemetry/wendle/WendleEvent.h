// An event of the event service in its envelope, as it is stored and uploaded.
#pragma once

#include "runtime/Standard.h"

// What every event says about the moment at which it was made.
struct WendleSuperProps {
    double utc_offset = 0;  // hours
    int64_t time_diff = 0;  // seconds by which the server's clock is ahead, when it is far ahead
    std::string player_id;
    std::string sess_uuid;
    int64_t sess_start_time = 0;
    int time_in_sess = 0;
    std::string version;
    int int_version = 0;
    std::string country;

    template <class V>
    void Fields(V&& visit) {
        visit("utc_offset", utc_offset);
        visit("time_diff", time_diff);
        visit("player_id", player_id);
        visit("sess_uuid", sess_uuid);
        visit("sess_start_time", sess_start_time);
        visit("time_in_sess", time_in_sess);
        visit("version", version);
        visit("int_version", int_version);
        visit("country", country);
    }
};

struct WendleEvent {
    std::string event_name;
    int64_t epoch_millis = 0;
    std::string date_utc;
    std::string uuid;
    std::string app_name;
    WendleSuperProps s_p;
    std::string data;  // a text that holds JSON, not a nested object

    template <class V>
    void Fields(V&& visit) {
        visit("event_name", event_name);
        visit("epoch_millis", epoch_millis);
        visit("date_utc", date_utc);
        visit("uuid", uuid);
        visit("app_name", app_name);
        visit("s_p", s_p);
        visit("data", data);
    }
};

struct WendleEventListWrapper {
    std::vector<WendleEvent> events;  // the oldest first

    template <class V>
    void Fields(V&& visit) {
        visit("events", events);
    }
};
