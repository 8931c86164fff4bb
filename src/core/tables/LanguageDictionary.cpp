// The language objects.
#include "core/tables/Dictionaries.h"
#include "localization/BaseLocalization.h"

namespace {

// The language is a template argument, not a parameter, so each instance is a plain function
// without arguments that can stand in a row as a factory.
template <Language LANGUAGE>
std::unique_ptr<BaseLocalization> Make() {
    return std::make_unique<BaseLocalization>(LANGUAGE);
}

// Expands to one row per argument, in the order given; ENGLISH first means that iteration starts
// with ENGLISH.
template <Language... LANGUAGES>
Table<Language, LocalizationFactory> BuildTable() {
    return Table<Language, LocalizationFactory>({{LANGUAGES, Make<LANGUAGES>}...});
}

}  // namespace

const Table<Language, LocalizationFactory>& Dictionaries::LanguageDictionary() {
    using enum Language;
    // Built on the first call and kept until the program ends, so the returned reference stays
    // valid.
    static const auto table = BuildTable<ENGLISH, SPANISH, PORTUGUESE, ITALIAN, FRENCH, GERMAN, HEBREW, CZECH,
                                         DANISH, CHINESE, JAPANESE, KOREAN, RUSSIAN, NORWEGIAN, SWEDISH,
                                         DUTCH, SERBIAN, CROATIAN, SLOVAK, INDONESIAN, POLISH, ROMANIAN,
                                         HUNGARIAN, UKRAINIAN, FINNISH, GREEK, TURKISH, ARABIC, BULGARIAN>();
    return table;
}
