// One item in a grid of the themes screen: locked, waiting for its claim, or the player's own.
#pragma once

#include "runtime/scene/Component.h"
#include "ui/kit/Buttons.h"

struct ThemesItemUiData;

class ThemesItemUIConnector : public Component {
  public:
    static constexpr float RADIUS = 22;

    // Its button is named after the item's id: "Item604", and "Claim604" while it can be claimed.
    static ThemesItemUIConnector& Build(Object& grid, const ThemesItemUiData& item, Vector2 size);

    // The claim button fades and a light sweeps over the item, which from then on answers taps with TAPPED.
    Routine ShowClaimed(std::function<void()> tapped);

    std::optional<int> itemId;  // none while it is locked
    Ref<Button> button;         // the whole item; empty while it is locked
    kit::TextButton claim;      // empty unless it waits for its claim
};
