/*
 * Holds the localization in use: one pointer owns it, and a separate reference is what callers
 * read.
 */
#include "localization/CurrentLocalization.h"

namespace {

std::unique_ptr<BaseLocalization> owned;
Ref<BaseLocalization> current;

}  // namespace

const Ref<BaseLocalization>& CurrentLocalization() { return current; }

void SetCurrentLocalization(std::unique_ptr<BaseLocalization> localization) {
    // Switched before the assignment below destroys the old object, so it does not point at a
    // deleted one.
    current = localization.get();
    owned = std::move(localization);
}

void ChangeLocalization(Language language) {
    SetCurrentLocalization(std::make_unique<BaseLocalization>(language));
}
