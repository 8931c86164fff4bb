/*
 * Picks the store name, share link and mail addresses by AppData::ApplicationType, which is read
 * afresh on each call. The tables are built on the first call and last until the program ends, so
 * a caller may keep the reference. Each edition has its own share link; the mail addresses are
 * common to all.
 */
#include "localization/EditionTexts.h"

#include "core/AppData.h"

namespace {

const std::string SUPPORT = "support@solitaire.example";
const std::string PRIVACY = "privacy@solitaire.example";
const std::string GOOGLE_STORE = "Google Play Store";
const std::string SITE = "https://solitaire.example/";

}  // namespace

const EditionTexts& CurrentEditionTexts() {
    static const EditionTexts MARISEL = {GOOGLE_STORE, SITE + "marisel", SUPPORT, PRIVACY};
    static const EditionTexts DREVIK = {GOOGLE_STORE, SITE + "drevik", SUPPORT, PRIVACY};
    static const EditionTexts KELMAR = {GOOGLE_STORE, SITE + "kelmar", SUPPORT, PRIVACY};
    static const EditionTexts TRESSEN = {GOOGLE_STORE, SITE + "tressen", SUPPORT, PRIVACY};
    static const EditionTexts ALT_MARISEL = {"Galaxy Store", SITE + "galaxy", SUPPORT, PRIVACY};
    switch (AppData::ApplicationType) {
        case ApplicationType::ANDROID_DREVIK:
            return DREVIK;
        case ApplicationType::ANDROID_KELMAR:
            return KELMAR;
        case ApplicationType::ANDROID_TRESSEN:
            return TRESSEN;
        case ApplicationType::ANDROID_ALT_MARISEL:
            return ALT_MARISEL;
        // IOS_MARISEL has no case of its own and lands here, as would a type added later.
        default:
            return MARISEL;
    }
}
