#include "localization/BaseLocalization.h"

#include "core/EditionSettings.h"
#include "core/Singletons.h"
#include "localization/LanguagePack.h"
#include "localization/Languages.h"
#include "localization/Letters.h"
#include "localization/packs/Packs.h"
#include "runtime/base/Encoding.h"
#include "runtime/text/Arabic.h"
#include "ui/hub/UiManager.h"

namespace {

std::string LocalizedTexts::*const TEXTS[] = {
#define TEXT(key) &LocalizedTexts::key,
#include "localization/Texts.inc"
#undef TEXT
};

const std::unordered_map<std::string_view, std::string LocalizedTexts::*> TEXTS_BY_NAME = {
#define TEXT(key) {#key, &LocalizedTexts::key},
#include "localization/Texts.inc"
#undef TEXT
};

constexpr const char* REQUIRED = nullptr;
const char* const COMMON_PATTERNS[] = {
#define PATTERN(name, common) common,
#include "localization/Patterns.inc"
#undef PATTERN
};

const LanguageRow& RowOf(Language language) {
    const LanguageRow* row = FindLanguage(language);
    return row ? *row : *FindLanguage(Language::ENGLISH);
}

const LanguagePack& PackOf(Language language) {
    const LanguageRow& row = RowOf(language);
    return row.pack ? row.pack() : EnglishPack();
}

// The factor that turns sizes of the replaced language into sizes of the new one.
float RelativeScale(float scale, float previous) {
    if (scale * previous == 0) return scale;
    const float reciprocal = 1 / previous;
    return scale * reciprocal;
}

}  // namespace

BaseLocalization::BaseLocalization(::Language language, float previousLanguagePrimaryFontScale,
                                   float previousLanguageSecondFontScale,
                                   float previousLanguageThirdFontScale,
                                   float previousLanguageLineSpacingScale)
    : Language(language), _pack(PackOf(language)) {
    InitializeTexts();
    InitializeFieldsParameters();
    PrimaryFontScale = RelativeScale(LanguageSetup.PrimaryFontScale, previousLanguagePrimaryFontScale);
    SecondFontScale = RelativeScale(LanguageSetup.SecondFontScale, previousLanguageSecondFontScale);
    ThirdFontScale = RelativeScale(LanguageSetup.ThirdFontScale, previousLanguageThirdFontScale);
    LineSpacingScale = RelativeScale(LanguageSetup.LineSpacingScale, previousLanguageLineSpacingScale);
}

BaseLocalization::~BaseLocalization() = default;

void BaseLocalization::InitializeTexts() {
    const std::vector<FontSetup>& fonts = ListOfFontSetups::Built().FontSetups();
    const LanguageRow::Fonts& chosen = RowOf(Language).fonts;
    LanguageSetup = {
        fonts.at(chosen.primary), chosen.primaryScale,
        fonts.at(chosen.second),  chosen.secondScale,
        fonts.at(chosen.third),   chosen.thirdScale,
        fonts.at(chosen.menuBar), chosen.tutorialScale,
        chosen.lineSpacingScale,  Language != ::Language::ARABIC && Language != ::Language::HEBREW};

    for (const TextRow& row : _pack.texts) this->*TEXTS[static_cast<int>(row.key)] = row.text;
    // Texts may name each other in any order: FindText fills those that are still patterns.
    for (const auto text : TEXTS) {
        if ((this->*text).find('{') != std::string::npos) this->*text = Fill(this->*text);
    }
}

void BaseLocalization::InitializeFieldsParameters() {
    for (const LayoutChange& change : _pack.layout) change.Apply(*this);
}

bool BaseLocalization::EasternLanguage() const {
    return Language == ::Language::CHINESE || Language == ::Language::JAPANESE ||
           Language == ::Language::KOREAN;
}

bool BaseLocalization::LanguageHasZoomTranslations() const {
    switch (Language) {
        case ::Language::CROATIAN:
        case ::Language::CZECH:
        case ::Language::ITALIAN:
        case ::Language::SERBIAN:
        case ::Language::SLOVAK:
        case ::Language::TURKISH:
            return false;
        default:
            return true;
    }
}

bool BaseLocalization::SpeaksEnglishInstead() const { return !RowOf(Language).pack; }

std::string BaseLocalization::CorrectLetters(const std::string& text, bool shouldReverse) const {
    return SpeaksEnglishInstead() ? text : CorrectLettersOf(Language, text, shouldReverse);
}

std::string BaseLocalization::LanguageNativeText(::Language language) {
    const std::string name = RowOf(language).nativeName;
    // The lists show names in fields that only draw from left to right.
    if (language == ::Language::HEBREW) return ReverseText(name);
    if (language == ::Language::ARABIC) return ShapeArabic(name);
    return name;
}

std::string BaseLocalization::DefaultPlayerNameInCurrentLanguage() const {
    return DefaultPlayerNameForLanguage(Language);
}

std::string BaseLocalization::DefaultPlayerNameForLanguage(::Language language) {
    return RowOf(language).defaultPlayerName;
}

std::string BaseLocalization::IfNameIsDefaultConvertItToTheAppLanguage(const std::string& name) const {
    const auto& all = AllLanguages();
    const bool isDefault = std::any_of(all.begin(), all.end(),
                                       [&](const LanguageRow& row) { return row.defaultPlayerName == name; });
    return isDefault ? DefaultPlayerNameInCurrentLanguage() : name;
}

std::string BaseLocalization::Fill(std::string_view pattern, const PatternValues& values) const {
    const Pattern::Finder finder = [this](std::string_view name, const std::string& text) {
        return FindText(name, text);
    };
    return Pattern(values, finder).Fill(pattern);
}

std::string BaseLocalization::Build(PatternKey key, const PatternValues& values) const {
    for (const PatternRow& row : _pack.patterns) {
        if (row.key == key) return Fill(row.pattern, values);
    }
    const char* common = COMMON_PATTERNS[static_cast<int>(key)];
    return common ? Fill(common, values) : "";
}

std::optional<std::string> BaseLocalization::FindText(std::string_view name, const std::string& text) const {
    if (const auto key = TEXTS_BY_NAME.find(name); key != TEXTS_BY_NAME.end())
        return Fill(this->*key->second);
    if (name == "correct") return CorrectLetters(text, true);
    if (name == "reverse") return ReverseText(text);
    if (name == "format") return NumbersFormat(ParseInteger(text).value_or(0));
    if (name == "GetGamesSpriteAndText") return GetGamesSpriteAndText();
    if (name == "GetAndroidStoreName") return GetAndroidStoreName();
    if (name == "AppName") return AppName();
    if (name == "ShareLink") return ShareLink();
    if (name == "SupportAddress") return EditionSettings::Current().SUPPORT_EMAIL_ADDRESS;
    if (name == "PrivacyAddress") return EditionSettings::Current().PRIVACY_EMAIL_ADDRESS;
    if (name == "StatsBarLandscapeFontSize") return std::to_string(StatsBarLandscapeFontSize);
    if (name == "StatsTextColor") {
        const UiManager* ui = Singletons::Instance()->UIManager.get();
        return ui ? ui->StatsTextColor() : "";
    }
    return std::nullopt;
}
