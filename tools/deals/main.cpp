// Makes the lists of deals that can be won.
//
//     make-deals NAME...              makes those of the groups named, like "klondike1"
//     make-deals --verify [NAME...]   wins every deal of the lists again, in the real game
//     make-deals --grade NAME...      orders daily challenges and levels by how many simulated players win
//     make-deals --end-games TYPE...  saves a game of the type shortly before its win, for testers
//     make-deals --tune TYPE          looks for a better way to search a game type, until stopped
//
// Only what is named is written: a list that is remade deals other daily challenges. The word "all" names
// everything.
//
//     --threads N   8 by default
//     --sample N    verifies only N deals of each list
//     --deals N     tunes with N deals
//     --seed N      tunes from random weights
//
// Ctrl-C keeps what was found so far, and the next start goes on from there.
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <string>
#include <vector>

#include "EndGames.h"
#include "Maker.h"
#include "Tuner.h"
#include "Verifier.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"

namespace {

SolitaireType TypeOf(const std::string& name) {
    const auto type = EnumValue<SolitaireType>(name);
    if (!type) throw std::invalid_argument("no game type " + name);
    return *type;
}

std::vector<std::string> AllNames(bool ofTypes) {
    std::vector<std::string> names;
    if (ofTypes)
        for (const SolitaireType type : EnumMembers<SolitaireType>()) names.push_back(EnumName(type));
    else
        for (const ListGroup& group : ListGroups()) names.push_back(group.name);
    return names;
}

}  // namespace

int main(int argc, char** argv) {
    try {
        enum { MAKE, VERIFY, GRADE, TUNE, END_GAMES } action = MAKE;
        int threads = 8, sample = 0, deals = 40, seed = 0;
        std::vector<std::string> names;
        for (int i = 1; i < argc; ++i) {
            const std::string word = argv[i];
            const auto number = [&] { return i + 1 < argc ? std::atoi(argv[++i]) : 0; };
            if (word == "--verify")
                action = VERIFY;
            else if (word == "--grade")
                action = GRADE;
            else if (word == "--tune")
                action = TUNE;
            else if (word == "--end-games")
                action = END_GAMES;
            else if (word == "--threads")
                threads = std::max(1, number());
            else if (word == "--sample")
                sample = number();
            else if (word == "--deals")
                deals = number();
            else if (word == "--seed")
                seed = number();
            else
                names.push_back(word);
        }
        if (names.empty() && action != VERIFY) throw std::invalid_argument("Name what is to be made.");
        if (names.empty() || names == std::vector<std::string>{"all"}) names = AllNames(action == END_GAMES);
        if (action == END_GAMES) {
            for (const std::string& name : names) WriteEndGame(TypeOf(name));
            return 0;
        }
        std::signal(SIGINT, [](int) { isStopping = true; });
        std::signal(SIGTERM, [](int) { isStopping = true; });
        if (action == TUNE) {
            for (const std::string& name : names) Tune(TypeOf(name), deals, seed);
            return 0;
        }
        int failures = 0;
        for (const std::string& name : names) {
            if (isStopping) break;
            const auto& groups = ListGroups();
            const auto group =
                std::find_if(groups.begin(), groups.end(), [&](const auto& one) { return one.name == name; });
            if (group == groups.end()) throw std::invalid_argument("no lists named " + name);
            if (action == VERIFY) {
                failures += VerifyLists(*group, sample, threads);
            } else if (action == GRADE) {
                std::puts(GradeLists(*group, threads).c_str());
            } else {
                const auto won = FindDeals(*group, threads);
                if (!isStopping) std::puts(WriteLists(*group, won, threads).c_str());
            }
            std::fflush(stdout);
        }
        return failures ? 1 : 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
