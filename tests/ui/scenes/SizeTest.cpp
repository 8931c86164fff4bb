// Another size of the screen, or a turn, rebuilds every open window. It costs the player nothing: what they
// have typed, unfolded and scrolled is still there, and nothing is closed, confirmed or sent.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "harness/Sight.h"
#include "harness/scenes/Staging.h"
#include "runtime/files/TemporaryFolder.h"
#include "runtime/scene/Scene.h"
#include "runtime/widgets/ScrollView.h"
#include "runtime/widgets/TextInput.h"
#include "ui/windowing/AbstractUiWindow.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr int WIDTH = 1074, HEIGHT = 1905;

// Clocks run on.
std::string WithoutDigits(std::string text) {
    std::erase_if(text, [](char letter) { return letter >= '0' && letter <= '9'; });
    return text;
}

Ref<AbstractUiWindow> TopWindow(const TestGame& game) {
    return game.Program().GetScene().Root().GetAllBelow<AbstractUiWindow>(false).back();
}

// Those of the top window.
std::multiset<std::string> Words(TestGame& game) {
    std::multiset<std::string> words;
    for (const ShownText& text : ShownTexts(game.Program())) {
        if (text.isInView && text.field->GetObject().IsInside(TopWindow(game)->GetObject()))
            words.insert(WithoutDigits(text.line));
    }
    return words;
}

template <class Part>
std::vector<Part*> Parts(const TestGame& game) {
    return game.Windows().uiAreaRT->GetAllBelow<Part>(false);
}

std::vector<std::string> Typed(const TestGame& game) {
    std::vector<std::string> typed;
    for (const TextInput* field : Parts<TextInput>(game)) {
        const TextInput::State state = field->GetState();
        typed.push_back(state.text + "|" + std::to_string(state.caret) + (state.isFocused ? " focused" : "") +
                        (state.isSelected ? " selected" : ""));
    }
    return typed;
}

void ScrollAndType(TestGame& game) {
    for (const ScrollView* list : Parts<ScrollView>(game)) {
        const float hidden = list->Content().Rect().Height() - list->Viewport().Rect().Height();
        if (hidden > 0) list->Content().Rect().SetY(0.7f * hidden);
    }
    const auto fields = Parts<TextInput>(game);
    if (!fields.empty() && fields.back()->HasFocus()) {
        game.Type("4711");
        game.PressKey(runtime::Key::LEFT);
        game.PressKey(runtime::Key::LEFT);
    }
    game.Advance(1);
}

std::string Differences(const std::multiset<std::string>& before, const std::multiset<std::string>& after) {
    std::vector<std::string> lost, found;
    std::ranges::set_difference(before, after, std::back_inserter(lost));
    std::ranges::set_difference(after, before, std::back_inserter(found));
    std::string all;
    for (const auto& text : lost) all += "\n  lost:  " + text;
    for (const auto& text : found) all += "\n  came:  " + text;
    return all;
}

TEST(Size, EveryWindowGoesOnWhereItWas) {
    const TemporaryFolder weeks;
    PlayForWeeks(weeks.path, 3);
    for (const Showing& scene : AllScenes()) {
        if (scene.name.starts_with("BOARD_")) continue;
        SCOPED_TRACE(scene.name);
        try {
            const auto game = Stage(scene, {.weeksOfPlay = weeks.path});
            ScrollAndType(*game);
            const auto windows = game->OpenWindows();
            const auto words = Words(*game);
            const auto typed = Typed(*game);
            const size_t sent = game->network->sent.size(), opened = game->device->opened.size(),
                         heard = game->audio->played.size();
            const std::pair<int, int> sizes[] = {
                {WIDTH, HEIGHT - 300}, {WIDTH, HEIGHT}, {HEIGHT, WIDTH}, {WIDTH, HEIGHT}};
            for (const auto& [width, height] : sizes) {
                // The first picture of the new window shows everything: nothing fades in again.
                const Ref<AbstractUiWindow> before = TopWindow(*game);
                game->Resize(width, height);
                game->StepUntil([&] { return !before; }, 0.4);
                game->Frame();
                EXPECT_EQ(game->OpenWindows(), windows) << width;
                EXPECT_EQ(Typed(*game), typed) << width;
                // The result of a game shows its values and messages in turn.
                if (height != HEIGHT || scene.name.starts_with("END_GAME")) continue;
                const auto now = Words(*game);
                if (now != words) ADD_FAILURE() << Differences(words, now);
                // A stage's postcard is handed over again from the beginning.
                EXPECT_TRUE(game->audio->played.size() == heard || scene.name == "JOURNEY_MAP_POSTCARD");
            }
            EXPECT_EQ(game->network->sent.size(), sent);
            EXPECT_EQ(game->device->opened.size(), opened);
            for (const std::string& error : game->errors) ADD_FAILURE() << error;
        } catch (const std::exception& failure) {
            ADD_FAILURE() << failure.what();
        }
    }
}

}  // namespace
