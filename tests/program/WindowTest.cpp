// What the window makes of the events of the system.
#include <gtest/gtest.h>

#include "runtime/draw/Image.h"
#include "runtime/program/Program.h"
#include "runtime/text/Text.h"
#include "runtime/widgets/Button.h"
#include "runtime/widgets/TextInput.h"

// Its macros disturb other headers.
#include <SDL.h>
#include <SDL_syswm.h>

namespace {

using namespace runtime;

struct Card : Component, DragHandler {
    void DragBegan(const Pointer&) override { told += "began "; }
    void Dragged(const Pointer&) override {}
    void DragEnded(const Pointer& pointer) override { told += pointer.lost ? "lost " : "ended "; }
    std::string told;
};

class WindowEvents : public testing::Test {
  protected:
    WindowEvents() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        program = std::make_unique<Program>(OpenWindow("Window", "emblem.svg", 300, 300, false));
    }
    void TearDown() override { program.reset(); }

    // Each takes a third of the window, from the bottom.
    Object& Area(int number) {
        Object& area = program->GetScene().Root().CreateChild("area");
        area.Rect().Fill({.top = 200.0f - 100 * number, .bottom = 100.0f * number});
        area.Add<Image>(Color{});
        return area;
    }
    TextInput& Field(int number) {
        Object& area = Area(number);
        return area.Add<TextInput>(&area.CreateChild("text").Add<Text>());
    }

    static void Push(SDL_Event event) { SDL_PushEvent(&event); }
    static void PushText(SDL_EventType type, const char* text, int start = 0) {
        SDL_Event event{.type = type};
        if (type == SDL_TEXTEDITING) event.edit.start = start;
        SDL_strlcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, text, 32);
        Push(event);
    }
    void Press(SDL_Keycode key, int modifiers, const char* text = "") {
        SDL_Event event{.type = SDL_KEYDOWN};
        event.key.keysym = {SDL_GetScancodeFromKey(key), key, static_cast<Uint16>(modifiers), 0};
        Push(event);
        if (*text) PushText(SDL_TEXTINPUT, text);
        event.type = SDL_KEYUP;
        Push(event);
    }
    void Touch(SDL_EventType type, float x, float y, float pressure) {
        SDL_Event event{.type = type};
        event.tfinger.x = x;
        event.tfinger.y = y;
        event.tfinger.pressure = pressure;
        Push(event);
    }

    std::unique_ptr<Program> program;
};

TEST_F(WindowEvents, KeysTypeAndMoveTheCaretAsTheirLabelsSay) {
    TextInput& field = Field(0);
    const struct {
        SDL_Keycode key;
        int modifiers;
        const char *text, *result;
    } cases[] = {
        {SDLK_KP_4, KMOD_NONE, "", "ab|c"},  {SDLK_KP_7, KMOD_NONE, "", "|abc"},
        {SDLK_KP_4, KMOD_NUM, "4", "abc4|"}, {SDLK_KP_PERIOD, KMOD_NUM, ".", "abc.|"},
        {SDLK_q, KMOD_LALT, "q", "abc|"},    {SDLK_q, KMOD_LGUI, "q", "abc|"},
        {SDLK_q, KMOD_LCTRL, "й", "abc|"},   {SDLK_q, KMOD_RALT, "@", "abc@|"},
        {SDLK_q, KMOD_LSHIFT, "Q", "abcQ|"},
    };
    for (const auto& [key, modifiers, text, result] : cases) {
        field.Set("abc");
        field.Focus();
        Press(key, modifiers, text);
        program->Frame();
        const TextInput::State state = field.GetState();
        EXPECT_EQ(std::string(state.text).insert(state.caret, "|"), result) << SDL_GetKeyName(key);
    }
}

TEST_F(WindowEvents, ANextFieldGetsWhatIsTypedButNotWhatWasComposedBefore) {
    TextInput &first = Field(0), &next = Field(1);
    const char* arrives = nullptr;  // while the next field opens
    Area(2).Add<Button>([&] {
        PushText(SDL_TEXTINPUT, arrives);
        next.Focus();
    });
    const auto open = [&](const char* late) {
        arrives = late;
        for (const SDL_EventType type : {SDL_FINGERDOWN, SDL_FINGERUP}) {
            Touch(type, 0.5f, 0.1f, 0);
            program->Frame();
        }
        program->Frame();
        return next.Get();
    };
    first.Focus();
    program->Frame();
    PushText(SDL_TEXTEDITING, "가나");
    PushText(SDL_TEXTEDITING, "다", 2);
    program->Frame();
    EXPECT_EQ(open("가나다"), "");
    EXPECT_EQ(first.Get(), "가나다");
    next.Leave();
    program->Frame();
    EXPECT_EQ(open("a"), "a");
}

TEST_F(WindowEvents, AKeyThatWasHeldBeforeTheWindowHadTheKeyboardIsNoPress) {
    constexpr unsigned SPACE = 65;
    const auto isPressed = [&](int type) {
        SDL_SysWMmsg message{};
        message.subsystem = SDL_SYSWM_X11;
        XEvent& event = message.msg.x11.event;
        event.type = type;
        if (type == KeymapNotify)
            event.xkeymap.key_vector[SPACE / 8] = 1 << SPACE % 8;
        else
            event.xkey.keycode = SPACE;
        SDL_Event told{.type = SDL_SYSWMEVENT};
        told.syswm.msg = &message;
        SDL_PushEvent(&told);
        if (type == KeyPress) Press(SDLK_SPACE, KMOD_NONE);
        program->Frame();
        return Input::IsPressed(Key::SPACE);
    };
    for (const int type : {KeymapNotify, KeyPress, KeyPress, KeyRelease}) EXPECT_FALSE(isPressed(type));
    EXPECT_TRUE(isPressed(KeyPress));
}

TEST_F(WindowEvents, ATouchThatWasTakenAwayEndsWithTheNextPress) {
    auto& dragged = Area(1).Add<Card>();
    Touch(SDL_FINGERDOWN, 0.2f, 0.5f, 1);
    Touch(SDL_FINGERMOTION, 0.5f, 0.5f, 1);
    program->Frame();
    EXPECT_EQ(dragged.told, "began ");
    Touch(SDL_FINGERUP, 0.5f, 0.5f, 1);
    Touch(SDL_FINGERDOWN, 0.8f, 0.5f, 1);
    program->Frame();
    EXPECT_EQ(dragged.told, "began lost ");
    Touch(SDL_FINGERMOTION, 0.2f, 0.5f, 1);
    Touch(SDL_FINGERUP, 0.2f, 0.5f, 0);
    program->Frame();
    EXPECT_EQ(dragged.told, "began lost began ended ");
}

}  // namespace
