#include "Grader.h"

#include <atomic>
#include <cmath>
#include <map>
#include <numeric>
#include <thread>

#include "Player.h"
#include "core/SolitaireType.h"
#include "search/Solver.h"

namespace {

constexpr int MOST_NOISE = 5;  // of the most careless player; the most careful one has a fifth of it

struct Pool {
    int players = 16;
    int mostTakeBacks = 12;  // of the most careful player; the most careless one takes nothing back
};

// Hard games need more patient players for anybody to win; where luck matters a lot, more players are needed.
// clang-format off
const std::map<SolitaireType, Pool> POOLS = {
    {SolitaireType::KLONDIKE_3_CARDS,        {16,  40}},
    {SolitaireType::DOUBLE_KLONDIKE_1_CARD,  {24,   4}},
    {SolitaireType::DOUBLE_KLONDIKE_3_CARDS, {64,   4}},
    {SolitaireType::SPIDER_SUIT2,            {28,  40}},
    {SolitaireType::SPIDER_SUIT4,            {16,  20}},
    {SolitaireType::EASY_SPIDERETTE,         {24,   4}},
    {SolitaireType::SIMPLE_SIMON,            {16,  40}},
    {SolitaireType::CLASSIC_FREECELL,        {16,  80}},
    {SolitaireType::ALASKA_SOLITAIRE,        {16,  40}},
    {SolitaireType::FORTY_THIEVES,           {16,  60}},
    {SolitaireType::CLASSIC_GOLF,            {16, 200}},
    {SolitaireType::CLASSIC_PYRAMID,         {24, 300}},
    {SolitaireType::MEDIUM_PYRAMID,          {32, 400}},
};
// clang-format on

struct Outcome {
    int wins = 0;
    int remaining = 0;  // of all who lost; it orders deals that were won equally often

    double Ease() const { return wins + 1.0 / (2 + remaining); }
};

template <class Board>
Outcome PlayPool(const Board& board, const Pool& pool, uint64_t chance) {
    thread_local Player<Board> player;
    Outcome outcome;
    for (int care = 0; care < pool.players; ++care) {
        const int remaining = player.Play(board, {.noise = MOST_NOISE - MOST_NOISE * care / pool.players,
                                                  .takeBacks = pool.mostTakeBacks * care / (pool.players - 1),
                                                  .chance = Mix(chance, static_cast<uint64_t>(care))});
        outcome.wins += remaining == 0;
        outcome.remaining += remaining;
    }
    return outcome;
}

Outcome PlayPool(const std::monostate&, const Pool& pool, uint64_t) { return {pool.players, 0}; }

// Equal values share the middle of their ranks.
std::vector<double> Ranks(const std::vector<double>& values) {
    std::vector<double> sorted = values, ranks;
    std::ranges::sort(sorted);
    for (const double value : values) {
        const auto equal = std::ranges::equal_range(sorted, value);
        ranks.push_back(static_cast<double>(equal.begin() - sorted.begin()) +
                        static_cast<double>(equal.size() - 1) / 2);
    }
    return ranks;
}

struct GradedDeal {
    int number = 0;
    std::array<Outcome, 2> pools;

    Outcome Both() const { return {pools[0].wins + pools[1].wins, pools[0].remaining + pools[1].remaining}; }
};

double Agreement(const std::vector<GradedDeal>& deals, double (*measure)(const Outcome&)) {
    std::array<std::vector<double>, 2> ranks;
    for (size_t pool = 0; pool < ranks.size(); ++pool) {
        for (const GradedDeal& deal : deals) ranks[pool].push_back(measure(deal.pools[pool]));
        ranks[pool] = Ranks(ranks[pool]);
        for (double& rank : ranks[pool]) rank -= static_cast<double>(deals.size() - 1) / 2;
    }
    const auto product = [&](size_t a, size_t b) {
        return std::inner_product(ranks[a].begin(), ranks[a].end(), ranks[b].begin(), 0.0);
    };
    const double spread = std::sqrt(product(0, 0) * product(1, 1));
    return spread > 0 ? product(0, 1) / spread : 0;
}

}  // namespace

Grades GradeDeals(SolitaireType type, std::vector<int> deals, int threads) {
    const Pool players = POOLS.contains(type) ? POOLS.at(type) : Pool();
    std::ranges::sort(deals);
    std::vector<GradedDeal> graded(deals.size());
    std::atomic<size_t> next = 0;
    const auto work = [&] {
        for (size_t i = next++; i < deals.size(); i = next++) {
            const Solver::Packed game = Solver::Pack(type, deals[i], PlanFor(type).weights);
            graded[i].number = deals[i];
            for (size_t pool = 0; pool < graded[i].pools.size(); ++pool) {
                const uint64_t chance = Mix(static_cast<uint64_t>(deals[i]), pool);
                graded[i].pools[pool] =
                    std::visit([&](const auto& board) { return PlayPool(board, players, chance); }, game);
            }
        }
    };
    std::vector<std::thread> workers;
    for (int i = 0; i < threads; ++i) workers.emplace_back(work);
    for (std::thread& worker : workers) worker.join();

    Grades grades;
    grades.orderAgreement = Agreement(graded, [](const Outcome& pool) { return pool.Ease(); });
    grades.winsAgreement = Agreement(graded, [](const Outcome& pool) -> double { return pool.wins; });
    std::ranges::stable_sort(graded, std::greater(),
                             [](const GradedDeal& deal) { return deal.Both().Ease(); });
    for (const GradedDeal& deal : graded) {
        grades.numbers.push_back(deal.number);
        // Every deal can be won, and none is won by everybody.
        grades.numbers.push_back(std::clamp(50 * deal.Both().wins / players.players, 1, 99));
    }
    return grades;
}
