// Games that testers hand to each other through the game's own server.
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/EditionSettings.h"
#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "devtools/windows/DevToolsUiManager.h"
#include "runtime/base/Encoding.h"
#include "runtime/base/Log.h"
#include "runtime/files/Json.h"
#include "runtime/net/Http.h"
#include "runtime/widgets/TextInput.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedGame.h"

namespace {

// Empty if there is no server.
std::string Address(const std::string& scriptAndQuery) {
    // Joins the server, its version, the scripts folder and the given script into one address.
    // Editions without leaderboards have no such server.
    const EditionSettings& settings = EditionSettings::Current();
    if (!settings.HasLeaderboards()) return "";
    return settings.SERVER_LEADERBOARDS_URL_PREFIX + std::string(WithoutBlanks(AppData::ServerUrlVersion)) +
           AppData::ApplicationParameters->ServerScriptsFolderPrefix + scriptAndQuery;
}

std::string SaveAddress(SolitaireType type, int64_t playerId) {
    const std::string player = std::to_string(playerId),
                      version = std::to_string(AppData::InternalVersionNumber);
    // The type travels as a number, but the hash is taken over its name, between player id and
    // version and without separators: player 12 and version 7 give "12", the name, then "7".
    // Changing the order or the form of a part changes the hash.
    return Address("/debug-savegame.php?a=" + std::to_string(static_cast<int>(AppData::ApplicationType)) +
                   "&g=" + std::to_string(static_cast<int>(type)) + "&p=" + player + "&i=" + version +
                   "&h=" + CorvelCommon::ServerMD5Sum(player + EnumName(type) + version));
}

std::string Failure(const std::string& what, const HttpReply& reply) {
    return what + " error. Response=" + std::to_string(reply.status) +
           ", result = " + EnumName(reply.outcome);
}

}  // namespace

void DevToolsUiManager::SaveGameToServer() {
    Log::Information("Calling SaveGameToServer");
    // Numbers each press, so that only the latest may show its result. After two quick presses
    // _saves is 2, and the reply to the first, which carries 1, is dropped.
    const int number = ++_saves;
    GameManager& manager = *Registry().GameManager;
    if (!manager.CurrentGameData || !Registry().Game) return _saveResult.Open("There is no game to save.");
    // TakeOverFrom compares the shown text with this same constant to recognize a save that is
    // still under way.
    _saveResult.Open(SAVING);
    const std::string address = SaveAddress(manager.CurrentGameData->SolitaireType, manager.LongPlayerId());
    Log::Information("Save game to server URL = " + address);
    HttpRequest request = HttpRequest::PostForm(address, {{"s", ToJson(*manager.GetSaveGameData())}});
    request.timeOut = Constants::SERVER_TIMEOUT_PERIOD;
    Http::Current().Send(std::move(request), this, [this, number](const HttpReply& reply) {
        if (number != _saves) return;
        const std::string result = reply.IsSuccess() ? reply.body : Failure("Save game to server", reply);
        // Show replaces the text without opening the sheet, so a reply doesn't bring back a sheet
        // the tester has closed.
        _saveResult.text.Show(result);
        Log::Information(reply.IsSuccess() ? "Game saved to server, " + result : result);
    });
}

void DevToolsUiManager::OpenLoadGameFromServerWindow() { _gameId.popup.window->SetActive(true); }

void DevToolsUiManager::LoadGameFromServer() {
    Log::Information("Calling LoadGameFromServer");
    const std::string id = _gameId.input->Get();
    _gameId.popup.window->SetActive(false);
    Log::Information("Loading game from server, gameid = " + id);
    // The id is typed by hand; encoding keeps a blank or "&" in it from breaking the query.
    HttpRequest request = HttpRequest::Get(Address("/debug-loadgame.php?sid=" + PercentEncode(id)));
    request.timeOut = Constants::SERVER_TIMEOUT_PERIOD;
    // Counted like the saves: a reply to an earlier request must not start a game after a newer
    // request.
    Http::Current().Send(std::move(request), this, [this, number = ++_loads](const HttpReply& reply) {
        if (number != _loads) return;
        // The question is already closed, so a failure shows only in the log.
        if (!reply.IsSuccess()) return Log::Information(Failure("Load game from server", reply));
        Log::Information("Load game from server, response = " + reply.body);
        // The server can report a failure in a reply that counts as a success. Stopping here keeps
        // that word from being written over the saved game.
        if (reply.body == "error") return;
        // The game is read back from its slot, so that it has to pass the checks of every saved game.
        Registry().SaveLoadManager->Debug_OverrideSaveGame(reply.body);
        Registry().GameManager->StartGameRequested(
            GameStartupData::SetSavedGame(StartGameOrigin::DEVTOOLS, SaveSlotType::FROM_SERVER));
    });
}
