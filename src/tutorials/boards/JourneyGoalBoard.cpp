/*
 * Turns a journey level's objective into a small animated board that shows the level's own cards.
 * The objective type picks a board by name, and the level's suits and rank become aliases that
 * fill in the cards when BoardScript loads it. The script then goes through DirectBoard, and the
 * result is scaled to fit the given area.
 */
#include "tutorials/boards/JourneyGoalBoard.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "modes/journeys/JourneyLevel.h"
#include "runtime/scene/Object.h"
#include "tutorials/boards/BoardDirector.h"
#include "tutorials/boards/TutorialScreenshotUiManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr std::string_view FINISH = "finishGameScreenshot";

std::string_view BoardOf(JourneyLevelObjectiveType type) {
    using enum JourneyLevelObjectiveType;
    // clang-format off
    switch (type) {
        case LIFT_ALL_TO_FOUNDATION:                                   return "moveAllCardsToFoundationsScreenshot";
        case LIFT_1_TO_FOUNDATION: case LIFT_1_SPECIFIC_TO_FOUNDATION: return "moveCardToFoundationsScreenshot";
        case LIFT_2_TO_FOUNDATION: case LIFT_2_SPECIFIC_TO_FOUNDATION: return "move2CardsToFoundationsScreenshot";
        case LIFT_3_TO_FOUNDATION:                                     return "move3CardsToFoundationsScreenshot";
        case REVEAL_1:             case REVEAL_1_SPECIFIC:             return "revealCardScreenshot";
        case REVEAL_2:             case REVEAL_2_SPECIFIC:             return "reveal2CardsScreenshot";
        case REVEAL_3:                                                 return "reveal3CardsScreenshot";
        case MOVE_1_TO_PILES:      case MOVE_1_SPECIFIC_TO_PILES:      return "moveCardToPilesScreenshot";
        case MOVE_2_TO_PILES:      case MOVE_2_SPECIFIC_TO_PILES:      return "move2CardsToPilesScreenshot";
        case MOVE_3_TO_PILES:                                          return "move3CardsToPilesScreenshot";
        case BUILD_STACK_OF_10:                                        return "buildStackScreenshot";
        default:                                                       return FINISH;
    }
    // clang-format on
}

// The name of the card that many ranks away; empty beyond the ace and the king.
std::string Neighbour(Suit suit, Rank rank, int distance) {
    // The number may fall outside the enum here, so it is checked before NameOf uses it as an
    // index. One above the king gives an empty name, and the board then leaves that card out.
    const auto other = static_cast<Rank>(static_cast<int>(rank) + distance);
    return other < Rank::ACE || other > Rank::KING ? "" : BoardScript::NameOf(suit, other);
}

}  // namespace

BoardScript JourneyGoalScript(const JourneyLevel& level) {
    const std::string_view board = BoardOf(level.Objective.ObjectiveType);
    // Types without a board of their own also get the finish board, and so show the level's
    // highest rank.
    const Rank rank = board == FINISH ? level.HighestRank : level.Objective.RelevantRank;
    BoardScript::Aliases aliases;
    std::string word = "a";
    for (const Suit suit : level.Objective.RelevantSuits) {
        // Halving the suit number gives 0 for hearts and clubs and 1 for diamonds and spades. Two
        // suits of one colour thus pick different entries of the opposite colour.
        const Suit opposite = CorvelCommon::GetOppositeColorSuits(suit).at(static_cast<size_t>(suit) / 2);
        // For the queen of hearts, a is QH, a- is JH, and a+ is a king of the opposite colour. The
        // next suit gets b, b- and b+.
        aliases[word] = BoardScript::NameOf(suit, rank);
        aliases[word + "-"] = Neighbour(suit, rank, -1);
        aliases[word + "+"] = Neighbour(opposite, rank, 1);
        ++word[0];
    }
    return BoardScript::Load(std::string(board), aliases);
}

void AddJourneyGoalBoard(Object& area, const JourneyLevel& level) {
    // Without a suit there is no card to show.
    const JourneyLevelObjective& objective = level.Objective;
    const bool isStack = objective.ObjectiveType == JourneyLevelObjectiveType::BUILD_STACK_OF_10;
    // The stack and finish boards are still shown when the level names no suit; they are then
    // loaded without aliases.
    if (objective.RelevantSuits.empty() && !isStack && BoardOf(objective.ObjectiveType) != FINISH) return;
    const TutorialScreenshot board = DirectBoard(JourneyGoalScript(level));
    const Vector2 room = area.Rect().Size();
    // The smaller ratio lets the whole board fit: a board of 858 by 800 in a room of 429 by 600
    // gets min(0.5, 0.75) = 0.5.
    const float scale = std::min(room.x / board.width, room.y / board.height);
    TutorialScreenshotUiManager::Create(area, board, scale, [](Suit suit, Rank rank, bool isFacingFront) {
        return Registry().UIManager->GetCardSprite(suit, rank, isFacingFront);
    });
}
