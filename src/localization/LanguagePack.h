// What one language says, as tables only. Texts and names are patterns (Pattern.h).
#pragma once

#include "localization/BaseLocalization.h"

enum class PatternKey : int;
enum class SolitaireType : int;
enum class SolitaireUiGroupType : int;

struct TextRow {
    TextKey key;
    const char* text;
};

struct PatternRow {
    PatternKey key;
    const char* pattern;
};

struct GameName {
    SolitaireType type;
    const char* longName;
    const char* shortName;               // within its group of games
    const char* abbreviation = nullptr;  // shortens the long name where there is little room
};

struct GroupName {
    SolitaireUiGroupType group;
    const char* name;
    const char* inTwoLines = nullptr;  // the name broken into two lines, where that differs
};

struct MonthName {
    const char* full;
    const char* abbreviation;
};

// What a journey level asks for. Values: rank (0 ace to 12 king); rankPicture; card: the first card's
// picture; cards: the pictures of all; suits: how many; highest: the level's highest rank.
struct ObjectiveText {
    const char* brief;
    const char* inDepth;
};

// A layout value that differs from the common one.
struct LayoutChange {
    template <class T>
    LayoutChange(T LayoutValues::*value, std::type_identity_t<T> changed)
        : Apply([=](LayoutValues& values) { values.*value = changed; }) {}

    std::function<void(LayoutValues&)> Apply;
};

// What the game must know about a language's letters.
enum class Script {
    ALPHABET,  // from the left, with blanks between words
    HEBREW,    // from the right
    ARABIC,    // from the right; texts are stored with their last line first (StoredForm.h)
    HAN,       // no blanks between words
    HANGUL,
};

constexpr bool IsEastern(Script script) { return script == Script::HAN || script == Script::HANGUL; }

struct LanguagePack {
    std::vector<TextRow> texts;  // all keys in their order; "" for those left out on purpose
    std::vector<PatternRow> patterns;
    std::vector<GameName> games;
    std::vector<GroupName> groups;  // the first one's name stands for unknown groups
    std::array<MonthName, 12> months;
    std::array<const char*, 8> journeys;
    std::array<const char*, 20> albums;
    std::array<ObjectiveText, 21> objectives;
    std::vector<LayoutChange> layout;
    Script script = Script::ALPHABET;
};
