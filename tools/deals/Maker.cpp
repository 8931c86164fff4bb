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
            while (!IsComplete() && std::getline(known, line) && !known.eof()) Count(std::stoi(line));
        }
        known.close();
        _file.open(path);
        _file << plan << '\n';
        for (const TriedDeal& deal : Tried) _file << deal.positions << '\n';
        _file.flush();
    }

    // Results come in any order and are kept in the order of their deals.
    void Add(int index, int positions) {
        _waiting[index] = positions;
        for (auto next = _waiting.begin();
             next != _waiting.end() && next->first == static_cast<int>(Tried.size());
             next = _waiting.erase(next)) {
            if (IsComplete()) return;
            Count(next->second);
            _file << next->second << '\n';
        }
        _file.flush();
    }

    bool IsComplete() const { return Won >= _group.WinsWanted(); }

    std::vector<TriedDeal> Tried;
    int Won = 0;

  private:
    void Count(int positions) {
        Tried.push_back({_group.DealNumber(static_cast<int>(Tried.size())), positions});
        Won += positions > 0;
    }

    const ListGroup& _group;
    std::ofstream _file;
    std::map<int, int> _waiting;
};

int PositionsToWin(Solver& solver, const ListGroup& group, int deal) {
    int positions = 0;
    for (const SolitaireType type : group.types) {
        const SearchResult result = solver.SolveAndReplay(type, deal);
        if (!result.isWon) return 0;
        if (!positions) positions = result.positions;
    }
    return positions;
}

}  // namespace

std::vector<TriedDeal> TryDeals(const ListGroup& group, int threads) {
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
            int positions = 0;
            std::exception_ptr failed;
            try {
                positions = PositionsToWin(solver, group, group.DealNumber(index));
            } catch (...) {
                failed = std::current_exception();
            }
            lock.lock();
            if (failed) failure = failed;
            if (failure) break;
            progress.Add(index, positions);
            if (Clock::now() - told < std::chrono::seconds(5)) continue;
            told = Clock::now();
            std::printf("%s: %d of %d won, %zu tried\n", group.name.c_str(), progress.Won, group.WinsWanted(),
                        progress.Tried.size());
            std::fflush(stdout);
        }
    };
    std::vector<std::thread> workers;
    for (int i = 0; i < threads; ++i) workers.emplace_back(work);
    for (std::thread& worker : workers) worker.join();
    if (failure) std::rethrow_exception(failure);
    return progress.Tried;
}
