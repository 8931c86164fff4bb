/*
 * Shows the empty place of a foundation, with a sign that depends on the game's rule and a colour
 * that depends on dark mode. Build creates the picture with a plain place, and Init then puts in
 * the proper sign and colour.
 */
#include "board/views/FoundationUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Image.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"

namespace {

// The sign on an empty foundation says which card it begins with, or what a pair must add up to.
const char* SignOf(MovingCardToFoundationRule rule) {
    if (rule == MovingCardToFoundationRule::BY_HIGHER_RANK) return "A";
    return rule == MovingCardToFoundationRule::PAIR_OF_THIRTEENS ? "13" : "empty";
}

}  // namespace

void FoundationUIConnector::Build() { image = AddPicture("place", "places/empty"); }

void FoundationUIConnector::Init(BaseSolitaireObject* container) {
    BaseSolitaireObjectUIConnector::Init(container);
    const BaseGameController* game = Game();
    // Without a game or rules the plain place stays. BY_HIGHER_RANK, for instance, leads to
    // cards/places/A.svg.
    const char* sign = game && game->Rules ? SignOf(game->Rules->MovingCardToFoundationRule) : "empty";
    image->SetSprite(Sprite::Load(std::string("cards/places/") + sign + ".svg"));
    AdjustToDarkMode();
}

void FoundationUIConnector::AdjustToLayout() {
    // Switches only the picture; the object itself isn't deactivated.
    image->SetOn(Layout().AreFoundationsVisible());
    BaseSolitaireObjectUIConnector::AdjustToLayout();
}

void FoundationUIConnector::ChangeOpacity(float alphaValue) { image->SetAlpha(alphaValue); }

// Reads the option anew at each call, so a change of DarkMode shows only after another call.
void FoundationUIConnector::AdjustToDarkMode() {
    const Singletons& registry = Registry();
    const auto& elements = *registry.InspectorData;
    image->SetColor(registry.OptionsManager->DarkMode ? elements.foundationColorDarkMode
                                                      : elements.foundationColorDayMode);
}
