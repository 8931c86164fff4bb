#pragma once

enum class SolitaireType : int;

// The player's choice whether autocomplete is offered in these games; on where nothing is stored.
bool IsOfferAutocompleteOptionTurnedOn(SolitaireType type);
