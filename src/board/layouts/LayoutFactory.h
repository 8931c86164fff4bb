// How the layout of a game's board is made.
#pragma once

#include <memory>

class BaseLayoutManager;
enum class SolitaireType : int;

using LayoutFactory = std::unique_ptr<BaseLayoutManager> (*)();

// Makes the board's layout for that game type; null for a number that is none.
LayoutFactory GetLayoutFactory(SolitaireType type);
