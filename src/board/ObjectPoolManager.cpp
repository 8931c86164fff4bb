/*
 * Lends views from queues of bare pointers, one queue for each kind of view and one for each type
 * of drop zone. A warm-up stores the parent and fills the queue with inactive objects; it must
 * come before the first loan, because new views are made under that parent. Lending takes the
 * front view, activates it and binds it to its card or container, and returning hides it and puts
 * it at the back. A lent view is in no queue, so one that is not returned is never lent again.
 */
#include "board/ObjectPoolManager.h"

#include "board/views/CardUIConnector.h"
#include "board/views/DropZoneUIConnector.h"
#include "board/views/FoundationUIConnector.h"
#include "core/Singletons.h"
#include "engine/cards/Foundation.h"
#include "runtime/draw/Image.h"
#include "runtime/input/OverlapBox.h"
#include "runtime/scene/Object.h"

namespace {

template <class View>
View* CreateHidden(const Ref<Object>& parent, const char* name) {
    // The object hangs under the parent and the caller gets a bare pointer, so the object must
    // live as long as its view is queued or lent.
    Object& object = parent->CreateChild(name);
    View& view = object.Add<View>();
    object.SetActive(false);
    return &view;
}

// Takes the first view out of the pool; CREATE adds one when the pool is empty.
template <class View, class Create>
View* Take(std::deque<View*>& queue, const Create& create) {
    // CREATE must push onto this same queue, or front() would read an empty deque.
    if (queue.empty()) create();
    View* view = queue.front();
    queue.pop_front();
    return view;
}

// Views go round first in, first out. Returning one twice would queue it twice and later lend it
// to two users at once.
template <class View>
void Return(std::deque<View*>& queue, View* view) {
    view->GetObject().SetActive(false);
    queue.push_back(view);
}

}  // namespace

void ObjectPoolManager::Woken() { Registry().ObjectPoolManager = this; }

// --- Making

void ObjectPoolManager::WarmupGameCardObjects(Object& parent) {
    _cardParent = parent;
    // With the default of 104, the 105th card lent at the same time is the first to be made during
    // play.
    for (int i = 0; i < NumberOfPrewarmedGameCardObjects; ++i) CreateOneGameCardObject();
}

void ObjectPoolManager::WarmupHintObjects(Object& parent) {
    _hintParent = parent;
    for (int i = 0; i < NumberOfPrewarmedHintObjects; ++i) CreateOneHintObject();
}

void ObjectPoolManager::WarmupFoundationObjects(Object& parent) {
    _foundationParent = parent;
    for (int i = 0; i < NumberOfPrewarmedFoundationObjects; ++i) CreateOneFoundationObject();
}

void ObjectPoolManager::WarmupDropzoneObjects(Object& parent) {
    _zoneParent = parent;
    // Each type gets a full set of its own: by default 3 * 8 = 24 zones.
    for (const auto type : {DropZoneType::INVISIBLE, DropZoneType::DAY, DropZoneType::DARK}) {
        for (int i = 0; i < NumberOfPrewarmedDropzoneObjects; ++i) CreateOneDropzoneObject(type);
    }
}

void ObjectPoolManager::WarmupHiddenFreecellObjects(Object& parent) {
    // Shares the parent with the ordinary drop zones, so the warm-up that runs last decides where
    // later zones of both kinds are made.
    _zoneParent = parent;
    for (int i = 0; i < NumberOfPrewarmedDropzoneObjects; ++i) CreateOneHiddenFreecellObject();
}

void ObjectPoolManager::CreateOneGameCardObject() {
    gameCards.push_back(CreateHidden<CardUIConnector>(_cardParent, "card"));
}

void ObjectPoolManager::CreateOneHintObject() {
    auto* view = CreateHidden<CardUIConnector>(_hintParent, "hint");
    // A hint is only a picture: with its overlap box off it cannot count as a card over a drop
    // zone, and it takes no taps meant for the board. Both are set once, as hints have a queue of
    // their own.
    view->collider2DComponent->SetOn(false);
    view->image->SetTakesTaps(false);
    hintCards.push_back(view);
}

void ObjectPoolManager::CreateOneFoundationObject() {
    foundations.push_back(CreateHidden<FoundationUIConnector>(_foundationParent, "foundation"));
}

void ObjectPoolManager::CreateOneDropzoneObject(DropZoneType dropzoneType) {
    auto* view = CreateHidden<DropZoneUIConnector>(_zoneParent, "drop zone");
    // The type is set before queueing, so that a view and the queue it waits in agree.
    view->SetDropzoneType(dropzoneType);
    ZonesOf(dropzoneType).push_back(view);
}

void ObjectPoolManager::CreateOneHiddenFreecellObject() {
    dropzonesHiddenFreecell.push_back(
        CreateHidden<FreecellHiddenDropZoneUIConnector>(_zoneParent, "hidden drop zone"));
}

ObjectPoolManager::Queue<DropZoneUIConnector>& ObjectPoolManager::ZonesOf(DropZoneType dropzoneType) {
    switch (dropzoneType) {
        case DropZoneType::DAY:
            return dropzonesDayMode;
        case DropZoneType::DARK:
            return dropzonesDarkMode;
        // Leaves the switch for the shared return below, which also catches a value outside the
        // enumerators.
        case DropZoneType::INVISIBLE:
            break;
    }
    return dropzonesInvisible;
}

// --- Lending

CardUIConnector* ObjectPoolManager::GetGameCardObjectFromPool(Card* card) {
    CardUIConnector* view = Take(gameCards, [this] { CreateOneGameCardObject(); });
    view->GetObject().SetParent(*_cardParent, false);
    view->GetObject().SetActive(true);
    // Returned cards queue up in any order. Moving each to the end makes the order among siblings
    // follow the order of lending.
    view->GetObject().MoveLast();
    view->Init(card);
    return view;
}

CardUIConnector* ObjectPoolManager::GetHintObjectFromPool(CardUIConnector* hintedCard) {
    CardUIConnector* view = Take(hintCards, [this] { CreateOneHintObject(); });
    view->GetObject().SetActive(true);
    // World coordinates, because the hint may hang under another parent than the card it covers.
    view->Rect().SetWorldPosition(hintedCard->Rect().WorldPosition());
    view->InitForHint(hintedCard->Card);
    return view;
}

FoundationUIConnector* ObjectPoolManager::GetFoundationObjectFromPool(Foundation* foundation) {
    FoundationUIConnector* view = Take(foundations, [this] { CreateOneFoundationObject(); });
    view->GetObject().SetActive(true);
    view->Init(foundation);
    return view;
}

DropZoneUIConnector* ObjectPoolManager::GetDropzoneObjectFromPool(DropZoneType dropzoneType,
                                                                  BaseSolitaireObject* dropzone) {
    // The queue and CREATE use the same type, so an empty queue is refilled by the zone that is
    // made.
    DropZoneUIConnector* view = Take(ZonesOf(dropzoneType), [&] { CreateOneDropzoneObject(dropzoneType); });
    view->GetObject().SetActive(true);
    view->Init(dropzone);
    view->SetDropzoneType(dropzoneType);
    return view;
}

FreecellHiddenDropZoneUIConnector* ObjectPoolManager::GetHiddenFreecellObjectFromPool(
    BaseSolitaireObject* dropzone) {
    FreecellHiddenDropZoneUIConnector* view =
        Take(dropzonesHiddenFreecell, [this] { CreateOneHiddenFreecellObject(); });
    view->GetObject().SetActive(true);
    view->Init(dropzone);
    return view;
}

// --- Taking back

void ObjectPoolManager::ReturnCardObjectToPool(CardUIConnector* cardUIConnector) {
    // The card may have been moved under another object while it was lent; it waits under the card
    // parent again.
    cardUIConnector->GetObject().SetParent(*_cardParent, false);
    Return(gameCards, cardUIConnector);
}

void ObjectPoolManager::ReturnHintObjectToPool(CardUIConnector* cardUIConnector) {
    Return(hintCards, cardUIConnector);
}

void ObjectPoolManager::ReturnFoundationObjectToPool(FoundationUIConnector* foundationUIConnector) {
    Return(foundations, foundationUIConnector);
}

void ObjectPoolManager::ReturndDropzoneObjectToPool(DropZoneUIConnector* connector) {
    // The view's present type picks the queue, so a type changed during the loan sends it to the
    // queue of the new type.
    Return(ZonesOf(connector->dropzoneType()), connector);
}

void ObjectPoolManager::ReturnHiddenFreecellObjectToPool(FreecellHiddenDropZoneUIConnector* connector) {
    Return(dropzonesHiddenFreecell, connector);
}
