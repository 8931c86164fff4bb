/*
 * Keeps status and statusEpoch in step, which assigning status directly would not.
 */
#include "ads/AdData.h"

#include "core/common/CorvelCommon.h"

void AdData::SetStatus(AdStatus newStatus) {
    status = newStatus;
    statusEpoch = CorvelCommon::CurrentEpochForUtc();
}
