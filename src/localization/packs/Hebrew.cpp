// Hebrew.
#include "localization/packs/Packs.h"

const LanguagePack& HebrewPack() { return EnglishPack(); }
