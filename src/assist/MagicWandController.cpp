#include "assist/MagicWandController.h"

std::shared_ptr<Workers::Task<bool>> MagicWandController::UseMagicWandRequested(MagicWandMode, Cancellation) {
}

void MagicWandController::MagicWandRefillRequested(MagicWandMode, const std::vector<MWMove>&) {}

bool MagicWandController::IsMagicWandInProgress() const { return false; }
