/*
 * Registers under fixed names the pictures that texts can show inline. Single icons get a list of
 * one picture; card and rank sets get a numbered list, where the position in the list equals the
 * number in the file's name.
 */
#include "ui/kit/InlinePictures.h"

#include "runtime/Use.h"
#include "runtime/text/Text.h"

namespace kit {
namespace {

SpritePtr Picture(const std::string& name) { return Sprite::Load("inline/" + name + ".svg"); }

// Counts from zero: "ranks/" with 13 loads inline/ranks/0.svg to inline/ranks/12.svg.
std::vector<SpritePtr> Numbered(const std::string& folder, int count) {
    std::vector<SpritePtr> pictures;
    for (int index = 0; index < count; ++index) pictures.push_back(Picture(folder + std::to_string(index)));
    return pictures;
}

}  // namespace

void DefineInlinePictures() {
    static bool areDefined = false;
    // exchange returns the old value and sets the flag in one step, so later calls leave here.
    if (std::exchange(areDefined, true)) return;
    for (const char* name :
         {"icoGames", "icoPlaneYellow", "icoCakeYellow", "icoFishYellow", "icoPenguinYellow", "icoHarpYellow",
          "icoLeafYellow", "icoPawYellow", "icoRocketYellow"}) {
        Text::DefineSprites(name, {Picture(name)});
    }
    Text::DefineSprites("icoGamesH", {Picture("from-the-right/icoGames")});
    Text::DefineSprites("journeyExplanationRankCards", Numbered("ranks/", 13));
    Text::DefineSprites("journeyExplanationSpecificCards", Numbered("cards/", 52));
}

}  // namespace kit
