// Questions about a game type, for code that has no game at hand; BaseGameController knows its own family.
#pragma once

enum class SolitaireFamily : int;
enum class SolitaireType : int;

SolitaireFamily FamilyOf(SolitaireType type);
// The Vegas games earn no bonuses; their scores add up from game to game instead.
bool IsVegas(SolitaireType type);
// Whether every deal can be won, or almost every one.
bool IsAlwaysSolvable(SolitaireType type);
// The Klondike that a Vegas player is offered in the modes that the Vegas games lack: it deals the same
// number of cards.
SolitaireType KlondikeInsteadOf(SolitaireType vegas);
