// The services that arrange advertisements.
#pragma once

enum class MediationProduct : int { ADMOB = 0, IS = 1 };
