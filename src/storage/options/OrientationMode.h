/*
 * Names the choices for screen rotation, with a fixed number for each.
 */
#pragma once

enum class OrientationMode : int { AUTO_ROTATE = 0, PORTRAIT_LOCK = 1, LANDSCAPE_LOCK = 2 };
