// Every board on every screen at every zoom level for both hands.
#include <gtest/gtest.h>

#include "board/layouts/LaidBoard.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "engine/cards/ContainerType.h"

namespace {

const struct {
    const char* name;
    Vector2 size;  // upright
    bool isTablet;
} SCREENS[] = {{"narrow phone", {1080, 2400}, false},
               {"wide phone", {1080, 1920}, false},
               {"tablet", {1536, 2048}, true},
               {"square window", {1000, 1000}, false},
               {"low window", {420, 1900}, false}};

// The area of a container with a given number of cards in it.
struct Place {
    ContainerType type;
    std::string name;
    float left, right, top, bottom;
};

Place Covered(const LaidBoard& board, const BaseSolitaireObject& container, int cards) {
    const Vector2 at = board->GetPosition(container.ContainerType, container.Id);
    const float width = board->CardWidthWithScale, height = board->CardHeightWithScale;
    Place place{container.ContainerType,
                EnumName(container.ContainerType) + std::to_string(container.Id),
                at.x - width / 2,
                at.x + width / 2,
                at.y,
                at.y - height};
    for (int card = 0; card < cards; ++card) {
        const Vector2 offset = container.ContainerType == ContainerType::WASTE
                                   ? board->GetCardPositionInWaste(card, cards)
                                   : board->GetCardPosition(container.ContainerType, card);
        place.left = std::min(place.left, at.x + offset.x - width / 2);
        place.right = std::max(place.right, at.x + offset.x + width / 2);
        place.top = std::max(place.top, at.y + offset.y);
        place.bottom = std::min(place.bottom, at.y + offset.y - height);
    }
    return place;
}

// Cells of a pyramid lie on each other, and so do the finished suits beside the piles in landscape.
bool MayOverlap(const LaidBoard& board, const Place& a, const Place& b) {
    if (a.type != b.type) return false;
    return a.type == ContainerType::CELL
               ? !board->AreCellsVisible()
               : a.type == ContainerType::FOUNDATION && !board->AreFoundationsVisible();
}

void Check(const LaidBoard& board) {
    // Free cells and foundations are pressed outward by up to 0.02 card widths.
    const float slack = board->CardWidthWithScale * 0.025f;
    const bool isMemory = board.Game->Rules->CellsAmount >= 40;
    const int lastFoundation = board.Game->Rules->FoundationsAmount - 1;
    std::vector<Place> places;
    for (const BaseSolitaireObject* container : board.Game->AllContainers()) {
        if (container->ContainerType == ContainerType::FOUNDATION) {
            if (isMemory) continue;  // outside on purpose
            // The last suit of the stack beside the piles ends the game; it may reach down to the stock.
            if (!board->AreFoundationsVisible() && container->Id == lastFoundation) continue;
        }
        const int cards = container->ContainerType == ContainerType::WASTE ? 3 : 1;
        places.push_back(Covered(board, *container, cards));
        if (container->ContainerType == ContainerType::STOCK && board.IsPortrait()) {
            EXPECT_GE(places.back().bottom, -board->GetBoardAreaHeight()) << places.back().name;
        }
        // Each container is measured with every card that can ever lie there.
        const Place full =
            Covered(board, *container, container->ContainerType == ContainerType::WASTE ? 3 : 52);
        EXPECT_GE(full.left, -slack) << full.name;
        EXPECT_LE(full.right, board->GetBoardAreaWidth() + slack) << full.name;
    }
    for (size_t i = 0; i < places.size(); ++i) {
        for (size_t k = i + 1; k < places.size(); ++k) {
            const Place &a = places[i], &b = places[k];
            const bool apart = a.right <= b.left + slack || b.right <= a.left + slack ||
                               a.bottom >= b.top - slack || b.bottom >= a.top - slack;
            EXPECT_TRUE(apart || MayOverlap(board, a, b)) << a.name << " lies on " << b.name;
        }
    }
}

}  // namespace

TEST(AllBoards, NothingLeavesTheSidesOrCollides) {
    for (const SolitaireType type : EnumMembers<SolitaireType>()) {
        for (const auto& screen : SCREENS) {
            for (const Vector2 size : {screen.size, Vector2{screen.size.y, screen.size.x}}) {
                LaidBoard board(type, size, screen.isTablet);
                for (int zoom = -3; zoom <= 3; ++zoom) {
                    for (const bool isRightHanded : {true, false}) {
                        SCOPED_TRACE(EnumName(type) + ", " + screen.name +
                                     (board.IsPortrait() ? ", portrait" : ", landscape") + ", zoom " +
                                     std::to_string(zoom) + (isRightHanded ? ", right" : ", left"));
                        board.Lay(zoom, isRightHanded);
                        Check(board);
                    }
                }
            }
        }
    }
}
