/*
 * Ties each language to its code, its names, its fonts and the function that yields its texts.
 * Both searches go through the table from the top and return a pointer into it; the table is
 * constant, so such a pointer stays good until the program ends and is never freed by the caller.
 * The last column holds functions rather than packs, so listing a language here loads no texts.
 * The table is filled while the program starts, so static initializers in other files must not
 * rely on it.
 */
#include "localization/Languages.h"

#include "localization/Language.h"
#include "localization/packs/Packs.h"

namespace {

// In the order of the window that offers them.
// clang-format off
const std::vector<LanguageRow> LANGUAGES = {
    //               code for the reports      unnamed player   fonts and their factors: primary, second, third, menu bar;
    //                           own name                       factors of tutorials and line spacing                        texts
    {Language::ENGLISH,    "en", "English",          "Anonymous", {0, 1,     1, 1,     6, 1,    7, 1.06f, 1},            EnglishPack},
    {Language::SPANISH,    "es", "Español",          "Anónimo",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.9f},         SpanishPack},
    {Language::PORTUGUESE, "pt", "Português",        "Anônimo",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.9f},         PortuguesePack},
    {Language::ITALIAN,    "it", "Italiano",         "Anonimo",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.95f},        ItalianPack},
    {Language::FRENCH,     "fr", "Français",         "Anonyme",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.85f},        FrenchPack},
    {Language::GERMAN,     "de", "Deutsch",          "Anonym",    {0, 0.94f, 1, 1,     6, 0.94f,7, 0.97f, 0.9f},         GermanPack},
    {Language::DUTCH,      "nl", "Nederlands",       "Anoniem",   {0, 0.92f, 1, 0.96f, 6, 0.92f,7, 0.97f, 0.9f},         DutchPack},
    {Language::DANISH,     "da", "Dansk",            "Anonym",    {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1.05f, 0.92f},        DanishPack},
    {Language::SWEDISH,    "sv", "Svenska",          "Anonym",    {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1,     0.92f},        SwedishPack},
    {Language::NORWEGIAN,  "nb", "Norsk",            "Anonym",    {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1.06f, 0.92f},        NorwegianPack},
    {Language::FINNISH,    "fi", "Suomi",            "Anonyymi",  {0, 0.96f, 1, 1,     6, 0.96f,7, 1,     1},            FinnishPack},
    {Language::ARABIC,     "ar", "العربية",          "Anonymous", {5, 0.93f, 5, 1,     5, 1,    5, 0.92f, 0.9f},         ArabicPack},
    {Language::TURKISH,    "tr", "Türkçe",           "Misafir",   {0, 1,     1, 1,     0, 1,    0, 1,     1},            TurkishPack},
    {Language::HEBREW,     "he", "עברית",            "ימינונא",   {2, 0.85f, 2, 1,     2, 1,    2, 1,     0.45f},        HebrewPack},
    {Language::RUSSIAN,    "ru", "Русский",          "Аноним",    {1, 1,     1, 1,     1, 1,    1, 1.01f, 0.5f},         RussianPack},
    {Language::UKRAINIAN,  "uk", "Українська",       "Анонім",    {1, 1,     1, 1,     1, 1,    1, 1.01f, 0.5f},         UkrainianPack},
    {Language::SERBIAN,    "sr", "Srpski",           "Anoniman",  {0, 1,     1, 1,     6, 1,    7, 1.05f, 1},            SerbianPack},
    {Language::CROATIAN,   "hr", "Hrvatski",         "Anoniman",  {0, 1,     1, 1,     6, 1,    7, 1.05f, 1},            CroatianPack},
    {Language::POLISH,     "pl", "Polski",           "Anonim",    {0, 0.92f, 1, 1,     6, 0.92f,7, 0.97f, 0.9f},         PolishPack},
    {Language::CZECH,      "cz", "Čeština",          "Anonymní",  {0, 1,     1, 1,     6, 1,    7, 1.07f, 1},            CzechPack},
    {Language::SLOVAK,     "sk", "Slovenčina",       "Anonymný",  {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1.05f, 0.8f},         SlovakPack},
    {Language::GREEK,      "el", "Ελληνικά",         "Ανώνυμος",  {0, 1,     1, 1,     0, 1,    0, 0.98f, 0.5f},         GreekPack},
    {Language::HUNGARIAN,  "hu", "Magyar",           "Anoním",    {0, 0.88f, 1, 0.9f,  6, 0.88f,7, 1,     1},            HungarianPack},
    {Language::ROMANIAN,   "ro", "Română",           "Anonim",    {0, 0.96f, 1, 1,     0, 0.96f,7, 1,     1},            RomanianPack},
    {Language::BULGARIAN,  "bg", "Български",        "Анонимен",  {1, 1,     1, 1,     1, 1,    7, 1.01f, 0.5f},         BulgarianPack},
    {Language::CHINESE,    "zh", "中文",               "匿名",        {3, 0.79f, 3, 0.9f,  3, 1,    3, 1,     1},            ChinesePack},
    {Language::JAPANESE,   "ja", "日本語",              "匿名",        {8, 0.8f,  8, 1.05f, 8, 1,    8, 0.9f,  1},            JapanesePack},
    {Language::KOREAN,     "ko", "한국어",              "익명",        {4, 0.8f,  4, 0.9f,  4, 1,    4, 1,     1},            KoreanPack},
    {Language::INDONESIAN, "id", "Bahasa Indonesia", "Anonim",    {0, 0.96f, 1, 1,     6, 0.96f,7, 1,     1},            IndonesianPack},
};
// clang-format on

}  // namespace

// The row found carries the fonts as pairs of index and factor. GERMAN, for instance, gives font 0
// at 0.94, font 1 at full size and font 6 at 0.94, then font 7 for the menu bar, and last 0.97 for
// tutorials and 0.9 for line spacing.
const LanguageRow* FindLanguage(Language language) {
    const auto row = std::ranges::find(LANGUAGES, language, &LanguageRow::language);
    // The test for the end must come first, since the end iterator may not be dereferenced; &*
    // then turns the iterator into a plain pointer.
    return row == LANGUAGES.end() ? nullptr : &*row;
}

// Several languages share a name, so the order of rows decides: "Anonym" yields GERMAN though
// Danish, Swedish and Norwegian use it too, and "Anonymous" yields ENGLISH, not ARABIC. A result
// therefore shows that NAME is some language's default, not which language the player had.
const LanguageRow* FindLanguageByPlayerName(const std::string& name) {
    // NAME is a std::string, so the characters are compared and not the pointers. The match is
    // exact, including case and accents: "Anonim" is Polish, "Anoním" Hungarian.
    const auto row = std::ranges::find(LANGUAGES, name, &LanguageRow::defaultPlayerName);
    return row == LANGUAGES.end() ? nullptr : &*row;
}

// Moving a row changes the window's order and also which language wins a shared player name.
const std::vector<LanguageRow>& AllLanguages() { return LANGUAGES; }
