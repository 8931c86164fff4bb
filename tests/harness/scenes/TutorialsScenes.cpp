// How the windows of this room are shown with real data, and their further states.
#include "harness/scenes/Scenes.h"

Showings TutorialsScenes() { return {}; }
