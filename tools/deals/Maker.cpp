/*
 * Searches the deals of a group on several threads and keeps the results in a file under
 * build/deals, from which a later run goes on. Each worker takes an index under the mutex, solves
 * that deal without it and hands the result to Progress, which restores the order. The work ends
 * when enough deals are won, when isStopping is set or when a worker throws.
 */
#include "Maker.h"

#include <chrono>
#include <cstdio>
#include <fstream>
#include <map>
#include <mutex>
#include <thread>

#include "harness/SourceTree.h"
#include "search/Solver.h"

std::atomic<bool> isStopping = false;

namespace {

// What is known of a group: a line for what it was found with, then one per deal, in their order.
class Progress {
  public:
    // Old results count only if the first line of the file equals the plan made from the group's
    // types. Otherwise the group starts again from its first deal.
    explicit Progress(const ListGroup& group) : _group(group) {
        const auto folder = SourceTree() / "build" / "deals";
        std::filesystem::create_directories(folder);
        const auto path = folder / group.name;
        std::string plan;
        for (const SolitaireType type : group.types) plan += Describe(PlanFor(type)) + ";";
        std::string line;
        std::ifstream known(path);
        if (std::getline(known, line) && line == plan) {
            // A line without its end was being written when the program was stopped.
            while (!IsComplete() && std::getline(known, line) && !known.eof()) Count(line != "0");
        }
        known.close();
        // Opening the file empties it, so all that was read is written again, without a
        // half-written last line.
        _file.open(path);
        _file << plan << '\n';
        for (const bool isWon : Tried) _file << isWon << '\n';
        _file.flush();
    }

    // Results come in any order and are kept in the order of their deals.
    void Add(int index, bool isWon) {
        // With five deals tried, a result for index 6 waits here until the one for 5 arrives. Then
        // both are counted and written.
        _waiting[index] = isWon;
        for (auto next = _waiting.begin();
             next != _waiting.end() && next->first == static_cast<int>(Tried.size());
             next = _waiting.erase(next)) {
            // Other threads may have solved deals beyond the last one needed. Those are dropped,
            // so that the list doesn't depend on timing.
            if (IsComplete()) return;
            Count(next->second);
            _file << next->second << '\n';
        }
        _file.flush();
    }

    bool IsComplete() const { return std::ssize(Won) >= _group.WinsWanted(); }

    std::vector<bool> Tried;  // whether each deal was won
    std::vector<int> Won;     // the numbers of those

  private:
    void Count(bool isWon) {
        // The size of Tried is the index of this deal only until the deal is added below.
        if (isWon) Won.push_back(_group.DealNumber(static_cast<int>(Tried.size())));
        Tried.push_back(isWon);
    }

    const ListGroup& _group;
    std::ofstream _file;
    std::map<int, bool> _waiting;
};

bool CanBeWon(Solver& solver, const ListGroup& group, int deal) {
    return std::ranges::all_of(group.types,
                               [&](SolitaireType type) { return solver.SolveAndReplay(type, deal).isWon; });
}

}  // namespace

// After a stop, the result can hold fewer deals than the group wants.
std::vector<int> FindDeals(const ListGroup& group, int threads) {
    Progress progress(group);
    std::mutex mutex;
    std::exception_ptr failure;
    int next = static_cast<int>(progress.Tried.size());
    using Clock = std::chrono::steady_clock;
    auto told = Clock::now();

    const auto work = [&] {
        Solver solver;
        std::unique_lock lock(mutex);
        while (!progress.IsComplete() && !isStopping && !failure) {
            const int index = next++;
            lock.unlock();
            bool isWon = false;
            std::exception_ptr failed;
            try {
                isWon = CanBeWon(solver, group, group.DealNumber(index));
            } catch (...) {
                // An exception that leaves a thread's function ends the program, so it is kept
                // here and thrown again once all threads have joined.
                failed = std::current_exception();
            }
            lock.lock();
            if (failed) failure = failed;
            if (failure) break;
            progress.Add(index, isWon);
            if (Clock::now() - told < std::chrono::seconds(5)) continue;
            told = Clock::now();
            std::printf("%s: %zu of %d won, %zu tried\n", group.name.c_str(), progress.Won.size(),
                        group.WinsWanted(), progress.Tried.size());
            std::fflush(stdout);
        }
    };
    std::vector<std::thread> workers;
    for (int i = 0; i < threads; ++i) workers.emplace_back(work);
    for (std::thread& worker : workers) worker.join();
    if (failure) std::rethrow_exception(failure);
    return progress.Won;
}
