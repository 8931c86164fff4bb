#include "storage/PlayerName.h"

#include "localization/CurrentLocalization.h"
#include "localization/LanguagePack.h"
#include "localization/Languages.h"
#include "runtime/base/Encoding.h"

namespace {

constexpr int MIN_PLAYER_NAME_LENGTH = 3;
constexpr int MIN_PLAYER_NAME_LENGTH_FOR_FAR_EAST_LANGUAGES = 2;
constexpr int MAX_PLAYER_NAME_LENGTH = 25;
constexpr auto PLAYER_NAME_FORBIDDEN_CHARACTERS =
    std::to_array<char>({'\'', '~', '/', '@', '%', ';', '&', '<', '>', '\\'});

}  // namespace

std::optional<std::string> FaultOfPlayerName(const std::string& name, bool isFarEast) {
    const BaseLocalization& texts = *CurrentLocalization();
    const int length = TextLength(name);
    if (length > MAX_PLAYER_NAME_LENGTH) return texts.TheNameIsTooLongText(MAX_PLAYER_NAME_LENGTH);
    if (isFarEast) {
        constexpr int LEAST = MIN_PLAYER_NAME_LENGTH_FOR_FAR_EAST_LANGUAGES;
        if (length < LEAST) return texts.TheNameIsTooShortText(LEAST);
    } else if (length - std::ranges::count(name, ' ') < MIN_PLAYER_NAME_LENGTH) {
        // The default name of an unnamed player may be from another language.
        const LanguageRow* origin = FindLanguageByPlayerName(name);
        if (!origin || !IsEastern(origin->pack().script))
            return texts.TheNameIsTooShortText(MIN_PLAYER_NAME_LENGTH);
    }
    const auto forbidden = std::ranges::find_first_of(name, PLAYER_NAME_FORBIDDEN_CHARACTERS);
    if (forbidden != name.end()) return texts.IsNotAllowedInTheNameText(static_cast<char32_t>(*forbidden));
    return {};
}

std::string PlayerNameAsTyped(const std::string& storedName) {
    const LanguageRow* origin = FindLanguageByPlayerName(storedName);
    const bool isBackwards = origin && origin->pack().script == Script::HEBREW;
    return isBackwards ? ReverseText(storedName) : storedName;
}
