// The table of how many cards can move together, on a page of the rules.
#pragma once

#include <string>

#include "runtime/Use.h"

void AddMovableCardsTable(Object& page, const std::string& name, int cells);
