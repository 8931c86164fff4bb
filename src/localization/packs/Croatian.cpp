// Croatian.
#include "localization/packs/Packs.h"

const LanguagePack& CroatianPack() { return EnglishPack(); }
