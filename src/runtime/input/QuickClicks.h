// Within this object quick clicks at one place are meant for one thing after another, as when cards are
// played away. Everywhere else in a window the second click of a double click only reaches what took the
// first.
#pragma once

#include "runtime/scene/Component.h"

namespace runtime {

class QuickClicks : public Component {};

}  // namespace runtime
