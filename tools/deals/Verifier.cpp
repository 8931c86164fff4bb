/*
 * Wins the deals of each list again in the real game and counts those that fail. The lists are
 * taken one after another; within a list, threads draw the next deal from a shared counter until
 * none is left or the program is stopped.
 */
#include "Verifier.h"

#include <atomic>
#include <cstdio>
#include <thread>

#include "Maker.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "search/Solver.h"

int VerifyLists(const ListGroup& group, int sample, int threads) {
    int failures = 0;
    for (const DealList& list : group.lists) {
        std::vector<int> deals = DealsOf(list);
        const size_t count = sample > 0 ? std::min(deals.size(), static_cast<size_t>(sample)) : deals.size();
        // Spreads the sample evenly: 4 of 10 deals are those at 0, 2, 5 and 7. The source is never
        // before the target, so working in place overwrites nothing that is still to be read.
        for (size_t i = 0; i < count; ++i) deals[i] = deals[i * deals.size() / count];
        deals.resize(count);

        std::atomic<size_t> next = 0;
        std::atomic<int> lost = 0;
        const auto work = [&] {
            // A solver keeps the state of its search, so threads can't share one.
            Solver solver;
            for (size_t i = next++; i < deals.size() && !isStopping; i = next++) {
                for (const SolitaireType type : list.readers) {
                    std::string problem = "not won";
                    try {
                        if (solver.SolveAndReplay(type, deals[i]).isWon) continue;
                    } catch (const std::exception& failure) {
                        problem = failure.what();
                    }
                    ++lost;
                    std::printf("%s: %s, deal %d: %s\n", list.file.c_str(), EnumName(type).c_str(), deals[i],
                                problem.c_str());
                }
            }
        };
        std::vector<std::thread> workers;
        for (int i = 0; i < threads; ++i) workers.emplace_back(work);
        for (std::thread& worker : workers) worker.join();
        std::printf("%s: %zu deals verified, %d failed\n", list.file.c_str(), deals.size(), lost.load());
        std::fflush(stdout);
        // An empty list counts as a failure too.
        failures += lost + (deals.empty() ? 1 : 0);
    }
    return failures;
}
