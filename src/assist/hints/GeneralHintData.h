// Advice that isn't a move of a card, like an empty pile to use.
#pragma once

enum class NotificationType : int;

struct GeneralHintData {
    explicit GeneralHintData(::NotificationType notificationType) : NotificationType(notificationType) {}

    ::NotificationType NotificationType;
};
