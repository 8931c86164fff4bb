// Finnish.
#include "localization/packs/Packs.h"

const LanguagePack& FinnishPack() { return EnglishPack(); }
