#include <gtest/gtest.h>

#include "core/ErrorSource.h"
#include "core/common/CorvelCommon.h"
#include "runtime/base/Log.h"
#include "runtime/device/Device.h"

namespace {

class LogLines : public testing::Test {
  protected:
    LogLines() {
        Log::SetReceiver([this](LogLevel level, std::string_view line) {
            EXPECT_EQ(level, LogLevel::INFORMATION);
            lines.emplace_back(line);
        });
    }
    ~LogLines() override {
        Log::SetReceiver({});
        Device::Current().developmentBuild = false;
    }
    std::vector<std::string> lines;
};

TEST_F(LogLines, CarryTheNumberOfThePlace) {
    CorvelCommon::LogError(ErrorSource::SAVE_GAME, "abc");
    EXPECT_EQ(lines, std::vector<std::string>{"corvelCode70: abc"});
}

TEST_F(LogLines, TellAFailureWithItsCause) {
    try {
        try {
            throw std::runtime_error("disk full");
        } catch (...) {
            std::throw_with_nested(std::system_error(std::make_error_code(std::errc::io_error), "no save"));
        }
    } catch (const std::exception& failure) {
        CorvelCommon::LogException(ErrorSource::SAVE_GAME, failure, "slot 2");
    }
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_TRUE(lines[0].starts_with("corvel exception= ")) << lines[0];
    EXPECT_EQ(lines[1],
              "corvelCode70: no save: Input/output error, result: 5, inner: disk full, result 0, more data: "
              "slot 2");
}

TEST_F(LogLines, CutLongTexts) {
    CorvelCommon::LogInfoInParts("");
    EXPECT_TRUE(lines.empty());
    CorvelCommon::LogInfoInParts(std::string(950, 'a'));
    std::string threeParts(1'901, 'b');
    threeParts.back() = 'c';
    CorvelCommon::LogInfoInParts(threeParts);
    ASSERT_EQ(lines.size(), 4u);
    EXPECT_EQ(lines[0].size(), std::string("corvelInfo 1/1: ").size() + 950);
    EXPECT_EQ(lines[3], "corvelInfo 3/3: c");
}

TEST_F(LogLines, AreSilentForDevelopersOnly) {
    CorvelCommon::LogDebug("released");
    EXPECT_TRUE(lines.empty());
    Device::Current().developmentBuild = true;
    CorvelCommon::LogDebug("in the making");
    ASSERT_EQ(lines.size(), 1u);
    EXPECT_TRUE(lines[0].ends_with(" in the making"));
}

}  // namespace
