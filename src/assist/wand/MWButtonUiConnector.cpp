/*
 * Keeps the wand button's number, its replacement icon and their scale, position and opacity in
 * step, both at rest and while a new number pops in.
 */
#include "assist/wand/MWButtonUiConnector.h"

#include "assist/MagicWandMode.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "runtime/scene/Object.h"
#include "runtime/scene/Tween.h"
#include "runtime/text/Text.h"
#include "runtime/widgets/Button.h"

void MWButtonUiConnector::SetCounter(int counter) {
    counterText->SetText(std::to_string(counter));
    counterText->GetObject().SetActive(counter > 0);
    counterAdIconGo->SetActive(counter < 1);
    if (counter < 1) counterAdIconGo->Rect().SetScale(1);
    const auto* manager = Registry().GameManager.get();
    // The manager may be missing, so it is tested before its data is read.
    if (manager && manager->GameManagerData._mwModeAtGameStart == MagicWandMode::STANDALONE) {
        counterRT->Rect().SetScale(1);
    }
}

void MWButtonUiConnector::ResetCounterText() {
    counterText->SetAlpha(1);
    counterText->Rect().SetScale(1);
    counterText->Rect().SetPosition(counterTextPosition);
}

Routine MWButtonUiConnector::AnimateNumber(int value) {
    // The new number is set before the tween starts, so only its arrival is animated.
    SetCounter(value);
    return Tween(0.12f, [text = counterText, rest = counterTextPosition](float share) {
        // Starts fast and slows down: at half the time 0.875 is reached, which gives a scale of
        // 0.9625 and an offset of 1.25 from the resting place.
        const float eased = 1 - std::pow(1 - share, 3.0f);
        text->Rect().SetPosition(rest - Vector2{0, 10 * (1 - eased)});
        text->Rect().SetScale(Lerp(0.7f, 1, eased));
        text->SetAlpha(eased);
    });
}

void MWButtonUiConnector::Rest() {
    button->SetInteractable(true);
    rectTransform->Rect().SetScale(1);
    counterRT->Rect().SetScale(1);
    yellowBg->SetAlpha(0);
    ResetCounterText();
}
