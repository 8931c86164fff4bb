#include "core/SystemLanguage.h"

#include "core/common/Lists.h"
#include "runtime/device/Device.h"

using namespace runtime;

namespace {

constexpr auto CIS_COUNTRIES_LANGUAGE_ISO_CODES =
    std::to_array<const char*>({"be", "uz", "kk", "ky", "az", "hy", "tk", "tg", "et", "lv"});

struct Row {
    const char* codes;  // between blanks
    const char* name;
    Language language;
    StartupLanguagePopup popup = StartupLanguagePopup::DONT_SHOW;
};

using enum Language;

constexpr Row ROWS[] = {
    {" ar ", "Arabic", ARABIC},
    {" be ", "Belarusian", RUSSIAN, StartupLanguagePopup::ENGLISH_OR_RUSSIAN},
    {" bg ", "Bulgarian", BULGARIAN},
    {" zh zh-CN zh-SG zh-Hans ", "ChineseSimplified", CHINESE},
    {" zh-TW zh-HK zh-MO zh-Hant ", "ChineseTraditional", CHINESE},
    {" cs ", "Czech", CZECH},
    {" da ", "Danish", DANISH},
    {" nl ", "Dutch", DUTCH},
    {" en ", "English", ENGLISH},
    {" fi ", "Finnish", FINNISH},
    {" fr ", "French", FRENCH},
    {" de ", "German", GERMAN},
    {" el ", "Greek", GREEK},
    {" he iw ", "Hebrew", HEBREW},
    {" hu ", "Hungarian", HUNGARIAN},
    {" id in ", "Indonesian", INDONESIAN},
    {" it ", "Italian", ITALIAN},
    {" ja ", "Japanese", JAPANESE},
    {" ko ", "Korean", KOREAN},
    {" no nb nn ", "Norwegian", NORWEGIAN},
    {" pl ", "Polish", POLISH},
    {" pt ", "Portuguese", PORTUGUESE},
    {" ro ", "Romanian", ROMANIAN},
    {" ru ", "Russian", RUSSIAN},
    {" sr ", "SerboCroatian", SERBIAN},
    {" hr ", "SerboCroatian", CROATIAN},
    {" bs sh cnr ", "SerboCroatian", SERBIAN, StartupLanguagePopup::SERBIAN_OR_CROATIAN},
    {" sk ", "Slovak", SLOVAK},
    {" es ", "Spanish", SPANISH},
    {" sv ", "Swedish", SWEDISH},
    {" tr ", "Turkish", TURKISH},
    {" uk ", "Ukrainian", UKRAINIAN},
};

const Row* Find(const std::string& code) {
    const auto row = std::find_if(std::begin(ROWS), std::end(ROWS), [&](const Row& one) {
        return std::string_view(one.codes).find(" " + code + " ") != std::string_view::npos;
    });
    return row == std::end(ROWS) ? nullptr : row;
}

}  // namespace

SystemLanguage SystemLanguage::Current() { return Of(Device::Current().SystemLanguage()); }

SystemLanguage SystemLanguage::Of(const std::string& code) {
    const std::string language = code.substr(0, code.find('-'));
    const Row* row = Find(code);
    if (!row) row = Find(language);
    if (row) return {row->name, row->language, row->popup};

    const bool mayReadRussian = Contains(CIS_COUNTRIES_LANGUAGE_ISO_CODES, language);
    return {language, ENGLISH,
            mayReadRussian ? StartupLanguagePopup::ENGLISH_OR_RUSSIAN : StartupLanguagePopup::DONT_SHOW};
}
