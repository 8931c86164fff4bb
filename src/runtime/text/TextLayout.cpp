/*
 * Breaks marked letters into lines and gives glyphs, pictures and underlines their places.
 * LayOutText() finds the font size, evens out centred lines, places everything with the top of the
 * first line at 0 and then lifts it to its vertical alignment; MeasureText() stops once the lines
 * are broken. Measure holds the widths for one font size, and a new one is built for each size or
 * width that is tried. Y grows upward, so the lines have negative bases until the final lift.
 * Run(), AddLine() and Place() advance along a line by the same rule and must be changed together.
 */
#include "runtime/text/TextLayout.h"

#include "runtime/text/Letters.h"

namespace runtime {

namespace {
// Pictures in a text stand on a line a little below the letters'.
constexpr float SPRITE_HEIGHT = 1.12f;
// Both are parts of the letter's size: at size 50 a picture is 56 high and reaches from 10 below
// the letters' line to 46 above it.
constexpr float SPRITE_DROP = 0.2f;

// Looks up the glyphs and kerning once, then breaks the lines. It keeps references to the text and
// the style, which must outlive it.
class Measure {
  public:
    Measure(const MarkedText& text, const TextStyle& style, float fontSize, float width)
        : text_(text), style_(style), faces_(FontFaces::Of(style.font)), fontSize_(fontSize), width_(width) {
        // Stands in for pictures and line breaks, so that glyphs_ has one entry for each letter
        // and the indices agree.
        static const Glyph none;
        const size_t count = text.letters.size();
        glyphs_.reserve(count);
        kerning_.resize(count);
        for (size_t i = 0; i < count; ++i) {
            const Letter& letter = At(i);
            const bool shows = letter.sprite < 0 && letter.code != '\n';
            glyphs_.push_back(!shows              ? &none
                              : letter.joined < 0 ? &faces_.Find(letter.code, letter.bold)
                                                  : &text.joined[static_cast<size_t>(letter.joined)]);
            // Kerning applies only between letters of one face and one size.
            if (i == 0 || style.rightToLeft || !shows || glyphs_[i - 1]->face != glyphs_[i]->face) continue;
            // A joined glyph gets no kerning towards the letter before it.
            if (letter.joined >= 0 || SizeOf(At(i - 1)) != SizeOf(letter)) continue;
            kerning_[i] =
                glyphs_[i]->face->Between(glyphs_[i - 1]->number, glyphs_[i]->number) * SizeOf(letter);
        }
    }

    const Letter& At(size_t i) const { return text_.letters[i]; }
    float SizeOf(const Letter& letter) const { return letter.Size(fontSize_); }
    const Glyph& GlyphOf(size_t i) const { return *glyphs_[i]; }
    // Spacing is in hundredths of the letter's own size: 5 at size 40 makes 2 units.
    float SpacingOf(const Letter& letter) const { return style_.characterSpacing * SizeOf(letter) / 100; }
    // Without a width limit width_ is negative, and the part that depends on the width is then 0.
    float Indent(const Letter& letter) const {
        return letter.indent + letter.indentPart * std::max(0.0f, width_);
    }

    // The width of a letter without the spacing after it.
    float WidthOf(size_t i) const {
        const Letter& letter = At(i);
        if (letter.sprite < 0) return GlyphOf(i).advance * SizeOf(letter);
        // The height is fixed by the letter's size and the width follows the picture's shape: 200
        // by 100 at size 50 gives 56 high and 112 wide.
        const Vector2 size = text_.sprites[static_cast<size_t>(letter.sprite)]->Size();
        return SizeOf(letter) * SPRITE_HEIGHT * size.x / size.y;
    }

    // The kerning between this letter and the one before it.
    float Kerning(size_t i, size_t lineStart) const { return i == lineStart ? 0 : kerning_[i]; }

    // Fills each line as far as it goes. breakAt is the last place where the line may end, and
    // equals start while there is none. On overflow the line ends there and the letters after it
    // are measured again in the next one. A line takes at least one letter, so the loop ends
    // however narrow the field is.
    TextLayout Run() {
        TextLayout layout;
        layout.fontSize = fontSize_;
        // Rounding must not break a text in a field of exactly its width.
        const float limit = style_.wraps && width_ >= 0 ? width_ * 1.0001f + 0.05f : INFINITY;
        const size_t count = text_.letters.size();
        size_t start = 0, breakAt = 0;
        float x = count ? Indent(At(0)) : 0;
        const auto next = [&](size_t from) {
            start = breakAt = from;
            x = from < count ? Indent(At(from)) : 0;
        };
        for (size_t i = 0; i < count;) {
            const Letter& letter = At(i);
            if (letter.code == '\n') {
                AddLine(layout, start, i);
                // The line break belongs to neither line. If it is the last letter, the call after
                // the loop adds an empty line.
                next(++i);
                continue;
            }
            // An indent inside a line moves the pen forward, never back.
            if (i > start) x = std::max(x, Indent(letter));
            const float step = Kerning(i, start) + WidthOf(i);
            // A blank never starts a new line by itself; it may hang over the edge.
            if (x + step > limit && i > start && !IsBlank(letter.code)) {
                const bool atWord = breakAt > start;
                // Tells MeasureFitting() that this size is too large, and EvenOutLines() that this
                // width is too small.
                if (!atWord) layout.splitWord = true;
                AddLine(layout, start, atWord ? breakAt : i);
                next(atWord ? breakAt : i);
                i = start;
                continue;
            }
            // A single letter wider than the line stays on it, but counts as a split too.
            if (x + step > limit && !IsBlank(letter.code)) layout.splitWord = true;
            // The spacing is added after the test, so the room behind the last letter can't push
            // it to the next line.
            x += step + SpacingOf(letter);
            ++i;
            // i has moved on, while letter is still the one just added. MayBreak() gets the two
            // letters before it, 0 where the text has none, and the one after it.
            const char32_t first = i >= 3 ? At(i - 3).code : 0, earlier = i >= 2 ? At(i - 2).code : 0;
            if (i < count && At(i).code != '\n' && MayBreak(first, earlier, letter.code, At(i).code))
                breakAt = i;
        }
        AddLine(layout, start, count);
        return layout;
    }

  private:
    // Measures the letters from first up to but not including end, and stacks the line under the
    // earlier ones.
    void AddLine(TextLayout& layout, size_t first, size_t end) {
        TextLayout::Line line{first, end, 0, 0, 0};
        size_t visible = end;  // blanks at the end hang over it, unless the text ends there
        // Blanks before a line break count as well; they are left out where the line was broken
        // for lack of room.
        if (end < text_.letters.size() && At(end).code != '\n') {
            while (visible > first && IsBlank(At(visible - 1).code)) --visible;
        }
        const Typeface& main = faces_.Main();
        // With an ascent of 0.9, a raised letter in a field of 40 has size 23.2 and stands 14.4
        // up, so it reaches 35.3. Plain letters reach 36, and the line gets no higher.
        const auto rise = [&](const Letter& letter) {
            const float size = SizeOf(letter), up = letter.Rise(fontSize_);
            line.ascent = std::max(line.ascent, main.ascent * size + up);
            line.descent = std::max(line.descent, main.descent * size - up);
        };
        float x = 0, spacing = 0;
        for (size_t i = first; i < visible; ++i) {
            const Letter& letter = At(i);
            x = std::max(x, Indent(letter)) + Kerning(i, first) + WidthOf(i);
            spacing = SpacingOf(letter);
            x += spacing;
            rise(letter);
            // The last line also has room for Arabic tails, which are longer than the main face's.
            if (style_.rightToLeft && end == text_.letters.size() && letter.sprite < 0 && glyphs_[i])
                line.descent = std::max(line.descent, -GlyphOf(i).box.y * SizeOf(letter));
        }
        // The spacing after the last letter isn't part of the width, or centred and right-aligned
        // lines would be off by it.
        line.width = std::max(0.0f, x - spacing);
        if (first == end) {  // an empty line is as high as the line break is large
            if (end < text_.letters.size()) {
                // The line break that ends the line sets the height; at the end of the text it is
                // the one before, and an empty text takes a plain letter.
                rise(At(end));
            } else if (end > 0) {
                rise(At(end - 1));
            } else {
                rise(Letter{});
            }
        }
        const float gap =
            layout.lines.empty() ? 0 : main.gap * fontSize_ + style_.lineSpacing * fontSize_ / 100;
        // With ascent 36, descent 10 and a gap of 4, the first base is at -36 and the height 46;
        // the second base is at -(46 + 4 + 36) = -86 and the height 96.
        line.base = -(layout.size.y + gap + line.ascent);
        layout.size.y += gap + line.ascent + line.descent;
        layout.size.x = std::max(layout.size.x, line.width);
        layout.lines.push_back(line);
    }

    const MarkedText& text_;
    const TextStyle& style_;
    FontFaces& faces_;
    float fontSize_;
    float width_;
    std::vector<const Glyph*> glyphs_;
    std::vector<float> kerning_;
};

// A centred text looks lopsided when a word or two hang below a full line. Breaks it at the least width that
// needs no further line.
void EvenOutLines(TextLayout& layout, const MarkedText& text, const TextStyle& style) {
    // Lines after a line break in the text don't count, since their length was chosen there and
    // not by the wrapping.
    const auto endsShort = [&](const TextLayout::Line& line) {
        return line.first > 0 && text.letters[line.first - 1].code != '\n' && line.width < layout.size.x / 2;
    };
    if (layout.splitWord || std::ranges::none_of(layout.lines, endsShort)) return;
    // Halves the range between half the width and the full one. With 200, it tries 150; if that
    // needs another line, 175 is next. An accepted layout is itself the new upper end, so the
    // result always is one that passed.
    for (float low = layout.size.x / 2; layout.size.x - low > layout.fontSize / 2;) {
        const float width = (low + layout.size.x) / 2;
        TextLayout narrower = Measure(text, style, layout.fontSize, width).Run();
        // Arabic tails that come into the last line make it higher.
        if (narrower.splitWord || narrower.lines.size() > layout.lines.size() ||
            narrower.size.y > layout.size.y + 0.05f) {
            low = width;
        } else {
            layout = std::move(narrower);
        }
    }
}

// Lines a glyph under, at this place and size of its own. Neighbours that look alike share one stroke.
void Underline(TextLayout& layout, const Letter& letter, const Area& under, float size) {
    TextLayout::Stroke* last = layout.underlines.empty() ? nullptr : &layout.underlines.back();
    const bool goesOn = last && last->area.y == under.y && last->area.height == under.height &&
                        last->colored == letter.colored && last->color == letter.color;
    // Left to right, the glyph starts where the stroke ends. The tolerance of a hundredth of the
    // size takes up rounding.
    if (goesOn && std::abs(last->area.Right() - under.x) < 0.01f * size) {
        last->area.width = under.Right() - last->area.x;
    } else if (goesOn && std::abs(under.Right() - last->area.x) < 0.01f * size) {
        // Right to left, the stroke grows at its left end: one from 50 to 60 and a glyph from 40
        // to 50 make one from 40 to 60.
        last->area = {under.x, under.y, last->area.Right() - under.x, under.height};
    } else {
        layout.underlines.push_back({under, letter.colored, letter.color});
    }
}

// Places the glyphs of measured lines, the first one's top at 0, and notes what is drawn.
void Place(TextLayout& layout, const MarkedText& text, const TextStyle& style, const Area& area) {
    // Needs the font size that the lines were broken at, or the widths here wouldn't agree with
    // those of the lines.
    Measure measure(text, style, layout.fontSize, area.width);
    const Typeface& main = FontFaces::Of(style.font).Main();
    Bounds drawn;
    layout.glyphs.reserve(text.letters.size());
    for (const TextLayout::Line& line : layout.lines) {
        float start = area.x;
        // line.width leaves out hanging blanks, so they don't shift the line, although the loop
        // below passes over them.
        if (style.horizontal == HorizontalAlign::CENTER) start += (area.width - line.width) / 2;
        if (style.horizontal == HorizontalAlign::RIGHT) start += area.width - line.width;
        float x = 0;
        for (size_t i = line.first; i < line.end; ++i) {
            const Letter& letter = measure.At(i);
            PlacedGlyph placed;
            placed.size = measure.SizeOf(letter);
            placed.width = measure.WidthOf(i);
            x = std::max(x, measure.Indent(letter)) + measure.Kerning(i, line.first);
            placed.place = {style.rightToLeft ? start + line.width - x - placed.width : start + x,
                            line.base + letter.Rise(layout.fontSize)};
            x += placed.width + measure.SpacingOf(letter);
            placed.sprite = letter.sprite;
            placed.colored = letter.colored;
            placed.color = letter.color;
            // In parts of the letter's size, as the boxes of glyphs are, so that the bounds below
            // treat both alike.
            Area box{0, -SPRITE_DROP, placed.width / placed.size, SPRITE_HEIGHT};
            if (letter.sprite < 0) {
                placed.glyph = measure.GlyphOf(i);
                placed.place += placed.glyph.offset * placed.size;
                box = placed.glyph.box;
            } else {
                placed.glyph.box = {0, box.y * placed.size, placed.width, box.height * placed.size};
            }
            if (letter.underlined) {
                // The stroke also covers the spacing after the letter, to meet the next one, but
                // doesn't stick out at the end of the line.
                const float width = placed.width + (i + 1 < line.end ? measure.SpacingOf(letter) : 0);
                const float low = placed.place.y - (main.underline + main.underlineWidth) * placed.size;
                Underline(layout, letter, {placed.place.x, low, width, main.underlineWidth * placed.size},
                          placed.size);
            }
            // Blanks have no box and give no glyph. This comes after the underline, so an
            // underlined blank still gets its stroke.
            if (box.width <= 0 || box.height <= 0) continue;
            drawn.Add(placed.place + Vector2{box.x, box.y} * placed.size);
            drawn.Add(placed.place + Vector2{box.Right(), box.Top()} * placed.size);
            layout.glyphs.push_back(placed);
        }
    }
    if (!layout.glyphs.empty()) layout.drawn = drawn.ToArea();
}
}  // namespace

TextLayout MeasureText(const MarkedText& text, const TextStyle& style, float fontSize, float width) {
    return Measure(text, style, fontSize, width).Run();
}

// Measures the text at its own size or, if that may change, at the largest one that fits the area.
static TextLayout MeasureFitting(const MarkedText& text, const TextStyle& style, const Area& area) {
    // A largest size of 0 means that automatic size is off.
    if (style.largest <= 0) return MeasureText(text, style, style.size, area.width);
    TextLayout layout;
    // Each trial leaves its lines in layout, so a largest size that fits is returned without
    // measuring again.
    const auto fits = [&](float size) {
        layout = MeasureText(text, style, size, area.width);
        return !layout.splitWord && layout.size.x <= area.width * 1.0001f + 0.05f &&
               layout.size.y <= area.height + 0.05f;
    };
    if (fits(style.largest)) return layout;
    // The smallest size is taken without a trial: if nothing fits, the text is drawn at it and
    // runs over. From 20 to 36 the range falls to 0.25 in six steps, so the result is at most that
    // much below a size that fits.
    float low = style.smallest, high = style.largest;
    while (high - low > 0.25f) {
        const float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    // The last trial may have been one that failed, so the lines are measured once more at the
    // size that is kept.
    return MeasureText(text, style, low, area.width);
}

// How far a text whose first line has its top at 0 must rise to its place in the area.
static float RiseTo(const Area& area, const TextStyle& style, const TextLayout& layout) {
    switch (style.vertical) {
        case VerticalAlign::TOP:
            return area.Top();
        case VerticalAlign::MIDDLE:
            return area.Middle().y + layout.size.y / 2;
        case VerticalAlign::BOTTOM:
            return area.y + layout.size.y;
        case VerticalAlign::CAP_LINE: {
            // Centres the stretch from the first line's capitals to the last base. With bases at
            // -36 and -86, capitals 28 high and the area's middle at 50, that stretch has its
            // middle at -47, and the rise is 97.
            const float rise = area.Middle().y - (layout.lines.front().base + layout.lines.back().base) / 2 -
                               FontFaces::Of(style.font).Main().capHeight * layout.fontSize / 2;
            // Arabic tails reach far below the line: where they would leave the box, lift them.
            const bool hasRoom = style.rightToLeft && layout.drawn.height <= area.height;
            // Lifts the text just enough for its lowest point to meet the bottom of the area. If
            // what is drawn is higher than the area, lifting would push it out at the top, so the
            // centred place stays.
            return hasRoom ? std::max(rise, area.y - layout.drawn.y) : rise;
        }
        case VerticalAlign::MIDLINE:
            // A text of blanks draws nothing to centre on, so it is placed as with MIDDLE.
            return area.Middle().y + (layout.glyphs.empty() ? layout.size.y / 2 : -layout.drawn.Middle().y);
    }
    return 0;
}

// The order matters: Place() needs the final lines, and RiseTo() needs the drawn bounds that
// Place() notes.
TextLayout LayOutText(const MarkedText& text, const TextStyle& style, const Area& area) {
    TextLayout layout = MeasureFitting(text, style, area);
    if (style.horizontal == HorizontalAlign::CENTER) EvenOutLines(layout, text, style);
    layout.within = area;
    Place(layout, text, style, area);

    // Bases, glyphs, strokes and bounds must move by the same amount, or underlines and the drawn
    // area would part from the letters.
    const float rise = RiseTo(area, style, layout);
    layout.drawn.y += rise;
    for (TextLayout::Line& line : layout.lines) line.base += rise;
    for (PlacedGlyph& glyph : layout.glyphs) glyph.place.y += rise;
    for (TextLayout::Stroke& stroke : layout.underlines) stroke.area.y += rise;
    // The glyphs refer to pictures by index, so the layout takes the list along and can outlive
    // the marked text.
    layout.sprites = text.sprites;
    return layout;
}

}  // namespace runtime
