// The languages' texts, one file each in this folder.
#pragma once

struct LanguagePack;

const LanguagePack& ArabicPack();
const LanguagePack& BulgarianPack();
const LanguagePack& ChinesePack();
const LanguagePack& CroatianPack();
const LanguagePack& CzechPack();
const LanguagePack& DanishPack();
const LanguagePack& DutchPack();
const LanguagePack& EnglishPack();
const LanguagePack& FinnishPack();
const LanguagePack& FrenchPack();
const LanguagePack& GermanPack();
const LanguagePack& GreekPack();
const LanguagePack& HebrewPack();
const LanguagePack& HungarianPack();
const LanguagePack& IndonesianPack();
const LanguagePack& ItalianPack();
const LanguagePack& JapanesePack();
const LanguagePack& KoreanPack();
const LanguagePack& NorwegianPack();
const LanguagePack& PolishPack();
const LanguagePack& PortuguesePack();
const LanguagePack& RomanianPack();
const LanguagePack& RussianPack();
const LanguagePack& SerbianPack();
const LanguagePack& SlovakPack();
const LanguagePack& SpanishPack();
const LanguagePack& SwedishPack();
const LanguagePack& TurkishPack();
const LanguagePack& UkrainianPack();
