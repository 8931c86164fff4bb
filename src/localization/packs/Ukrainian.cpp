// Ukrainian.
#include "localization/packs/Packs.h"

const LanguagePack& UkrainianPack() { return EnglishPack(); }
