#include "board/views/FoundationUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Image.h"
#include "storage/OptionsManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"

void FoundationUIConnector::Build() { image = AddPicture("place", "places/empty"); }

void FoundationUIConnector::Init(BaseSolitaireObject* container) {
    BaseSolitaireObjectUIConnector::Init(container);
    // The sign tells with which card it begins.
    const BaseGameController* game = Game();
    const bool beginsWithAce =
        game && game->Rules &&
        game->Rules->MovingCardToFoundationRule == MovingCardToFoundationRule::BY_HIGHER_RANK;
    image->SetSprite(Sprite::Load(beginsWithAce ? "cards/places/A.svg" : "cards/places/empty.svg"));
    AdjustToDarkMode();
}

void FoundationUIConnector::AdjustToLayout() {
    image->SetOn(Layout().AreFoundationsVisible());
    BaseSolitaireObjectUIConnector::AdjustToLayout();
}

void FoundationUIConnector::ChangeOpacity(float alphaValue) { image->SetAlpha(alphaValue); }

void FoundationUIConnector::AdjustToDarkMode() {
    const auto* registry = Singletons::Instance();
    const auto& elements = *registry->InspectorData;
    image->SetColor(registry->OptionsManager->DarkMode ? elements.foundationColorDarkMode
                                                       : elements.foundationColorDayMode);
}
