/*
 * Publishes the component through the shared singletons when it wakes; its window queries answer
 * false whatever the argument.
 */
#include "ui/WindowManager.h"

#include "core/Singletons.h"

void WindowManager::Woken() { Singletons::Instance()->WindowManager = this; }

void WindowManager::OpenWindow(WindowType, bool, bool) {}

bool WindowManager::AreAnyWindowsOpen() const { return false; }

bool WindowManager::IsWindowOpen(WindowType) const { return false; }

void WindowManager::StartGameRequested() {}
