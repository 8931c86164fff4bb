/*
 * Picks deal numbers, either drawn at random or taken from premade lists that the storage supplies
 * for each play mode and type. The list-based getters go through Load, which keeps one list per
 * mode in memory. Daily and Masters Way deals are found by position in NumberInGroup, which falls
 * back to a solvable deal, and that in turn to a random one.
 */
#include "engine/SeedManager.h"

#include "core/Constants.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "endgame/statistics/StatisticsManager.h"
#include "runtime/base/Chance.h"
#include "storage/SaveLoadManager.h"
#include "storage/options/OptionsManager.h"

namespace {

constexpr int NUMBER_OF_DEFAULT_EASY_GAMES = 3;
constexpr auto UNSOLVABLE_FREECELL_GAMES =
    std::to_array<int>({11982, 146692, 186216, 455889, 495505, 512118, 517776, 781948});

}  // namespace

SeedManager::SeedManager() { Registry().SeedManager = this; }

// Only classic FreeCell with the option for solvable games redraws: 11982 is on the list, so it is
// replaced. The limit of ten redraws makes sure that the loop ends.
int SeedManager::GetRandomSeedNumber(SolitaireType solitaireType) {
    constexpr int LIMIT = 9'999'999;
    int number = Chance::Integer(1, LIMIT);
    if (solitaireType != SolitaireType::CLASSIC_FREECELL) return number;
    auto* options = Registry().OptionsManager.get();
    if (!options || !options->OnlySolvableGames(solitaireType)) return number;
    for (int draws = 0; draws < 10; ++draws) {
        if (!Contains(UNSOLVABLE_FREECELL_GAMES, number)) break;
        number = Chance::Integer(1, LIMIT);
    }
    return number;
}

// Asking for another type overwrites the list, so a returned reference shows the new type's
// numbers after the next such call. An empty list does not count as loaded, and the storage is
// asked again each time.
const std::vector<int>& SeedManager::Load(Seeds& seeds, SolitaireType solitaireType) {
    if (seeds.type == solitaireType && !seeds.numbers.empty()) return seeds.numbers;
    seeds.type = solitaireType;
    seeds.numbers.clear();
    if (auto* storage = Registry().SaveLoadManager.get())
        seeds.numbers = storage->GetPremadeGames(seeds.playMode, solitaireType).value_or(std::vector<int>());
    return seeds.numbers;
}

int SeedManager::GetSolvableSeedNumber(SolitaireType solitaireType) {
    const std::vector<int>& numbers = Load(_solvable, solitaireType);
    if (numbers.empty()) return GetRandomSeedNumber(solitaireType);
    // The size itself is passed as upper bound, so the index relies on Chance::Integer excluding
    // it.
    return numbers[static_cast<size_t>(Chance::Integer(0, static_cast<int>(numbers.size())))];
}

int SeedManager::NumberInGroup(Seeds& seeds, SolitaireType solitaireType, int group, int groupSize,
                               int offset) {
    const std::vector<int>& numbers = Load(seeds, solitaireType);
    const int64_t count = static_cast<int64_t>(numbers.size());
    // The start of the group wraps round the list but the offset does not. With 100 numbers and
    // groups of 3, group 40 starts at 120 % 100 = 20, and offset 2 gives index 22; group 33 starts
    // at 99, so offset 1 gives 100 and takes the fallback. The 64-bit product cannot overflow.
    const int64_t index = count == 0 ? 0 : static_cast<int64_t>(group) * groupSize % count + offset;
    if (group < 0 || offset < 0 || index >= count) {
        CorvelCommon::LogError(ErrorSource::LOAD_PREMADE_GAMES_FILE,
                               "no deal number for group " + std::to_string(group) + ", offset " +
                                   std::to_string(offset) + " among " + std::to_string(count));
        return GetSolvableSeedNumber(solitaireType);
    }
    return numbers[static_cast<size_t>(index)];
}

int SeedManager::GetDailyChallengeSeedNumber(SolitaireType solitaireType, int date, int gameSequenceId) {
    return NumberInGroup(_daily, solitaireType, date, Constants::NUMBER_OF_DAILY_CHALLENGES_PER_DAY,
                         gameSequenceId);
}

const std::vector<int>& SeedManager::GetMastersWaySeedsForSolitaireType(SolitaireType solitaireType) {
    return Load(_mastersWay, solitaireType);
}

int SeedManager::GetMastersWaySeedNumber(SolitaireType solitaireType, int levelId, int gameSequenceId) {
    // A level takes 8 entries and each game 2 of them, so level 2, game 1 reads index 16 + 2 = 18,
    // a deal number; its difficulty follows at 19.
    return NumberInGroup(_mastersWay, solitaireType, levelId, 8, 2 * gameSequenceId);
}

bool SeedManager::ShouldDealEasyIntroductionGame(SolitaireType solitaireType) {
    auto* manager = Registry().StatisticsManager.get();
    const auto* statistics = manager ? manager->GetGameStatistics(solitaireType) : nullptr;
    // One ordinary game makes the total exceed the easy games and ends the introduction for this
    // type. Missing statistics count as a new player.
    return !statistics || (statistics->_totalEasyGames >= statistics->_intTotalPlayed &&
                           statistics->_totalEasyGames < NumberOfEasyIntroductionGamesToDeal(solitaireType));
}

int SeedManager::NumberOfEasyIntroductionGamesToDeal(SolitaireType solitaireType) const {
    if (solitaireType == SolitaireType::KLONDIKE_1_CARD && ShouldSkipEasyGames())
        return NUMBER_OF_DEFAULT_EASY_GAMES;
    return static_cast<int>(Dictionaries::GamesDictionary()[solitaireType].EasyIntroductionGamesSeeds.size());
}

bool SeedManager::ShouldSkipEasyGames() const {
    const auto* manager = Registry().GameManager.get();
    return !manager || !manager->GameManagerSnapshotData._onboardingSuggested;
}
