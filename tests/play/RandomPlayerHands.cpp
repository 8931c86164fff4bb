// What the random player does with fingers and keys.
#include "board/views/CardUIConnector.h"
#include "core/EnumName.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"
#include "harness/Sight.h"
#include "play/RandomPlayer.h"
#include "play/Soundness.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"

namespace {

constexpr int FIRST_FINGER = 0, SECOND_FINGER = 1, HELD_FINGER = 2;

const std::string TEXTS[] = {"1",
                             "0",
                             "7",
                             "31999",
                             "-1",
                             "1000001",
                             "99999999999999999999",
                             "1e9",
                             "3.5",
                             " ",
                             "K7Q2X",
                             "Anna",
                             "ann@gmail.com",
                             "~&=%\\\"'",
                             "<size=900><b>",
                             "{0}{name}",
                             "\n\t",
                             "سلمى 12",
                             "נועה",
                             "愛子",
                             "🂡😀",
                             "e\u0301\u0301\u200d",
                             "\xff\xc3",
                             std::string(1, '\0'),
                             std::string(300, 'W')};

// The days of a calendar or the rows of a list count as one button.
std::string KindOf(std::string button) {
    button.erase(button.find_last_not_of("#0123456789") + 1);
    return button;
}

// Everything that takes clicks, whether it is covered or not.
std::vector<const Object*> Targets(const TestGame& game) {
    std::vector<const Object*> targets;
    for (const ClickHandler* handler : game.Program().GetScene().Root().GetAllBelow<ClickHandler>(false))
        targets.push_back(&dynamic_cast<const Component&>(*handler).GetObject());
    return targets;
}

Vector2 MiddleOf(const Object& thing) { return thing.Rect().WorldArea().Middle(); }

// Only the middle of a thing is tested: the harness's thorough search would take half of the run's time.
const Object* AtMiddleOf(const TestGame& game, const Object& thing) {
    const Vector2 middle = MiddleOf(thing), screen = game.Program().ScreenSize();
    const bool isOnScreen = middle.x >= 0 && middle.y >= 0 && middle.x < screen.x && middle.y < screen.y;
    return isOnScreen ? game.Program().GetInput().HitTest(middle) : nullptr;
}

bool IsInReach(const TestGame& game, const Object& target) {
    return Answering(AtMiddleOf(game, target)) == &target;
}

bool IsInOpenList(const TestGame& game, const Object& target) {
    ScrollView* list = target.GetAbove<ScrollView>();
    const Object* hit = list ? AtMiddleOf(game, list->Viewport()) : nullptr;
    return hit && hit->IsInside(list->GetObject());
}

}  // namespace

Vector2 RandomPlayer::AnyPlace() {
    const Vector2 size = _game.Program().ScreenSize();
    return {_luck.Fraction() * size.x, _luck.Fraction() * size.y};
}

// A point on a button or a card that is not covered.
Vector2 RandomPlayer::PlaceOfAnyTarget() {
    std::vector<const Object*> targets = Targets(_game);
    while (!targets.empty()) {
        const Object* target = _luck.Among(targets);
        if (IsInReach(_game, *target)) return MiddleOf(*target);
        std::erase(targets, target);
    }
    return AnyPlace();
}

// Prefers those that were seldom pressed.
void RandomPlayer::PressButton() {
    std::map<std::string, std::vector<const Object*>> kinds;
    const std::string where = Where();
    for (const Object* target : Targets(_game)) {
        const bool isButton = !target->Get<BaseSolitaireObjectUIConnector>();
        if (isButton && (IsInOpenList(_game, *target) || IsInReach(_game, *target)))
            kinds[where + " " + KindOf(target->Name())].push_back(target);
    }
    std::string best;
    float highest = -1;
    for (const auto& [kind, buttons] : kinds) {
        const float lot = _luck.Fraction() / static_cast<float>(1 + _presses[kind]);
        if (lot > highest) std::tie(best, highest) = std::pair(kind, lot);
    }
    if (best.empty()) return;
    ++_presses[best];
    const Object& button = *_luck.Among(kinds[best]);
    Tell("press " + button.Name());
    if (IsInReach(_game, button)) return _game.TapAt(MiddleOf(button));
    _game.Press(std::string(button.Name()));
}

void RandomPlayer::TapAnywhere() {
    const Vector2 place = AnyPlace();
    Tell("tap " + Written(place));
    _game.TapAt(place);
}

void RandomPlayer::TapTwiceInOneFrame() {
    Input& input = _game.Program().GetInput();
    const Vector2 first = PlaceOfAnyTarget();
    const Vector2 second = _luck.OneIn(2) ? first : PlaceOfAnyTarget();
    const auto name = [&](Vector2 place) {
        const Object* target = Answering(input.HitTest(place));
        return (target ? target->Name() : "nothing") + " at " + Written(place);
    };
    const bool isTogether = _luck.OneIn(2), withBackKey = _luck.OneIn(5);
    Tell("tap " + name(first) + (isTogether ? " together with " : " and at once ") + name(second) +
         (withBackKey ? " and the back key" : ""));
    input.PointerDown(FIRST_FINGER, first);
    if (isTogether) input.PointerDown(SECOND_FINGER, second);
    input.PointerUp(FIRST_FINGER, first);
    if (!isTogether) input.PointerDown(SECOND_FINGER, second);
    input.PointerUp(SECOND_FINGER, second);
    if (withBackKey) input.KeyDown(Key::ESCAPE);
    _game.Frame(0);
}

void RandomPlayer::DragAnywhere() {
    const Vector2 from = _luck.OneIn(2) ? AnyPlace() : PlaceOfAnyTarget();
    const Vector2 to = AnyPlace() * 1.2f - _game.Program().ScreenSize() * 0.1f;
    Tell("drag " + Written(from) + " to " + Written(to));
    _game.DragAt(from, to);
}

// This finger stays on the screen while other things happen.
void RandomPlayer::MoveHeldFinger() {
    if (_heldFinger && !_luck.OneIn(4)) return LiftHeldFinger();
    Input& input = _game.Program().GetInput();
    if (!_heldFinger) {
        _heldFinger = PlaceOfAnyTarget();
        Tell("hold " + Written(*_heldFinger));
        input.PointerDown(HELD_FINGER, *_heldFinger);
        _game.Frame(0);
        if (!_game.IsRunning() || _luck.OneIn(3)) return;
    }
    _heldFinger = AnyPlace();
    Tell("move the held finger to " + Written(*_heldFinger));
    input.PointerMoved(HELD_FINGER, *_heldFinger);
    _game.Frame(0);
}

void RandomPlayer::LiftHeldFinger() {
    if (!_heldFinger) return;
    Tell("lift the held finger");
    _game.Program().GetInput().PointerUp(HELD_FINGER, *std::exchange(_heldFinger, std::nullopt));
    _game.Frame(0);
}

void RandomPlayer::TurnWheel() {
    const Vector2 place = AnyPlace();
    const float notches = _luck.Among({-40.0f, -3.0f, -1.0f, 1.0f, 3.0f, 40.0f});
    Tell("wheel " + std::to_string(std::lround(notches)) + " at " + Written(place));
    _game.Program().GetInput().Scrolled(place, {0, notches});
    _game.Frame(0);
}

void RandomPlayer::PressKey() {
    const Key key = _luck.OneIn(3) ? Key::ESCAPE : _luck.Among(EnumMembers<Key>());
    Tell("key " + EnumName(key));
    _game.PressKey(key);
}

void RandomPlayer::TypeText() {
    const int number = _luck.Below(std::size(TEXTS));
    const std::string& text = TEXTS[number];
    Input& input = _game.Program().GetInput();
    Tell("type text " + std::to_string(number));
    if (_game.Program().GetScene().Root().GetAllBelow<TextInput>(false).empty()) return input.Typed(text);
    if (_luck.OneIn(2)) {
        _game.Type("");
        for (int i = 0; i < 20; ++i) input.KeyDown(Key::BACKSPACE);
    }
    if (_luck.OneIn(5)) input.Composing(text);
    _game.Type(text);
    if (_luck.OneIn(3)) _game.PressKey(Key::ENTER);
}

// A move that the rules allow, or else the stock.
void RandomPlayer::MoveCard() {
    if (!_game.IsDealt() || (!IsAtTable() && Where() != "ONBOARDING")) return;
    BaseGameController& game = _game.Game();
    std::vector<Card*> cards = game.GetAllDraggableCards();
    std::erase_if(cards, [&](Card* card) { return game.GetDropZones(card).empty(); });
    if (cards.empty() || _luck.OneIn(5)) {
        const BaseSolitaireObject* place = game.Stock ? game.Stock : _luck.Among(game.AllContainers());
        Tell("tap " + WriteContainer(*place));
        return _game.Tap(place);
    }
    Card* card = _luck.Among(cards);
    if (_luck.OneIn(2)) {
        Tell("tap " + WriteCard(*card));
        return _game.Tap(card);
    }
    const BaseSolitaireObject* zone = _luck.Among(game.GetDropZones(card));
    Tell("drag " + WriteCard(*card) + " to " + WriteContainer(*zone));
    _game.Drag(card, zone);
}
