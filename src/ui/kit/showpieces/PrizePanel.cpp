#include "ui/kit/showpieces/PrizePanel.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"

namespace kit {

Object& AddPrizePanel(Object& panel) {
    constexpr float RADIUS = 44, RIM = 14;
    AddShadow(panel, "panel_shadow");
    Shade(AddRounded(Filling(panel, "Ground"), RADIUS, look::WHITE), Color::Hex(0x1B7062),
          Color::Hex(0x0D403A));
    // The mask is square; the rim hides where it cuts.
    Object& light = Filling(panel, "Lights", {RIM - 1, RIM - 1, RIM - 1, RIM - 1});
    light.Add<Mask>();
    AddOutline(panel, RADIUS, RIM, look::PANEL);
    return light;
}

}  // namespace kit
