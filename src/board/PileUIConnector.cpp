/*
 * Leaves a pile's margins as they are; the call returns at once.
 */
#include "board/PileUIConnector.h"

void PileUIConnector::CalculateMarginFactors() {}
