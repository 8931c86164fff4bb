#include "runtime/base/Encoding.h"

#include <gtest/gtest.h>

#include <clocale>

using namespace runtime;

TEST(Encoding, Md5) {
    const std::pair<std::string, const char*> cases[] = {
        {"", "d41d8cd98f00b204e9800998ecf8427e"},
        {"abc", "900150983cd24fb0d6963f7d28e17f72"},
        {"12345678901234567890123456789012345678901234567890123456789012345678901234567890",
         "57edf4a22be3c955ac49da2e2107b67a"},
        // The lengths at which the padding needs another block.
        {std::string(55, 'a'), "ef1772b6dff9a122358552954ad0df65"},
        {std::string(56, 'a'), "3b0c8ac703f828b04c6c197006d17218"},
        {std::string(64, 'a'), "014842d480b571495a4a0363793f7367"},
    };
    for (const auto& [text, digest] : cases) EXPECT_EQ(Md5(text), digest) << text;
}

TEST(Encoding, Base64) {
    const std::pair<std::string, const char*> cases[] = {
        {"", ""},        {"f", "Zg=="},        {"fo", "Zm8="},
        {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {std::string("\0\xff\xfe", 3), "AP/+"},
    };
    for (const auto& [data, text] : cases) {
        EXPECT_EQ(ToBase64(data), text);
        EXPECT_EQ(FromBase64(text), data);
    }
    for (const char* text : {"Zg", "Zg=", "Z===", "====", "Z=g=", "Zm9v\n", "Zm9-"}) {
        EXPECT_THROW(FromBase64(text), std::runtime_error) << text;
    }
}

TEST(Encoding, Gzip) {
    std::string data;
    for (int64_t i = 0; i < 50'000; ++i) data += static_cast<char>(i * i / 7);
    for (const std::string& plain : {std::string(), std::string("cards"), data}) {
        const std::string packed = Gzip(plain);
        EXPECT_EQ(packed.substr(0, 2), "\x1f\x8b");
        EXPECT_EQ(Gunzip(packed), plain);
        EXPECT_THROW(Gunzip(packed.substr(0, packed.size() - 1)), std::runtime_error);
        std::string flipped = packed;
        flipped[flipped.size() - 6] ^= 1;
        EXPECT_THROW(Gunzip(flipped), std::runtime_error);
    }
    EXPECT_THROW(Gunzip(""), std::runtime_error);
}

TEST(Encoding, PercentEncode) { EXPECT_EQ(PercentEncode("aZ09-_.~ &+/ä"), "aZ09-_.~%20%26%2B%2F%C3%A4"); }

TEST(Encoding, TextsAreCountedAndCutIn16BitUnits) {
    EXPECT_EQ(TextLength("a€🂡"), 4);
    EXPECT_EQ(Substring("a€🂡b", 1, 3), "€🂡");
    EXPECT_EQ(Substring("abc", 2, 10), "c");
    EXPECT_EQ(Substring("abc", 5, 1), "");
    EXPECT_EQ(ReverseText("añb"), "bña");
    EXPECT_EQ(ReverseText("1🂡2"), "2🂡1");
    EXPECT_EQ(Substring("🂡", 0, 1) + Substring("🂡", 1, 1) == "🂡", false);
    EXPECT_EQ(ToUtf16(Substring("🂡", 0, 1) + Substring("🂡", 1, 1)), u"🂡")
        << "parted halves find together again";
    EXPECT_EQ(ToCodePoints("a🂡"), U"a🂡");
    EXPECT_EQ(FromCodePoints(U"a€🂡"), "a€🂡");
}

TEST(Encoding, UnreadableBytesBecomeOneSignEach) {
    for (const char* text : {"a\xff", "a\xc3", "a\xe2\x82", "a\xf5", "a\xc0"}) {
        EXPECT_EQ(FromUtf16(ToUtf16(text)), "a\uFFFD") << text;
    }
    EXPECT_EQ(ToUtf16("\xe2\x82z"), u"\uFFFDz");
}

TEST(Encoding, ParsesIntegers) {
    const std::pair<const char*, std::optional<int>> cases[] = {
        {"12", 12},         {" -7 ", -7},
        {"+5", 5},          {"2147483647", 2147483647},
        {"2147483648", {}}, {"-2147483648", INT32_MIN},
        {"", {}},           {" ", {}},
        {"1 2", {}},        {"1.0", {}},
        {"0x1", {}},        {"+-5", {}},
        {"--5", {}},        {"1,000", {}},
        {"007", 7},         {"-", {}},
    };
    for (const auto& [text, number] : cases) EXPECT_EQ(ParseInteger(text), number) << text;
    EXPECT_EQ(ParseInteger64("-9223372036854775808"), INT64_MIN);
    EXPECT_EQ(ParseInteger64("9223372036854775808"), std::nullopt);
}

TEST(Encoding, NumbersDontDependOnTheLocale) {
    // On a machine without this locale the test runs in the default one.
    std::setlocale(LC_ALL, "de_DE.UTF-8");
    EXPECT_EQ(FormatNumber(1234.5, 2), "1234.50");
    EXPECT_EQ(FormatNumber(12.5, 2, true), "12.5");
    EXPECT_EQ(FormatNumber(100, 0, true), "100");
    EXPECT_EQ(FormatNumber(100, 2, true), "100");
    EXPECT_EQ(FormatNumber(-0.001, 2), "0.00");
    EXPECT_EQ(ParseNumber(" 1.5 "), 1.5);
    EXPECT_EQ(ParseNumber("1,5"), std::nullopt);
    EXPECT_EQ(ParseNumber("nan"), std::nullopt);
    std::setlocale(LC_ALL, "C");
}

TEST(Encoding, HalvesGoToTheEvenNeighbour) {
    const std::pair<double, int> cases[] = {{0.5, 0},   {1.5, 2},  {2.5, 2},          {-0.5, 0},
                                            {-1.5, -2}, {2.51, 3}, {1e20, INT32_MAX}, {-1e20, INT32_MIN}};
    for (const auto& [value, rounded] : cases) EXPECT_EQ(RoundToInteger(value), rounded) << value;
}
