// A text field with markup, line breaking and right-to-left mode.
//
// Tags, names in any letter case, values quoted or not: size (units or %), color (#RRGGBB[AA] or a name), b,
// u, sup, indent, voffset, sprite (by index or name). Each kind has its own stack: closing tags may cross, a
// surplus one is ignored, an unclosed tag runs to the end, an unknown or unfinished "<" is drawn as text.
#pragma once

#include <string>
#include <vector>

#include "runtime/draw/Drawable.h"
#include "runtime/draw/Sprite.h"
#include "runtime/draw/SteadySize.h"
#include "runtime/layout/Layout.h"
#include "runtime/text/Font.h"

namespace runtime {

struct MarkedText;
struct TextLayout;

enum class HorizontalAlign { LEFT, CENTER, RIGHT };
// CAP_LINE centres from the capitals of the first line to the foot of the last; MIDLINE what is really drawn.
enum class VerticalAlign { TOP, MIDDLE, BOTTOM, CAP_LINE, MIDLINE };

class Text : public Drawable, public Measured {
  public:
    Text();
    Text(std::string text, const FontAsset* font, float size, Color color = {},
         HorizontalAlign horizontal = HorizontalAlign::CENTER);
    ~Text() override;

    void SetText(std::string text);
    const std::string& GetText() const { return text_; }
    // What a reader sees: without markup.
    std::string VisibleText() const;
    // Every character with what the tags round it say.
    MarkedText Read() const;

    // Setting the font also sets its plain material; set another one afterwards.
    void SetFont(const FontAsset* font);
    // Draws with another font, for a foreign script say. OwnFont() stays the one that was set.
    void SetDrawnFont(const FontAsset* font);
    const FontAsset* Font() const { return font_; }
    const FontAsset* OwnFont() const { return ownFont_; }
    void SetMaterial(const TextMaterial* material);
    const TextMaterial* Material() const { return material_; }

    void SetFontSize(float size);
    float FontSize() const { return size_; }
    // Takes the largest size between the limits at which the text fits its rectangle.
    void SetAutoSize(float smallest, float largest);
    // The same with the font size as the largest, even when that is set later. Letters with a size tag shrink
    // too, and none of them below the smallest size.
    void SetShrinking(float smallest);
    void SetAutoSizeOff();
    // The size really drawn.
    float DrawnFontSize() const;
    // Extra room between lines and between characters, in hundredths of the font size; may be negative.
    void SetLineSpacing(float spacing);
    float LineSpacing() const { return lineSpacing_; }
    void SetCharacterSpacing(float spacing);
    float CharacterSpacing() const { return characterSpacing_; }

    // Multiplies size and line spacing. The factors replace those of an earlier call, they don't add up.
    void SetScales(float size, float lineSpacing);

    void SetMargins(Edges margins);
    Edges Margins() const { return margins_; }
    void SetWrapping(bool wraps);
    void SetUpperCase(bool upper);
    bool IsUpperCase() const { return upperCase_; }
    void SetMarkup(bool markup);
    // Characters are placed from the right in string order; nothing is reordered or mirrored.
    void SetRightToLeft(bool rightToLeft);
    bool IsRightToLeft() const { return rightToLeft_; }
    void SetAlign(HorizontalAlign horizontal, VerticalAlign vertical);
    void SetAlign(HorizontalAlign horizontal) { SetAlign(horizontal, vertical_); }
    HorizontalAlign Horizontal() const { return horizontal_; }
    VerticalAlign Vertical() const { return vertical_; }
    // Bends the line along an arc of this radius; 0 straight, negative downward.
    void SetBend(float radius);
    float Bend() const { return bend_; }
    // Pictures that the sprite tag finds in every field by the name of their set: <sprite="SET" index=3>.
    static void DefineSprites(const std::string& set, std::vector<SpritePtr> sprites);

    // Lays the text out now, as it will be drawn.
    const TextLayout& Layout() const;
    int LineCount() const;
    Vector2 PreferredSize(float width) const;
    float PreferredLength(int axis, float width) const override { return Along(PreferredSize(width), axis); }
    // The box of what is drawn, in the field's own space.
    Area DrawnArea() const;

    void Draw(Painter& painter) override;
    std::unique_ptr<Component> Copy() const override;

  private:
    Text(const Text& other);
    void Changed();
    struct Pass;
    void DrawGlyphs(Painter& painter, const Pass& pass) const;

    std::string text_;
    const FontAsset *font_ = nullptr, *ownFont_ = nullptr;
    const TextMaterial* material_ = nullptr;
    float size_ = 36;
    float smallest_ = 0, largest_ = 0;
    bool shrinks_ = false;
    float lineSpacing_ = 0, characterSpacing_ = 0;
    struct Scaling {
        float unscaled = 0, factor = 1;
    } sizeScaling_, lineScaling_;
    Edges margins_;
    bool wraps_ = true, upperCase_ = false, markup_ = true, rightToLeft_ = false;
    HorizontalAlign horizontal_ = HorizontalAlign::CENTER;
    VerticalAlign vertical_ = VerticalAlign::MIDDLE;
    float bend_ = 0;
    mutable std::unique_ptr<TextLayout> layout_;
    mutable float measuredWidth_ = -2;  // of the last PreferredSize; -2: none since the last change
    mutable Vector2 measured_;
    SteadySize steady_;
};

}  // namespace runtime
