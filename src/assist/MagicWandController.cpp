#include "assist/MagicWandController.h"

std::shared_ptr<Workers::Task<bool>> MagicWandController::UseMagicWandRequested(MagicWandMode, Cancellation) {
    auto task = std::make_shared<Workers::Task<bool>>();
    task->result = false;
    task->done = true;
    return task;
}

void MagicWandController::MagicWandRefillRequested(MagicWandMode, const std::vector<MWMove>&) {}

bool MagicWandController::IsMagicWandInProgress() const { return false; }
