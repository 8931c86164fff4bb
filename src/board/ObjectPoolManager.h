// Keeps ready-made views, so that a new game, a hint or a drag makes none.
#pragma once

#include "runtime/Use.h"
#include "runtime/scene/Component.h"

class BaseSolitaireObject;
class Card;
class CardUIConnector;
class DropZoneUIConnector;
class Foundation;
class FoundationUIConnector;
class FreecellHiddenDropZoneUIConnector;
enum class DropZoneType : int;

class ObjectPoolManager : public Component {
  public:
    void Woken() override;

    // Called once, before the first game: sets where the views live, and makes the first ones.
    void WarmupGameCardObjects(Object& parent);
    void WarmupHintObjects(Object& parent);
    void WarmupFoundationObjects(Object& parent);
    void WarmupDropzoneObjects(Object& parent);
    void WarmupHiddenFreecellObjects(Object& parent);

    // A view that is ready to be shown; a new one is made when the pool is empty.
    CardUIConnector* GetGameCardObjectFromPool(Card* card);
    CardUIConnector* GetHintObjectFromPool(CardUIConnector* hintedCard);
    FoundationUIConnector* GetFoundationObjectFromPool(Foundation* foundation);
    DropZoneUIConnector* GetDropzoneObjectFromPool(DropZoneType dropzoneType, BaseSolitaireObject* dropzone);
    FreecellHiddenDropZoneUIConnector* GetHiddenFreecellObjectFromPool(BaseSolitaireObject* dropzone);

    void ReturnCardObjectToPool(CardUIConnector* cardUIConnector);
    void ReturnHintObjectToPool(CardUIConnector* cardUIConnector);
    void ReturnFoundationObjectToPool(FoundationUIConnector* foundationUIConnector);
    void ReturndDropzoneObjectToPool(DropZoneUIConnector* connector);
    void ReturnHiddenFreecellObjectToPool(FreecellHiddenDropZoneUIConnector* connector);

    int NumberOfPrewarmedGameCardObjects = 104;
    int NumberOfPrewarmedHintObjects = 13;
    int NumberOfPrewarmedFoundationObjects = 8;
    int NumberOfPrewarmedDropzoneObjects = 8;

  private:
    template <class View>
    using Queue = std::deque<View*>;

    void CreateOneGameCardObject();
    void CreateOneHintObject();
    void CreateOneFoundationObject();
    void CreateOneDropzoneObject(DropZoneType dropzoneType);
    void CreateOneHiddenFreecellObject();
    Queue<DropZoneUIConnector>& ZonesOf(DropZoneType dropzoneType);

    Queue<CardUIConnector> gameCards, hintCards;
    Queue<FoundationUIConnector> foundations;
    Queue<DropZoneUIConnector> dropzonesInvisible, dropzonesDayMode, dropzonesDarkMode;
    Queue<FreecellHiddenDropZoneUIConnector> dropzonesHiddenFreecell;
    Ref<Object> _cardParent, _hintParent, _foundationParent, _zoneParent;
};
