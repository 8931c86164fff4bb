#include "conductor/Application.h"

#include "core/AppData.h"
#include "endgame/InGameStatistics.h"
#include "engine/Pile.h"
#include "engine/UndoManager.h"
#include "runtime/files/FileQueue.h"
#include "runtime/files/Json.h"
#include "runtime/files/Preferences.h"
#include "storage/SavedStats.h"
#include "storage/SavedUndos.h"
#include "support/Board.h"

Application::Application() {
    Clock::SetSource(time);
    Device::SetCurrent(device);
    Log::SetReceiver([this](LogLevel level, std::string_view line) {
        const std::lock_guard guard(lock_);
        if (level != LogLevel::INFORMATION) errors += std::string(line) + "\n";
    });
}

Application::~Application() {
    program.reset();
    Log::SetReceiver({});
    Device::SetCurrent(nullptr);
    Clock::SetSource(nullptr);
}

void Application::Store(SaveSlotType slot, const std::string& board, SavedGame game) {
    Singletons::BeginNewRun();
    AppData::SelectEdition(build.ApplicationType);
    SaveLoadManager storage;
    const Board laid(game.gameType, board, game.playMode);
    game.savedCardsJson = storage.PrepareCardsForSave(*laid.Game);
    SavedStats stats = laid.Game->InGameStats->ToSaveFormat();
    stats.wasGamePlayed = true;
    stats.time = 100;
    stats.moves = 80;
    game.savedStatsJson = ToJson(stats);
    game.savedUndosJson = ToJson(laid.Game->UndoManager->ToSaveFormat());
    storage.SaveGameData(slot, game);
    FileQueue::DrainAll();
}

void Application::Launch() {
    Preferences::Reload();
    program = std::make_unique<Program>(OpenNoWindow(1074, 1905, false));
    GameScene::Build(*program, build);
}

void Application::Quit() {
    program.reset();
    Singletons::BeginNewRun();
}

void Application::Kill() {
    FileQueue::DrainAll();
    const auto copy = std::filesystem::path(folder.path.string() + ".killed");
    std::filesystem::copy(folder.path, copy, std::filesystem::copy_options::recursive);
    Quit();
    std::filesystem::remove_all(folder.path);
    std::filesystem::rename(copy, folder.path);
}

void Application::Wait(double seconds) {
    for (double passed = 0; passed < seconds; passed += 1.0 / 60) {
        time->Advance(1.0 / 60);
        program->Frame();
    }
}

// Until the first game lies on the table.
void Application::LaunchAndDeal() {
    Launch();
    for (int frame = 0; frame < 180; ++frame) {
        Wait(1.0 / 60);
        if (Registry().Game && Game().GameState >= SolitaireGameState::DURING_GAME) return;
    }
    ADD_FAILURE() << "no game was dealt";
}

std::string Application::Table() { return BoardText(Game()); }

void Application::Request(SolitaireType type, StartGameOrigin origin) {
    Manager().StartGameRequested(GameStartupData::SetNewGame(origin, type));
}

void Application::Tap(int pile) {
    Game().MoveWasAttempted();
    Game().CardClicked(Game().Piles[static_cast<size_t>(pile)]->TopCard());
}

bool Application::HasFile(const std::string& name) const {
    FileQueue::DrainAll();
    return std::filesystem::exists(folder.path / name);
}
