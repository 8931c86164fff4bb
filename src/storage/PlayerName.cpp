#include "storage/PlayerName.h"

#include "core/Constants.h"
#include "localization/BaseLocalization.h"
#include "localization/CurrentLocalization.h"
#include "localization/Language.h"
#include "runtime/base/Encoding.h"

std::optional<std::string> FaultOfPlayerName(const std::string& name, bool isFarEast) {
    const BaseLocalization& texts = *CurrentLocalization();
    const int length = TextLength(name);
    if (length > Constants::MAX_PLAYER_NAME_LENGTH)
        return texts.TheNameIsTooLongText(Constants::MAX_PLAYER_NAME_LENGTH);
    if (isFarEast) {
        constexpr int LEAST = Constants::MIN_PLAYER_NAME_LENGTH_FOR_FAR_EAST_LANGUAGES;
        if (length < LEAST) return texts.TheNameIsTooShortText(LEAST);
    } else if (length - std::ranges::count(name, ' ') < Constants::MIN_PLAYER_NAME_LENGTH) {
        const auto isItsDefault = [&](Language language) {
            return name == BaseLocalization::DefaultPlayerNameForLanguage(language);
        };
        if (std::ranges::none_of(std::array{Language::CHINESE, Language::JAPANESE, Language::KOREAN},
                                 isItsDefault)) {
            return texts.TheNameIsTooShortText(Constants::MIN_PLAYER_NAME_LENGTH);
        }
    }
    const auto forbidden = std::ranges::find_first_of(name, Constants::PLAYER_NAME_FORBIDDEN_CHARACTERS);
    if (forbidden != name.end()) return texts.IsNotAllowedInTheNameText(static_cast<char32_t>(*forbidden));
    return {};
}

std::string PlayerNameAsTyped(const std::string& storedName) {
    const bool isBackwards = storedName == BaseLocalization::DefaultPlayerNameForLanguage(Language::HEBREW);
    return isBackwards ? ReverseText(storedName) : storedName;
}
