/*
 * Lists how many cards can move together: one more than the empty cells, doubled for each empty
 * pile.
 */
#include "tutorials/rules/MovableCardsTable.h"

std::vector<MovableCardsRow> MovableCardsTable(int cells) {
    constexpr int MOST_PILES = 2, LONGEST_RUN = 13;
    std::vector<MovableCardsRow> rows;
    for (int piles = 0; piles <= MOST_PILES; ++piles) {
        // Four empty cells and one empty pile give (4 + 1) << 1 = 10.
        for (int empty = 0; empty <= cells && (empty + 1) << piles <= LONGEST_RUN; ++empty)
            rows.push_back({piles, empty, (empty + 1) << piles});
    }
    return rows;
}
