// Describes the player, the device, the origin of the installation and the consent. Its fields are listed in
// MetadataFields.inc; their names and their order are the server's.
#pragma once

#include "runtime/Standard.h"

enum class ThraskAttIsPaid : int { UNKNOWN = -1, NO = 0, YES = 1 };
enum class ThraskGDPRIsRequired : int { UNKNOWN = -1, NO = 0, YES = 1, NOT_OBTAINED = 2 };

struct ThraskMetadataJsonDataV4 {
#define FIELD(type, name) type name{};
#include "telemetry/thrask/MetadataFields.inc"
#undef FIELD

    template <class V>
    void Fields(V&& visit) {
#define FIELD(type, name) visit(#name, name);
#include "telemetry/thrask/MetadataFields.inc"
#undef FIELD
    }
};
