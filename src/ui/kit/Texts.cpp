#include "ui/kit/Texts.h"

#include "localization/letters/FontSetup.h"
#include "runtime/text/Markup.h"
#include "ui/kit/InlinePictures.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace kit {
namespace {

enum class Weight : size_t { SEMI_BOLD = 1, BOLD = 0, EXTRA_BOLD = 6 };  // places in the list of fonts
enum class Lines { ONE, MANY };

struct Style {
    Role role;
    float size;
    Weight weight;
    Color color;
    Lines lines;
    HorizontalAlign align = HorizontalAlign::CENTER;
};

// clang-format off
constexpr Style STYLES[] = {
    {Role::TITLE,         48, Weight::EXTRA_BOLD, look::WHITE,      Lines::ONE},
    {Role::HEADLINE,      60, Weight::EXTRA_BOLD, look::TEXT,       Lines::MANY},
    {Role::BODY,          40, Weight::SEMI_BOLD,  look::TEXT,       Lines::MANY},
    {Role::QUIET,         34, Weight::SEMI_BOLD,  look::QUIET_TEXT, Lines::MANY},
    {Role::ROW,           40, Weight::BOLD,       look::TEXT,       Lines::MANY, HorizontalAlign::LEFT},
    {Role::BUTTON,        42, Weight::EXTRA_BOLD, look::GREEN,      Lines::MANY},
    {Role::GOLDEN_BUTTON, 42, Weight::EXTRA_BOLD, look::ON_GOLD,    Lines::MANY},
    {Role::TABLE_BUTTON,  42, Weight::EXTRA_BOLD, look::WHITE,      Lines::MANY},
    {Role::MENU_LABEL,    28, Weight::BOLD,       look::WHITE,      Lines::ONE},
    {Role::STATS_LABEL,   25, Weight::BOLD,       look::LABEL,      Lines::ONE},
    {Role::STATS_VALUE,   44, Weight::EXTRA_BOLD, look::WHITE,      Lines::ONE},
    {Role::NOTICE,        36, Weight::BOLD,       look::WHITE,      Lines::MANY},
    {Role::BADGE,         26, Weight::EXTRA_BOLD, look::WHITE,      Lines::ONE},
};
// clang-format on

constexpr float SMALLEST_LARGE_TEXT = 30;

// Size tags in the texts are written for fields of 65 units; ours have 40.
constexpr float UNIT_OF_SIZES = 40.0f / 65;

}  // namespace

Text& AddText(Object& parent, const std::string& name, Role role) {
    SetUnitOfSizes(UNIT_OF_SIZES);
    DefineInlinePictures();
    const Style& style = STYLES[static_cast<size_t>(role)];
    Text& text = Filling(parent, name).Add<Text>();
    text.SetFont(ListOfFontSetups::Built().FontSetups()[static_cast<size_t>(style.weight)].fontAsset);
    text.SetFontSize(style.size);
    text.SetColor(style.color);
    text.SetAlign(style.align == HorizontalAlign::LEFT ? ReadingStart() : style.align,
                  VerticalAlign::CAP_LINE);
    text.SetWrapping(style.lines == Lines::MANY);
    text.SetShrinking(std::min(style.size, look::SMALLEST_TEXT));
    text.SetTakesTaps(false);
    return text;
}

void KeepLarge(Text& text) { text.SetShrinking(SMALLEST_LARGE_TEXT); }

}  // namespace kit
