#include "assist/MWUiManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "ui/hub/UiManager.h"

void MWUiManager::UpdateMagicWandCounter(MagicWandMode magicWandMode, bool showOneLess) {
    const GameManager& manager = *Singletons::Instance()->GameManager;
    if (magicWandMode == MagicWandMode::MENU_BAR) {
        magicWandMenuBarButtonUiConnector->SetCounter(manager.GetMenuBarMagicWandsAvailableCount() -
                                                      showOneLess);
    } else {
        magicWandStandaloneButtonUiConnector->SetCounter(manager.GetStandaloneMagicWandsAvailableCount() -
                                                         showOneLess);
    }
}

Vector2 MWUiManager::GetMenuBarMagicWandButtonPosition() const {
    return {0, magicWandMenuBarButtonUiConnector->rectTransform->Rect().Position().y};
}

Vector2 MWUiManager::GetStandaloneMagicWandButtonPosition() const {
    const Vector2 button = magicWandStandaloneButtonUiConnector->rectTransform->Rect().Size();
    const float bar = menuBarBgImage->Rect().Width();
    const float banner = Singletons::Instance()->UIManager->GetBottomOffsetForAdBanner();
    if (isLandscape) return {0.5f * bar + 0.5f * button.x, banner + 0.5f * button.y};
    return {0.5f * bar - 0.25f * button.x, banner + menuBarRT->Rect().Height() + 10 + 0.5f * button.y};
}

Routine MWUiManager::ShowOrHideStandaloneMWButtonAsNeeded(bool animate) {
    const auto* registry = Singletons::Instance();
    co_await Until([registry] {
        return registry->Game && registry->GameManager && registry->GameManager->CurrentGameData;
    });
    const MWButtonUiConnector& button = *magicWandStandaloneButtonUiConnector;
    const bool isAvailable = registry->GameManager->IsMagicWandAvailable(MagicWandMode::STANDALONE);
    Object& object = *button.rectTransform;
    if (isAvailable) {
        object.SetActive(true);
        object.Rect().SetPosition(GetStandaloneMagicWandButtonPosition());
        object.Rect().SetScale(1);
        UpdateMagicWandCounter(MagicWandMode::STANDALONE, false);
    }
    if (animate) {
        co_await CorvelCommon::FadeCanvasGroup(button.buttonCanvasGroup, 0.2f, isAvailable ? 0 : 1,
                                               isAvailable ? 1 : 0, 0);
    }
    object.SetActive(isAvailable);
}
