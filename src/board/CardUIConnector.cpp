/*
 * Binds a view to its card, storing the card before the image is refreshed.
 */
#include "board/CardUIConnector.h"

void CardUIConnector::Init(::Card* card) {
    Card = card;
    ChangeCardImage();
}

void CardUIConnector::ChangeCardImage() {}

void CardUIConnector::FlipMemory(const SpritePtr&, bool) {}

void CardUIConnector::StopFlipMemory() {}
