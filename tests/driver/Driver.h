// Reads one command per line and answers in plain text; the last line of each answer is "ok" or "error:
// REASON". Time passes only with `advance`, and with commands that wait for something to end: `start`,
// `deal`, `load`, `settle`, `shot`, `win`, `open`.
//
//     setting NAME VALUE          before `start`; the address of a server on this machine is really called
//     start [EDITION] [DATADIR]   until the first game is dealt; with new data if no folder is given
//     stop                        as a player leaves; `start` with the same folder goes on
//     advance SECONDS             settle
//     deal TYPE NUMBER            board
//     load TYPE                   followed by containers as `board` writes them, and an empty line
//     tap QC | stock | pile 3 | 537 900        the last one in canvas units from the lower left
//     drag QC pile 3
//     win                         by real moves that the deal search finds; they take a minute of game time
//     press NAME                  the button of that name or text, scrolled into view where needed
//     buttons                     everything that can be pressed now, by names that `press` takes
//     type TEXT                   into the input field on the screen
//     open WINDOW                 a WindowType with real data, or any scene of the gallery
//     language NAME               as the player chooses it: GERMAN
//     wordings                    every fixed text of the language, as KEY: text
//     misfits                     a line for each fault of a text on the screen
//     calendar 2024-03-15 10:00 | +SECONDS     sets or moves the calendar clock, even before `start`
//     key ESCAPE | BACK | P | U | BACKSPACE | H | SPACE | ENTER
//     undo, hint, wand, autocomplete
//     state, texts, pref KEY
//     file NAME                   its text; an average and its fraction, stored apart, as one number
//     shot FILE [WIDTH HEIGHT]
//
// QC#2 is the second one in the order of `board`. Empty lines and lines that start with # are skipped.
#pragma once

#include <iosfwd>

#include "harness/TestGame.h"

class Driver {
  public:
    Driver(std::istream& in, std::ostream& out) : _in(in), _out(out) {}
    void Run();

  private:
    using Words = std::vector<std::string>;
    struct Command {
        const char* name;
        size_t fewest, most;  // words after the name
        void (Driver::*run)(const Words& words);
    };
    static const Command COMMANDS[];

    void Obey(const std::string& line);
    TestGame& Running() const;

    void Setting(const Words& words);
    void Start(const Words& words);
    void Stop(const Words&);
    void Advance(const Words& words);
    void Settle(const Words&);
    void Deal(const Words& words);
    void Board(const Words&);
    void Load(const Words& words);
    void Tap(const Words& words);
    void Drag(const Words& words);
    void Press(const Words& words);
    void Win(const Words&);
    void Buttons(const Words&);
    void Type(const Words&);
    void Open(const Words& words);
    void ChooseLanguage(const Words& words);
    void Wordings(const Words&);
    void Misfits(const Words&);
    void Calendar(const Words& words);
    void Key(const Words& words);
    void Undo(const Words&);
    void Hint(const Words&);
    void Wand(const Words&);
    void AutoComplete(const Words&);
    void State(const Words&);
    void Texts(const Words&);
    void Preference(const Words& words);
    void File(const Words& words);
    void Shot(const Words& words);

    std::istream& _in;
    std::ostream& _out;
    std::unique_ptr<TestGame> _game;
    ApplicationType _edition{};
    std::map<std::string, std::string> _settings;
    std::string _rest;  // of the line being obeyed, after the command's name and one blank
    std::shared_ptr<runtime::SteppedTime> _time;  // once it has been set, every start goes on with it
};
