/*
 * Supplies the fallback that draws nothing until a game sets its own.
 */
#include "services/ads/Placeholders.h"

Placeholders& Placeholders::Local() {
    static Placeholders none;
    return none;
}
