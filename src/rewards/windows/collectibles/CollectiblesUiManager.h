// What the player has collected, on two tabs: the postcards of the journeys and the story albums.
#pragma once

#include "rewards/windows/collectibles/CollectibleLines.h"
#include "ui/kit/Sheet.h"
#include "ui/windowing/AbstractUiWindow.h"

enum class CollectiblesTabToFocus : int;

class CollectiblesUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    CollectiblesUiManager(kit::Sheet sheet, bool isPortrait);

    void Initialize(WindowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

  private:
    void AddToggle();
    void CollectiblesToggleClicked(CollectiblesTabToFocus tab);
    void ShowTab(bool slides = false);
    void BuildJourneysTab();
    void ShowNoPostcards();
    Routine CountDownToNextJourney(Ref<Text> timer);
    void BuildAlbumsTab();

    kit::Sheet _sheet;
    kit::Tabs _toggle;
    CollectibleLines _lines;
    Ref<Object> _journeysTab, _albumsTab;
};
