/*
 * Shifts the game's clock by a number of hours typed into a small popup. Build lays out the field,
 * the message line and the buttons, and Initialize fills the field with the offset in force.
 * Setting and clearing both change the running game through GameManager first and then the stored
 * offset through SaveLoadManager, so the two have to be kept in step.
 */
#include "devtools/windows/TimeMachineDevToolsManager.h"

#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "devtools/TimeMachine.h"
#include "devtools/windows/DevPieces.h"
#include "runtime/base/Encoding.h"
#include "runtime/widgets/TextInput.h"
#include "storage/SaveLoadManager.h"
#include "ui/kit/Places.h"

// The layout ignores the orientation. The button handlers refer to the script itself, which
// outlives this call, and not to a local copy.
AbstractUiWindow& TimeMachineDevToolsManager::Build(Object& parent, bool) {
    const kit::Panel popup = kit::AddPopup(parent, "TimeMachine", true);
    popup.title->SetText("Time Machine");
    auto& script = popup.window->Add<TimeMachineDevToolsManager>();
    script._offsetInHoursInput = dev::AddField(*popup.body, "Offset in hours");
    script._message = kit::AddText(*popup.body, "Message", kit::Role::QUIET);
    kit::Wants(script._message->GetObject(), {0, 100}, {1, 0});
    Object& buttons = kit::AddButtonRow(*popup.body);
    dev::AddButton(buttons, "Close", [&script] { script.CloseSelf(); });
    dev::AddButton(buttons, "Clear", [&script] { script.ClearOffsetClicked(); });
    dev::AddButton(
        buttons, "Set", [&script] { script.SetOffsetClicked(); }, kit::ButtonKind::GOLDEN);
    return script;
}

void TimeMachineDevToolsManager::Initialize(WindowType) {
    _offsetInHoursInput->Set(std::to_string(Registry().GameManager->DebugTimeMachineHoursOffset));
}

void TimeMachineDevToolsManager::SetOffsetClicked() {
    const std::optional<int> hours = ParseInteger(_offsetInHoursInput->Get());
    // Text that isn't a whole number and numbers out of range end here, before the game or the
    // storage is touched.
    if (!hours || !IsUsableClockOffset(*hours)) return _message->SetText("Invalid input");
    Registry().GameManager->Debug_SetTimeMachineHoursOffset(*hours);
    // Zero means no offset, so the stored entry is deleted instead of being saved as 0.
    if (*hours == 0) return ClearOffsetClicked();
    Registry().SaveLoadManager->SaveTimeMachineData(*hours);
    // The clock is read after the change, so the second line of the message shows its effect.
    _message->SetText("Offset set to " + std::to_string(*hours) + " hours\n" +
                      CorvelCommon::DateTimeNow().Format(DEVELOPER_TIME_FORMAT));
}

// Doesn't read the field, so it works whatever was typed there. Entering 0 and pressing Set ends
// here too.
void TimeMachineDevToolsManager::ClearOffsetClicked() {
    Registry().GameManager->Debug_SetTimeMachineHoursOffset(0);
    Registry().SaveLoadManager->DeleteTimeMachineData();
    _offsetInHoursInput->Set("0");
    _message->SetText("Offset cleared = 0");
    CorvelCommon::LogInfo("Time Machine Dev Tools - offset cleared");
}
