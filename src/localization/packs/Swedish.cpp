// Swedish.
#include "localization/packs/Packs.h"

const LanguagePack& SwedishPack() { return EnglishPack(); }
