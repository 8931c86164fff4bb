// Hungarian.
#include "localization/packs/Packs.h"

const LanguagePack& HungarianPack() { return EnglishPack(); }
