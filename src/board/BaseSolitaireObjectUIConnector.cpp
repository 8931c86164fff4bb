/*
 * Gives container views their defaults: each card lies at the container's own position, and a
 * redraw moves nothing.
 */
#include "board/BaseSolitaireObjectUIConnector.h"

#include "runtime/scene/Object.h"

Vector2 BaseSolitaireObjectUIConnector::GetAnchoredPositionForCard(int) { return Rect().Position(); }

void BaseSolitaireObjectUIConnector::Redraw(float) {}

void BaseSolitaireObjectUIConnector::DisableGO() { GetObject().SetActive(false); }
