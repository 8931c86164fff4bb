// Which advertisements a player may get.
#pragma once

enum class AdEligibility : int { STANDARD = 0, RU = 1, GDPR_NO_CONSENT = 2 };
