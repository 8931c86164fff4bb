// Every button of the developer window.
#pragma once

#include "runtime/Standard.h"

class DevToolsUiManager;

struct DevButton {
    const char* label;
    const char* infoLine;  // logged before the action; may be empty
    bool closes;           // whether the window closes after the action
    std::function<void(DevToolsUiManager&)> action;
};

struct DevSection {
    const char* title;
    std::vector<DevButton> buttons;
};

const std::vector<DevSection>& DevToolsButtons();
