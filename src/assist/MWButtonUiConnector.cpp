#include "assist/MWButtonUiConnector.h"

#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "runtime/scene/Object.h"
#include "runtime/text/Text.h"

void MWButtonUiConnector::SetCounter(int counter) {
    counterText->SetText(std::to_string(counter));
    counterText->GetObject().SetActive(counter > 0);
    counterAdIconGo->SetActive(counter < 1);
    if (counter < 1) counterAdIconGo->Rect().SetScale(1);
    const auto* manager = Singletons::Instance()->GameManager.get();
    if (manager && manager->GameManagerData._mwModeAtGameStart == MagicWandMode::STANDALONE) {
        counterRT->Rect().SetScale(1);
    }
}

void MWButtonUiConnector::ResetCounterText() {
    counterText->SetAlpha(1);
    counterText->Rect().SetScale(1);
    counterText->Rect().SetPosition(counterTextPosition);
}
