/*
 * Colours a component when it is switched on and again at each change of mode; the subclasses
 * decide what gets the colour.
 */
#include "ui/widgets/DarkModeColors.h"

#include "core/Singletons.h"
#include "runtime/draw/Image.h"
#include "runtime/text/Text.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"

void DarkModeColors::SwitchedOn() {
    // The handler holds this, so the subscription must be dropped in SwitchedOff.
    _darkModeChanged =
        OptionsManager::darkModeChangedEvent.Subscribe([this](bool isOn) { SetDarkModeRelatedParms(isOn); });
    // The event tells only of changes, so the current mode is applied here.
    SetDarkModeRelatedParms(Registry().OptionsManager->DarkMode);
}

Color DarkModeColors::ButtonsColor(bool isDarkModeOn) {
    const AllElementsForUIFromInspector& design = *Registry().InspectorData;
    return isDarkModeOn ? design.buttonsBgColorDarkMode : design.buttonsBgColorDayMode;
}

void ButtonUiConnector::SetDarkModeRelatedParms(bool isDarkModeOn) {
    if (bgImage) bgImage->SetColor(ButtonsColor(isDarkModeOn));
}

void TextFieldUiConnector::SetDarkModeRelatedParms(bool isDarkModeOn) {
    if (text) text->SetColor(ButtonsColor(isDarkModeOn));
}
