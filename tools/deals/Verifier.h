#pragma once

#include "DealLists.h"

// Wins the deals of the lists in the real game, for every type that reads them: all, or a sample spread over
// each list. Prints each failure, and returns how many there are.
int VerifyLists(const ListGroup& group, int sample, int threads);
