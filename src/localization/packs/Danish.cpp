// Danish.
#include "localization/packs/Packs.h"

const LanguagePack& DanishPack() { return EnglishPack(); }
