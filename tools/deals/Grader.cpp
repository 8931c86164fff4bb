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

constexpr int PLAYERS = 8;  // in each pool
constexpr int NOISE = 3;    // of the most careful player; the most careless one has eight times as much

// How long players try for a win, in moves, with those that they take back. Each doubling makes the same
// number of them give up.
struct Patience {
    int least = 80;
    int most = 3'200;
    int tries = 1;  // how often they begin the deal
};

// Chosen so that the shares spread over each ladder, and that an easy variant shows the higher ones.
// clang-format off
const std::map<SolitaireType, Patience> PATIENCE = {
    {SolitaireType::KLONDIKE_1_CARD,         { 70,  3'200,  1}},
    {SolitaireType::KLONDIKE_3_CARDS,        { 70,  3'200,  1}},
    {SolitaireType::DOUBLE_KLONDIKE_1_CARD,  {140,  1'600,  1}},
    {SolitaireType::DOUBLE_KLONDIKE_3_CARDS, {140,  1'600,  1}},
    {SolitaireType::EASTHAVEN,               { 90,  3'200,  1}},
    {SolitaireType::SPIDER_SUIT1,            {116,  1'600,  1}},
    {SolitaireType::SPIDER_SUIT2,            {110,  3'200,  3}},
    {SolitaireType::SPIDER_SUIT4,            {110,  3'200, 10}},
    {SolitaireType::EASY_SPIDERETTE,         { 80,  1'600,  1}},
    {SolitaireType::SIMPLE_SIMON,            { 80,  1'600,  2}},
    {SolitaireType::SCORPION,                { 50,  1'600,  1}},
    {SolitaireType::EASY_SCORPION,           { 50,  1'600,  1}},
    {SolitaireType::CLASSIC_FREECELL,        { 60,  1'600,  2}},
    {SolitaireType::MEDIUM_FREECELL,         { 60,  1'600,  2}},
    {SolitaireType::EASY_FREECELL,           { 60,  1'600,  2}},
    {SolitaireType::EIGHTOFF,                { 75,  1'600,  1}},
    {SolitaireType::EASY_EIGHTOFF,           { 75,  1'600,  1}},
    {SolitaireType::CLASSIC_YUKON,           { 80,  3'200,  1}},
    {SolitaireType::RUSSIAN_SOLITAIRE,       { 80,  1'600,  1}},
    {SolitaireType::ALASKA_SOLITAIRE,        { 80,  3'200,  2}},
    {SolitaireType::FORTY_THIEVES,           {150,  3'200,  2}},
    {SolitaireType::JOSEPHINE,               {150,  3'200,  2}},
    {SolitaireType::CLASSIC_GOLF,            { 50, 12'800,  2}},
    {SolitaireType::EASY_GOLF,               { 50, 12'800,  2}},
    {SolitaireType::EASY_TRIPEAKS,           { 40,  3'200,  1}},
    {SolitaireType::EASY_HIDDEN_TRIPEAKS,    { 40,  3'200,  1}},
    {SolitaireType::CLASSIC_PYRAMID,         { 20, 12'800,  1}},
    {SolitaireType::MEDIUM_PYRAMID,          { 20, 12'800,  1}},
    {SolitaireType::EASY_PYRAMID,            { 20, 12'800,  1}},
};
// clang-format on

template <class Board>
double ShareOfWins(const Board& board, const Patience& patience, uint64_t chance) {
    thread_local Player<Board> player;
    const auto doublingsLeft = [&](int moves) {
        return std::log2(static_cast<double>(patience.most) / moves);
    };
    double ease = 0;
    for (int noise = NOISE; noise <= NOISE * PLAYERS; noise += NOISE) {
        const uint64_t luck = Mix(chance, static_cast<uint64_t>(noise));
        const int moves = player.MovesToWin(board, noise, patience.most, luck);
        ease += std::clamp(doublingsLeft(moves) / doublingsLeft(patience.least), 0.0, 1.0);
    }
    return 1 - std::pow(1 - ease / PLAYERS, patience.tries);
}

double ShareOfWins(const std::monostate&, const Patience&, uint64_t) { return 1; }

double Correlation(const std::vector<std::array<double, 2>>& pairs) {
    std::array<double, 2> means{};
    for (const auto& pair : pairs) {
        for (size_t i = 0; i < 2; ++i) means[i] += pair[i] / static_cast<double>(pairs.size());
    }
    const auto product = [&](size_t a, size_t b) {
        return std::accumulate(pairs.begin(), pairs.end(), 0.0, [&](double sum, const auto& pair) {
            return sum + (pair[a] - means[a]) * (pair[b] - means[b]);
        });
    };
    const double spread = std::sqrt(product(0, 0) * product(1, 1));
    return spread > 0 ? product(0, 1) / spread : 0;
}

}  // namespace

int GradedDeal::Percent() const { return std::clamp(static_cast<int>(std::lround(100 * share)), 1, 99); }

Grades GradeDeals(SolitaireType type, std::vector<int> deals, int threads) {
    const Patience patience = PATIENCE.contains(type) ? PATIENCE.at(type) : Patience();
    std::ranges::sort(deals);
    std::vector<std::array<double, 2>> shares(deals.size());  // in each pool
    std::atomic<size_t> next = 0;
    const auto work = [&] {
        for (size_t i = next++; i < deals.size(); i = next++) {
            const Solver::Packed game = Solver::Pack(type, deals[i], PlanFor(type).weights);
            for (size_t pool = 0; pool < shares[i].size(); ++pool) {
                const uint64_t chance = Mix(static_cast<uint64_t>(deals[i]), pool);
                shares[i][pool] =
                    std::visit([&](const auto& board) { return ShareOfWins(board, patience, chance); }, game);
            }
        }
    };
    std::vector<std::thread> workers;
    for (int i = 0; i < threads; ++i) workers.emplace_back(work);
    for (std::thread& worker : workers) worker.join();

    Grades grades{{}, Correlation(shares)};
    for (size_t i = 0; i < deals.size(); ++i)
        grades.deals.push_back({deals[i], (shares[i][0] + shares[i][1]) / 2});
    std::ranges::stable_sort(grades.deals, std::greater(), &GradedDeal::share);
    return grades;
}
