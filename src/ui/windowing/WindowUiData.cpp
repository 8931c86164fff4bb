#include "ui/windowing/WindowUiData.h"

WindowUiData WindowUiData::CreateCanvas(::WindowType windowType, bool isPortrait, AbstractUiWindow& uiWindow,
                                        bool shouldStopGameTime, WindowBackBehaviour backBehaviour) {
    return {windowType, isPortrait, uiWindow, false, nullptr, nullptr, shouldStopGameTime, backBehaviour};
}

WindowUiData WindowUiData::CreateFromTemplate(::WindowType windowType, bool isPortrait,
                                              WindowTemplate templateObject, Object* parent,
                                              bool shouldStopGameTime, WindowBackBehaviour backBehaviour) {
    return {windowType, isPortrait,         nullptr,      true, std::move(templateObject),
            parent,     shouldStopGameTime, backBehaviour};
}
