#include "runtime/files/Json.h"

#include <gtest/gtest.h>

#include <limits>

using namespace runtime;

namespace {

enum class Colour : int { RED = 0, BLUE = 7 };

struct Inner {
    int number = 3;
    template <class V>
    void Fields(V&& visit) {
        visit("number", number);
    }
};

struct Everything {
    std::string text = "initial";
    Colour colour = Colour::BLUE;
    bool flag = true;
    int64_t large = std::numeric_limits<int64_t>::min();
    float part = 0.1f;
    double exact = 0.1;
    std::vector<Inner> list;
    std::vector<bool> flags{true, false};
    Inner inner;
    std::unique_ptr<Inner> absent;
    std::optional<std::string> missingText;
    std::optional<std::string> emptyText = "";
    std::map<std::string, int> byName;
    template <class V>
    void Fields(V&& visit) {
        visit("text", text);
        visit("colour", colour);
        visit("flag", flag);
        visit("large", large);
        visit("part", part);
        visit("exact", exact);
        visit("list", list);
        visit("flags", flags);
        visit("inner", inner);
        visit("absent", absent);
        visit("missingText", missingText);
        visit("emptyText", emptyText);
        visit("byName", byName);
    }
};

}  // namespace

TEST(Json, WritesFieldsInOrderAndReadsThemBack) {
    Everything record;
    record.text = "\"\\\n\x01 \x7f ä€🂡/";
    record.list = {{1}, {2}};
    record.byName = {{"b", 2}, {"a", 1}};
    const std::string text = ToJson(record);
    EXPECT_EQ(
        text,
        "{\"text\":\"\\\"\\\\\\n\\u0001 \x7f ä€🂡/\",\"colour\":7,\"flag\":true,"
        "\"large\":-9223372036854775808,\"part\":0.1,\"exact\":0.1,\"list\":[{\"number\":1},{\"number\":2}],"
        "\"flags\":[true,false],\"inner\":{\"number\":3},\"absent\":null,\"missingText\":null,"
        "\"emptyText\":\"\",\"byName\":{\"a\":1,\"b\":2}}");
    const auto back = FromJson<Everything>(text);
    EXPECT_EQ(back.text, record.text);
    EXPECT_EQ(back.missingText, std::nullopt);
    EXPECT_EQ(back.emptyText, "");
    EXPECT_EQ(back.list.size(), 2u);
    EXPECT_EQ(ToJson(back), text);
}

TEST(Json, MissingKeysKeepInitialValuesAndUnknownOnesAreIgnored) {
    const auto record = FromJson<Everything>(
        " { \"new\" : [ { \"a\" : null } , 1e5 ] , \"inner\" : { } , \"flag\" : true , \"flag\" : false } ");
    EXPECT_EQ(record.text, "initial");
    EXPECT_EQ(record.inner.number, 3);
    EXPECT_FALSE(record.flag) << "the last of a doubled key counts";
}

TEST(Json, ReadsEscapesOfOtherWriters) {
    EXPECT_EQ(JsonValue::Parse(R"("\u00e4\ud83c\udca1\/\b\f\r\t")").text, "ä🂡/\b\f\r\t");
    EXPECT_EQ(JsonValue::Parse("5.0").Integer(), 5);
    EXPECT_EQ(JsonValue::Parse("-12e2").Integer(), -1200);
}

TEST(Json, RefusesDamagedTexts) {
    const std::string whole = R"({"text":"a\u00e4","list":[{"number":-1.5e+3}],"flag":true,"absent":null})";
    ASSERT_NO_THROW(JsonValue::Parse(whole));
    for (size_t length = 0; length < whole.size(); ++length) {
        EXPECT_THROW(JsonValue::Parse(whole.substr(0, length)), JsonError) << length;
    }
    for (const char* text : {"{} x", "[1,]", "{\"a\":1,}", "{a:1}", "[01]", "[+1]", "[.5]", "[1.]", "[1e]",
                             "\"\n\"", R"("\x")", R"("\u12g4")", "[1 2]", "nul", "tru e", "\xEF\xBB"}) {
        EXPECT_THROW(JsonValue::Parse(text), JsonError) << text;
    }
    EXPECT_THROW(JsonValue::Parse(std::string(1'000'000, '[')), JsonError);
    EXPECT_NO_THROW(JsonValue::Parse(std::string(200, '[') + std::string(200, ']')));
}

TEST(Json, RefusesValuesOfTheWrongKind) {
    for (const char* text :
         {R"({"text":5})", R"({"colour":"RED"})", R"({"colour":99999999999})", R"({"flag":1})",
          R"({"inner":[]})", R"({"inner":{"number":2147483648}})", R"({"inner":{"number":1.5}})",
          R"({"large":9223372036854775808})", R"({"list":{}})", R"({"exact":1e999})", "[]"}) {
        EXPECT_THROW(FromJson<Everything>(text), JsonError) << text;
    }
}

TEST(Json, NumbersReadBackTheSame) {
    for (const double number : {0.0, 1.0 / 3, 1e300, -5e-324, 123456789.125}) {
        std::string text;
        AppendJsonNumber(text, number);
        EXPECT_EQ(JsonValue::Parse(text).Number(), number) << text;
    }
    EXPECT_EQ(JsonValue::Parse("1e-999").Number(), 0);
    std::string text;
    AppendJsonNumber(text, std::numeric_limits<double>::quiet_NaN());
    EXPECT_EQ(text, "0");
}
