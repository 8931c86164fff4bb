// The forms that languages need beyond English.
#include "localization/Pattern.h"

#include <gtest/gtest.h>

#include "runtime/Use.h"
#include "runtime/base/Log.h"

namespace {

std::string Fill(std::string_view pattern, const PatternValues& values = {}) {
    const Pattern::Finder finder = [](std::string_view name,
                                      const std::string& text) -> std::optional<std::string> {
        if (name == "quote") return "'" + text + "'";
        return std::nullopt;
    };
    return Pattern(values, finder).Fill(pattern);
}

}  // namespace

TEST(Pattern, ChoosesByNumber) {
    const std::string_view days = "{days} {days%10|1:день|2-4:дня|:дней}";
    EXPECT_EQ(Fill(days, {{"days", 21}}), "21 день");
    EXPECT_EQ(Fill(days, {{"days", 12}}), "12 дня");
    EXPECT_EQ(Fill(days, {{"days", 5}}), "5 дней");

    const std::string_view number =
        "{number|1000-999999:{groups| }|1000000-:{millions} {thousands} {units}|:{number}}";
    const auto values = [](int number, std::vector<std::string> groups) {
        return PatternValues{{"number", number},
                             {"groups", std::move(groups)},
                             {"millions", 1234},
                             {"thousands", "567"},
                             {"units", "890"}};
    };
    EXPECT_EQ(Fill(number, values(-1234, {"-1", "234"})), "-1234");
    EXPECT_EQ(Fill(number, values(1000, {"1", "000"})), "1 000");
    EXPECT_EQ(Fill(number, values(1234567890, {"1", "234", "567", "890"})), "1234 567 890");

    EXPECT_EQ(Fill("{n|0,5-9:a|3-:b}", {{"n", 7}}), "a");
    EXPECT_EQ(Fill("{n|0,5-9:a|3-:b}", {{"n", 4}}), "b");
    EXPECT_EQ(Fill("{n|0,5-9:a|3-:b}", {{"n", 2}}), "");
    EXPECT_EQ(Fill("{n|1:a:b|:{quote|{n|2:<|:>}}}", {{"n", 2}}), "'<'");
}

TEST(Pattern, LeavesValuesAlone) {
    EXPECT_EQ(Fill("{name}!", {{"name", "{name|1:x}"}}), "{name|1:x}!");
    EXPECT_EQ(Fill("{cards|, }", {{"cards", std::vector<std::string>{}}}), "");
    EXPECT_EQ(Fill("{cards|, }", {{"cards", std::vector<std::string>{"a", "a", "b"}}}), "a, a, b");
}

TEST(Pattern, ReportsMistakesAndGoesOn) {
    std::vector<std::string> errors;
    Log::SetReceiver([&](LogLevel, std::string_view line) { errors.emplace_back(line); });
    EXPECT_EQ(Fill("a{nobody}b"), "ab");
    EXPECT_EQ(Fill("a{open"), "a");
    EXPECT_EQ(Fill("a{n|1}", {{"n", 1}}), "a");
    Log::SetReceiver({});
    EXPECT_EQ(errors.size(), 3u);
}
