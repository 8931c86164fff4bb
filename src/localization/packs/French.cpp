// French.
#include "localization/packs/Packs.h"

const LanguagePack& FrenchPack() { return EnglishPack(); }
