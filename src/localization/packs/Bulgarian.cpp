// Bulgarian.
#include "localization/packs/Packs.h"

const LanguagePack& BulgarianPack() { return EnglishPack(); }
