#include "storage/options/Options.h"

#include "core/Constants.h"

void Options::Initialize(std::vector<::SolitaireTypeOptions> solitaireTypeOptions) {
    *this = Options();
    SolitaireTypeOptions = std::move(solitaireTypeOptions);
    BackgroundId = BackgroundIdBeforeDarkMode = Constants::DEFAULT_BACKGROUND_ID;
    CardFrontId = CardFrontIdBeforeDarkMode = Constants::DEFAULT_CARD_FRONT_ID;
    CardBackId = CardBackIdBeforeDarkMode = Constants::DEFAULT_CARD_BACK_ID;
    for (bool* setting : {&IsSoundOn, &ShouldShowStatusBar, &IsRightHanded, &IsToShowTime, &IsToShowScore,
                          &IsToShowMoves, &IsToShowDropZones, &IsToMarkDraggableCards,
                          &IsFreecellShowNotEnoughEmptySpacesNotification, &MagicWand}) {
        *setting = true;
    }
}
