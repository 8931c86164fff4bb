#pragma once

// The tab on which the collectibles open.
enum class CollectiblesTabToFocus : int { JOURNEY = 0, SOL_STORIES = 1 };
