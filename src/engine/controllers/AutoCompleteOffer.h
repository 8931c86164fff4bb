#pragma once

enum class SolitaireType : int;

// Whether the player wants autocomplete offered in games of TYPE; true if nothing is stored.
bool IsOfferAutocompleteOptionTurnedOn(SolitaireType type);
