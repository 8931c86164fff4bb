// The stored results of the Masters Way.
#pragma once

#include <algorithm>
#include <array>
#include <vector>

enum class SolitaireType : int;

struct SolvedMastersWayLevelData {
    int levelId = 0;
    std::vector<bool> solvedChallenges;  // four, unless the file was damaged

    std::array<bool, 4> Flags() const {
        std::array<bool, 4> flags{};
        std::copy_n(solvedChallenges.begin(), std::min(solvedChallenges.size(), flags.size()), flags.begin());
        return flags;
    }

    template <class V>
    void Fields(V&& visit) {
        visit("levelId", levelId);
        visit("solvedChallenges", solvedChallenges);
    }
};

struct SolvedMastersWayForSolitaireType {
    SolitaireType solitaireType{};
    std::vector<SolvedMastersWayLevelData> solvedLevels;  // in the order of their first wins

    template <class V>
    void Fields(V&& visit) {
        visit("solitaireType", solitaireType);
        visit("solvedLevels", solvedLevels);
    }
};

struct SolvedMastersWayData {
    std::vector<SolvedMastersWayForSolitaireType> solvedLevelsForSolitaireTypes;

    template <class V>
    void Fields(V&& visit) {
        visit("solvedLevelsForSolitaireTypes", solvedLevelsForSolitaireTypes);
    }
};

struct MastersWayTechData {
    bool showHelpWhenScreenOpens = true;

    template <class V>
    void Fields(V&& visit) {
        visit("showHelpWhenScreenOpens", showHelpWhenScreenOpens);
    }
};
