/*
 * Gives cells a view type of their own, with unchanged base behaviour.
 */
#pragma once

#include "board/BaseSolitaireObjectUIConnector.h"

class CellUIConnector : public BaseSolitaireObjectUIConnector {};
