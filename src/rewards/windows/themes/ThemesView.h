// What the themes screen looks like.
#pragma once

#include "rewards/themes/ThemesItemSetup.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Sheet.h"

struct ThemesUiData;

struct ThemesView {
    struct Grid {
        Ref<Object> object;
        Vector2 cell;
    };

    // Shows the texts of the tabs and of the progress too, since they decide what is built.
    static ThemesView Build(Object& parent, bool isPortrait, const ThemesUiData& data);

    kit::Sheet sheet;
    kit::Tabs tabs;  // in the order of ThemesItemType
    kit::List list;
    Ref<Group> listGroup;
    std::map<ThemesItemType, Grid> grids;  // all hidden
    Ref<Object> focusFrame;                // hidden; fills the item that it is put into
    kit::SwitchLine darkMode;
    Ref<Group> darkModeOverlay;
    Ref<Button> darkModeOverlayButton;
};

// The badge of a level as a child of a row.
void AddSmallLevelBadge(Object& row, int level, bool isGolden, float size);
