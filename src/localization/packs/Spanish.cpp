// Spanish.
#include "localization/packs/Packs.h"

const LanguagePack& SpanishPack() { return EnglishPack(); }
