/*
 * Improves a plan by trial and error: a few weights of the best plan are changed, the same deals
 * are solved again, and the change stays if a win costs no more than before. Costs compare only
 * between trials over the same deals, so the record is measured anew whenever the deals change.
 */
#include "Tuner.h"

#include <algorithm>
#include <cstdio>
#include <random>

#include "Maker.h"
#include "search/Solver.h"

namespace {

struct Trial {
    double cost = 1e18;  // positions searched per win
    int won = 0;
    int limit = 0;  // the limit of positions that would have been best
};

class Trials {
  public:
    Trials(SolitaireType type, int deals) : _type(type), _deals(deals) {}

    // Moves on by a whole batch, so no deal number comes twice.
    void TakeOtherDeals() { _first += _deals; }

    Trial Run(const SearchPlan& plan) {
        Trial trial;
        std::vector<int> costs;
        double remaining = 0;
        for (int i = 0; i < _deals && !isStopping; ++i) {
            const SearchResult result = _solver.Solve(_type, (_first + i) * 37, plan);
            if (result.isWon)
                costs.push_back(result.positions);
            else
                remaining += result.remaining;
        }
        trial.won = static_cast<int>(costs.size());
        if (costs.empty()) {
            // If nothing is won, a plan that leaves fewer cards counts as the better one.
            trial.cost = plan.limit * (_deals + remaining);
            return trial;
        }
        std::sort(costs.begin(), costs.end());
        double spent = 0;
        for (size_t i = 0; i < costs.size(); ++i) {
            spent += costs[i];
            const double wins = static_cast<double>(i) + 1;
            // Cost per win if the search gave up at this deal's cost: dearer deals would each
            // waste that much. With 4 deals and wins at 100 and 300, the limits give 400 / 0.5 =
            // 800 and 1000 / 1.5 = 667, so 300 is best. Taking off half a win makes a limit with
            // few wins look worse.
            const double cost = (spent + costs[i] * (_deals - wins)) / (wins - 0.5);
            if (cost < trial.cost) trial = {cost, trial.won, costs[i]};
        }
        return trial;
    }

  private:
    Solver _solver;
    SolitaireType _type;
    int _deals;
    int _first = 1000;
};

void Print(const SearchPlan& plan, const Trial& trial) {
    std::printf("%9.0f positions a win, %d won, best limit %d: %s\n", trial.cost, trial.won, trial.limit,
                Describe(plan).c_str());
    std::fflush(stdout);
}

}  // namespace

void Tune(SolitaireType type, int deals, int seed) {
    std::mt19937 random(static_cast<unsigned>(seed));
    const auto below = [&](int limit) { return static_cast<int>(random() % static_cast<unsigned>(limit)); };
    SearchPlan best = PlanFor(type);
    if (seed) {
        for (const auto weight : WEIGHTS) best.weights.*weight = below(16);
    }
    Trials trials(type, deals);
    Trial record = trials.Run(best);
    Print(best, record);
    for (int round = 1; !isStopping; ++round) {
        if (round % 50 == 0) {
            // The deals are changed now and then, or the weights would suit only them.
            trials.TakeOtherDeals();
            record = trials.Run(best);
            Print(best, record);
        }
        SearchPlan plan = best;
        for (int changes = 1 + below(3); changes > 0; --changes) {
            int& weight = plan.weights.*WEIGHTS[below(static_cast<int>(std::size(WEIGHTS)))];
            const int reach = std::max(2, weight / 2);
            // A weight of 10 lands between 5 and 15. One near 0 still moves by up to 2, and may
            // turn negative.
            weight += below(2 * reach + 1) - reach;
        }
        const Trial trial = trials.Run(plan);
        // A trial cut short by stopping has not seen all deals, so it is dropped. An equal cost is
        // accepted.
        if (isStopping || trial.cost > record.cost) continue;
        const bool isMuchBetter = trial.cost < record.cost * 0.95;
        record = trial;
        best = plan;
        // The limit only shrinks, and not on the strength of one or two lucky wins. A best limit
        // of 3000 allows 12000 positions, one of 1000 still 5000.
        if (record.won > 2) best.limit = std::min(best.limit, std::max(5000, 4 * record.limit));
        if (isMuchBetter) Print(best, record);
    }
    Print(best, record);
}
