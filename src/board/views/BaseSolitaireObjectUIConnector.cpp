#include "board/views/BaseSolitaireObjectUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "engine/controllers/BaseGameController.h"
#include "localization/letters/FontSetup.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "ui/hub/AllElementsForUIFromInspector.h"

BaseGameController* BaseSolitaireObjectUIConnector::Game() { return Singletons::Instance()->Game.get(); }

BaseLayoutManager& BaseSolitaireObjectUIConnector::Layout() { return *Singletons::Instance()->LayoutManager; }

void BaseSolitaireObjectUIConnector::Woken() {
    if (std::exchange(_built, true)) return;
    PlaceOnBoard();
    Build();
}

void BaseSolitaireObjectUIConnector::PlaceOnBoard() {
    const auto* elements = Singletons::Instance()->InspectorData.get();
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

Vector2 BaseSolitaireObjectUIConnector::GetAnchoredPositionForCard(int cardPositionInContainer) const {
    return Rect().Position() + Layout().GetCardPosition(Container->ContainerType, cardPositionInContainer);
}

void BaseSolitaireObjectUIConnector::Redraw(float) {
    if (!Container) return;
    int index = 0;
    for (const Card* card : Container->Cards) {
        const Vector2 place = GetAnchoredPositionForCard(index++);
        if (auto* view = card->CardUIConnector.get()) MoveCardTo(*view, place, 0);
    }
}

void BaseSolitaireObjectUIConnector::DisableGO() { GetObject().SetActive(false); }

Vector2 BaseSolitaireObjectUIConnector::GetNextTopCardAnchoredPosition() const {
    return GetAnchoredPositionForCard(Container->CardsCount());
}

void BaseSolitaireObjectUIConnector::ChangeOpacity(float) {}

void BaseSolitaireObjectUIConnector::Clicked(const Pointer&) {}

void BaseSolitaireObjectUIConnector::MoveCardTo(CardUIConnector& card, Vector2 target,
                                                float animationDuration) {
    card.PrepareForRedraw();
    if (animationDuration > 0 && IsActive()) {
        card.RedrawCoroutine = Start(GlideCard(card, target, animationDuration));
    } else {
        card.Rect().SetPosition(target);
        card.ResumeJourneyJump();
    }
}

Routine BaseSolitaireObjectUIConnector::GlideCard(Ref<CardUIConnector> card, Vector2 target,
                                                  float animationDuration) {
    const Vector2 origin = card->Rect().Position();
    for (const Span span(animationDuration); card && !span.IsOver();) {
        card->Rect().SetPosition(Lerp(origin, target, Clamp01(span.Progress())));
        co_await NextFrame();
    }
    if (!card) co_return;
    card->Rect().SetPosition(target);
    card->ResumeJourneyJump();
}
