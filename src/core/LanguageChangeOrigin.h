#pragma once

enum class LanguageChangeOrigin : int { OPTIONS = 0, STARTUP_POPUP = 1 };
