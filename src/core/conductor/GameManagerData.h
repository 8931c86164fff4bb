// The stored record of the player and the installation. Its fields are listed in PlayerFields.inc.
#pragma once

#include "ads/MonetizationConfig.h"
#include "runtime/Standard.h"
#include "storage/Epoch.h"

struct ApplicationParameters;
enum class AdEligibility : int;
enum class ExitReason : int;
enum class MagicWandMode : int;
enum class SolitaireType : int;
enum class ThraskMetadataSendReason : int;

struct GameManagerData {
#define FIELD(type, name, initial) type name = initial;
#include "core/conductor/PlayerFields.inc"
#undef FIELD

    // Sets the values of a first run.
    void Initalize(const ApplicationParameters& appParams, int originalInternalVersionNumber);
    // The next numbered game to propose follows the one that was won.
    void NumberedGameIdWon();

    template <class V>
    void Fields(V&& visit) {
#define FIELD(type, name, initial) visit(#name, name);
#include "core/conductor/PlayerFields.inc"
#undef FIELD
    }
};
