// Every window that is built, every further state that the gallery shows, and the tours, for a player with
// some days of play and in a share of the languages. `tools/gallery FOLDER --misfits` covers them all.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "harness/scenes/Fitting.h"
#include "runtime/files/TemporaryFolder.h"

namespace {

// Long words, small size factors, the other direction.
constexpr Language DEMANDING[] = {Language::GERMAN,  Language::GREEK,   Language::ARABIC, Language::RUSSIAN,
                                  Language::TURKISH, Language::FINNISH, Language::HEBREW};

// Each takes every fourth scene and tour, in one orientation.
class EveryWindow : public testing::TestWithParam<std::tuple<bool, int>> {
  protected:
    void SetUp() override { PlayForWeeks(_weeks.path, 3); }

    // In English, and in two languages whose turn it is, so that every language has its share of windows.
    template <class SceneOrTour>
    void Check(const SceneOrTour& sight) {
        const auto [isPortrait, quarter] = GetParam();
        if (++_count % 4 != static_cast<size_t>(quarter)) return;
        const std::vector<Language> all = EnumMembers<Language>();
        const size_t turn = 2 * _count + isPortrait;
        try {
            const auto game =
                StartStage({.weeksOfPlay = _weeks.path, .isPortrait = isPortrait}, sight.isForNewPlayer);
            const std::vector languages{Language::ENGLISH, DEMANDING[turn % std::size(DEMANDING)],
                                        all[turn % all.size()]};
            for (const std::string& misfit : MisfitsOf(sight, *game, languages)) ADD_FAILURE() << misfit;
            game->CloseWindows();
            game->Frame();
            for (const std::string& error : game->errors) ADD_FAILURE() << sight.name << ": " << error;
        } catch (const std::exception& failure) {
            ADD_FAILURE() << sight.name << ": " << failure.what();
        }
    }

  private:
    TemporaryFolder _weeks;
    size_t _count = 0;
};

TEST_P(EveryWindow, OpensWithoutMisfitOrError) {
    for (const Showing& scene : AllScenes()) {
        if (!scene.name.starts_with("BOARD_")) Check(scene);
    }
    int games = 0;
    for (const Tour& tour : AllTours()) {
        if (!tour.name.starts_with("tour-game-") || ++games % 5 == 0) Check(tour);
    }
}

INSTANTIATE_TEST_SUITE_P(Languages, EveryWindow, testing::Combine(testing::Bool(), testing::Range(0, 4)),
                         [](const auto& info) {
                             return (std::get<0>(info.param) ? "portrait" : "landscape") +
                                    std::to_string(std::get<1>(info.param));
                         });

}  // namespace
