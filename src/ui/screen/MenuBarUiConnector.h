// The named parts of the menu bar.
#pragma once

#include "assist/wand/MWButtonUiConnector.h"
#include "runtime/Use.h"
#include "runtime/layout/Layout.h"

struct MenuBarUiConnector {
    Ref<Text> gamesText, playText, magicText, hintText, undoText;
    // Kept apart from menuBarRT, so that raising the bar and sliding it away change different
    // references.
    Ref<Object> menuBarContainerRT;  // raised above a banner
    Ref<Object> menuBarRT;           // slides out of sight
    Ref<Image> menuBarBgImage;
    Ref<Group> menuBarCanvasGroup;
    std::vector<Ref<Object>> menuButtonsTextsGO;
    Ref<LayoutGroup> gamesButtonLayoutGroup, newButtonLayoutGroup, magicButtonLayoutGroup,
        hintButtonLayoutGroup, undoButtonLayoutGroup;
    Ref<Object> gamesTransform, playTransform, magicTransform, hintTransform, undoTransform;
    Ref<MWButtonUiConnector> magicWandButtonUiConnector;

    // Builds a new list on each call, in the order games, new, magic, hint, undo. References that
    // were not set are included too, so check them before use.
    std::vector<Ref<LayoutGroup>> ButtonLayoutGroups() const {
        return {gamesButtonLayoutGroup, newButtonLayoutGroup, magicButtonLayoutGroup, hintButtonLayoutGroup,
                undoButtonLayoutGroup};
    }
};
