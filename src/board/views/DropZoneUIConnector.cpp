#include "board/views/DropZoneUIConnector.h"

#include "board/layouts/BaseLayoutManager.h"
#include "board/views/CardUIConnector.h"
#include "engine/cards/BaseSolitaireObject.h"
#include "runtime/draw/Image.h"
#include "runtime/input/OverlapBox.h"
#include "runtime/scene/Object.h"

namespace {
constexpr float MARK_MARGIN = 14;
}

void DropZoneMark::Build() {
    _mark = AddPicture("mark", "target", MARK_MARGIN);
    _mark->SetTakesTaps(false);
    _mark->SetOn(false);
    _collider = GetObject().CreateChild("collider").Add<OverlapBox>();
}

void DropZoneMark::Init(BaseSolitaireObject* container) {
    BaseSolitaireObjectUIConnector::Init(container);
    const BaseSolitaireObjectUIConnector& place = *container->UIConnector();
    const Vector2 slot = place.GetNextTopCardAnchoredPosition();
    Rect().SetPosition(slot);
    // A pile takes a card wherever it is dropped on it, and so does a foundation that is fanned sideways.
    const Vector2 fan = (place.Rect().Position() - slot) / Layout().Scale;
    _collider->Rect().Fill({std::min(0.0f, fan.x), std::min(0.0f, -fan.x), std::min(0.0f, -fan.y), 0});
    // The visible frame surrounds the top card, or the empty place where there is none.
    const Card* top = container->TopCard();
    const CardUIConnector* card = top ? top->CardUIConnector.get() : nullptr;
    const float up = card ? (card->Rect().Position().y - slot.y) / Layout().Scale : 0;
    _mark->SetSprite(Sprite::Load(card ? "cards/highlight.svg" : "cards/target.svg"));
    _mark->Rect().Fill({-MARK_MARGIN, -MARK_MARGIN, -MARK_MARGIN - up, -MARK_MARGIN + up});
    GetObject().MoveLast();
}

void DropZoneUIConnector::SetDropzoneType(DropZoneType type) {
    _type = type;
    _mark->SetOn(type != DropZoneType::INVISIBLE);
    _mark->SetColor(type == DropZoneType::DARK ? Color{0.85f, 0.85f, 0.85f} : Color{});
}
