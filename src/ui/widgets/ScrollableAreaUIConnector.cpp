#include "ui/widgets/ScrollableAreaUIConnector.h"

#include "runtime/widgets/ScrollView.h"

void ScrollableAreaUIConnector::SetToStartFromListBeginning() { Start(GoToBeginning()); }

Routine ScrollableAreaUIConnector::GoToBeginning() {
    co_await EndOfFrame();
    if (scrollRect) scrollRect->SetNormalizedPosition({0, 1});
}
