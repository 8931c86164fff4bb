// Russian.
#include "localization/packs/Packs.h"

const LanguagePack& RussianPack() { return EnglishPack(); }
