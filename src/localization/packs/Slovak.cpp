// Slovak.
#include "localization/packs/Packs.h"

const LanguagePack& SlovakPack() { return EnglishPack(); }
