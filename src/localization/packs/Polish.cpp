// Polish.
#include "localization/packs/Packs.h"

const LanguagePack& PolishPack() { return EnglishPack(); }
