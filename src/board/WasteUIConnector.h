/*
 * Gives the waste a view type of its own, with unchanged base behaviour.
 */
#pragma once

#include "board/BaseSolitaireObjectUIConnector.h"

class WasteUIConnector : public BaseSolitaireObjectUIConnector {};
