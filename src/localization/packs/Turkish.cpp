// Turkish.
#include "localization/packs/Packs.h"

const LanguagePack& TurkishPack() { return EnglishPack(); }
