// The language object: fonts, factors, names; and how a text gets into a field.
#include <gtest/gtest.h>

#include "core/EnumName.h"
#include "core/common/CorvelCommon.h"
#include "localization/CurrentLocalization.h"
#include "localization/Language.h"
#include "localization/Languages.h"
#include "localization/LocalizationText.h"
#include "localization/letters/Letters.h"
#include "localization/letters/StoredForm.h"
#include "runtime/base/Encoding.h"
#include "runtime/text/Markup.h"
#include "runtime/text/Text.h"
#include "ui/kit/InlinePictures.h"

namespace {

// ChangeLocalization sets one current language for the whole process. The destructor clears it
// after each test, so that no test starts with the language of the one before; the last check in
// Letters depends on this.
struct Languages : testing::Test {
    ~Languages() override { SetCurrentLocalization(nullptr); }
};

}  // namespace

// Equal counts together with a hit for every member leave no room for a second row of the same
// language.
TEST_F(Languages, EachIsThereOnce) {
    EXPECT_EQ(AllLanguages().size(), EnumMembers<Language>().size());
    for (const Language language : EnumMembers<Language>()) {
        // This is an ASSERT because the lines below build a localization for the language, which
        // makes sense only when its row exists.
        ASSERT_NE(FindLanguage(language), nullptr) << EnumName(language);
        const BaseLocalization localization(language);
        EXPECT_EQ(localization.Language, language);
        EXPECT_FALSE(localization.Close.empty());
    }
}

// The factors must be applied to the size the field had at first, not to the size left by the last
// filling. Slovak turns 100 into 94 and a spacing of -20 into -16. If factors piled up, a second
// filling would give 88.36, and the field filled in Hebrew before, at 85, would come to 79.9.
TEST_F(Languages, AFieldCarriesItsLanguagesFactorOnce) {
    const auto fill = [](Text& field) { CorvelCommon::SetTextField(field, {"x", FontType::PRIMARY}); };
    Text lasting, fresh;
    for (Text* field : {&lasting, &fresh}) {
        field->SetFontSize(100);
        field->SetLineSpacing(-20);
    }
    ChangeLocalization(Language::HEBREW);
    fill(lasting);
    ChangeLocalization(Language::SLOVAK);
    // Each field is filled twice, one of them twice in a row and the other with a different
    // field's fillings in between, so a repeated factor would show in either case.
    for (Text* field : {&lasting, &fresh, &fresh, &lasting}) {
        fill(*field);
        EXPECT_FLOAT_EQ(field->FontSize(), 94);
        EXPECT_FLOAT_EQ(field->LineSpacing(), -16);
    }
    // A size set from outside counts as a new starting point, even though the field already
    // carries a factor. The result is again 94, neither 100 nor 94 * 0.94.
    fresh.SetFontSize(100);  // a window that sets the size again before each filling
    fill(fresh);
    EXPECT_FLOAT_EQ(fresh.FontSize(), 94);
}

// In Turkish a small i becomes İ, while general upper-casing would make it I. The size tag
// contains an i as well and has to stay readable as markup, or it would turn up in the visible
// text.
TEST_F(Languages, TurkishCapitalsAreDotted) {
    ChangeLocalization(Language::TURKISH);
    Text ordinary, capitals;
    capitals.SetUpperCase(true);
    for (Text* field : {&ordinary, &capitals})
        CorvelCommon::SetTextField(*field, {"Yeni <size=60>ipucu</size> hazır", FontType::PRIMARY});
    EXPECT_EQ(ordinary.VisibleText(), "Yeni ipucu hazır");
    EXPECT_EQ(capitals.VisibleText(), "YENİ İPUCU HAZIR");
    // The same field now gets English text and a plain I, so the dotting follows the current
    // language and does not stick to the field.
    ChangeLocalization(Language::ENGLISH);
    CorvelCommon::ChangeText(capitals, "Quit");
    EXPECT_EQ(capitals.VisibleText(), "QUIT");
}

// Hebrew and Japanese need the font of their own text, while English keeps the one the field was
// given. English stands between the two, so the field must find its way back to its own weight
// after a foreign font had replaced it.
TEST_F(Languages, AFieldKeepsItsWeightThroughForeignScripts) {
    const std::vector<FontSetup>& fonts = ListOfFontSetups::Built().FontSetups();
    // The two weights are picked by position, so a change to the order of the font setups has to
    // be followed here.
    const FontAsset *bold = fonts[0].fontAsset, *extraBold = fonts[6].fontAsset;
    for (const FontAsset* own : {bold, extraBold}) {
        Text field;
        field.SetFont(own);
        for (const Language language : {Language::HEBREW, Language::ENGLISH, Language::JAPANESE}) {
            ChangeLocalization(language);
            // The text is built after the change of language because it takes its font from the
            // localization current at that time.
            const LocalizationText words("x", FontType::FOURTH);
            CorvelCommon::SetTextField(field, words);
            EXPECT_EQ(field.Font(), language == Language::ENGLISH ? own : words.Font) << EnumName(language);
        }
    }
}

// Unicode gives many Japanese and Chinese characters the same code points although their shapes
// differ. Only the font can tell them apart, so the two languages must not share one.
TEST_F(Languages, JapaneseTakesItsOwnFormsOfChineseCharacters) {
    const BaseLocalization japanese(Language::JAPANESE), chinese(Language::CHINESE);
    EXPECT_NE(japanese.LanguageSetup.PrimaryFont.fontAsset, chinese.LanguageSetup.PrimaryFont.fontAsset);
}

TEST_F(Languages, EveryPictureThatATextNamesExists) {
    // The pictures have to be defined before ReadMarkup looks for their names.
    kit::DefineInlinePictures();
    for (const Language language : {Language::ENGLISH, Language::HEBREW, Language::ARABIC}) {
        const BaseLocalization texts(language);
        std::string all = texts.CorrectLetters(texts.TapGamesToSwitchGameType, true);
        for (int journey = 0; journey < 8; ++journey) all += texts.JourneyTokenExplanation(journey);
        all += texts.GetCardRepresentation(Suit{3}, Rank{12}) + texts.GetSpriteRepresentaionOfRank(Rank{12});
        // The number is the exact sum over the hint about switching games, the eight token
        // explanations, one card and one rank. A text that gains or loses a picture changes it,
        // and it has to be the same in all three languages.
        EXPECT_EQ(ReadMarkup(all, true).sprites.size(), 11u) << EnumName(language);
    }
}

// InLines and FirstLineOf have to agree on where the line that is read first stands, for
// left-to-right and right-to-left languages alike.
TEST_F(Languages, TheFirstLineIsTheOneThatIsReadFirst) {
    for (const Language language : {Language::ENGLISH, Language::HEBREW, Language::ARABIC}) {
        const BaseLocalization texts(language);
        EXPECT_EQ(texts.FirstLineOf(texts.InLines({"first", "second"})), "first") << EnumName(language);
    }
    // The fixed texts of a localization are kept in their stored form, so the expected sentence is
    // converted before it is compared.
    const BaseLocalization arabic(Language::ARABIC);
    EXPECT_EQ(arabic.FirstLineOf(arabic.ThisJourneyIsOverReadyForMore),
              ToStoredForm(Language::ARABIC, "انتهت هذه الرحلة."));
}

TEST_F(Languages, LayoutValues) {
    const BaseLocalization english(Language::ENGLISH);
    EXPECT_EQ(english.OptionDescriptionFontSize, 52);
    EXPECT_EQ(english.FreecellReadMoreVerticalAlignment, VerticalAlign::MIDLINE);
    EXPECT_EQ(english.OptionHeaderFontSize, 65);
}

// A default name of any known language is replaced by the default of the app's language: the
// German "Anonym" becomes "Anonymous" in English. The comparison minds capitals, so "anonym"
// counts as a name the player chose and stays.
TEST_F(Languages, PlayerNames) {
    const BaseLocalization english(Language::ENGLISH), german(Language::GERMAN), arabic(Language::ARABIC);
    EXPECT_EQ(english.IfNameIsDefaultConvertItToTheAppLanguage("Anonym"), "Anonymous");
    EXPECT_EQ(german.IfNameIsDefaultConvertItToTheAppLanguage("Anonym"), "Anonym");
    EXPECT_EQ(german.IfNameIsDefaultConvertItToTheAppLanguage("anonym"), "anonym");
    EXPECT_EQ(arabic.IfNameIsDefaultConvertItToTheAppLanguage("Anonymous"), "Anonymous");
    EXPECT_EQ(BaseLocalization::DefaultPlayerNameForLanguage(Language{23}), "Anonymous");
    EXPECT_EQ(BaseLocalization::LanguageNativeText(Language{23}), "English");
    // The Hebrew name is held with its letters in reverse order, hence the reversed expectation.
    EXPECT_EQ(BaseLocalization::LanguageNativeText(Language::HEBREW), ReverseText("עברית"));
}

TEST_F(Languages, Letters) {
    // Markup keeps its small i.
    EXPECT_EQ(DotCapitals("<size=60>bir</size> <sprite=\"icon\"> i<3 ıI"),
              "<size=60>bİr</size> <sprite=\"icon\"> İ<3 ıI");
    EXPECT_EQ(CorrectLettersOf(Language::HEBREW, "שלום 12", true), "שלום 12");
    const std::string onScreen = CorrectLettersOf(Language::ARABIC, "لعبة 25", false);
    // Digits keep their left-to-right order inside Arabic text, so 25 must not come out as 52.
    // With true as the last argument the result is the exact mirror image of this one.
    EXPECT_NE(onScreen.find("25"), std::string::npos);
    EXPECT_EQ(CorrectLettersOf(Language::ARABIC, "لعبة 25", true), ReverseText(onScreen));
    // Before any language is set, texts stay as they are.
    EXPECT_EQ(CorvelCommon::CorrectLetters("text", true), "text");
}

// A kind of font decides both which font of the language is used and which factor applies.
// TUTORIAL and SECONDARY_INSTANTIATED share the second font but scale by 0.97 and 0.96; the menu
// bar font keeps its full size. The line spacing factor is the same for all.
TEST_F(Languages, KindsOfFonts) {
    ChangeLocalization(Language::DUTCH);  // factors 0.92, 0.96, 0.92; tutorial 0.97
    const LanguageSetup& setup = CurrentLocalization()->LanguageSetup;
    struct Case {
        FontType type;
        // A reference into the current localization's setup, so the language must not change while
        // the cases are walked through.
        const FontSetup& font;
        float scale;
        float lineSpacing;
    };
    for (const Case& one : std::vector<Case>{
             {FontType::PRIMARY, setup.PrimaryFont, 0.92f, 0.9f},
             {FontType{1}, setup.PrimaryFont, 0.92f, 0.9f},
             {FontType::TUTORIAL, setup.SecondFont, 0.97f, 0.9f},
             {FontType::PRIMARY_INSTANTIATED, setup.PrimaryFont, 0.92f, 0.9f},
             {FontType::SECONDARY_INSTANTIATED, setup.SecondFont, 0.96f, 0.9f},
             {FontType::THIRD, setup.ThirdFont, 0.92f, 0.9f},
             {FontType::THIRD_INSTANSIATED, setup.ThirdFont, 0.92f, 0.9f},
             {FontType::FOURTH, setup.MenuBarFont, 1, 0.9f},
             {FontType::FOURTH_INSTANTIATED, setup.MenuBarFont, 1, 0.9f},
         }) {
        SCOPED_TRACE(static_cast<int>(one.type));
        const LocalizationText text("x", one.type, FontMaterialType::BEVELED);
        EXPECT_EQ(text.Font, one.font.fontAsset);
        EXPECT_EQ(text.FontMaterial, one.font.beveledMaterial);
        EXPECT_EQ(text.Scale, one.scale);
        EXPECT_EQ(text.LineSpacingScale, one.lineSpacing);
    }
}

// The Hebrew factors are 0.85 for the size and 0.45 for the line spacing: 100 becomes 85 and -20
// becomes -9. Filling the field also turns it to the right-to-left direction and aligns it to the
// right.
TEST_F(Languages, FieldsTakeTextFontSizeAndMaterial) {
    ChangeLocalization(Language::HEBREW);
    Text field;
    field.SetFontSize(100);
    field.SetLineSpacing(-20);
    const LocalizationText data("x", FontType::PRIMARY_INSTANTIATED, FontMaterialType::STRONG_OUTLINE);
    CorvelCommon::SetTextField(field, data, true);
    EXPECT_EQ(field.GetText(), "x");
    EXPECT_FLOAT_EQ(field.FontSize(), 85);
    EXPECT_FLOAT_EQ(field.LineSpacing(), -9);
    EXPECT_EQ(field.Font(), data.Font);
    EXPECT_EQ(field.Material(), data.FontMaterial);
    EXPECT_EQ(field.Horizontal(), HorizontalAlign::RIGHT);
    EXPECT_EQ(field.Vertical(), VerticalAlign::MIDLINE);
    EXPECT_TRUE(field.IsRightToLeft());
    // SetAlignText moves the vertical alignment away from the midline, so the midline has to be
    // checked before this call.
    CorvelCommon::SetAlignText(field);
    EXPECT_EQ(field.Vertical(), VerticalAlign::CAP_LINE);
}
