// Advice that is no move of a card, like an empty pile to use.
#pragma once

#include "ui/screen/NotificationType.h"

struct GeneralHintData {
    explicit GeneralHintData(::NotificationType notificationType) : NotificationType(notificationType) {}

    ::NotificationType NotificationType;
};
