/*
 * Gives a container of cards its place, size and scale on the board and tells the card views where
 * their homes are. Init binds the container and must come before AdjustToLayout, which places it
 * and redraws. Redraw chooses a spread, the cards as they are to be shown, and Show turns it into
 * positions and lets the cards glide there. The spread is kept between calls because the container
 * can be ahead of what the player sees while flights wait.
 */
#include "board/views/BaseSolitaireObjectUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/letters/FontSetup.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "ui/hub/AllElementsForUIFromInspector.h"

BaseGameController* BaseSolitaireObjectUIConnector::Game() { return Registry().Game.get(); }

BaseLayoutManager& BaseSolitaireObjectUIConnector::Layout() { return *Registry().LayoutManager; }

void BaseSolitaireObjectUIConnector::Woken() {
    // A second waking changes nothing, so the pictures are built once.
    if (std::exchange(_built, true)) return;
    PlaceOnBoard();
    Build();
}

void BaseSolitaireObjectUIConnector::PlaceOnBoard() {
    const auto* elements = Registry().InspectorData.get();
    const Object* size = elements ? elements->cardPrefabRT.get() : nullptr;
    Rect().SetAnchor({0, 1});
    Rect().SetPivot({BaseLayoutManager::SOLITAIRE_OBJECTS_X_PIVOT, 1});
    Rect().SetSize(size ? size->Rect().Size() : Vector2{240, 336});
}

Image& BaseSolitaireObjectUIConnector::AddPicture(const char* name, const std::string& art, float margin) {
    Object& picture = GetObject().CreateChild(name);
    picture.Rect().Fill({-margin, -margin, -margin, -margin});
    auto& image = picture.Add<Image>(Sprite::Load("cards/" + art + ".svg"));
    return image;
}

const FontAsset* BaseSolitaireObjectUIConnector::SignFont() {
    constexpr size_t LARGE_WORDS = 6;  // place in the list of fonts
    return ListOfFontSetups::Built().FontSetups()[LARGE_WORDS].fontAsset;
}

void BaseSolitaireObjectUIConnector::Init(BaseSolitaireObject* container) {
    Container = container;
    // Without this, Redraw could go on showing the cards of the previous container.
    _spread = nullptr;
    Rect().SetLocalPosition({});
    SetScale();
}

void BaseSolitaireObjectUIConnector::SetScale() {
    const float scale = Layout().Scale;
    Rect().SetScale({scale, scale, 1});
}

void BaseSolitaireObjectUIConnector::AdjustToLayout() {
    Rect().SetPosition(Layout().GetPosition(Container->ContainerType, Container->Id));
    SetScale();
    Redraw(0);
}

void BaseSolitaireObjectUIConnector::DisableGO() { GetObject().SetActive(false); }

Vector2 BaseSolitaireObjectUIConnector::GetNextTopCardAnchoredPosition() const {
    // Places count from 0, so with five cards this asks for place 5, the first free one.
    return GetAnchoredPositionForCard(Container->CardsCount());
}

void BaseSolitaireObjectUIConnector::ChangeOpacity(float) {}

void BaseSolitaireObjectUIConnector::Clicked(const Pointer&) {}

// --- Where cards lie

Spread BaseSolitaireObjectUIConnector::CurrentSpread() const {
    return {{Container->Cards.begin(), Container->Cards.end()}, {}, {}};
}

Vector2 BaseSolitaireObjectUIConnector::PlaceIn(const Spread&, int cardPositionInContainer) const {
    return Rect().Position() + Layout().GetCardPosition(Container->ContainerType, cardPositionInContainer);
}

Vector2 BaseSolitaireObjectUIConnector::GetAnchoredPositionForCard(int cardPositionInContainer) const {
    // Reads the container as it is now, not the kept spread, so the result can differ from the
    // picture.
    return PlaceIn(CurrentSpread(), cardPositionInContainer);
}

void BaseSolitaireObjectUIConnector::Show(const SpreadPtr& spread, float animationDuration) {
    _spread = spread;
    int index = 0;
    for (const Card* card : spread->cards) {
        const Vector2 place = PlaceIn(*spread, index++);
        auto* view = card->CardUIConnector.get();
        // The index has already moved on, so a card that is skipped leaves its place open: if the
        // second of three is away, the others get places 0 and 2.
        if (!view || !view->IsHome(*this)) continue;
        view->SetHome(*this, place);
        view->GlideHome(animationDuration);
    }
}

void BaseSolitaireObjectUIConnector::Redraw(float animationDuration) {
    if (!Container) return;
    const auto* movement = Registry().MovementManager.get();
    if (!_spread || !movement || !movement->IsToChange(*this)) {
        _spread = std::make_shared<const Spread>(CurrentSpread());
        // Show passes over cards whose home is elsewhere, so those of a fresh spread are first
        // made at home here, keeping their old place until Show sets the new one.
        for (const Card* card : _spread->cards) {
            if (auto* view = card->CardUIConnector.get()) view->SetHome(*this, view->Home());
        }
    }
    Show(_spread, animationDuration);
}
