#include "localization/CurrentLocalization.h"

#include "localization/Language.h"
#include "runtime/text/Capitals.h"

namespace {

std::unique_ptr<BaseLocalization> owned;
Ref<BaseLocalization> current;

}  // namespace

const Ref<BaseLocalization>& CurrentLocalization() { return current; }

void SetCurrentLocalization(std::unique_ptr<BaseLocalization> localization) {
    SetTurkishCasing(localization && localization->Language == Language::TURKISH);
    current = localization.get();
    owned = std::move(localization);
}

void ChangeLocalization(Language language) {
    SetCurrentLocalization(std::make_unique<BaseLocalization>(language));
}
