// One of the three challenges of a day.
#pragma once

struct DailyChallenge {
    int id = 0;    // 0 to 2
    int date = 0;  // a day number

    template <class V>
    void Fields(V&& visit) {
        visit("id", id);
        visit("date", date);
    }
};
