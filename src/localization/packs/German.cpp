// German.
#include "localization/packs/Packs.h"

const LanguagePack& GermanPack() { return EnglishPack(); }
