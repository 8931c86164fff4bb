// A small panel over the board that makes the cards larger or smaller at once.
#pragma once

#include "ui/kit/Buttons.h"
#include "ui/windowing/AbstractUiWindow.h"

class ZoomUiManager : public AbstractUiWindow {
  public:
    struct View {
        Ref<Image> zoomPanelBg;
        Ref<Text> zoomHeader, zoomLevelValue;
        Ref<Slider> zoomSlider;
        kit::IconButton zoomIn, zoomOut, themes;
        kit::TextButton close;
    };
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    explicit ZoomUiManager(View view) : _view(std::move(view)) {}
    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    void CloseSelf() override;
    void BackClicked() override { CloseSelf(); }

  private:
    void ChangeZoomLevel(int level);
    void SetZoomFocus(float seconds);

    View _view;
    int _originalZoom = 0;
    Running _buttonsFade;
};
