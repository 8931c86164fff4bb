#include "runtime/text/Arabic.h"

#include <gtest/gtest.h>

#include "runtime/base/Encoding.h"

namespace runtime {

// The text as a field that runs from right to left needs it.
static std::string Display(std::string_view text) { return ReverseText(ShapeArabic(text)); }

TEST(Arabic, LettersTakeTheirFormsInVisualOrder) {
    // Seen (initial), lam-alef (final), meem (alone); the line starts at the right.
    EXPECT_EQ(ToCodePoints(ShapeArabic("سلام")), U"\uFEE1\uFEFC\uFEB3");
    EXPECT_EQ(ToCodePoints(ShapeArabic("سَلَّ")), U"\uFEDE\uFEB3") << "marks are not shown";
    EXPECT_EQ(ToCodePoints(ShapeArabic("ب ب")), U"\uFE8F \uFE8F") << "a blank parts letters";
    EXPECT_EQ(ShapeArabic(""), "");
}

TEST(Arabic, OtherRunsKeepTheirOrder) {
    const std::pair<const char*, const char*> cases[] = {
        {"<06=ezis>", "<size=60>"},
        {"<wolley=roloc><86=ezis>", "<size=68><color=yellow>"},
        {"<ezis/><roloc/>", "</color></size>"},
        {"x<\"63\"=ezis>", "<size=\"36\">x"},
        {"25", "52"},
        {"Auto Hide 12", "21 ediH otuA"},
        {"12 (", "21 )"},      // this blank stands beside a bracket
        {"1\n2\n", "\n2\n1"},  // lines stay in their order, the whole is reversed
    };
    for (const auto& [logical, display] : cases) EXPECT_EQ(Display(logical), display) << logical;

    const std::string shown = Display("<08=ezis>بب<ezis/>");
    EXPECT_EQ(ToCodePoints(shown), U"<size=80>\uFE91\uFE90</size>");
    EXPECT_EQ(ToCodePoints(Display("25 ب")), U"52 \uFE8F");
}

}  // namespace runtime
