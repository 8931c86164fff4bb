// Korean.
#include "localization/packs/Packs.h"

const LanguagePack& KoreanPack() { return EnglishPack(); }
