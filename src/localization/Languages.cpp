#include "localization/Languages.h"

#include "localization/Language.h"
#include "localization/packs/Packs.h"

namespace {

// clang-format off
const std::vector<LanguageRow> LANGUAGES = {
    //                     own name            unnamed player   fonts and their factors: primary, second, third, menu bar;
    //                                                          factors of tutorials and line spacing                    texts
    {Language::ENGLISH,    "English",          "Anonymous", {0, 1,     1, 1,     6, 1,    7, 1.06f, 1},            EnglishPack},
    {Language::SPANISH,    "Español",          "Anónimo",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.9f},         SpanishPack},
    {Language::PORTUGUESE, "Português",        "Anônimo",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.9f},         PortuguesePack},
    {Language::ITALIAN,    "Italiano",         "Anonimo",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.95f},        ItalianPack},
    {Language::FRENCH,     "Français",         "Anonyme",   {0, 1,     1, 1,     6, 1,    7, 1.05f, 0.85f},        FrenchPack},
    {Language::GERMAN,     "Deutsch",          "Anonym",    {0, 0.94f, 1, 1,     6, 0.94f,7, 0.97f, 0.9f},         GermanPack},
    {Language::HEBREW,     "עברית",            "ימינונא",   {2, 0.85f, 2, 1,     2, 1,    2, 1,     0.45f},        HebrewPack},
    {Language::CZECH,      "Čeština",          "Anonymní",  {0, 1,     1, 1,     6, 1,    7, 1.07f, 1},            CzechPack},
    {Language::DANISH,     "Dansk",            "Anonym",    {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1.05f, 0.92f},        DanishPack},
    {Language::CHINESE,    "中文",               "匿名",        {3, 0.79f, 3, 0.9f,  3, 1,    3, 1,     1},            ChinesePack},
    {Language::JAPANESE,   "日本語",              "匿名",        {8, 0.8f,  8, 1.05f, 8, 1,    8, 0.9f,  1},            JapanesePack},
    {Language::KOREAN,     "한국어",              "익명",        {4, 0.8f,  4, 0.9f,  4, 1,    4, 1,     1},            KoreanPack},
    {Language::RUSSIAN,    "Русский",          "Аноним",    {1, 1,     1, 1,     1, 1,    1, 1.01f, 0.5f},         RussianPack},
    {Language::NORWEGIAN,  "Norsk",            "Anonym",    {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1.06f, 0.92f},        NorwegianPack},
    {Language::SWEDISH,    "Svenska",          "Anonym",    {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1,     0.92f},        SwedishPack},
    {Language::DUTCH,      "Nederlands",       "Anoniem",   {0, 0.92f, 1, 0.96f, 6, 0.92f,7, 0.97f, 0.9f},         DutchPack},
    {Language::SERBIAN,    "Srpski",           "Anoniman",  {0, 1,     1, 1,     6, 1,    7, 1.05f, 1},            SerbianPack},
    {Language::CROATIAN,   "Hrvatski",         "Anoniman",  {0, 1,     1, 1,     6, 1,    7, 1.05f, 1},            CroatianPack},
    {Language::SLOVAK,     "Slovenčina",       "Anonymný",  {0, 0.94f, 1, 0.94f, 6, 0.94f,7, 1.05f, 0.8f},         SlovakPack},
    {Language::INDONESIAN, "Bahasa Indonesia", "Anonim",    {0, 0.96f, 1, 1,     6, 0.96f,7, 1,     1},            IndonesianPack},
    {Language::POLISH,     "Polski",           "Anonim",    {0, 0.92f, 1, 1,     6, 0.92f,7, 0.97f, 0.9f},         PolishPack},
    {Language::ROMANIAN,   "Română",           "Anonim",    {0, 0.96f, 1, 1,     0, 0.96f,7, 1,     1},            RomanianPack},
    {Language::HUNGARIAN,  "Magyar",           "Anoním",    {0, 0.88f, 1, 0.9f,  6, 0.88f,7, 1,     1},            HungarianPack},
    {Language::UKRAINIAN,  "Українська",       "Анонім",    {1, 1,     1, 1,     1, 1,    1, 1.01f, 0.5f},         UkrainianPack},
    {Language::FINNISH,    "Suomi",            "Anonyymi",  {0, 0.96f, 1, 1,     6, 0.96f,7, 1,     1},            FinnishPack},
    {Language::GREEK,      "Ελληνικά",         "Ανώνυμος",  {0, 1,     1, 1,     0, 1,    0, 0.98f, 0.5f},         GreekPack},
    {Language::TURKISH,    "Türkçe",           "Misafir",   {0, 1,     1, 1,     0, 1,    0, 1,     1},            TurkishPack},
    {Language::ARABIC,     "العربية",          "Anonymous", {5, 0.93f, 5, 1,     5, 1,    5, 0.92f, 0.9f},         ArabicPack},
    {Language::BULGARIAN,  "Български",        "Анонимен",  {1, 1,     1, 1,     1, 1,    7, 1.01f, 0.5f},         BulgarianPack},
};
// clang-format on

}  // namespace

const LanguageRow* FindLanguage(Language language) {
    const auto row = std::ranges::find(LANGUAGES, language, &LanguageRow::language);
    return row == LANGUAGES.end() ? nullptr : &*row;
}

const LanguageRow* FindLanguageByPlayerName(const std::string& name) {
    const auto row = std::ranges::find(LANGUAGES, name, &LanguageRow::defaultPlayerName);
    return row == LANGUAGES.end() ? nullptr : &*row;
}

const std::vector<LanguageRow>& AllLanguages() { return LANGUAGES; }
