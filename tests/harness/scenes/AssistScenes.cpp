// How the windows of this room are shown with real data, and their further states.
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "harness/scenes/Scenes.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

Showings AssistScenes() {
    return {
        {"MAGIC_WAND_REFILL_COOLDOWN",
         [](TestGame& game) {
             game.Manager().GameManagerData._mwMenuBarLastUsed = CorvelCommon::CurrentEpochForUtc() - 4000;
             game.Windows().OpenWindow(WindowType::MAGIC_WAND_REFILL_COOLDOWN, false);
         }},
    };
}
