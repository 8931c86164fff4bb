// Arabic.
#include "localization/packs/Packs.h"

const LanguagePack& ArabicPack() { return EnglishPack(); }
