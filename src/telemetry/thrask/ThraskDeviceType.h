/*
 * Numbers the kinds of device explicitly, from 0 to 4.
 */
#pragma once

enum class ThraskDeviceType : int { PHONE = 0, TABLET = 1, CHROMEBOOK = 2, GPGPC = 3, SMART_TV = 4 };
