// Indonesian.
#include "localization/packs/Packs.h"

const LanguagePack& IndonesianPack() { return EnglishPack(); }
