#include "harness/Sight.h"

#include "runtime/layout/Canvas.h"
#include "runtime/widgets/ScrollView.h"

namespace {

constexpr float FAINTEST = 0.01f;
// This many canvas units of a letter may be missing before anybody sees it.
constexpr float UNSEEN_CUT = 1.5f;

std::string OneLine(std::string text) {
    std::replace(text.begin(), text.end(), '\n', ' ');
    const size_t start = text.find_first_not_of(' ');
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(' ') - start + 1);
}

// What a thing covers along one axis of the screen, followed outward through lists and masks.
struct Span {
    float low, high;

    bool Overlaps(Span other) const { return low < other.high && high > other.low; }
    bool Leaves(Span other, float slack) const {
        return low < other.low - slack || high > other.high + slack;
    }
    void CutTo(Span other) { *this = {std::max(low, other.low), std::min(high, other.high)}; }
    // To the middle of the view, or as near as the content's ends allow.
    void Scroll(Span content, Span view) {
        if (content.high - content.low <= view.high - view.low) return;
        const float shift = std::clamp((view.low + view.high - low - high) / 2, view.high - content.high,
                                       view.low - content.low);
        const bool isWithinContent = !Leaves(content, 0);
        *this = {low + shift, high + shift};
        // A text longer than the view is read piece by piece.
        if (isWithinContent) CutTo(view);
    }
};
using Spans = std::array<Span, 2>;

Spans SpansOf(const Area& area) { return {{{area.x, area.Right()}, {area.y, area.Top()}}}; }

Spans InkOf(const Text& text) {
    if (text.Bend() != 0) return SpansOf(text.Rect().WorldArea());
    const Area ink = text.DrawnArea();
    Spans spans{{{INFINITY, -INFINITY}, {INFINITY, -INFINITY}}};
    for (const float x : {ink.x, ink.Right()}) {
        for (const float y : {ink.y, ink.Top()}) {
            const Vector2 corner = text.Rect().ToWorld({x, y});
            spans[0] = {std::min(spans[0].low, corner.x), std::max(spans[0].high, corner.x)};
            spans[1] = {std::min(spans[1].low, corner.y), std::max(spans[1].high, corner.y)};
        }
    }
    return spans;
}

std::optional<ShownText> Look(const Text& text, Vector2 screen) {
    ShownText shown{&text, OneLine(text.VisibleText()), true, false};
    if (shown.line.empty()) return std::nullopt;
    const Canvas* canvas = text.GetObject().GetAbove<Canvas>();
    const float slack = UNSEEN_CUT * (canvas ? canvas->PixelsPerUnit() : 1);
    const Spans asItLies = InkOf(text);
    Spans scrolled = asItLies;
    bool isHidden = false;
    const auto seeThrough = [&](const Area& area) {
        const Spans frame = SpansOf(area);
        for (size_t axis = 0; axis < 2; ++axis) {
            shown.isInView &= asItLies[axis].Overlaps(frame[axis]);
            isHidden |= !scrolled[axis].Overlaps(frame[axis]) || frame[axis].high <= frame[axis].low;
            shown.isCut |= scrolled[axis].Leaves(frame[axis], slack);
            scrolled[axis].CutTo(frame[axis]);
        }
    };
    for (const Object* object = &text.GetObject(); object; object = object->Parent()) {
        const Mask* mask = object->Get<Mask>();
        if (mask && mask->IsActive()) seeThrough(object->Rect().WorldArea());
        const ScrollView* list = object->Parent() ? object->Parent()->GetAbove<ScrollView>() : nullptr;
        if (!list || &list->Content() != object) continue;
        const Spans content = SpansOf(object->Rect().WorldArea());
        const Spans view = SpansOf(list->Viewport().Rect().WorldArea());
        if (list->IsHorizontal()) scrolled[0].Scroll(content[0], view[0]);
        if (list->IsVertical()) scrolled[1].Scroll(content[1], view[1]);
    }
    seeThrough({0, 0, screen.x, screen.y});
    return isHidden && !shown.isInView ? std::nullopt : std::optional(shown);
}

void Collect(const Object& object, float alpha, Vector2 screen, std::vector<ShownText>& texts) {
    if (!object.IsActive()) return;
    if (const Group* group = object.Get<Group>(); group && group->IsActive()) alpha *= group->Alpha();
    const Text* text = object.Get<Text>();
    if (text && text->IsActive() && alpha * text->GetColor().a > FAINTEST) {
        if (const auto shown = Look(*text, screen)) texts.push_back(*shown);
    }
    for (const Object* child : object.Children()) Collect(*child, alpha, screen, texts);
}

}  // namespace

std::vector<ShownText> ShownTexts(Program& program) {
    program.GetScene().LayOut();
    std::vector<ShownText> texts;
    Collect(program.GetScene().Root(), 1, program.ScreenSize(), texts);
    return texts;
}

const Object* Answering(const Object* element) {
    for (const Object* object = element; object; object = object->Parent()) {
        if (object->Get<ClickHandler>() || object->Get<DragHandler>()) return object;
    }
    return nullptr;
}
