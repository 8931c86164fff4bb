/*
 * Lets a tester request the remote configuration from a chosen server and read the reply. Build
 * creates the sheet, puts the script on it and then adds the buttons, the fields and a hidden
 * output sheet. Each server button leads to Pull, which shows a loading text and gives PullManager
 * a callback for the reply. For a fake pull the fields are read at that moment, so later typing
 * affects only the next pull. The real values are those taken when the window was made.
 */
#include "devtools/windows/DevToolsPullManager.h"

#include "ads/MonetizationManager.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/base/Encoding.h"
#include "ui/kit/Controls.h"
#include "ui/kit/Places.h"

namespace {

// One server as the buttons and the log name it. Each appears twice, once per send type, which
// makes six buttons.
struct Server {
    PullType type;
    const char *name, *infoLine;
};
// Pull uses the number of the pull type as an index into this table, so the rows must stand in the
// order of that enum.
constexpr Server SERVERS[] = {
    {PullType::REGULAR, "Production", "Debug regular pull"},
    {PullType::TEST, "Staging", "Debug staging regular pull"},
    {PullType::LOCALHOST, "Localhost", "Debug localhost regular pull"},
};
constexpr float SPACING = 14;

}  // namespace

AbstractUiWindow& DevToolsPullManager::Build(Object& parent, bool isPortrait) {
    const kit::Sheet sheet = dev::AddSheet(parent, "Dev Tools Pull", isPortrait);
    auto& script = sheet.window->Add<DevToolsPullManager>();
    Registry().DevToolsPullManager = &script;
    Object& column = *kit::AddList(*sheet.body, "Form", SPACING).content;
    script.AddButtons(column);
    script.AddFields(column, isPortrait);
    Bind(sheet.close.button, [&script] { script.CloseSelf(); });
    script._output = dev::AddOutput(*sheet.window, "Reply", isPortrait);
    // Goes into the foot after Copy and is then moved to the front. It reads the last send type
    // when pressed, so it repeats the real or the fake kind, and fake values are collected anew
    // from the fields.
    dev::AddButton(*script._output.sheet.foot, "Resend", [&script] {
        script.Pull(script._lastSendType, PullType::REGULAR);
    }).object->MoveFirst();
    return script;
}

void DevToolsPullManager::AddButtons(Object& column) {
    for (const SendType sendType : {SendType::REAL, SendType::FAKE}) {
        const bool isReal = sendType == SendType::REAL;
        dev::AddHeading(column, isReal ? "With the real values" : "With the values below");
        Object& row = kit::Row(column, "Row", SPACING);
        for (const Server& server : SERVERS) {
            // The type is copied into the handler, which therefore needs nothing from the loop
            // once it has ended.
            dev::AddButton(row, server.name + std::string(isReal ? "" : " (fake)"),
                           [this, sendType, type = server.type] { Pull(sendType, type); });
        }
    }
}

void DevToolsPullManager::AddFields(Object& column, bool isPortrait) {
    Object* row = nullptr;
    const auto add = [&](const char* label, const std::string& real) -> TextInput& {
        // A new row starts when there is none yet or the last one is full. The ten fields thus
        // take five rows in landscape and ten in portrait.
        if (!row || row->ChildCount() == (isPortrait ? 1 : 2)) row = &kit::Row(column, "Row", 48);
        TextInput& input = dev::AddField(*row, label, real);
        // Sizes the whole line with its label, not just the input, so that two fields share a row
        // evenly.
        kit::Wants(*input.GetObject().Parent(), {0, -1}, {1, 0});
        return input;
    };
    using std::to_string;
    _country = add("Country", _real.region);
    _subRegion = add("Sub-region", _real.subRegion);
    _pid = add("Player id", to_string(_real.longPid));
    _playerDay = add("Player day", to_string(_real.daysSinceInstall));
    // No request carries the mediation, so nothing reads this field.
    add("Mediation", Registry().MonetizationManager->ShouldUseIronSource() ? "1" : "0");
    _abTestId = add("A/B test id", to_string(_real.abTestId));
    _appId = add("App id", to_string(_real.appId));
    _personalizedAds = add("Personalized ads", to_string(_real.canServePersonalizedAds));
    _internalVersion = add("Internal version", to_string(_real.internalVersionNumber));
    _numberOfPulls = add("Number of pulls", to_string(_real.numberOfThraskPulls));
    const kit::SwitchLine line = kit::AddSwitchLine(column, "OverrideServerCountry");
    line.text->SetText("Override the server's country");
    _overrideServerCountry = line.toggle;
}

// Starts from what is typed and falls back field by field. With "7" as player day the query says
// 7; with "abc" or nothing it carries the real day. An empty region can't be sent this way, since
// empty means the real one.
PullQuery DevToolsPullManager::FakeQuery() const {
    const auto text = [](const Ref<TextInput>& field, const std::string& real) {
        return field->Get().empty() ? real : field->Get();
    };
    const auto number = [](const Ref<TextInput>& field, int real) {
        return ParseInteger(field->Get()).value_or(real);
    };
    // The player id is parsed as 64 bits, because it may not fit the int of the other numbers.
    return {.longPid = ParseInteger64(_pid->Get()).value_or(_real.longPid),
            .appId = number(_appId, _real.appId),
            .internalVersionNumber = number(_internalVersion, _real.internalVersionNumber),
            .daysSinceInstall = number(_playerDay, _real.daysSinceInstall),
            .canServePersonalizedAds = number(_personalizedAds, _real.canServePersonalizedAds),
            .abTestId = number(_abTestId, _real.abTestId),
            .numberOfThraskPulls = number(_numberOfPulls, _real.numberOfThraskPulls),
            .region = text(_country, _real.region),
            .subRegion = text(_subRegion, _real.subRegion),
            .overrideServerCountry = _overrideServerCountry->Get()};
}

void DevToolsPullManager::Pull(SendType sendType, PullType pullType) {
    _lastSendType = sendType;
    _output.Open("<size=100>\n\n     Loading...</size>");
    // Needed for the size tag in the loading text, as the output normally shows tags as plain
    // characters.
    _output.text.text->SetMarkup(true);
    // The pull belongs to its manager and may outlive this window.
    const auto print = [self = Ref(this)](const std::string& data) {
        // Logged before the window is looked for, so the reply reaches the log even if the window
        // has gone.
        CorvelCommon::LogInfoInParts(data);
        if (!self) return;
        // Off again before the reply goes in, so that any tags in it stay visible.
        self->_output.text.text->SetMarkup(false);
        self->_output.text.Show(data);
    };
    PullManager& pulls = *Registry().PullManager;
    if (sendType == SendType::REAL) {
        CorvelCommon::LogInfo(SERVERS[static_cast<size_t>(pullType)].infoLine);
        pulls.Debug_RegularPull(pullType, print);
    } else {
        CorvelCommon::LogInfo("Debug pull with fake info");
        pulls.Debug_FakeInfoPull(pullType, FakeQuery(), print);
    }
}
