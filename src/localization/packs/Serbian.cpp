// Serbian.
#include "localization/packs/Packs.h"

const LanguagePack& SerbianPack() { return EnglishPack(); }
