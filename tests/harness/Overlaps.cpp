/*
 * Finds texts that run into other texts or icons on the screen. Collect walks the scene and lists
 * what is visible, parents before children, with the areas that letters and icons really fill.
 * FindOverlaps then takes each pair with such areas and at least one text, and Collide decides
 * whether they meet. The place in the list counts as the layer: what stands between two things may
 * separate them.
 */
#include "harness/Overlaps.h"

#include "runtime/Use.h"
#include "runtime/draw/Image.h"
#include "runtime/text/TextLayout.h"

namespace {

// Compared with the alpha of a thing's colour times that of all active groups above it: a white
// text in groups of 0.5 and 0.3 has 0.15 and counts as invisible.
constexpr float FAINTEST = 0.2f;
// Neither letters nor icons fill their boxes: this part of each side doesn't count.
constexpr float AIR_ROUND_LETTERS = 0.1f, AIR_ROUND_ICONS = 0.14f;

// All areas are in screen coordinates.
struct Drawn {
    const Drawable* thing;
    const Text* text;  // null for a picture
    Area whole;
    std::vector<Area> ink;  // the letters of a text, the middle of an icon, nothing of other pictures
    const Object* mask;     // the nearest one above
    Area view;              // what all masks above leave visible
};

bool IsEmpty(const Area& area) { return area.width <= 0 || area.height <= 0; }

// Takes the part off each of the four sides: with 0.1, a width of 10 becomes 8 and starts 1
// further in.
Area Inner(const Area& area, float part) {
    return {area.x + area.width * part, area.y + area.height * part, area.width * (1 - 2 * part),
            area.height * (1 - 2 * part)};
}

Area OnScreen(const Rectangle& frame, const Area& area) {
    Bounds bounds;
    bounds.Add(frame.ToWorld({area.x, area.y}));
    bounds.Add(frame.ToWorld({area.Right(), area.Top()}));
    return bounds.ToArea();
}

std::vector<Area> LettersOf(const Text& text) {
    std::vector<Area> letters;
    for (const PlacedGlyph& placed : text.Layout().glyphs) {
        // The box of a letter is measured in font sizes and grows with the size; that of a sprite
        // within the text is taken as it is.
        const float scale = placed.sprite < 0 ? placed.size : 1;
        const Area& box = placed.glyph.box;
        const Area letter{placed.place.x + box.x * scale, placed.place.y + box.y * scale, box.width * scale,
                          box.height * scale};
        letters.push_back(Inner(OnScreen(text.Rect(), letter), AIR_ROUND_LETTERS));
    }
    return letters;
}

std::vector<Area> MiddleOfIcon(const Image& image) {
    const SpritePtr& sprite = image.GetSprite();
    // Other pictures get no ink, so they are never reported themselves, but they can still lie
    // between two things and part them.
    if (!sprite || !(sprite->Name().starts_with("icons/") || sprite->Name().starts_with("emblems/")))
        return {};
    // Icons keep their proportions.
    const Area area = image.Rect().WorldArea();
    // The smaller ratio fits the whole icon into its frame: 100 by 50 in a frame of 200 by 200
    // becomes 200 by 100, placed in the middle.
    const Vector2 size =
        sprite->Size() * std::min(area.width / sprite->Size().x, area.height / sprite->Size().y);
    return {
        Inner({area.Middle().x - size.x / 2, area.Middle().y - size.y / 2, size.x, size.y}, AIR_ROUND_ICONS)};
}

// Alpha, mask and view are passed by value, so what an object changes holds for itself and its
// children but not for its siblings. An inactive object hides everything below it.
void Collect(const Object& object, float alpha, const Object* mask, Area view, std::vector<Drawn>& drawn) {
    if (!object.IsActive()) return;
    if (const Group* group = object.Get<Group>(); group && group->IsActive()) alpha *= group->Alpha();
    if (const Mask* own = object.Get<Mask>(); own && own->IsActive()) {
        mask = &object;
        view = Common(view, object.Rect().WorldArea());
    }
    const auto shows = [&](const Drawable* thing) {
        return thing && thing->IsActive() && alpha * thing->GetColor().a > FAINTEST;
    };
    if (const Image* image = object.Get<Image>(); shows(image))
        drawn.push_back({image, nullptr, object.Rect().WorldArea(), MiddleOfIcon(*image), mask, view});
    if (const Text* text = object.Get<Text>(); shows(text) && text->Bend() == 0)
        drawn.push_back(
            {text, text, OnScreen(text->Rect(), text->DrawnArea()), LettersOf(*text), mask, view});
    for (const Object* child : object.Children()) Collect(*child, alpha, mask, view, drawn);
}

// Things of one list meet wherever it is scrolled to; others only where both are in view.
bool IsSeenWith(const Drawn& thing, const Drawn& other, Vector2 place) {
    return thing.mask == other.mask || thing.view.Contains(place);
}

bool IsMeant(const Drawn& lower, const Drawn& upper) {
    // The same words twice are a text and its shadow.
    if (lower.text) return upper.text && lower.text->GetText() == upper.text->GetText();
    // A picture that holds the upper thing completely is its background. If the upper one sticks
    // out at any side, the two are examined further.
    return lower.whole.Contains({upper.whole.x, upper.whole.y}) &&
           lower.whole.Contains({upper.whole.Right(), upper.whole.Top()});
}

// LAYERS: the two things, and all that is drawn between them.
bool Collide(std::span<const Drawn> layers) {
    // The span needs both ends, so at least two entries. For direct neighbours nothing lies
    // between, and meeting ink is enough.
    const Drawn &lower = layers.front(), &upper = layers.back();
    if (IsEmpty(Common(lower.whole, upper.whole)) || IsMeant(lower, upper)) return false;
    for (const Area& below : lower.ink) {
        for (const Area& above : upper.ink) {
            const Area both = Common(below, above);
            const Vector2 place = both.Middle();
            if (IsEmpty(both) || !IsSeenWith(lower, upper, place) || !IsSeenWith(upper, lower, place))
                continue;
            // A picture over the shared spot, such as a panel, covers the lower thing there. Only
            // this spot is excused; the other pairs of letters are still tried.
            const auto parts = [&](const Drawn& between) {
                return !between.text && between.whole.Contains(place) && IsSeenWith(between, upper, place);
            };
            if (std::ranges::none_of(layers.subspan(1, layers.size() - 2), parts)) return true;
        }
    }
    return false;
}

}  // namespace

std::vector<Overlap> FindOverlaps(Program& program) {
    // Boxes and glyphs are read from the layout, so it must be up to date before anything is
    // collected.
    program.GetScene().LayOut();
    std::vector<Drawn> drawn;
    Collect(program.GetScene().Root(), 1, nullptr, {0, 0, program.ScreenSize().x, program.ScreenSize().y},
            drawn);
    // Positions rather than copies, because Collide needs the stretch of the full list between two
    // things, including pictures without ink.
    std::vector<size_t> inked;
    for (size_t i = 0; i < drawn.size(); ++i) {
        if (!drawn[i].ink.empty()) inked.push_back(i);
    }
    std::vector<Overlap> overlaps;
    for (auto low = inked.begin(); low != inked.end(); ++low) {
        for (auto high = low + 1; high != inked.end(); ++high) {
            const Drawn &lower = drawn[*low], &upper = drawn[*high];
            if (!(lower.text || upper.text) || !Collide({&lower, &upper + 1})) continue;
            // Of two texts, the upper one is named as the text and the lower one as the other, so
            // each pair appears once.
            overlaps.push_back(upper.text ? Overlap{upper.text, lower.thing}
                                          : Overlap{lower.text, upper.thing});
        }
    }
    return overlaps;
}
