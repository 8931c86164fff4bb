// Every window that is built, and every further state that the gallery shows, for a player of some days.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "harness/scenes/Staging.h"
#include "runtime/files/TemporaryFolder.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTable.h"

namespace {

class EveryWindow : public testing::TestWithParam<bool> {};

TEST_P(EveryWindow, OpensWithoutMisfitOrError) {
    const TemporaryFolder weeks;
    PlayForWeeks(weeks.path, 3);
    for (const Showing& scene : AllScenes()) {
        const auto window = EnumValue<WindowType>(scene.name);
        if (scene.name.starts_with("BOARD_")) continue;
        try {
            const auto game = Stage(scene, {.weeksOfPlay = weeks.path, .isPortrait = GetParam()});
            const bool isOpen =
                !window || window == WindowType::IN_GAME || game->Windows().IsWindowOpen(*window);
            EXPECT_TRUE(isOpen) << scene.name;
            for (const std::string& misfit : game->Misfits()) ADD_FAILURE() << scene.name << ": " << misfit;
            game->CloseWindows();
            game->Frame();
            for (const std::string& error : game->errors) ADD_FAILURE() << scene.name << ": " << error;
        } catch (const std::exception& failure) {
            ADD_FAILURE() << scene.name << ": " << failure.what();
        }
    }
}

INSTANTIATE_TEST_SUITE_P(English, EveryWindow, testing::Bool(),
                         [](const auto& info) { return info.param ? "portrait" : "landscape"; });

}  // namespace
