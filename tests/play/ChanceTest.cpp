// Random play. A life is all that one seed brings about, from the installation on, and is the same every
// time.
//
//     CHANCE_SECONDS=3600 CHANCE_SEED=1000 test_play --gtest_filter='Chance.Long*'
//
// lives for that long by the wall clock, seed after seed, and lists the windows that came up. With
// CHANCE_SECONDS=0 it lives only that seed's life. With CHANCE_TELL=1 any of these tests prints every step
// and leaves a picture of its fault.
#include <gtest/gtest.h>

#include <chrono>
#include <iomanip>

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "play/Errands.h"
#include "play/RandomPlayer.h"
#include "ui/windowing/WindowTable.h"

namespace {

constexpr unsigned KINDS_OF_WORLD = 24;
constexpr int ROUNDS_OF_A_SHORT_LIFE = 2, ROUNDS_OF_A_LONG_LIFE = 30;

void Try(const std::function<void()>& play) {
    try {
        play();
    } catch (const RandomPlayer::Fault& fault) {
        ADD_FAILURE() << fault.what();
    }
}

// A new player goes there, is disturbed, plays on from there and finds the way back.
void Visit(WindowType window, Visits& visits) {
    Try([&] {
        RandomPlayer player(SeedForErrand(window), visits);
        player.GoTo(window);
        player.Disturb(1);
        player.Play(3);
        player.ReturnToTable();
    });
}

std::vector<WindowType> AllWindows() {
    std::vector<WindowType> windows;
    for (const WindowRow& row : WindowTable()) windows.push_back(row.WindowType);
    return windows;
}

void Print(const Visits& visits) {
    const auto count = [](const std::map<WindowType, int>& counts, WindowType window) {
        return counts.contains(window) ? counts.at(window) : 0;
    };
    std::cout << "by chance     led  window\n";
    for (const WindowRow& row : WindowTable()) {
        std::cout << std::setw(9) << count(visits.byChance, row.WindowType) << std::setw(8)
                  << count(visits.led, row.WindowType) << "  " << EnumName(row.WindowType) << "\n";
    }
}

class ChanceWindow : public testing::TestWithParam<WindowType> {};
INSTANTIATE_TEST_SUITE_P(Play, ChanceWindow, testing::ValuesIn(AllWindows()),
                         [](const auto& row) { return EnumName(row.param); });

TEST_P(ChanceWindow, IsReachedAndLeadsBackToALivingTable) {
    Visits visits;
    Visit(GetParam(), visits);
}

class ChanceLife : public testing::TestWithParam<unsigned> {};
INSTANTIATE_TEST_SUITE_P(Play, ChanceLife, testing::Range(0U, KINDS_OF_WORLD));

TEST_P(ChanceLife, NothingBreaksWhateverIsDone) {
    Visits visits;
    Try([&] { RandomPlayer(GetParam(), visits).Live(ROUNDS_OF_A_SHORT_LIFE); });
}

TEST(Chance, NothingBreaksOnAnyTable) {
    Try([] {
        Visits visits;
        RandomPlayer player(0, visits);
        for (const SolitaireType type : EnumMembers<SolitaireType>()) {
            player.ReturnToTable();
            player.Game().DealQuickly(GameStartupData::SetNewGame(StartGameOrigin::NEW_MENU_NEW, type));
            player.Play(10);
        }
    });
}

TEST(Chance, LongRun) {
    const char *seconds = std::getenv("CHANCE_SECONDS"), *first = std::getenv("CHANCE_SEED");
    if (!seconds) GTEST_SKIP() << "CHANCE_SECONDS is not set";
    const bool isReplay = std::atoi(seconds) == 0;
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(std::atoi(seconds));
    Visits visits;
    unsigned seed = first ? static_cast<unsigned>(std::atoi(first)) : 100;
    do {
        // The seed is printed first, since a sanitizer ends the program before the player can report
        // anything.
        std::cout << "seed " << seed << std::endl;
        Try([&] {
            RandomPlayer player(seed++, visits);
            player.draws = true;
            player.Live(ROUNDS_OF_A_LONG_LIFE);
        });
    } while (std::chrono::steady_clock::now() < end);
    if (isReplay) return;
    for (const WindowType window : AllWindows()) {
        if (!visits.Has(window)) Visit(window, visits);
    }
    Print(visits);
}

}  // namespace
