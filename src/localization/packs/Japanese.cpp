// Japanese.
#include "localization/packs/Packs.h"

const LanguagePack& JapanesePack() { return EnglishPack(); }
