/*
 * Accepts the stock's tap, image and highlight calls without changing anything.
 */
#include "board/StockUIConnector.h"

void StockUIConnector::DisableClick() {}

void StockUIConnector::SetImage(int) {}

void StockUIConnector::HighlightSelf() {}

void StockUIConnector::StopHighlight() {}
