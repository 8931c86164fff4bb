// Makes the levels of the journeys and the pool of other deals, from fixed numbers: every run gives the same
// files. Each level is won in the real game before it is written.
//
//     make-journeys [FOLDER]   writes them below FOLDER, assets/ by default, and prints a line for each
//     make-journeys --verify   wins every level of the game again
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "LevelMaker.h"
#include "LevelSolver.h"
#include "core/EnumName.h"
#include "modes/journeys/JourneyLevelsList.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/files/Json.h"

namespace {

// One level per line, so that a change can be read.
void Write(const std::filesystem::path& file, const std::vector<LevelOrder>& orders) {
    std::string text;
    int number = 0;
    for (const LevelOrder& order : orders) {
        MadeLevel made = MakeLevel(order);
        made.level.LevelNumber = number++;
        const JourneyLevelObjective& objective = made.level.Objective;
        std::printf("%-7s %-34s difficulty %2d  solution %3d  moves %3d  seconds %3.0f  calm wins %3d %%\n",
                    order.id.c_str(), EnumName(objective.ObjectiveType).c_str(), order.difficulty,
                    made.solution, objective.MaxMovesAllowed, static_cast<double>(objective.MaxTimeAllowed),
                    made.calmPercent);
        std::fflush(stdout);
        text += (text.empty() ? "\n" : ",\n") + runtime::ToJson(made.level);
    }
    if (!(std::ofstream(file) << "{\"JourneyLevels\":[" << text << "\n]}\n" << std::flush))
        throw std::runtime_error("can't write " + file.string());
}

void Verify(const std::string& file) {
    const std::vector<JourneyLevel> levels = JourneyLevelsList::Load(file);
    if (levels.empty()) throw std::runtime_error("no levels in " + file);
    for (const JourneyLevel& level : levels) {
        if (!ProveLevel(level)) throw std::runtime_error("no win for the level " + level.JourneyGeneratorId);
    }
    std::printf("%s: %zu levels won\n", file.c_str(), levels.size());
}

}  // namespace

int main(int argc, char** argv) {
    try {
        if (argc != 2) throw std::invalid_argument("usage: make-journeys [FOLDER] | --verify");
        JourneysManager holderOfTheLevel;
        const std::string argument = argv[1];
        const auto serve = [&](const std::string& file, const std::vector<LevelOrder>& orders) {
            argument == "--verify" ? Verify(file) : Write(std::filesystem::path(argument) / file, orders);
        };
        for (const JourneySetup& setup : JourneySetup::All())
            serve(JourneyLevelsList::FileOfSet(setup.JourneyLevelsSet), PlanJourney(setup.JourneyLevelsSet));
        serve(JourneyLevelsList::SECOND_CHANCE_FILE, PlanSecondChances());
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
