#include "tutorials/boards/BoardDirector.h"

#include "core/common/Lists.h"
#include "tutorials/boards/BoardPlaces.h"

namespace {

using enum TutorialAnimationType;
using enum TutorialEndAnimationEffect;
using Kind = TutorialElementSetup::Kind;
using Verb = BoardScript::Verb;
using Step = BoardScript::Step;
using Elements = std::vector<size_t>;

constexpr float SCORE_ROOM = 64;

Elements operator+(Elements first, const Elements& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// The steps that bring a run of cards to a place.
constexpr Verb DRAGS[] = {Verb::MOVE,  Verb::REFUSE, Verb::COLLECT, Verb::LIFT,
                          Verb::PLACE, Verb::FINISH, Verb::STACK};

// What the steps touch. The rest of the board is dimmed or left out.
struct Cast {
    explicit Cast(BoardScript script) {
        for (Step step : script.steps) {
            const BoardScript before = script;
            if (step.verb == Verb::MARK) places.insert(step.words.begin(), step.words.end());
            if (step.verb == Verb::SCORE) hasScore = true;
            if (step.verb == Verb::REVEAL) LightOpenCards(script);
            if (step.verb == Verb::DEAL) LightTopCard(script, "S");
            if (Contains(DRAGS, step.verb)) LightTopCard(script, step.words.at(1));
            if (step.verb == Verb::STACK) LightOpenCards(script);
            const bool isRefused = step.verb == Verb::REFUSE;
            if (isRefused) step.verb = Verb::MOVE;
            for (const int id : script.Apply(step)) {
                cards.insert(id);
                places.insert(before.Find(id).place);
                if (step.verb != Verb::VANISH) places.insert(script.Find(id).place);
            }
            if (step.verb == Verb::DEAL) LightTopCard(script, "S");
            if (isRefused) script = before;
        }
    }

    void LightTopCard(BoardScript& script, const std::string& place) {
        if (!script.places[place].empty()) cards.insert(script.places[place].back().id);
    }

    void LightOpenCards(const BoardScript& script) {
        for (const auto& place : script.places) {
            for (const BoardScript::Card& card : place.second) {
                if (card.isFaceUp) cards.insert(card.id);
            }
        }
    }

    std::set<int> cards;
    std::set<std::string> places;
    bool hasScore = false;
};

// A card that is about to move is replaced by a fresh element, which appears above all the others and may
// show its other side.
class Director {
  public:
    explicit Director(const BoardScript& script)
        : _script(script), _cast(script), _places(script, _cast.places, _cast.hasScore ? SCORE_ROOM : 0) {
        _made.elementsSizeDelta = _places.CardSize();
        for (const std::string& place : _places.Names()) Lay(place);
        const std::vector<Step>& steps = script.steps;
        for (size_t i = 0; i < steps.size(); ++i)
            Play(steps[i], i + 1 < steps.size() ? steps[i + 1].verb : Verb::MOVE);
        Pause();
        Pause();
    }

    TutorialScreenshot Result() const { return _made; }

  private:
    // --- Elements

    size_t Add(Kind kind, Vector2 position, const std::string& name = "") {
        _made.elements.push_back({kind, position, name});
        _at.push_back(position);
        Reach(position);
        return _at.size() - 1;
    }

    size_t AddCard(const BoardScript::Card& card, Vector2 position) {
        const size_t element = Add(Kind::CARD, position, card.name);
        _made.elements[element].isFaceUp = card.isFaceUp;
        _made.elements[element].IsDark = !_cast.cards.contains(card.id);
        return _elementOf[card.id] = element;
    }

    void Reach(Vector2 position) {
        _made.width =
            std::max(_made.width, 2 * (std::abs(position.x) + BoardPlaces::MARGIN) + _places.CardSize().x);
        _made.height = std::max(_made.height, -position.y + _places.CardSize().y / 2 + BoardPlaces::MARGIN);
    }

    void Lay(const std::string& place) {
        const size_t first = _at.size();
        const bool isInShape = place[0] == 'C' && _script.shape != BoardScript::Shape::NONE;
        if (!isInShape)
            Add(Kind::PLACE, _places.Of(place), place[0] == 'F' ? _script.foundationSign : "empty");
        const std::vector<BoardScript::Card>& cards = _script.places[place];
        for (size_t i = 0; i < cards.size(); ++i) {
            const bool isEverSeen = !_places.IsStacked(place) || i + 1 == cards.size() ||
                                    _cast.cards.contains(cards[i].id) ||
                                    _cast.cards.contains(cards[i + 1].id);
            if (isEverSeen) AddCard(cards[i], _places.Of(_script, {place, i}));
        }
        for (size_t i = first; i < _at.size(); ++i) _made.elements[i].isVisible = true;
    }

    Elements ElementsOf(const std::vector<int>& ids) const {
        Elements elements;
        for (const int id : ids) elements.push_back(_elementOf.at(id));
        return elements;
    }

    // Fresh elements for the cards, where they were last seen and with the side that they show now.
    Elements Replace(const std::vector<int>& ids) {
        Elements fresh;
        for (const int id : ids)
            fresh.push_back(AddCard(_script.At(_script.Find(id)), _at[_elementOf.at(id)]));
        return fresh;
    }

    Vector2 TopOf(const std::string& place) {
        const size_t count = _script.places[place].size();
        return count == 0 ? _places.Of(place) : _places.Of(_script, {place, count - 1});
    }

    // --- Animations

    void Animate(TutorialAnimationType type, const Elements& elements,
                 TutorialEndAnimationEffect end = STAY_VISIBLE) {
        _made.animations.push_back({type, end, {}});
        for (const size_t element : elements)
            _made.animations.back().stepAnimations.push_back({element, _at[element], _at[element]});
    }

    void Pause() { Animate(DISAPPEAR, {}); }

    // The cards go to where the script has them now; a hand goes along with the first.
    void Glide(TutorialAnimationType type, const std::vector<int>& ids, const Elements& hand = {}) {
        Animate(type, ElementsOf(ids) + hand);
        auto& records = _made.animations.back().stepAnimations;
        for (size_t i = 0; i < records.size(); ++i) {
            records[i].destinationPosition = _places.Of(_script, _script.Find(ids[i < ids.size() ? i : 0]));
            Reach(records[i].destinationPosition);
            _at[records[i].element] = records[i].destinationPosition;
        }
    }

    // --- The steps of a script

    void Play(const Step& step, Verb next) {
        switch (step.verb) {
            case Verb::MOVE:
            case Verb::REFUSE:
                return Drag(step);
            case Verb::COLLECT:
                return Collect(step);
            case Verb::DEAL:
            case Verb::REDEAL:
            case Verb::SPENT:
                return TapStock(step, next);
            case Verb::TURN:
                return Turn(step);
            case Verb::FLIP:
                return Flip(step, FLIP);
            case Verb::REVEAL:
                return Flip(step, ROTATE);
            case Verb::VANISH:
                return Vanish(step);
            case Verb::MARK:
                return Mark(step);
            case Verb::SCORE:
                return Score(step);
            case Verb::LIFT:
                return ReachGoal(step, MOVE_TO_FOUNDATION);
            case Verb::PLACE:
                return ReachGoal(step, MOVE_TO_PILE);
            case Verb::FINISH:
                return ReachGoal(step, FINISH_GAME);
            case Verb::STACK:
                return ReachGoal(step, BUILD_STACK);
        }
    }

    void Drag(const Step& step) {
        const bool isRefused = step.verb == Verb::REFUSE;
        if (_made.animations.empty()) Pause();
        const BoardScript before = _script;
        const Elements signs{Add(isRefused ? Kind::REFUSAL : Kind::FRAME, TopOf(step.words.at(1)))};
        const std::vector<int> ids = _script.Apply({Verb::MOVE, step.words});
        const Elements old = ElementsOf(ids), fresh = Replace(ids);
        const Elements hand{Add(Kind::HAND, _at[fresh[0]])};
        Animate(APPEAR, signs + fresh + hand);
        Animate(DISAPPEAR, old, DISAPPEAR_INSTANTLY);
        Glide(MOVEMENT, ids, hand);
        if (!isRefused) return Animate(DISAPPEAR, signs + hand, DISAPPEAR_WITH_FADE);

        const Elements cross{Add(Kind::CROSS, _at[fresh.back()])};
        Animate(APPEAR, cross);
        Animate(DISAPPEAR, hand, DISAPPEAR_WITH_FADE);
        Pause();
        Animate(DISAPPEAR, signs + cross, DISAPPEAR_WITH_FADE);
        _script = before;
        Glide(MOVEMENT, ids);
        Pause();
    }

    void Collect(const Step& step) {
        std::vector<int> ids = _script.Apply(step);
        std::ranges::reverse(ids);  // as they lie on each other until they arrive
        const Elements old = ElementsOf(ids);
        Animate(APPEAR, Replace(ids));
        Animate(DISAPPEAR, old, DISAPPEAR_INSTANTLY);
        Glide(MOVEMENT, ids);
        if (ids.size() > 1) Animate(APPEAR, Replace({ids.front()}));
        Pause();
    }

    void TapStock(const Step& step, Verb next) {
        if (_made.animations.empty()) Pause();
        const Vector2 stock = _places.Of("S");
        const Elements pressing{Add(Kind::HAND, stock)};
        Animate(APPEAR, pressing);
        Pause();
        const std::vector<int> ids = _script.Apply(step);
        if (ids.empty()) {
            Animate(TAP, _stockSign + pressing);
            return Animate(DISAPPEAR, pressing, DISAPPEAR_WITH_FADE);
        }
        Animate(TAP, ElementsOf(ids) + std::exchange(_stockSign, {}) + pressing, DISAPPEAR_INSTANTLY);
        if (next == Verb::REDEAL || next == Verb::SPENT)
            _stockSign = {Add(Kind::PLACE, stock, next == Verb::REDEAL ? "redeal" : "blocked")};
        const Elements fresh = Replace(ids), leaving{Add(Kind::HAND, stock)};
        Animate(APPEAR, _stockSign + fresh + leaving);
        Glide(MOVEMENT, ids);
        Animate(DISAPPEAR, leaving, DISAPPEAR_WITH_FADE);
    }

    void Turn(const Step& step) {
        Pause();
        const Elements card = ElementsOf(_script.Apply(step)), hand{Add(Kind::HAND, _at[card[0]])};
        Animate(APPEAR, hand);
        Animate(TAP, card + hand);
        Animate(FLIP, card);
        Animate(DISAPPEAR, hand, DISAPPEAR_WITH_FADE);
    }

    void Flip(const Step& step, TutorialAnimationType type) {
        Animate(type, ElementsOf(_script.Apply(step)));
        Pause();
    }

    void Vanish(const Step& step) {
        Pause();
        Animate(DISAPPEAR, ElementsOf(_script.Apply(step)), DISAPPEAR_WITH_FADE);
    }

    void Mark(const Step& step) {
        Elements frames;
        for (const std::string& place : step.words) frames.push_back(Add(Kind::FRAME, TopOf(place)));
        Animate(APPEAR, frames);
        Pause();
        Pause();
        Animate(DISAPPEAR, frames, DISAPPEAR_WITH_FADE);
    }

    void Score(const Step& step) {
        const Elements old =
            std::exchange(_score, {Add(Kind::SCORE, {0, -SCORE_ROOM * 0.7f}, step.words.at(0))});
        _made.elements[_score[0]].isVisible = old.empty();
        if (old.empty()) return;
        Animate(TAP, old, DISAPPEAR_INSTANTLY);
        Animate(APPEAR, _score);
        Pause();
    }

    void ReachGoal(const Step& step, TutorialAnimationType type) { Glide(type, _script.Apply(step)); }

    BoardScript _script;
    const Cast _cast;
    const BoardPlaces _places;
    TutorialScreenshot _made;
    std::vector<Vector2> _at;  // of each element, after the animations so far
    std::map<int, size_t> _elementOf;
    Elements _stockSign, _score;
};

}  // namespace

TutorialScreenshot DirectBoard(const BoardScript& script) { return Director(script).Result(); }
