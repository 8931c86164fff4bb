// Romanian.
#include "localization/packs/Packs.h"

const LanguagePack& RomanianPack() { return EnglishPack(); }
