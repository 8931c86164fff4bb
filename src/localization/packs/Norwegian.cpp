// Norwegian.
#include "localization/packs/Packs.h"

const LanguagePack& NorwegianPack() { return EnglishPack(); }
