// One page of the rules: a text, and usually a picture.
#pragma once

#include <string>

struct TutorialPageSetup {
    // The picture of a TABLE is the table of movable cards, which takes the page's whole width.
    enum class Kind { RULE, GOAL, TIP, TABLE, REFUSAL, HEADING };

    std::string ScreenshotPrefab;  // the name of a small board or a table; empty for none
    std::string PageText;
    Kind kind = Kind::RULE;
};
