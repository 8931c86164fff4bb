/*
 * Gives foundations a view type of their own, with unchanged base behaviour.
 */
#pragma once

#include "board/BaseSolitaireObjectUIConnector.h"

class FoundationUIConnector : public BaseSolitaireObjectUIConnector {};
