// The built program on a screen of its own, with real mouse and key events. Its twin, a TestGame, prepares
// the data folder, knows where things lie and what the window should show:
//
//     twin.Deal(SolitaireType::KLONDIKE_1_CARD, 5);
//     Launch();
//     Key("p");
//     twin.PressKey(Key::P);
//     ASSERT_TRUE(ShowsTheSame());
#pragma once

#include <gtest/gtest.h>

#include "harness/TestGame.h"
#include "program/Process.h"
#include "runtime/draw/Painter.h"

class RealProgram : public testing::Test {
  protected:
    static constexpr int WIDTH = 537, HEIGHT = 952;

    // The twin is running, and is past everything that a first run shows.
    explicit RealProgram(const std::string& screen = "2560x1440");

    // --- The program

    // Starts it with the twin's data, and restarts the twin; returns when both show the same table.
    void Launch(const std::vector<std::string>& options = {});
    // Only starts a program, on the data folder as it is.
    std::unique_ptr<Process> Spawn(std::vector<std::string> options = {}, bool hasStandardStreams = true);
    // A window manager that draws no frames. F11 maximises the window.
    void StartWindowManager();
    // The window's number for xdotool; empty while there is none.
    std::string FindWindow();
    // The twin goes on with what the program has stored.
    void ReadBack();

    // --- The player. Places are those of the twin: pixels, y up.

    void Click(runtime::Vector2 place);
    // Presses the twin's button of that name in both.
    void Press(const std::string& button);
    void Drag(runtime::Vector2 from, runtime::Vector2 to);
    void Key(const std::string& name);
    // The middle of the topmost field with exactly this text.
    runtime::Vector2 PlaceOfText(const std::string& text) const;
    // All else expects the window in the screen's upper left corner.
    void MoveWindow(int x, int y);
    // Resizes both the window and the twin.
    void Resize(int width, int height);
    // Waits until the window has a size like this, resizes the twin, and waits until both show the same.
    testing::AssertionResult TakesSize(const std::function<bool(int width, int height)>& isRight);
    // Gives the keyboard to the window, or to nobody.
    void Focus(bool isOnGame);
    std::string Xdotool(std::vector<std::string> arguments);

    // --- What is seen and heard

    // Lets the twin settle and waits for the window to look like it.
    testing::AssertionResult ShowsTheSame();
    runtime::Pixels Seen() const;
    // The loudest of all samples that went to the speaker, from 0 to 1.
    float LoudestSample() const;

    TestGame twin{{.width = WIDTH, .height = HEIGHT}};
    const std::filesystem::path scratch, data;
    Process::Environment environment;

  private:
    struct Removed {
        std::filesystem::path folder;
        ~Removed() { std::filesystem::remove_all(folder); }
    };
    void MoveMouse(runtime::Vector2 place);

    Removed _removed{scratch};
    std::unique_ptr<Process> _screen, _manager;
    std::string _window;
    int _width = WIDTH, _height = HEIGHT, _spawned = 0;

  protected:
    std::unique_ptr<Process> program;  // last, so that it ends before its screen
};
