// Portuguese.
#include "localization/packs/Packs.h"

const LanguagePack& PortuguesePack() { return EnglishPack(); }
