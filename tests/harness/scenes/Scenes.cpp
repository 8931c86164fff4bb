/*
 * Joins the lists of all rooms into one and shows a scene from it by name. Windows of the window
 * table that no room has listed get a row that simply opens them. ShowScene clears the screen,
 * runs the row and waits; TestGame::Open adds the check that the window is really there.
 */
#include "harness/scenes/Scenes.h"

#include "core/EnumName.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowTable.h"

namespace {

// ShowScene spends the first second of this in ordinary frames, so it must not fall below 1.
constexpr double LATEST_FADE = 3;

Showings JoinScenes() {
    Showings all;
    for (const auto room :
         {UiScenes, StorageScenes, LocalizationScenes, AssistScenes, EndgameScenes, ModesScenes,
          JourneyScenes, AlbumScenes, ThemesScenes, TutorialsScenes, DevtoolsScenes}) {
        std::ranges::move(room(), std::back_inserter(all));
    }
    for (const WindowRow& row : WindowTable()) {
        const WindowType window = row.WindowType;
        // Searches the list as it grows, so a room's row wins over the plain one and no window is
        // added twice.
        if (std::ranges::count(all, EnumName(window), &Showing::name)) continue;
        all.push_back(
            {EnumName(window), [window](TestGame& game) { game.Windows().OpenWindow(window, false); }});
    }
    return all;
}

}  // namespace

const Showings& AllScenes() {
    // Built at the first call and then kept, so references to its rows stay valid.
    static const Showings all = JoinScenes();
    return all;
}

void ShowScene(TestGame& game, std::string_view name) {
    const auto scene = std::ranges::find(AllScenes(), name, &Showing::name);
    if (scene == AllScenes().end()) throw CannotDo("no window is called " + std::string(name));
    game.CloseWindows();
    game.Frame(0);
    scene->show(game);
    game.Advance(1);  // some fades count frames
    game.Advance(LATEST_FADE - 1, TestGame::LONG_FRAME);
}

void TestGame::Open(WindowType window) {
    ShowScene(*this, EnumName(window));
    // IN_GAME is the table itself and is not asked for as an open window.
    if (window != WindowType::IN_GAME && !Windows().IsWindowOpen(window))
        throw CannotDo(EnumName(window) + " did not open");
}
