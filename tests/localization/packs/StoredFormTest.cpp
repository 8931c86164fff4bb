// Wordings that are read from the right, on their way from the pack to the field.
#include "localization/letters/StoredForm.h"

#include <gtest/gtest.h>

#include "localization/Language.h"
#include "localization/letters/Letters.h"

TEST(StoredForm, HebrewTurnsNumbersLatinWordsAndBrackets) {
    const std::pair<std::string, std::string> cases[] = {
        {"רצף 25, או 25,000.", "רצף 52, או 000,52."},
        {"ל-99.99% (בערך)", "ל-%99.99 )בערך("},
        {"ניקוד: <color=#FFE500>-52</color>", "ניקוד: <color=#FFE500>25-</color>"},
        {"ב-Play Store או a.b@c.org.", "ב-erotS yalP או gro.c@b.a."},
        {"3/10\n12 " + AlreadyStored("12"), "01/3\n21 12"},
    };
    for (const auto& [wording, stored] : cases) EXPECT_EQ(ToStoredForm(Language::HEBREW, wording), stored);
}

TEST(StoredForm, ArabicTurnsTagsAndLines) {
    const std::pair<std::string, std::string> cases[] = {
        {"<size=68><color=yellow>فوز 25</color></size>", "<wolley=roloc><86=ezis>فوز <ezis/><roloc/>25"},
        {"أولًا.\n\n3. ثم", ".3 ثم\n\nأولًا."},
        {"Play Store " + AlreadyStored("<u>\n"), "Play Store <u>\n"},
    };
    for (const auto& [wording, stored] : cases) EXPECT_EQ(ToStoredForm(Language::ARABIC, wording), stored);
}

TEST(StoredForm, ArabicReachesTheFieldAsHebrewDoes) {
    const std::string wording = "<sprite=\"a\" name=\"b\"><size=30> </size>و 1,500 (و)\nو: -7 a@b.org.";
    EXPECT_EQ(CorrectLettersOf(Language::ARABIC, ToStoredForm(Language::ARABIC, wording), true),
              "<sprite=\"a\" name=\"b\"><size=30> </size>ﻭ 005,1 )ﻭ(\nﻭ: 7- gro.b@a.");
}
