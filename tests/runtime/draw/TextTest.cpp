#include "runtime/text/Text.h"

#include <gtest/gtest.h>

#include "runtime/base/Encoding.h"
#include "runtime/draw/Stage.h"
#include "runtime/text/Joining.h"
#include "runtime/text/TextLayout.h"

namespace runtime {

namespace {
const FontAsset FONT{"latin", {"Manrope-Bold.ttf", "NotoSansHebrew-Bold.ttf", "NotoSansCJK-Bold.ttc"}};

std::string Visible(const std::string& text) {
    std::u32string letters;
    for (const Letter& letter : ReadMarkup(text, true).letters) letters += letter.code;
    return FromCodePoints(letters);
}

float WidthOf(const std::string& text, float size = 40) {
    return MeasureText(ReadMarkup(text, true), {.font = &FONT}, size, -1).size.x;
}

// The lines, separated by "|".
std::string Lines(const std::string& text, float width, float size = 40) {
    const MarkedText marked = ReadMarkup(text, true);
    std::u32string all;
    for (const auto& line : MeasureText(marked, {.font = &FONT}, size, width).lines) {
        if (!all.empty()) all += U'|';
        for (size_t i = line.first; i < line.end; ++i) all += marked.letters[i].code;
    }
    return FromCodePoints(all);
}

struct Field {
    Stage stage{400, 200};
    Text& text;
    explicit Field(const std::string& content, float size = 40, const Area& area = {0, 0, 400, 200})
        : text(stage.Add(area).Add<Text>(content, &FONT, size)) {}
};
}  // namespace

TEST(Markup, ReadsTagsAndLeavesTheRest) {
    const std::pair<const char*, const char*> cases[] = {
        {"<b>a</b><U>b</u><Size=\"50\">c</SIZE>", "abc"},
        {"<size=50%><color=#FDE123>a</size>b</color>", "ab"},  // crossing
        {"a</size></b></color>", "a"},                         // surplus
        {"a < b <foo>c <size=x>d <color=nocolor>e", "a < b <foo>c <size=x>d <color=nocolor>e"},
        {"a<size=5", "a<size=5"},
        {"<<b>a", "<a"},
        {"<sprite=\"nowhere\" index=3>a", "a"},
        {"1<sup>st</sup> <voffset=-4>x</voffset><indent=10%>y</indent>", "1st xy"},
        {"a\r\nb", "a\nb"},
    };
    for (const auto& [text, visible] : cases) EXPECT_EQ(Visible(text), visible) << text;
    EXPECT_EQ(ReadMarkup("<b>", false).letters.size(), 3u);
}

TEST(Markup, EachKindHasItsOwnStack) {
    const auto letters =
        ReadMarkup("<size=50>a<color=red>b<size=50%>c</color>d</size>e</size>f<color=#102030>g", true)
            .letters;
    const float sizes[] = {50, 50, 20, 20, 50, 40, 40};
    const bool colored[] = {false, true, true, false, false, false, true};
    ASSERT_EQ(letters.size(), 7u);
    for (size_t i = 0; i < 7; ++i) {
        EXPECT_FLOAT_EQ(letters[i].Size(40), sizes[i]) << i;
        EXPECT_EQ(letters[i].colored, colored[i]) << i;
    }
    EXPECT_EQ(letters[6].color, Color::Hex(0x102030));
}

TEST(Markup, MarksCanBeReadOnALightGround) {
    const Color yellow = Color::Hex(0xFFE500), red = Color::Hex(0xD64545), white, dark = Color::Hex(0x24403C);
    EXPECT_EQ(Legible(yellow, white), Color::Hex(0xFFD35C));  // the one gold
    EXPECT_NE(Legible(yellow, dark), yellow);
    EXPECT_EQ(Legible(red, dark), red);
    EXPECT_EQ(Legible(white, dark), dark);
}

TEST(Markup, UpperCaseKnowsTheAlphabets) {
    const std::pair<const char*, const char*> cases[] = {{"straße éàüñø ÿ", "STRASSE ÉÀÜÑØ Ÿ"},
                                                         {"čšžłőğı", "ČŠŽŁŐĞI"},
                                                         {"привет ёїђ", "ПРИВЕТ ЁЇЂ"},
                                                         {"Χρόνος ή άέήίόύώ τσάι", "ΧΡΟΝΟΣ Ή ΑΕΗΙΟΥΩ ΤΣΑΪ"}};
    for (const auto& [small, large] : cases) {
        Text field;
        field.SetUpperCase(true);
        field.SetText(small);
        EXPECT_EQ(field.VisibleText(), large);
    }
}

TEST(TextLayout, BreaksWhereReadersExpectIt) {
    struct Case {
        const char* text;
        const char* room;  // as wide as this text
        const char* lines;
    };
    const Case cases[] = {
        {"one two three", "one two", "one two |three"},
        {"one two three", "one two three", "one two three"},
        {"on-and-on", "on-and-", "on-and-|on"},
        {"from -5 on", "from -", "from |-5 on"},
        {"a 5-game streak", "5-game", "a |5-game |streak"},
        {"and an e-mail", "and an e-", "and an |e-mail"},
        {"a-t-il on", "a-t-il", "a-t-il |on"},
        {"one two\u00A0three", "two three", "one |two\u00A0three"},
        {"Temps écoulé\u2009!", "Temps écoulé", "Temps |écoulé\u2009!"},
        {"abcdefgh", "abcd", "abcd|efgh"},
        {"a\n\nb\n", "abc", "a||b|"},
        {"日本語のことば", "日本語の", "日本語の|ことば"},
        {"日本語3つ", "日本語3", "日本語|3つ"},
        {"日本語テキスト", "日本語テキ", "日本語|テキスト"},
        {"日本語、ことばの", "日本語", "日本|語、こ|とばの"},
        {"ab 「日本」", "ab 「", "ab |「日|本」"},
    };
    for (const Case& c : cases) EXPECT_EQ(Lines(c.text, WidthOf(c.room)), c.lines) << c.text;
}

TEST(TextLayout, ACentredTextLeavesNoWordAloneBelowAFullLine) {
    const MarkedText text = ReadMarkup("one two one two one two", true);
    const Area area{0, 0, WidthOf("one two one two one"), 200};
    const auto firstLine = [&](HorizontalAlign align) {
        const TextLayout layout = LayOutText(text, {.font = &FONT, .size = 40, .horizontal = align}, area);
        EXPECT_EQ(layout.lines.size(), 2u);
        return layout.lines.front().end;
    };
    EXPECT_EQ(firstLine(HorizontalAlign::CENTER), 12u);
    EXPECT_EQ(firstLine(HorizontalAlign::LEFT), 20u);
}

TEST(TextLayout, LettersOfAPairMoveTogether) {
    EXPECT_LT(WidthOf("AVAVAV") + 4, WidthOf("A\u200BV\u200BA\u200BV\u200BA\u200BV"));
}

TEST(TextLayout, ScriptsThatJoinTheirSignsCanBeRead) {
    const auto joined = [](const char* text) {
        MarkedText marked = ReadMarkup(text, true);
        JoinLetters(marked, &FONT);
        return marked;
    };
    // The Hindi sign for i is spoken after its letter and written before it.
    const MarkedText hindi = joined("a हि");
    ASSERT_EQ(hindi.joined.size(), 2u);
    EXPECT_EQ(hindi.joined[1].number, Typeface::Open("NotoSansDevanagari-Bold.ttf")->GlyphOf(U'ह'));
    EXPECT_EQ(hindi.letters.size(), 4u);
    const auto width = [&](const char* text) {
        return MeasureText(joined(text), {.font = &FONT}, 40, -1).size.x;
    };
    EXPECT_EQ(width("ที่"), width("ท"));  // vowels and tones stand above their letter
    EXPECT_EQ(joined("Re\u0301").letters.size(), 2u) << "the accent stands above its letter";
    MarkedText turned = ReadMarkup("िह", true);
    JoinLetters(turned, &FONT, true);
    ASSERT_EQ(turned.joined.size(), 2u);
    EXPECT_EQ(turned.letters[0].joined, 1) << "its letter stands on the right";
    for (const char* name : {"ขวัญใจ", "हिन्दी", "বাংলা", "தமிழ்", "తెలుగు", "ಕನ್ನಡ", "മലയാളം", "ગુજરાતી", "ਪੰਜਾਬੀ",
                             "ଓଡ଼ିଆ", "සිංහල", "ខ្មែរ", "ລາວ", "မြန်မာ"}) {
        for (const Glyph& glyph : joined(name).joined) EXPECT_NE(glyph.number, 0u) << name;
        EXPECT_FALSE(joined(name).joined.empty()) << name;
    }
}

TEST(TextLayout, EmptyLinesAreAsHighAsTheirLineBreak) {
    const auto height = [](const char* text) {
        return MeasureText(ReadMarkup(text, true), {.font = &FONT}, 40, -1).size.y;
    };
    const float line = height("a");
    EXPECT_NEAR(height("a\n\nb"), 3 * line, 0.1f);
    EXPECT_NEAR(height("a<size=20>\n\n</size>b"), 2.5f * line, 0.1f);
    EXPECT_NEAR(height("<size=80>a</size>b"), 2 * line, 0.1f);
}

TEST(Text, AutomaticSizeFillsItsField) {
    Field field("Automatic size finds what fits", 10);
    field.text.SetAutoSize(10, 90);
    const float size = field.text.DrawnFontSize();
    EXPECT_GT(size, 40);
    EXPECT_LT(size, 90);
    EXPECT_LE(field.text.DrawnArea().height, 200);
    field.text.SetText("Unbreakableword");
    EXPECT_EQ(field.text.LineCount(), 1) << "shrinks before it splits a word";
    field.text.SetText("Hi");
    EXPECT_FLOAT_EQ(field.text.DrawnFontSize(), 90);
    field.text.Rect().SetSize({20, 10});
    EXPECT_NEAR(field.text.DrawnFontSize(), 10, 0.3f);
}

TEST(Text, LettersWithASizeTagShrinkAlongDownToTheSmallestSize) {
    Field field("<size=80>Large</size> <size=30>small</size>", 40);
    field.text.SetShrinking(24);
    field.text.SetWrapping(false);
    const auto sizesIn = [&](float width) {
        field.text.Rect().SetSize({width, 200});
        return std::pair(field.text.Layout().glyphs.front().size, field.text.Layout().glyphs.back().size);
    };
    EXPECT_EQ(sizesIn(1000), std::pair(80.0f, 30.0f));
    const auto [large, small] = sizesIn(160);
    EXPECT_LT(large, 40);
    EXPECT_EQ(small, 24);
    EXPECT_LE(field.text.DrawnArea().width, 160);
}

TEST(Text, FitsTheWidthThatItPrefers) {
    Field field("Some words, <b>bold</b> and <size=60>large</size>", 33.3f);
    field.text.SetMargins({7, 9, 3, 2});
    const Vector2 preferred = field.text.PreferredSize(-1);
    field.text.Rect().SetSize(preferred);
    EXPECT_EQ(field.text.LineCount(), 1);
    field.text.Rect().SetWidth(preferred.x - 2);
    EXPECT_EQ(field.text.LineCount(), 2);
    EXPECT_GT(field.text.PreferredSize(preferred.x - 2).y, preferred.y * 1.5f);
}

TEST(Text, VerticalAlignments) {
    const auto middle = [](const char* content, VerticalAlign align) {
        Field field(content);
        field.text.SetAlign(HorizontalAlign::CENTER, align);
        return field.text.DrawnArea().Middle().y;  // the field's own middle is at 0
    };
    EXPECT_NEAR(middle("H", VerticalAlign::CAP_LINE), 0, 0.5f);
    EXPECT_LT(middle("g", VerticalAlign::CAP_LINE), -8);
    for (const char* content : {"H", "g", ".", "a\nb"})
        EXPECT_NEAR(middle(content, VerticalAlign::MIDLINE), 0, 0.01f) << content;
    EXPECT_GT(middle("H", VerticalAlign::TOP), 60);
    EXPECT_LT(middle("H", VerticalAlign::BOTTOM), -60);
}

TEST(Text, RightToLeftPlacesLettersFromTheRight) {
    const std::string tagged = "<color=#FF0000>A</color>BC\n<color=#FF0000>D</color>EF";
    for (const bool rightToLeft : {false, true}) {
        Field field(tagged, 60);
        field.text.SetRightToLeft(rightToLeft);
        field.stage.Draw();
        // Where the red letters are: at the start of both lines, the first one above.
        int left = 0, right = 0, upper = 0, lower = 0;
        for (int y = 0; y < 200; ++y) {
            for (int x = 0; x < 400; ++x) {
                if (field.stage.At(x, y) != 0xFF0000) continue;
                (x < 200 ? left : right)++;
                (y < 100 ? lower : upper)++;
            }
        }
        EXPECT_GT(upper, 50);
        EXPECT_GT(lower, 50);
        EXPECT_EQ(left > 0, !rightToLeft);
        EXPECT_EQ(right > 0, rightToLeft);
    }
}

TEST(Text, MaterialsAndSpritesAreDrawn) {
    static const TextMaterial outlined{"outlined", 0.1f, {1, 0, 0, 1}, 0, {}, {}};
    const auto count = [](Field& field, uint32_t color) {
        field.stage.Draw();
        int pixels = 0;
        for (int y = 0; y < 200; ++y) {
            for (int x = 0; x < 400; ++x) pixels += field.stage.At(x, y) == color;
        }
        return pixels;
    };
    Field field("Outline", 80);
    EXPECT_GT(count(field, 0xFFFFFF), 2000);
    EXPECT_EQ(count(field, 0xFF0000), 0);
    field.text.SetMaterial(&outlined);
    EXPECT_GT(count(field, 0xFF0000), 1000);
    field.text.SetFont(&FONT);
    EXPECT_EQ(count(field, 0xFF0000), 0) << "a font brings its plain material";

    const SpritePtr blue =
        Sprite::FromSvg("<svg width='10' height='20'><rect width='10' height='20' fill='#00f'/></svg>");
    Text::DefineSprites("blues", {nullptr, blue});
    Field pictured("<sprite=\"blues\" index=1>", 80);
    EXPECT_NEAR(count(pictured, 0x0000FF), 90 * 45, 200);
}

TEST(Text, TurnedTextStaysWhole) {
    Field upright("Whole", 80), turned("Whole", 80);
    turned.text.Rect().SetAngle(20);
    const auto light = [](Field& field) {
        field.stage.Draw();
        int64_t sum = 0;
        for (int y = 0; y < 200; ++y) {
            for (int x = 0; x < 400; ++x) sum += field.stage.Red(x, y) - 0x14;
        }
        return static_cast<double>(sum);
    };
    const double whole = light(upright);
    EXPECT_NEAR(light(turned) / whole, 1, 0.02);
}

}  // namespace runtime
