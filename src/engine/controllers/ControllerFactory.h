#pragma once

class BaseGameController;
enum class SolitaireType : int;

using ControllerFactory = std::shared_ptr<BaseGameController> (*)(SolitaireType);

// Makes the bare controller of that game type, for BaseGameController::Create; null for a number that is
// none.
ControllerFactory GetControllerFactory(SolitaireType type);
