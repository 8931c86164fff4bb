// Tries the numbers of a group one after another until enough of them are won, on several threads, and keeps
// what it found: stopped at any time, it goes on from there.
#pragma once

#include <atomic>

#include "DealLists.h"

// Becomes true when the user wants to stop.
extern std::atomic<bool> isStopping;

std::vector<int> FindDeals(const ListGroup& group, int threads);
