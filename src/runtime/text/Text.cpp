/*
 * Holds the settings of a text field and turns them, when asked, into a layout that it then draws.
 * Setters that affect the layout go through Changed(), which drops the cached layout and preferred
 * size; Layout() and PreferredSize() build them again at the next call. Both read the tags with
 * Read(), join the letters and hand them with a TextStyle to the layout functions. Draw() calls
 * Layout() first, since DrawGlyphs() reads the cached one directly, and then draws the glyphs in
 * passes: shadow, outline and face, followed by underlines and pictures.
 */
#include "runtime/text/Text.h"

#include "runtime/base/Encoding.h"
#include "runtime/draw/Painter.h"
#include "runtime/scene/Object.h"
#include "runtime/text/Capitals.h"
#include "runtime/text/GlyphCache.h"
#include "runtime/text/Joining.h"
#include "runtime/text/Letters.h"
#include "runtime/text/Markup.h"
#include "runtime/text/TextLayout.h"

namespace runtime {

Text::Text() = default;

Text::Text(std::string text, const FontAsset* font, float size, Color color, HorizontalAlign horizontal)
    : text_(std::move(text)), font_(font), ownFont_(font), size_(size), horizontal_(horizontal) {
    SetColor(color);
}

Text::~Text() = default;

// The cached layout, the measured size and steady_ start afresh, so a copy lays itself out anew. A
// new setting has to be added to this list by hand, or copies fall back to its default.
Text::Text(const Text& other)
    : Drawable(other),
      Measured(other),
      text_(other.text_),
      font_(other.font_),
      ownFont_(other.ownFont_),
      material_(other.material_),
      size_(other.size_),
      smallest_(other.smallest_),
      largest_(other.largest_),
      shrinks_(other.shrinks_),
      lineSpacing_(other.lineSpacing_),
      characterSpacing_(other.characterSpacing_),
      sizeScaling_(other.sizeScaling_),
      lineScaling_(other.lineScaling_),
      margins_(other.margins_),
      wraps_(other.wraps_),
      upperCase_(other.upperCase_),
      markup_(other.markup_),
      rightToLeft_(other.rightToLeft_),
      horizontal_(other.horizontal_),
      vertical_(other.vertical_),
      bend_(other.bend_) {}

std::unique_ptr<Component> Text::Copy() const { return std::unique_ptr<Component>(new Text(*this)); }

void Text::Changed() {
    layout_.reset();
    // PreferredSize() turns a negative width into -1, so -2 matches no request and the next call
    // measures.
    measuredWidth_ = -2;
    Touch();
    LayoutChanged();
}

void Text::SetText(std::string text) {
    if (text == text_) return;
    text_ = std::move(text);
    Changed();
}

MarkedText Text::Read() const {
    MarkedText marked = ReadMarkup(text_, markup_);
    if (upperCase_) Capitalize(marked.letters);
    if (shrinks_) {
        for (Letter& letter : marked.letters) {
            // A size in units would stay fixed while the field shrinks, so it becomes a factor of
            // the largest size: 54 units in a field of at most 36 give 1.5, and when the field
            // goes down to 24 the letter is drawn at 36.
            if (letter.units > 0) letter.factor *= std::exchange(letter.units, 0) / largest_;
            // Small blanks and line breaks only make room.
            const bool isRoom = letter.code == '\n' || IsBlank(letter.code);
            // With limits of 18 and 36, a line break of factor 0.25 gets min(18, 9) = 9 and keeps
            // that size; a limit of 18 would double the gap it makes.
            letter.least = isRoom ? std::min(smallest_, letter.factor * largest_) : smallest_;
        }
    }
    return marked;
}

// Works on the letters before JoinLetters() has run, so the characters are those of the text, in
// capitals if the field asks for them. Pictures leave nothing behind.
std::string Text::VisibleText() const {
    std::u32string visible;
    for (const Letter& letter : Read().letters) {
        if (letter.sprite < 0) visible += letter.code;
    }
    return FromCodePoints(visible);
}

void Text::SetFont(const FontAsset* font) {
    ownFont_ = font;
    SetDrawnFont(font);
}

void Text::SetDrawnFont(const FontAsset* font) {
    font_ = font;
    // The material goes with the font, also when just the drawn font changes, so it has to be set
    // again after either call.
    material_ = nullptr;
    Changed();
}

// The layout doesn't depend on the material, so the cached lines stay. The pointer is kept: the
// material must live as long as the field uses it.
void Text::SetMaterial(const TextMaterial* material) {
    material_ = material;
    Touch();
}

void Text::SetFontSize(float size) {
    if (size == size_) return;
    // After SetScales() took 40 to 60, setting 40 again ends the scaling. With the factor of 1.5
    // left in place, the next SetScales() would take 40 / 1.5 for the unscaled size.
    if (size == sizeScaling_.unscaled) sizeScaling_ = {};  // back at the size before SetScales
    size_ = size;
    if (shrinks_) largest_ = std::max(smallest_, size);
    Changed();
}

void Text::SetShrinking(float smallest) {
    SetAutoSize(smallest, size_);
    // Set last, because SetAutoSize() clears it.
    shrinks_ = true;
}

void Text::SetAutoSize(float smallest, float largest) {
    shrinks_ = false;
    smallest_ = smallest;
    largest_ = std::max(smallest, largest);
    Changed();
}

void Text::SetAutoSizeOff() {
    shrinks_ = false;
    smallest_ = largest_ = 0;
    Changed();
}

float Text::DrawnFontSize() const { return Layout().fontSize; }

void Text::SetLineSpacing(float spacing) {
    if (spacing == lineScaling_.unscaled) lineScaling_ = {};
    lineSpacing_ = spacing;
    Changed();
}

void Text::SetScales(float size, float lineSpacing) {
    // The old factor is divided out first: a size of 60 under factor 1.5 goes back to 40, and a
    // new factor of 2 gives 80, not 120.
    if (const Scaling next{size_ / sizeScaling_.factor, size}; size != sizeScaling_.factor) {
        SetFontSize(next.unscaled * size);
        // Stored after SetFontSize(), which resets the scaling when the new size equals the old
        // unscaled one.
        sizeScaling_ = next;
    }
    if (const Scaling next{lineSpacing_ / lineScaling_.factor, lineSpacing};
        lineSpacing != lineScaling_.factor) {
        SetLineSpacing(next.unscaled * lineSpacing);
        lineScaling_ = next;
    }
}

void Text::SetCharacterSpacing(float spacing) {
    characterSpacing_ = spacing;
    Changed();
}

void Text::SetMargins(Edges margins) {
    margins_ = margins;
    Changed();
}

void Text::SetWrapping(bool wraps) {
    wraps_ = wraps;
    Changed();
}

void Text::SetUpperCase(bool upper) {
    upperCase_ = upper;
    Changed();
}

void Text::SetMarkup(bool markup) {
    markup_ = markup;
    Changed();
}

void Text::SetRightToLeft(bool rightToLeft) {
    rightToLeft_ = rightToLeft;
    Changed();
}

void Text::SetAlign(HorizontalAlign horizontal, VerticalAlign vertical) {
    horizontal_ = horizontal;
    vertical_ = vertical;
    Changed();
}

void Text::SetBend(float radius) {
    bend_ = radius;
    Changed();
}

void Text::DefineSprites(const std::string& set, std::vector<SpritePtr> sprites) {
    DefineSpriteSet(set, std::move(sprites));
}

// Applies the font's limits to the spacing here, at layout time, so the field keeps the value it
// was given and another font can apply its own limits. Line spacing has a lower limit alone.
static TextStyle StyleOf(const Text& text, float smallest, float largest, bool wraps) {
    const SpacingLimits limits = text.Font() ? text.Font()->limits : SpacingLimits{};
    const float lines = std::max(text.LineSpacing(), limits.tightestLines);
    const float letters = std::clamp(text.CharacterSpacing(), limits.tightestLetters, limits.widestLetters);
    return {text.Font(), text.FontSize(),      smallest,          largest,        lines, letters,
            wraps,       text.IsRightToLeft(), text.Horizontal(), text.Vertical()};
}

// Letter::joined is an index into the joined glyphs of the same MarkedText, so letters and glyphs
// must stay together.
static MarkedText JoinedLettersOf(const Text& text) {
    MarkedText marked = text.Read();
    JoinLetters(marked, text.Font(), text.IsRightToLeft());
    return marked;
}

// Lays out again when a setter has dropped the cache or the rectangle less its margins has
// changed. The reference holds until the next such change.
const TextLayout& Text::Layout() const {
    const Area local = Rect().Local();
    // Margins wider than the rectangle leave a size of 0. A negative width would count as no limit
    // when lines are broken.
    const Area area{local.x + margins_.left, local.y + margins_.bottom,
                    std::max(0.0f, local.width - margins_.left - margins_.right),
                    std::max(0.0f, local.height - margins_.top - margins_.bottom)};
    if (!layout_ || !(layout_->within == area)) {
        const MarkedText marked = JoinedLettersOf(*this);
        // Letters that a tag has enlarged go on shrinking when the others have stopped.
        float enlarged = 1;
        for (const Letter& letter : marked.letters) enlarged = std::max(enlarged, letter.factor);
        // With a smallest size of 18 and a letter of factor 2, the field may go down to 9: there
        // the large letter is 18, and the others are held at 18 by Letter::least.
        const float smallest = shrinks_ ? smallest_ / enlarged : smallest_;
        layout_ = std::make_unique<TextLayout>(
            LayOutText(marked, StyleOf(*this, smallest, largest_, wraps_), area));
    }
    return *layout_;
}

// An empty text is laid out as one empty line, hence the case of its own.
int Text::LineCount() const { return text_.empty() ? 0 : static_cast<int>(Layout().lines.size()); }

// Remembers one answer, for the width asked last. A negative width means no limit. A field with
// automatic size answers for its largest size, not for the one that it is drawn at.
Vector2 Text::PreferredSize(float width) const {
    width = width < 0 ? -1 : width;
    if (measuredWidth_ != width) {
        const float inner = width < 0 ? -1 : std::max(0.0f, width - margins_.left - margins_.right);
        const Vector2 size = MeasureText(JoinedLettersOf(*this), StyleOf(*this, 0, 0, wraps_),
                                         largest_ > 0 ? largest_ : size_, inner)
                                 .size;
        // An empty text would measure one line high; it gets no room but its margins.
        measured_ = text_.empty() ? Vector2{} : size;
        measured_ += {margins_.left + margins_.right, margins_.top + margins_.bottom};
        measuredWidth_ = width;
    }
    return measured_;
}

Area Text::DrawnArea() const { return Layout().drawn; }

// One layer of the glyphs.
struct Text::Pass {
    GlyphCache::Kind kind = GlyphCache::Kind::PLAIN;
    float outline = 0;  // as fractions of the font size
    float spread = 0;
    Vector2 offset;
    const Color* color = nullptr;  // null: the text's own colours
    float scale = 1;               // pixels a unit at which glyphs are drawn
    const Tint* tint = nullptr;
    float bevel = 0;  // of the material

    // Sizes go into the key as rounded 64ths of a pixel, so that nearly equal ones share a
    // picture: 24 units at 2 pixels a unit give 3072, and an outline of 0.1 then gives 307. Less
    // than one pixel counts as one. The effect is the bevel in hundredths for BEVEL, otherwise the
    // spread in 64ths. DrawGlyphs() adds the shift.
    GlyphCache::Key KeyOf(const PlacedGlyph& placed) const {
        const auto rounded = [](float number) { return static_cast<int>(std::lround(number)); };
        const float size = placed.size * scale * 64;
        return {.face = placed.glyph.face,
                .number = placed.glyph.number,
                .size = std::max(64, rounded(size)),
                .kind = kind,
                .thickened = placed.glyph.thickened,
                .outline = rounded(outline * size),
                .effect = rounded(kind == GlyphCache::Kind::BEVEL ? bevel * 100 : spread * size)};
    }
};

// The space of a glyph that stands at this height on a bent line, round a centre below the line or above it.
static Transform OnArc(const PlacedGlyph& placed, float height, Vector2 centre, float bend) {
    // The distance along the line becomes a length of arc: with a bend of 100, a glyph on the line
    // whose middle is 50 right of the centre turns by 0.5 radians and stands 47.9 to the right and
    // 12.2 lower. A negative bend makes both angle and radius negative, so the glyph stays on its
    // side and the ends rise.
    const float angle = (placed.place.x + placed.width / 2 - centre.x) / bend;
    const float radius = height - centre.y;
    return {std::cos(angle),
            std::sin(angle),
            -std::sin(angle),
            std::cos(angle),
            centre.x + radius * std::sin(angle),
            centre.y + radius * std::cos(angle)};
}

// Needs the layout that Layout() has built. A mesh has one texture, so quads are collected until a
// glyph's picture lies on another one. Pictures of sprite tags are left to Draw().
void Text::DrawGlyphs(Painter& painter, const Pass& pass) const {
    const TextLayout& layout = *layout_;
    const DrawState& state = painter.State();
    const Transform& world = state.world;
    const float pixels = painter.PixelsPerUnit();
    const float middle = layout.within.Middle().x;
    // In this case a pixel of the glyph's picture falls on one pixel of the screen, so glyphs are
    // set on whole pixels instead of being stretched.
    const bool exact = bend_ == 0 && pass.scale == pixels && world.xy == 0 && world.yx == 0 && world.xx > 0 &&
                       world.xx == world.yy;
    static std::vector<Vertex> vertices;  // static, so that its memory is reused
    static std::vector<int> indices;
    vertices.clear();
    indices.clear();
    Texture* texture = nullptr;
    const auto flush = [&] {
        if (!vertices.empty()) painter.ScreenMesh(texture, vertices, indices);
        vertices.clear();
        indices.clear();
    };
    const Area bounds = Rect().Local();
    for (const PlacedGlyph& placed : layout.glyphs) {
        if (placed.sprite >= 0) continue;
        Transform own = world;
        Vector2 place = placed.place + pass.offset * placed.size;
        if (bend_ != 0) {
            // Further lines bend round the centre of the first. The arc's space has its origin at
            // the middle of the glyph, so the place starts half a width to the left; the vertical
            // offset of the pass is already in the height.
            own = world * OnArc(placed, place.y, {middle, layout.lines[0].base - bend_}, bend_);
            place = {-placed.width / 2 + pass.offset.x * placed.size, 0};
        }
        const Vector2 at = own * place;
        // Glyphs, outlines and shadows may reach beyond the advance, so a glyph is skipped only
        // when it is two font sizes plus its width outside the clip.
        const float reach = (2 * placed.size + placed.width) * pixels;
        if (at.x + reach < state.clip.x || at.x - reach > state.clip.Right() || at.y + reach < state.clip.y ||
            at.y - reach > state.clip.Top()) {
            continue;
        }
        GlyphCache::Key key = pass.KeyOf(placed);
        Vector2 start{std::floor(at.x), std::round(at.y)};
        if (exact) {
            // The fraction becomes a shift in quarter pixels: 10.6 gives shift 2 at pixel 10,
            // while 10.9 rounds to 4 quarters, which is shift 0 at pixel 11.
            const int quarters = static_cast<int>(std::lround((at.x - start.x) * 4));
            key.shift = static_cast<uint8_t>(quarters & 3);
            start.x += static_cast<float>(quarters >> 2);
        }
        const GlyphCache::Picture& picture = painter.Glyphs().Find(key);
        if (picture.width == 0) continue;
        if (texture != picture.place.texture) {
            flush();
            texture = picture.place.texture;
        }
        // Stretched or turned, only half of the transparent border is drawn, so that no neighbour shows.
        const float inset = exact ? 0 : 0.5f;
        const float left = static_cast<float>(picture.left) + inset,
                    top = static_cast<float>(picture.top) - inset;
        const float width = static_cast<float>(picture.width) - 2 * inset,
                    height = static_cast<float>(picture.height) - 2 * inset;
        // In this order bit 0 of the index means right and bit 1 means bottom, which the texel of
        // each vertex below relies on.
        const Vector2 corners[4] = {
            {left, top}, {left + width, top}, {left, top - height}, {left + width, top - height}};
        const Vector2 texels{static_cast<float>(picture.place.x) + inset,
                             static_cast<float>(picture.place.y) + inset};
        Color color = pass.color       ? *pass.color
                      : placed.colored ? Legible(placed.color, GetColor())
                                       : GetColor();
        // The field's own colour already has its alpha. The others are multiplied by it, so that
        // shadow, outline and tagged letters fade with the field.
        if (pass.color || placed.colored) color.a *= GetColor().a;
        const int first = static_cast<int>(vertices.size());
        for (int i = 0; i < 4; ++i) {
            Color tinted = color;
            if (pass.tint && !pass.color) {
                // The tint spans the whole field, so a corner's place in the rectangle, from 0 to
                // 1, picks the colour. The lower limit of 1 keeps a field without width or height
                // from dividing by 0.
                const Vector2 point = placed.place + corners[i] / pass.scale;
                const Color tint =
                    pass.tint->At({Clamp01((point.x - bounds.x) / std::max(1.0f, bounds.width)),
                                   Clamp01((point.y - bounds.y) / std::max(1.0f, bounds.height))});
                tinted = color * tint;
            }
            const Vector2 position = exact ? start + corners[i] : own * (place + corners[i] / pass.scale);
            const Vector2 texel = texels + Vector2{i & 1 ? width : 0, i & 2 ? height : 0};
            vertices.push_back({position,
                                tinted,
                                {texel.x / static_cast<float>(texture->width),
                                 texel.y / static_cast<float>(texture->height)}});
        }
        for (const int i : QUAD) indices.push_back(first + i);
    }
    // The quads of the last texture are still waiting.
    flush();
}

void Text::Draw(Painter& painter) {
    if (text_.empty() || painter.State().alpha <= 0 || GetColor().a <= 0 || painter.PixelsPerUnit() <= 0)
        return;
    const TextLayout& layout = Layout();
    Pass pass;
    pass.scale = painter.PixelsPerUnit();
    // The steps are quarter powers of two, rounded up, so that pictures are shrunk and not
    // enlarged: a scale of 1.1 becomes 2 to the power of 0.25, about 1.19.
    if (steady_.IsChanging(pass.scale)) {
        // While the scale changes, glyphs are drawn at a few fixed sizes; at rest they are drawn once more at
        // the exact one.
        pass.scale = std::exp2(std::ceil(std::log2(pass.scale) * 4) / 4);
        Touch();
    }
    pass.tint = GetObject().Get<Tint>();
    if (pass.tint && !pass.tint->IsOn()) pass.tint = nullptr;

    if (material_ && !(material_->shadow == Vector2{})) {
        // Drawn first, to lie under the rest. It takes the outline's width too, so that it is the
        // shadow of the outlined glyph.
        Pass shadow = pass;
        shadow.kind = GlyphCache::Kind::SHADOW;
        shadow.outline = material_->outline;
        shadow.spread = 0.035f;
        shadow.offset = material_->shadow;
        shadow.color = &material_->shadowColor;
        DrawGlyphs(painter, shadow);
    }
    if (material_ && material_->outline > 0) {
        Pass outline = pass;
        outline.kind = GlyphCache::Kind::OUTLINE;
        outline.outline = material_->outline;
        outline.color = &material_->outlineColor;
        DrawGlyphs(painter, outline);
    }
    if (material_ && material_->bevel > 0) {
        // This changes the pass itself and so has to come after the copies for shadow and outline.
        pass.kind = GlyphCache::Kind::BEVEL;
        pass.bevel = material_->bevel;
    }
    DrawGlyphs(painter, pass);

    for (const TextLayout::Stroke& stroke : layout.underlines) {
        Color color = stroke.colored ? Legible(stroke.color, GetColor()) : GetColor();
        if (stroke.colored) color.a *= GetColor().a;
        painter.Quad(stroke.area, nullptr, {color, color, color, color});
    }
    for (const PlacedGlyph& placed : layout.glyphs) {
        if (placed.sprite < 0) continue;
        const Color color = Color{}.WithAlpha(GetColor().a);
        // Place() stores a picture's box in units, while a glyph's box is in parts of the font
        // size; so nothing is multiplied by the size here.
        const Vector2 size{placed.width, placed.glyph.box.height};
        painter.Quad({placed.place.x, placed.place.y + placed.glyph.box.y, size.x, size.y},
                     layout.sprites[static_cast<size_t>(placed.sprite)], {color, color, color, color},
                     {0, 0, 1, 1}, pass.scale != painter.PixelsPerUnit());
    }
}

}  // namespace runtime
