/*
 * Walks a scene or a tour through a list of languages within one game and gathers the faults as
 * lines of text. A scene is first tried in Greek and English: if it comes back unchanged, later
 * languages only need a switch, otherwise it is shown anew for each. A tour is prepared once and
 * then walked again in each language. Both hand every stop to Findings, which takes the misfits
 * and the logged errors of the game and drops repeats.
 */
#include "harness/scenes/Fitting.h"

#include "core/EnumName.h"
#include "runtime/base/Encoding.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

// One object serves all languages of a run. A fault seen at two stops in German gives one line,
// with the first place; the same fault in another language gives a line of its own.
class Findings {
  public:
    explicit Findings(const TestGame& game)
        : _side(game.Screen().IsPortraitOrientation() ? "-portrait: " : "-landscape: ") {}

    // A fault that stays on the screen through a whole tour is reported once.
    void Add(TestGame& game, Language language, const std::string& place) {
        // An empty screen has no misfits, so without this check it would pass as a good one.
        if (game.Texts().empty()) throw CannotDo(place + " shows no text in " + EnumName(language));
        // The exchange empties the game's error list, so an error is booked at one stop only. What
        // was logged during the setup counts for the first language.
        for (const auto& faults : {game.Misfits(), std::exchange(game.errors, {})}) {
            for (const std::string& fault : faults) {
                if (_known.emplace(language, fault).second)
                    lines.push_back(EnumName(language) + " " + place + _side + fault);
            }
        }
    }

    std::vector<std::string> lines;

  private:
    std::string _side;
    std::set<std::pair<Language, std::string>> _known;
};

void Switch(TestGame& game, Language language) {
    game.ChooseLanguage(language);
    game.Advance(3, 0.5);
}

// Without the digits, since clocks are running.
std::u32string WordsOn(const TestGame& game) {
    // Works on code points, since the bytes of UTF-8 could not be compared letter by letter.
    // "1:05" and "1:06" both become ":".
    std::u32string words;
    for (const std::string& text : game.Texts()) words += runtime::ToCodePoints(text);
    std::erase_if(words, [](char32_t letter) { return letter >= '0' && letter <= '9'; });
    return words;
}

// Some windows forget what was pressed in them when they are rebuilt, and some are handed finished texts. The
// game shows the scene in Greek, whose letters give such a text away.
bool SurvivesSwitch(TestGame& game) {
    // Expects the scene in Greek. It ends in Greek or, if it gives up early, in English, so the
    // caller has to choose the language again in either case.
    const std::u32string greek = WordsOn(game);
    Switch(game, Language::ENGLISH);
    if (std::ranges::any_of(WordsOn(game), [](char32_t letter) { return letter >= U'Α' && letter <= U'ω'; }))
        return false;
    Switch(game, Language::GREEK);
    return WordsOn(game) == greek;
}

void ShowAfresh(TestGame& game, const Showing& scene, Language language) {
    // Closing first leaves no old window to be rebuilt by the change of language. ShowScene does
    // the waiting.
    game.CloseWindows();
    game.ChooseLanguage(language);
    ShowScene(game, scene.name);
}

}  // namespace

std::vector<std::string> MisfitsOf(const Showing& scene, TestGame& game,
                                   const std::vector<Language>& languages) {
    Findings findings(game);
    // Empty for a further state such as END_GAME_FLIGHT, which names no window; the check for an
    // open window is then left out.
    const auto window = EnumValue<WindowType>(scene.name);
    ShowAfresh(game, scene, Language::GREEK);
    const bool survives = SurvivesSwitch(game);
    for (const Language language : languages) {
        if (survives) {
            Switch(game, language);
        } else {
            ShowAfresh(game, scene, language);
        }
        if (window && window != WindowType::IN_GAME && !game.Windows().IsWindowOpen(*window))
            throw CannotDo("it did not open in " + EnumName(language));
        findings.Add(game, language, scene.name);
    }
    return findings.lines;
}

std::vector<std::string> MisfitsOf(const Tour& tour, TestGame& game, const std::vector<Language>& languages) {
    Findings findings(game);
    // Runs only once, so a walk must leave the game in a state from which it can be walked again.
    tour.prepare(game);
    for (const Language language : languages) {
        game.ChooseLanguage(language);
        tour.walk(game,
                  [&](const std::string& stop) { findings.Add(game, language, tour.name + "-" + stop); });
    }
    return findings.lines;
}
