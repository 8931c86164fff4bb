// A font of the interface with its materials, and the list from which languages choose.
#pragma once

#include "runtime/Use.h"
#include "runtime/text/Font.h"

struct FontSetup {
    const FontAsset* fontAsset = nullptr;
    const TextMaterial* defaultMaterial = nullptr;
    const TextMaterial* generalOutlineMaterial = nullptr;
    const TextMaterial* statsBarOutlineMaterial = nullptr;
    const TextMaterial* beveledMaterial = nullptr;
};

class ListOfFontSetups {
  public:
    // The fonts this game is built with; they live for the whole run.
    static const ListOfFontSetups& Built();
    // The language's font, but titles and buttons stay heavy where its family has that weight.
    static const FontAsset* KeepingWeight(const FontAsset* own, const FontAsset* ofLanguage);

    const std::vector<FontSetup>& FontSetups() const { return fontSetups; }

    std::vector<FontSetup> fontSetups;
};
