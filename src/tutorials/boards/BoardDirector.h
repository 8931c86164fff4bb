// Turns the script of a small board into its elements and the steps that animate them.
#pragma once

#include "tutorials/boards/BoardScript.h"
#include "tutorials/boards/TutorialScreenshot.h"

TutorialScreenshot DirectBoard(const BoardScript& script);
