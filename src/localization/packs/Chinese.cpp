// Chinese.
#include "localization/packs/Packs.h"

const LanguagePack& ChinesePack() { return EnglishPack(); }
