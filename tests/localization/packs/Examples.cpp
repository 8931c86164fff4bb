#include "Examples.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Wordings.h"
#include "core/EnumName.h"
#include "localization/Language.h"
#include "runtime/base/Encoding.h"

const char* ExamplesFolder();

namespace {

std::string PathOf(Language language) {
    return std::string(ExamplesFolder()) + "/" + FileNameOf(language) + ".txt";
}

std::vector<std::string> LinesOf(Language language) {
    std::ifstream file(PathOf(language));
    std::vector<std::string> lines;
    for (std::string line; std::getline(file, line);) lines.push_back(line);
    return lines;
}

std::string Unquote(const BaseLocalization& texts, const std::string& quoted) {
    std::string text;
    for (size_t i = 0; i < quoted.size(); ++i) {
        if (quoted[i] == '{') {
            const size_t end = std::min(quoted.find('}', i), quoted.size());
            text += FindWording(quoted.substr(i + 1, end - i - 1)).say(texts, {});
            i = end;
        } else if (quoted[i] != '\\') {
            text += quoted[i];
        } else if (quoted.at(++i) == 'u') {
            text += FromCodePoints(std::u32string(1, std::stoi(quoted.substr(i + 1, 4), nullptr, 16)));
            i += 4;
        } else {
            text += quoted[i] == 'n' ? '\n' : quoted[i];
        }
    }
    return text;
}

// Throws an error that says what is wrong.
void CheckExample(const BaseLocalization& texts, const std::string& line) {
    const size_t quote = line.find('"'), lastQuote = line.rfind('"');
    if (quote == lastQuote) throw std::runtime_error("no text in quotes");
    const size_t verbAt = line.rfind(' ', quote - 2);
    const std::string call(WithoutBlanks(line.substr(0, verbAt))),
        verb = line.substr(verbAt + 1, quote - verbAt - 2);
    const size_t open = call.find('(');
    const Arguments arguments =
        open == std::string::npos ? Arguments() : Split(call.substr(open + 1, call.size() - open - 2), ',');
    const std::string said = FindWording(call.substr(0, open)).say(texts, arguments);
    const std::string expected = Unquote(texts, line.substr(quote + 1, lastQuote - quote - 1));
    const bool holds = (verb == "=" && said == expected) ||
                       (verb == "starts" && said.starts_with(expected)) ||
                       (verb == "ends" && said.ends_with(expected)) ||
                       (verb == "has" && said.find(expected) != std::string::npos);
    if (!holds) throw std::runtime_error("but it is \"" + said + "\"");
}

}  // namespace

std::string FileNameOf(Language language) {
    std::string name = EnumName(language);
    for (size_t i = 1; i < name.size(); ++i) name[i] = static_cast<char>(std::tolower(name[i]));
    return name;
}

std::set<std::string> ListedAs(Language language, const std::string& word) {
    std::set<std::string> names;
    for (const std::string& line : LinesOf(language)) {
        if (!line.starts_with(word + " ")) continue;
        for (const std::string& name : Split(line.substr(word.size()), ' ')) names.insert(name);
    }
    return names;
}

int CheckExamples(const BaseLocalization& texts) {
    int number = 0, examples = 0;
    for (const std::string& line : LinesOf(texts.Language)) {
        ++number;
        if (line.empty() || line[0] == '#' || line.starts_with("english ") || line.starts_with("differs "))
            continue;
        try {
            if (line.starts_with("level ")) {
                PlayJourneyLevel(line.substr(6));
            } else if (line.starts_with("screen ")) {
                TestSurroundings().isPortrait = line == "screen portrait";
            } else {
                ++examples;
                CheckExample(texts, line);
            }
        } catch (const std::exception& fault) {
            ADD_FAILURE_AT(PathOf(texts.Language).c_str(), number) << line << "\n" << fault.what();
        }
    }
    return examples;
}
