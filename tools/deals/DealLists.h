// The lists of deals that can be won, as the game reads them, and how they are made.
//
// Every group of lists tries its own numbers in a fixed order. Its wins are shared out among the lists in the
// order of those numbers, so that more known deals only make a group's lists longer.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

enum class PlayMode : int;
enum class SolitaireType : int;

struct DealList {
    PlayMode mode{};
    std::string file;
    std::vector<SolitaireType> readers;  // the types that play these deals
};

struct ListGroup {
    std::string name;
    std::vector<DealList> lists;
    std::vector<SolitaireType> types;  // each can win every deal of the group; the first one grades them
    int firstNumber = 0;

    int DealNumber(int index) const;
    int WinsWanted() const;
};

const std::vector<ListGroup>& ListGroups();
std::filesystem::path ListPath(const DealList& list);
std::vector<int> ReadList(const DealList& list);
// Only the deals, without the other numbers in the list.
std::vector<int> DealsOf(const DealList& list);
// Shares out the deals among the group's lists and writes them. Returns a line that tells how many there are.
std::string WriteLists(const ListGroup& group, const std::vector<int>& deals, int threads);
// Reorders the group's daily challenges and Masters Way by how simulated players do. Returns a line on how
// they did.
std::string GradeLists(const ListGroup& group, int threads);
