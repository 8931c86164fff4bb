// What the small boards show is played on the real games.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "engine/cards/ContainerType.h"
#include "engine/cards/Suit.h"
#include "harness/TestGame.h"
#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"
#include "modes/journeys/JourneyLevel.h"
#include "runtime/files/Folders.h"
#include "support/Board.h"
#include "tutorials/boards/BoardDirector.h"
#include "tutorials/boards/JourneyGoalBoard.h"
#include "tutorials/rules/MovableCardsTable.h"
#include "tutorials/rules/TutorialPageTable.h"

namespace {

using Verb = BoardScript::Verb;
using Kind = TutorialPageSetup::Kind;
using enum SolitaireType;

// A card without a name is written as KC, because the board text needs a name for it, and a
// face-down card stands in brackets, so an unnamed hidden card becomes "(KC)".
std::string TextOf(const BoardScript::Card& card) {
    const std::string name = card.name.empty() ? "KC" : card.name;
    return card.isFaceUp ? name : "(" + name + ")";
}

// Writes the script in the text form that the Board constructor takes. The empty board of the same
// type serves only to turn the script's short place names into containers, whose written names
// begin the lines. Places without cards are left out.
std::string TextOf(SolitaireType type, const BoardScript& script) {
    const Board empty(type, "");
    std::string text;
    for (const auto& [place, cards] : script.places) {
        if (cards.empty()) continue;
        text += WriteContainer(*empty.At(place)) + ":";
        for (const auto& card : cards) text += " " + TextOf(card);
        text += "\n";
    }
    return text;
}

// A board in a form to compare. It ignores which foundation a game fills and in which order a pair arrives,
// since the rules leave that open.
auto Contents(const std::string& board, bool withFoundations) {
    // A multiset keeps duplicates apart by count, so a card that is there twice on one side and
    // once on the other makes the boards unequal.
    std::multiset<std::pair<std::string, std::vector<WrittenContainer::Card>>> contents;
    for (const WrittenContainer& place : ReadContainers(board)) {
        if (place.type != ContainerType::FOUNDATION) {
            contents.emplace(place.name, place.cards);
        } else if (withFoundations) {
            // Foundation cards are entered one by one under a common name: AH 2H on one foundation
            // gives two entries, the same as if they lay on two different ones.
            for (const auto& card : place.cards) contents.emplace("foundation", std::vector{card});
        }
    }
    return contents;
}

// Plays the steps on a real game and on the script side by side, then compares both. The script is
// taken by value because Apply changes it as the steps go on.
void ExpectToFollowTheRules(SolitaireType type, BoardScript script) {
    Board board(type, TextOf(type, script));
    const bool isMemory = script.shape == BoardScript::Shape::GRID;
    for (const BoardScript::Step& step : script.steps) {
        // Gives the spot where the step's card lies at this moment, as place and index joined by a
        // dot. It is a lambda so that only the branches that need a card look one up, and it has
        // to run before Apply moves that card in the script.
        const auto place = [&] {
            const BoardScript::Spot spot = script.Find(step.words[0]);
            return spot.place + "." + std::to_string(spot.index);
        };
        // The comparison relies on the order of the enum: a verb declared after REVEAL is played
        // as a move from the first word to the second. TURN, DEAL, REDEAL, SPENT and VANISH must
        // stay before it to reach their own branches.
        if (step.verb == Verb::MOVE || step.verb == Verb::REFUSE || step.verb > Verb::REVEAL) {
            // A move is allowed if the card can be picked up and the target is among its drop
            // zones. REFUSE demands the opposite, and then nothing is moved on the real board.
            const bool isAllowed =
                board.Game->IsDraggable(board.CardAt(place())) &&
                std::ranges::count(board.Game->GetDropZones(board.CardAt(place())), board.At(step.words[1]));
            ASSERT_EQ(isAllowed, step.verb != Verb::REFUSE) << step.words[0] << " to " << step.words[1];
            if (isAllowed) board.Move(place(), step.words[1]);
        } else if (step.verb == Verb::TURN) {
            board.Tap(place());
        } else if (step.verb == Verb::DEAL) {
            board.Tap("S");
        } else if (step.verb == Verb::REDEAL || step.verb == Verb::SPENT) {
            board.Game->StockClicked();
            board.Game->FinishPending();
        } else if (step.verb == Verb::VANISH && !isMemory) {
            // Leaving here also skips the comparison at the end. In a grid the step goes on to
            // Apply instead.
            return;  // the next game begins
        }
        // A verb without a branch above, such as REVEAL, changes the script alone, so any
        // difference it makes to the cards shows up in the comparison below.
        script.Apply(step);
    }
    EXPECT_EQ(Contents(board.Text(), !isMemory), Contents(TextOf(type, script), !isMemory)) << board.Text();
}

// Counts the copies of each card in a dealt game and takes one off for each named card in the
// picture. With one 5H in the deck, a second 5H brings the count to -1 and fails. A name the game
// lacks starts at 0 and fails at its first use.
void ExpectNoCardTooOften(SolitaireType type, const BoardScript& script) {
    std::map<std::string, int> left;
    const auto game = DealtGame(type, 1);
    for (const BaseSolitaireObject* place : game->AllContainers()) {
        for (const Card* card : place->Cards) ++left[BoardScript::NameOf(card->Suit, card->Rank)];
    }
    for (const auto& place : script.places) {
        for (const auto& card : place.second)
            EXPECT_TRUE(card.name.empty() || --left[card.name] >= 0) << card.name;
    }
}

std::map<SolitaireType, std::vector<TutorialPageSetup>> PagesOfAllGames() {
    TestGame game;
    game.Start();
    std::map<SolitaireType, std::vector<TutorialPageSetup>> pages;
    for (const SolitaireType type : EnumMembers<SolitaireType>())
        pages[type] = HowToPlayPages(type, *CurrentLocalization());
    return pages;
}

// Checks both directions: the pictures on the pages have to work in the games that show them, and
// the pictures in the boards file have to be shown by some game.
TEST(SmallBoards, EveryPictureFollowsTheRulesOfEveryGameThatShowsIt) {
    std::set<std::string> pictures;
    for (const auto& [type, pages] : PagesOfAllGames()) {
        EXPECT_GE(pages.size(), 2u);
        for (const TutorialPageSetup& page : pages) {
            if (page.ScreenshotPrefab.empty()) continue;
            SCOPED_TRACE(EnumName(type) + " " + page.ScreenshotPrefab);
            pictures.insert(page.ScreenshotPrefab);
            if (page.kind == Kind::TABLE) {
                const auto game = DealtGame(type, 1);
                // A table page has no script to play. Its rows are compared with the limit the
                // game itself works out for the same number of empty piles and cells.
                for (const MovableCardsRow& row : MovableCardsTable(game->Rules->CellsAmount)) {
                    EXPECT_EQ(row.movableCards,
                              game->FreecellMovingCardsAmountLimit(row.emptyPiles, row.emptyCells));
                }
                continue;
            }
            const BoardScript script = BoardScript::Load(page.ScreenshotPrefab);
            EXPECT_FALSE(script.steps.empty());
            EXPECT_NO_THROW(DirectBoard(script));
            ExpectToFollowTheRules(type, script);
            if (script.shape != BoardScript::Shape::GRID) ExpectNoCardTooOften(type, script);
        }
    }
    std::istringstream boards(runtime::Folders::ReadText("Tutorials/boards.txt").value());
    for (std::string line; std::getline(boards, line);) {
        // Cuts the line after the first closing bracket. Without a bracket, npos + 1 wraps round
        // to 0, the name is empty and the line is skipped.
        const std::string name = line.substr(0, line.find(']') + 1);
        if (!name.starts_with('[') || !name.ends_with("Prefab]")) continue;
        EXPECT_TRUE(pictures.contains(name.substr(1, name.size() - 2))) << "shown by no game: " << name;
    }
}

JourneyLevel Level(JourneyLevelObjectiveType type, Rank rank, std::vector<Suit> suits) {
    JourneyLevel level;
    level.Objective.ObjectiveType = type;
    level.Objective.RelevantRank = level.HighestRank = rank;
    level.Objective.RelevantSuits = std::move(suits);
    return level;
}

TEST(SmallBoards, EveryGoalOfAJourneyIsReachedByLegalMoves) {
    for (const auto type : EnumMembers<JourneyLevelObjectiveType>()) {
        // The lowest, a middle and the highest rank, since at both ends a neighbouring rank is
        // missing.
        for (const Rank rank : {Rank::ACE, Rank::FIVE, Rank::KING}) {
            SCOPED_TRACE(EnumName(type) + " " + EnumName(rank));
            const BoardScript script = JourneyGoalScript(Level(type, rank, EnumMembers<Suit>()));
            EXPECT_NO_THROW(DirectBoard(script));
            ExpectNoCardTooOften(KLONDIKE_3_CARDS, script);
            if (script.steps.at(0).verb == Verb::REVEAL) continue;
            // The boards leave the cards below a goal face down, which the game would turn over.
            BoardScript bare = script;
            // Board and expected result both come from this thinned-out copy, so they still agree.
            // A place that loses all its cards is simply not written.
            for (auto& place : bare.places)
                std::erase_if(place.second, [](const auto& card) { return !card.isFaceUp; });
            ExpectToFollowTheRules(KLONDIKE_3_CARDS, bare);
        }
    }
}

TEST(SmallBoards, AGoalIsShownWithTheCardsOfItsLevel) {
    using enum JourneyLevelObjectiveType;
    const BoardScript lift =
        JourneyGoalScript(Level(LIFT_2_SPECIFIC_TO_FOUNDATION, Rank::FIVE, {Suit::SPADE, Suit::HEART}));
    // The five of spades is lifted first, and the four of hearts already lies on a foundation,
    // ready for the other five.
    EXPECT_EQ(lift.steps.at(0).words.at(0), "5S");
    EXPECT_EQ(lift.Find("4H").place, "F1");
    const BoardScript place = JourneyGoalScript(Level(MOVE_1_SPECIFIC_TO_PILES, Rank::NINE, {Suit::HEART}));
    // A red nine goes on a black ten, so the first move must end where TC lies.
    EXPECT_EQ(place.Find("TC").place, place.steps.at(0).words.at(1));
}

}  // namespace
