// Italian.
#include "localization/packs/Packs.h"

const LanguagePack& ItalianPack() { return EnglishPack(); }
