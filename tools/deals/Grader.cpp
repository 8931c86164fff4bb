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

constexpr int NOISE = 3;  // of the most careful player in a group
constexpr int GROUP = 8;  // players, of whom the most careless one has this many times that noise

struct Players {
    // How long they try for a win, in moves, with those that they take back. Each doubling makes the same
    // number of them give up.
    int least = 80;
    int most = 3'200;
    int tries = 1;   // how often they begin the deal
    int groups = 1;  // in each pool; where luck matters a lot, more players are needed
};

// Chosen so that the shares spread over each ladder, and that an easy variant shows the higher ones. After a
// change, `tools/make-deals --grade` with the names of the lists sorts the same deals again.
// clang-format off
const std::map<SolitaireType, Players> PLAYERS = {
    //                                       least   most tries groups
    {SolitaireType::KLONDIKE_1_CARD,         { 70,  3'200,  1, 1}},
    {SolitaireType::KLONDIKE_3_CARDS,        { 70,  3'200,  1, 1}},
    {SolitaireType::DOUBLE_KLONDIKE_1_CARD,  {140,  1'600,  1, 3}},
    {SolitaireType::DOUBLE_KLONDIKE_3_CARDS, {140,  1'600,  1, 4}},
    {SolitaireType::EASTHAVEN,               { 90,  3'200,  1, 1}},
    {SolitaireType::SPIDER_SUIT1,            {116,  1'600,  1, 3}},
    {SolitaireType::SPIDER_SUIT2,            {110,  3'200,  3, 2}},
    {SolitaireType::SPIDER_SUIT4,            {110,  3'200, 16, 3}},
    {SolitaireType::EASY_SPIDERETTE,         { 80,  1'600,  1, 1}},
    {SolitaireType::SIMPLE_SIMON,            { 80,  1'600,  2, 1}},
    {SolitaireType::SCORPION,                { 50,  1'600,  1, 1}},
    {SolitaireType::EASY_SCORPION,           { 50,  1'600,  1, 1}},
    {SolitaireType::CLASSIC_FREECELL,        { 60,  1'600,  2, 1}},
    {SolitaireType::MEDIUM_FREECELL,         { 60,  1'600,  2, 3}},
    {SolitaireType::EASY_FREECELL,           { 60,  1'600,  2, 3}},
    {SolitaireType::EIGHTOFF,                { 75,  1'600,  1, 1}},
    {SolitaireType::EASY_EIGHTOFF,           { 75,  1'600,  1, 1}},
    {SolitaireType::CLASSIC_YUKON,           { 80,  3'200,  1, 1}},
    {SolitaireType::RUSSIAN_SOLITAIRE,       { 80,  1'600,  1, 1}},
    {SolitaireType::ALASKA_SOLITAIRE,        { 80,  3'200,  2, 1}},
    {SolitaireType::FORTY_THIEVES,           {150,  3'200,  2, 1}},
    {SolitaireType::JOSEPHINE,               {150,  3'200,  2, 1}},
    {SolitaireType::CLASSIC_GOLF,            { 50, 12'800,  2, 1}},
    {SolitaireType::EASY_GOLF,               { 50, 12'800,  2, 1}},
    {SolitaireType::EASY_TRIPEAKS,           { 40,  3'200,  1, 1}},
    {SolitaireType::EASY_HIDDEN_TRIPEAKS,    { 40,  3'200,  1, 1}},
    {SolitaireType::CLASSIC_PYRAMID,         { 20, 12'800,  1, 1}},
    {SolitaireType::MEDIUM_PYRAMID,          { 20, 12'800,  1, 1}},
    {SolitaireType::EASY_PYRAMID,            { 20, 12'800,  1, 1}},
};
// clang-format on

// Of the players in each pool.
template <class Board>
std::array<double, 2> SharesOfWins(const Board& board, const Players& players, int deal) {
    thread_local Player<Board> player;
    const auto doublingsLeft = [&](int moves) {
        return std::log2(static_cast<double>(players.most) / moves);
    };
    std::array<double, 2> shares{};
    for (size_t group = 0; group < shares.size() * static_cast<size_t>(players.groups); ++group) {
        const uint64_t luck = Mix(static_cast<uint64_t>(deal), group);
        for (int noise = NOISE; noise <= NOISE * GROUP; noise += NOISE) {
            const int moves =
                player.MovesToWin(board, noise, players.most, Mix(luck, static_cast<uint64_t>(noise)));
            shares[group % 2] += std::clamp(doublingsLeft(moves) / doublingsLeft(players.least), 0.0, 1.0);
        }
    }
    for (double& share : shares) share = 1 - std::pow(1 - share / (GROUP * players.groups), players.tries);
    return shares;
}

std::array<double, 2> SharesOfWins(const std::monostate&, const Players&, int) { return {1, 1}; }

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
    const Players players = PLAYERS.contains(type) ? PLAYERS.at(type) : Players();
    std::ranges::sort(deals);
    std::vector<std::array<double, 2>> shares(deals.size());
    std::atomic<size_t> next = 0;
    const auto work = [&] {
        for (size_t i = next++; i < deals.size(); i = next++) {
            const Solver::Packed game = Solver::Pack(type, deals[i], PlanFor(type).weights);
            shares[i] =
                std::visit([&](const auto& board) { return SharesOfWins(board, players, deals[i]); }, game);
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
