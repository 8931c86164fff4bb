// Czech.
#include "localization/packs/Packs.h"

const LanguagePack& CzechPack() { return EnglishPack(); }
