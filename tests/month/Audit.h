// Compares the ledger with the counts of the running game and the servers. Every difference fails the test.
#pragma once

#include "runtime/time/DateTime.h"

class Servers;
struct Ledger;
enum class ApplicationType : int;

// What follows the player to another phone: statistics, achievements, challenges, journeys, albums and
// themes.
void AuditProgress(const Ledger& ledger, runtime::DateTime now);
// What belongs to the phone: usage counters, sessions, wands, settings and the history of advertising.
void AuditPhone(const Ledger& ledger);
// After a farewell that has reached them: daily records, events and scores.
void AuditServers(const Ledger& ledger, const Servers& servers, ApplicationType edition);
