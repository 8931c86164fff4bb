// Finding, pressing and typing into what a window offers.
#include "board/views/BaseSolitaireObjectUIConnector.h"
#include "harness/Sight.h"
#include "harness/TestGame.h"
#include "runtime/widgets/Button.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"

namespace {

struct Pressable {
    const Object* object;
    std::vector<std::string> texts{};
};

// In the order of drawing, whether covered or not. The places of cards are tapped, not pressed.
std::vector<Pressable> Pressables(Program& program) {
    std::vector<Pressable> all;
    for (const ClickHandler* handler : program.GetScene().Root().GetAllBelow<ClickHandler>(false)) {
        const auto* component = dynamic_cast<const Component*>(handler);
        if (component && component->IsActive() &&
            !dynamic_cast<const BaseSolitaireObjectUIConnector*>(handler))
            all.push_back({&component->GetObject()});
    }
    for (const ShownText& shown : ShownTexts(program)) {
        const auto owner = std::ranges::find(all, Answering(&shown.field->GetObject()), &Pressable::object);
        if (owner != all.end()) owner->texts.push_back(shown.line);
    }
    return all;
}

// Scrolls the lists around a thing to bring it to their middle, and back again unless Keep is called.
class Scrolling {
  public:
    explicit Scrolling(const Object& thing) {
        for (const Object* object = thing.Parent(); object; object = object->Parent()) {
            ScrollView* list = object->Get<ScrollView>();
            if (list && thing.IsInside(list->Content())) Centre(*list, thing);
        }
    }
    Scrolling(const Scrolling&) = delete;
    ~Scrolling() {
        for (const auto& [content, position] : _before) content->Rect().SetPosition(position);
    }
    void Keep() { _before.clear(); }

  private:
    void Centre(ScrollView& list, const Object& thing) {
        _before.emplace_back(&list.Content(), list.Content().Rect().Position());
        const Area content = list.Content().Rect().WorldArea(), view = list.Viewport().Rect().WorldArea();
        const Vector2 middle = thing.Rect().WorldArea().Middle();
        const auto share = [](float place, float whole, float seen) {
            return whole > seen ? Clamp01((place - seen / 2) / (whole - seen)) : 0;
        };
        list.SetNormalizedPosition({share(middle.x - content.x, content.width, view.width),
                                    share(middle.y - content.y, content.height, view.height)});
    }

    std::vector<std::pair<Object*, Vector2>> _before;
};

bool CanReach(const TestGame& game, const Object& thing) {
    if (game.PlaceToTouch(thing)) return true;
    if (!thing.GetAbove<ScrollView>()) return false;
    const Scrolling scrolling(thing);
    return game.PlaceToTouch(thing).has_value();
}

void BringIntoView(TestGame& game, const Object& thing) {
    if (game.PlaceToTouch(thing)) return;
    Scrolling scrolling(thing);
    if (game.PlaceToTouch(thing)) scrolling.Keep();
}

// Each under a name that means only it: its own, else its text, else its own with a number.
std::vector<std::pair<std::string, const Object*>> NamedButtons(const TestGame& game) {
    std::vector<Pressable> usable = Pressables(game.Program());
    std::erase_if(usable, [&](const Pressable& one) {
        const Button* button = one.object->Get<Button>();
        return (button && !button->IsInteractable()) || !CanReach(game, *one.object);
    });
    std::map<std::string, int> names, texts, numbers;
    for (const Pressable& one : usable) {
        ++names[one.object->Name()];
        for (const std::string& text : one.texts) ++texts[text];
    }
    std::vector<std::pair<std::string, const Object*>> named;
    for (const Pressable& one : usable) {
        std::string name = one.object->Name();
        const int number = ++numbers[name];
        if (names[name] > 1) {
            const bool textTells = !one.texts.empty() && texts[one.texts[0]] == 1 && !names[one.texts[0]];
            name = textTells ? one.texts[0] : name + "#" + std::to_string(number);
        }
        named.emplace_back(name, one.object);
    }
    return named;
}

bool AreEqualButForCase(std::string_view first, std::string_view second) {
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return std::ranges::equal(first, second, {}, lower, lower);
}

// The best match first: exact before similar, a name before a text, the upper before the lower.
std::vector<const Object*> Matches(const TestGame& game, std::string_view name) {
    std::vector<const Object*> matches;
    const std::vector<Pressable> all = Pressables(game.Program());
    for (const bool isExact : {true, false}) {
        const auto fits = [&](const std::string& label) {
            return isExact ? label == name : AreEqualButForCase(label, name);
        };
        for (auto one = all.rbegin(); one != all.rend(); ++one) {
            if (fits(one->object->Name())) matches.push_back(one->object);
        }
        for (auto one = all.rbegin(); one != all.rend(); ++one) {
            if (std::ranges::any_of(one->texts, fits)) matches.push_back(one->object);
        }
    }
    if (!matches.empty()) return matches;
    for (const auto& [numbered, button] : NamedButtons(game)) {
        if (numbered == name) matches.push_back(button);
    }
    return matches;
}

}  // namespace

std::vector<std::string> TestGame::Buttons() const {
    std::vector<std::string> names;
    for (const auto& [name, button] : NamedButtons(*this)) names.push_back(name);
    return names;
}

void TestGame::Press(std::string_view name) {
    const std::vector<const Object*> matches = Matches(*this, name);
    if (matches.empty()) throw CannotDo("no button is called " + std::string(name));
    const auto reached =
        std::ranges::find_if(matches, [this](const Object* one) { return CanReach(*this, *one); });
    const Object& button = reached == matches.end() ? *matches.front() : **reached;
    BringIntoView(*this, button);
    TapAt(Reach(button, std::string(name)));
}

void TestGame::Type(const std::string& text) {
    if (!Program().GetInput().Focus()) {
        auto fields = Program().GetScene().Root().GetAllBelow<TextInput>(false);
        std::erase_if(fields,
                      [this](const TextInput* field) { return !CanReach(*this, field->GetObject()); });
        if (fields.empty()) throw CannotDo("no input field is on the screen");
        const Object& field = fields.back()->GetObject();
        BringIntoView(*this, field);
        TapAt(Reach(field, "the input field"));
    }
    Program().GetInput().Typed(text);
    ServeInput();
}
