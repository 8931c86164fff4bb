#include "board/Table.h"
#include "board/movement/Move.h"
#include "core/SolitaireType.h"
#include "runtime/input/OverlapBox.h"
#include "runtime/time/Clock.h"

namespace {

using enum SolitaireType;

constexpr const char* BOARD = "pile 0: KS QH\npile 1: JC TD\npile 2: 5D\npile 3: 5C\nstock: (3C)";

class Drag : public Table {
  protected:
    Drag() {
        game.Load(KLONDIKE_1_CARD, BOARD);
        before = game.Board();
    }

    Input& Pointers() { return game.Program().GetInput(); }
    Vector2 Grip(const char* card) { return *game.PlaceToTouch(View(card).GetObject()); }
    // Picks the card up and holds it at that distance from where it was.
    void Hold(const char* card, Vector2 distance, int pointer = 0) {
        const Vector2 grip = Grip(card);
        Pointers().PointerDown(pointer, grip);
        game.Frame(0);
        Pointers().PointerMoved(pointer, grip + distance);
        game.Frame(0);
    }
    int Played(const std::string& clip) {
        const auto& played = game.audio->played;
        return static_cast<int>(std::count(played.begin(), played.end(), clip));
    }
    Vector2 WayTo(const char* card, const char* container) {
        const BaseSolitaireObjectUIConnector* place = Place(container);
        const Card* top = place->Container->TopCard();
        const Rectangle& target = top ? top->CardUIConnector->Rect() : place->Rect();
        return target.WorldPosition() - View(card).Rect().WorldPosition();
    }
    std::string before;
};

TEST_F(Drag, CardsFollowTheFingerInTheFrameOfItsMove) {
    const Vector2 jack = View("JC").Rect().WorldPosition(), ten = View("TD").Rect().WorldPosition();
    const Vector2 distance{37, -211};
    Hold("JC", distance);
    EXPECT_NEAR((View("JC").Rect().WorldPosition() - jack - distance).Length(), 0, 0.01);
    EXPECT_NEAR((View("TD").Rect().WorldPosition() - ten - distance).Length(), 0, 0.01);
    EXPECT_TRUE(Movement().IsDragInProcess);
    // The dragged cards lie above everything else, in their order.
    EXPECT_LT(View("5C").GetObject().SiblingIndex(), View("JC").GetObject().SiblingIndex());
    EXPECT_LT(View("JC").GetObject().SiblingIndex(), View("TD").GetObject().SiblingIndex());
}

TEST_F(Drag, DroppedOnNothingTheyFlyBackTogether) {
    Hold("JC", {250, -500});
    Pointers().PointerUp(0, Grip("JC"));
    game.Frame(0);
    EXPECT_FALSE(Movement().IsDragInProcess);
    EXPECT_TRUE(View("JC").IsInMovement && View("TD").IsInMovement);
    EXPECT_EQ(Played("dragRevertedClip"), 1);
    game.Settle();
    EXPECT_TRUE(IsAtHome("JC"));
    EXPECT_TRUE(IsAtHome("TD"));
    EXPECT_EQ(game.Board(), before);
}

TEST_F(Drag, AFannedFoundationTakesACardOnItsOldestOne) {
    game.Load(EASY_TRIPEAKS, "foundation 0: 2S 4S 6S 8S TS 3H 5H 7H JD\ncell 27: QS\ncell 26: AC");
    const Vector2 oldest = View("2S").Rect().WorldPosition() - View("QS").Rect().WorldPosition();
    ASSERT_GT((View("JD").Rect().WorldPosition() - View("2S").Rect().WorldPosition()).Length(), 60);
    Hold("QS", oldest);
    Pointers().PointerUp(0, Grip("QS"));
    game.Frame(0);
    game.Settle();
    EXPECT_EQ(game.CardNamed("QS")->Container, game.ContainerNamed("foundation 0"));
}

TEST_F(Drag, DroppedOnAPileTheyStayThere) {
    // A drop counts even when it lands far from the pile's top card.
    Hold("JC", WayTo("JC", "pile 0") + Vector2{20, 60});
    Pointers().PointerUp(0, Grip("TD"));
    game.Frame(0);
    game.Settle();
    EXPECT_EQ(game.CardNamed("TD")->Container, game.ContainerNamed("pile 0"));
    for (const char* card : {"KS", "QH", "JC", "TD"}) EXPECT_TRUE(IsAtHome(card));
    EXPECT_EQ(Played("dragRevertedClip"), 0);
}

TEST_F(Drag, ALostPointerEndsTheDragWithoutAMove) {
    Hold("JC", WayTo("JC", "pile 0"));
    Pointers().LoseAll();
    game.Frame(0);
    EXPECT_FALSE(Movement().IsDragInProcess);
    game.Settle();
    EXPECT_EQ(game.Board(), before);
    EXPECT_TRUE(IsAtHome("JC"));
    game.Drag(game.CardNamed("JC"), game.ContainerNamed("pile 0"));
    game.Settle();
    EXPECT_NE(game.Board(), before) << "the board is alive";
}

TEST_F(Drag, AGameThatEndsTakesTheCardsFromTheHand) {
    Hold("JC", WayTo("JC", "pile 0"));
    game.Game().GameState = SolitaireGameState::GAME_FINISHED;
    game.Frame();
    EXPECT_FALSE(Movement().IsDragInProcess);
    Pointers().PointerUp(0, Grip("TD"));
    game.Advance(1);
    EXPECT_EQ(game.Board(), before);
    EXPECT_TRUE(IsAtHome("JC"));
}

// The end of the game may come in the very frame of the drop.
TEST_F(Drag, ADropAfterTheEndMovesNothing) {
    Hold("JC", WayTo("JC", "pile 0"));
    game.Game().GameState = SolitaireGameState::GAME_FINISHED;
    Movement().DragEnded(&View("JC"), game.ContainerNamed("pile 0"));
    game.Advance(1);
    EXPECT_EQ(game.Board(), before);
}

TEST_F(Drag, CardsHeldWhenEverythingIsTerminatedLieInTheirPlaces) {
    Hold("JC", {100, -400});
    Movement().TerminateAllMovement();
    EXPECT_FALSE(Movement().IsDragInProcess);
    EXPECT_TRUE(IsAtHome("JC"));
    EXPECT_TRUE(IsAtHome("TD"));
}

TEST_F(Drag, ZonesOfAnEarlierDragAreForgotten) {
    // A zone touches another card of the dragged group, and never reports the end of that touch.
    Hold("JC", WayTo("JC", "pile 0"));
    OverlapBox* zone = nullptr;
    for (OverlapBox* box : game.Program().GetScene().Root().GetAllBelow<OverlapBox>(false)) {
        if (!box->began) zone = box;
    }
    ASSERT_TRUE(zone);
    View("TD").collider2DComponent->began(*zone);
    Pointers().LoseAll();
    game.Settle();
    Hold("TD", {300, -700});
    Pointers().PointerUp(0, Grip("TD"));
    game.Settle();
    EXPECT_EQ(game.Board(), before);
}

TEST_F(Drag, ASecondFingerDoesNothing) {
    Hold("JC", {250, -500});
    const Vector2 held = View("TD").Rect().WorldPosition();
    Hold("TD", {0, 300}, 1);
    EXPECT_NEAR((View("TD").Rect().WorldPosition() - held).Length(), 0, 0.01);
    Pointers().PointerUp(1, Grip("TD"));
    game.Frame(0);
    EXPECT_TRUE(Movement().IsDragInProcess);
    Pointers().PointerUp(0, Grip("TD"));
    game.Settle();
    EXPECT_EQ(game.Board(), before);
    EXPECT_TRUE(IsAtHome("JC"));
}

TEST_F(Drag, OnlyTheFlyingCardRefusesTaps) {
    Movement().portraitMovementSettings.minimumDurationOfMovementAnimation = 0.3f;
    game.Tap(game.CardNamed("JC"));  // to the queen
    game.Advance(0.05);
    ASSERT_TRUE(Movement().IsMovementInProgress);
    const std::string moved = game.Board();
    game.TapAt(Grip("TD"));
    EXPECT_EQ(game.Board(), moved);
    Hold("5D", {0, -300});
    EXPECT_FALSE(Movement().IsDragInProcess) << "no drag while cards fly";
    Pointers().PointerUp(0, Grip("5D"));
    game.Tap(game.ContainerNamed("stock"));
    EXPECT_NE(game.Board(), moved) << "a quick player is not made to wait";
    game.Settle();
    for (const char* card : {"JC", "TD", "3C"}) EXPECT_TRUE(IsAtHome(card));
}

// --- Shakes

TEST_F(Drag, ACardThatCantMoveShakesAndLiesStillAgain) {
    game.Tap(game.CardNamed("5D"));
    EXPECT_EQ(Played("unmovableCardClickedClip"), 1);
    float left = 0, right = 0;
    const float home = Slot(*game.CardNamed("5D")).x;
    for (int i = 0; i < 30; ++i) {
        game.Frame();
        left = std::min(left, View("5D").Rect().Position().x - home);
        right = std::max(right, View("5D").Rect().Position().x - home);
    }
    EXPECT_GT(right, 3);
    EXPECT_LT(left, -3);
    EXPECT_TRUE(IsAtHome("5D"));
}

TEST_F(Drag, AShakeLetsGoOfCardsThatFlyAway) {
    game.Tap(game.CardNamed("JC"));
    game.Settle();
    game.Tap(game.CardNamed("KS"));  // can't move: shakes with the queen, the jack and the ten
    game.Advance(0.05);
    EXPECT_TRUE(View("KS").IsShaking() && View("TD").IsShaking());
    game.Game().PerformUndo();
    EXPECT_FALSE(View("TD").IsShaking());
    game.Settle();
    game.Advance(0.5);
    EXPECT_EQ(game.Board(), before);
    for (const char* card : {"KS", "QH", "JC", "TD"}) EXPECT_TRUE(IsAtHome(card));
}

// --- Ends

TEST_F(Drag, EverythingThatMovesCanBeCutShort) {
    Movement().portraitMovementSettings.minimumDurationOfMovementAnimation = 0.3f;
    std::vector<std::shared_ptr<Move>> moves;
    for (int i = 0; i < 6; ++i) {
        moves.push_back(MoveOf(i % 2 ? "5D" : "5C", "pile 2", "pile 3",
                               {.delay = i == 4 ? 0.2f : 0, .isWaitedFor = i != 3}));
        Movement().AddMove(moves.back());
        if (i != 2) Movement().FlushMovement();
    }
    game.Advance(0.1);
    Movement().TerminateAllMovement();
    for (const auto& move : moves) EXPECT_TRUE(move->IsCompleted);
    EXPECT_FALSE(Movement().IsMovementInProgress);
    // No follow-up move has touched the board, and the next game begins as usual.
    EXPECT_EQ(game.Board(), before);
    game.Load(KLONDIKE_1_CARD, BOARD);
    game.Drag(game.CardNamed("JC"), game.ContainerNamed("pile 0"));
    game.Settle();
    EXPECT_TRUE(IsAtHome("TD"));
}

TEST_F(Drag, HintsGiveTheirCopiesBack) {
    const auto copies = [&] {
        int shown = 0;
        for (const CardUIConnector* view :
             game.Program().GetScene().Root().GetAllBelow<CardUIConnector>(false))
            shown += view->Card && !(view->Card->CardUIConnector == view);
        return shown;
    };
    CardUIConnector& jack = View("JC");
    const auto hint = [&] {
        auto move = std::make_shared<Move>(&jack, Place("pile 1"), Place("pile 0"), 2);
        move->CompleteDataForHintMove(game.Screen().CreateCardCopyForHint(&jack), 1, 1, std::nullopt);
        Movement().AddMove(move);
        Movement().FlushMovement();
        return move;
    };
    const auto first = hint(), second = hint();
    game.Frame();
    EXPECT_EQ(copies(), 2);
    EXPECT_TRUE(IsAtHome("JC"));
    const auto [begun, ended] = TimesOf(*first);
    EXPECT_NEAR(ended - begun,
                first->Duration + Movement().delayBetweenHints + Movement().durationOfChangeHintAlpha,
                3 * TestGame::FRAME);
    EXPECT_EQ(copies(), 1);
    Movement().TerminateAllHints();
    EXPECT_TRUE(second->IsCompleted);
    EXPECT_EQ(copies(), 0);
    EXPECT_FALSE(Movement().IsMovementInProgress);
    const auto third = hint(), fourth = hint();
    EXPECT_FALSE(third->CardConnector == fourth->CardConnector) << "a copy was given back twice";
}

}  // namespace
