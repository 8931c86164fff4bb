// All games of the edition, in groups of which one at a time is open.
#pragma once

#include "runtime/layout/Easing.h"
#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class GameTypeButtonsAreaUIConnector;
struct GameCategory;
enum class SolitaireType : int;

class MoreGamesUIManager : public AbstractUiWindow {
  public:
    struct View {
        bool isPortrait = true;
        Ref<Object> window;
        Ref<Object> RT;  // the panel
        Ref<Text> header;
        kit::TextButton close;
        Ref<ScrollView> scrollRect;
        Ref<Object> buttonsAreaWithScrollTransform;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit MoreGamesUIManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;

    void GameTypeButtonClicked(GameTypeButtonsAreaUIConnector& clickedGameTypeUiConnector);
    void GameButtonClicked(SolitaireType solitaireType);

  private:
    void AddGroup(const GameCategory& category);
    void AddGame(Object& line, SolitaireType solitaireType);
    // Holds the group under the player's finger while it and others slide, then shows all of its games.
    Routine KeepInPlace(Ref<GameTypeButtonsAreaUIConnector> group);
    // Scrolls until the content begins DISTANCE above the top of the list.
    void ScrollTo(float distance);

    View _view;
    std::vector<Ref<GameTypeButtonsAreaUIConnector>> _gameTypesUiConnectors;
    EasingFunction _gameAreaEasingFunction = nullptr;
    Running _scrolling;
};
