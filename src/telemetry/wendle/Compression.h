// Packs events with gzip without holding up a frame.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"

// DONE gets the packed bytes, or the text itself when packing failed, which is logged. It runs at once for a
// short text and while the program is suspended, since no frame follows then; otherwise in a later frame,
// unless OWNER is gone.
void Compress(std::string text, Ref<Referable> owner,
              std::function<void(const std::string& bytes, bool isCompressed)> done);
