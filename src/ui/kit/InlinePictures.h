// The pictures that wordings name in their sprite tags: the games button, journeys' tokens, cards and ranks.
#pragma once

namespace kit {

// Makes them known to every text field. Only the first call does anything.
void DefineInlinePictures();

}  // namespace kit
