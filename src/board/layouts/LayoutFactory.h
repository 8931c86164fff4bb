// How the layout of a game's board is made.
#pragma once

#include <memory>

class BaseLayoutManager;

using LayoutFactory = std::unique_ptr<BaseLayoutManager> (*)();
