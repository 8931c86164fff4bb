// The languages' texts, one file each in this folder.
#pragma once

struct LanguagePack;

const LanguagePack& EnglishPack();
