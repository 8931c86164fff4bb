// Dutch.
#include "localization/packs/Packs.h"

const LanguagePack& DutchPack() { return EnglishPack(); }
