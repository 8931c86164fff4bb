// What the window manager knows of a kind of window in one orientation.
#pragma once

#include "runtime/Use.h"
#include "ui/windowing/AbstractUiWindow.h"

enum class WindowBackBehaviour : int;

// Builds the window's tree as a new child of PARENT for one orientation and returns its script.
using WindowTemplate = std::function<AbstractUiWindow&(Object& parent, bool isPortrait)>;

struct WindowUiData {
    // A part of the scene, which is only shown and hidden.
    static WindowUiData CreateCanvas(::WindowType windowType, bool isPortrait, AbstractUiWindow& uiWindow,
                                     bool shouldStopGameTime, WindowBackBehaviour backBehaviour);
    // Built whenever it opens and destroyed when it closes. Without a parent it lies in the top window, or in
    // the UI area when none is open.
    static WindowUiData CreateFromTemplate(::WindowType windowType, bool isPortrait,
                                           WindowTemplate templateObject, Object* parent,
                                           bool shouldStopGameTime, WindowBackBehaviour backBehaviour);

    ::WindowType WindowType;
    bool IsPortrait;
    Ref<AbstractUiWindow> UiWindowScript;  // the live one
    bool InstantiatedFromTemplate;
    WindowTemplate TemplateObject;
    Ref<Object> TemplateParentTransform;
    bool ShouldStopGameTime;
    WindowBackBehaviour BackBehaviour;
};
