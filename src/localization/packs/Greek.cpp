// Greek.
#include "localization/packs/Packs.h"

const LanguagePack& GreekPack() { return EnglishPack(); }
