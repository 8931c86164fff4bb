#include "harness/TestGame.h"

#include <stdlib.h>

#include <mutex>

#include "app/GameScene.h"
#include "board/views/CardUIConnector.h"
#include "core/EditionSettings.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "endgame/EndGameUiData.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"
#include "runtime/base/Chance.h"
#include "runtime/base/Log.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Preferences.h"
#include "runtime/program/Tasks.h"
#include "storage/SaveLoadManager.h"
#include "storage/SavedCards.h"
#include "ui/hub/UiManager.h"
#include "ui/windowing/WindowManager.h"
#include "ui/windowing/WindowType.h"

namespace {

constexpr double LONGEST_START = 30, LONGEST_MOVEMENT = 120;
// This many frames in a row without a change mean that everything has come to rest.
constexpr int FRAMES_OF_REST = 12;
// Anything still moving this long after the last card is an ornament.
constexpr int FRAMES_OF_ORNAMENTS = 180;
// Between a win and the screen that tells of it.
constexpr double LONGEST_WIN = 20;

// Failures that the game catches are logged as information, under a code. Each is a fault, except those
// listed here, which the outside of a test game causes: it lacks advertisements, servers and a mail program.
bool IsCaughtFault(std::string_view line) {
    constexpr std::string_view MARK = "corvelCode";
    if (!line.starts_with(MARK)) return false;
    using enum ErrorSource;
    constexpr ErrorSource EXPECTED[] = {
        INIT_ADS_MANAGER,        IRONSOURCE_SDK_INIT,           AD_GET_FAILED, DEVICE_MIGRATION_EXPORT,
        DEVICE_MIGRATION_IMPORT, OPEN_MAIL_FOR_FEEDBACK_FAILED, SHARE_FAILED};
    const int code = std::stoi(std::string(line.substr(MARK.size())));
    return std::ranges::count(EXPECTED, static_cast<ErrorSource>(code)) == 0;
}

std::filesystem::path NewFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "gameXXXXXX").string();
    if (!::mkdtemp(name.data())) throw std::runtime_error("no folder for a test game");
    return name;
}

template <class T>
T& Living(const Ref<T>& part) {
    T* found = part.get();
    if (!found) throw CannotDo("not yet");
    return *found;
}

Singletons& Rooms() {
    Singletons* registry = Singletons::Instance();
    if (!registry) throw CannotDo("the game is not running");
    return *registry;
}

}  // namespace

TestGame::TestGame(Setup setup)
    : time(setup.time ? setup.time : std::make_shared<SteppedTime>()),
      device(std::make_shared<TestDevice>()),
      network(std::make_shared<TestNetwork>()),
      folder(setup.folder.empty() ? NewFolder() : setup.folder),
      _setup(std::move(setup)),
      _ownsFolder(_setup.folder.empty()) {
    Log::SetReceiver([this, lock = std::make_shared<std::mutex>()](LogLevel level, std::string_view line) {
        const std::lock_guard guard(*lock);
        if (level == LogLevel::WARNING) warnings.emplace_back(line);
        if (level == LogLevel::ERROR || IsCaughtFault(line)) errors.emplace_back(line);
    });
    Clock::SetSource(time);
    Device::SetCurrent(device);
    Http::SetCurrent(network);
    std::filesystem::create_directories(folder);
    Folders::SetData(folder);
    Preferences::Reload();
}

TestGame::~TestGame() {
    Stop();
    // Later tests may want to play without a program.
    Singletons::BeginNewRun();
    EditionSettings::ForgetOverrides();
    Folders::SetData({});
    Preferences::Reload();
    Http::SetCurrent(nullptr);
    Device::SetCurrent(nullptr);
    Clock::SetSource(nullptr);
    Log::SetReceiver({});
    std::error_code ignored;
    if (_ownsFolder) std::filesystem::remove_all(folder, ignored);
}

// --- The program

void TestGame::Setting(const std::string& name, const std::string& value) {
    if (IsRunning()) throw CannotDo("settings come before the start");
    EditionSettings::Override(name, value);
    if (value.starts_with("http://")) network->UseRealClient();
}

void TestGame::Launch() {
    Stop();
    // Every start differs from the one before, and all are the same in the next run.
    Chance::SetSeed(_setup.chance * 1000 + static_cast<uint64_t>(_starts++));
    auto recorder = std::make_unique<RecordingAudio>();
    audio = recorder.get();
    Audio::SetCurrent(std::move(recorder));
    auto screen = std::make_unique<TestScreen>(_setup.width, _setup.height, _setup.makeCanvas);
    _screen = screen.get();
    _program = std::make_unique<runtime::Program>(std::move(screen));
    BuildSettings settings;
    settings.ApplicationType = _setup.edition;
    GameScene::Build(*_program, settings);
}

void TestGame::Start(FirstRun firstRun) {
    Launch();
    const bool isDealt = StepUntil([this] { return IsDealt(); }, LONGEST_START);
    if (!IsRunning()) throw CannotDo("the program ended by itself");
    if (!isDealt) throw CannotDo("no game was dealt");
    Settle();
    if (firstRun == FirstRun::AS_IT_COMES || OpenWindows().empty() || Manager().OnboardingActive()) return;
    CloseWindows();
    Settle();
}

void TestGame::Stop() {
    if (!_program) return;
    _program->Suspend();
    _program->Quit();
    Finish();
}

void TestGame::Finish() {
    _program.reset();
    _screen = nullptr;
    audio = nullptr;
    Audio::SetCurrent(nullptr);
}

void TestGame::Suspend() { Program().Suspend(); }
void TestGame::Resume() { Program().Resume(); }

void TestGame::Resize(int width, int height) {
    _setup.width = width;
    _setup.height = height;
    if (_screen) _screen->Resize(width, height);
}

std::vector<uint8_t> TestGame::Picture() {
    runtime::Program& program = Program();
    _screen->isWatched = true;
    // The first frame only finds out which pictures are missing, and at which size.
    for (int i = 0; i < 3; ++i) {
        program.GetScene().Touch();
        Frame(0);
    }
    std::vector<uint8_t> picture = program.CapturePng();
    _screen->isWatched = static_cast<bool>(_setup.makeCanvas);
    return picture;
}

// --- Time

void TestGame::Frame(double seconds) {
    if (!runFrame) return OneFrame(seconds);
    runFrame(seconds, [this](double part) { OneFrame(part); });
}

void TestGame::OneFrame(double seconds) {
    runtime::Program& program = Program();
    // Workers are waited for, since they would end in different frames from run to run. On the stepped clock
    // their work takes no time.
    Workers::WaitForAll();
    time->Advance(seconds);
    network->AwaitReplies();
    AdmitWrittenBoard();
    _screen->hasChanged = false;
    program.Frame();
    if (program.IsQuitting()) Finish();
}

void TestGame::Advance(double seconds, double frame) {
    for (int frames = static_cast<int>(std::lround(seconds / frame)); frames > 0 && IsRunning(); --frames)
        Frame(frame);
}

bool TestGame::StepUntil(const std::function<bool()>& happened, double seconds, double frame) {
    for (int frames = static_cast<int>(std::lround(seconds / frame)); !happened(); --frames) {
        if (frames <= 0) return false;
        Frame(frame);
        if (!IsRunning()) return false;
    }
    return true;
}

void TestGame::SetCalendar(DateTime local) { time->SetUtc(Clock::ToUtc(local)); }
void TestGame::MoveCalendar(double seconds) { time->SetUtc(time->UtcNow().AddSeconds(seconds)); }

bool TestGame::IsMoving() const {
    const auto& game = Rooms().Game;
    if (game && (game->GameState < SolitaireGameState::DURING_GAME ||
                 game->GameState == SolitaireGameState::AUTO_COMPLETE))
        return true;
    const UiManager* ui = Rooms().UIManager.get();
    return ui && (ui->IsMovementInProcess() || ui->IsDragInProcess() || ui->IsMagicWandInProcess());
}

void TestGame::Settle() {
    if (!IsRunning() || Program().IsSuspended()) return;
    int resting = 0, withoutCards = 0;
    StepUntil(
        [&] {
            const bool isMoving = IsMoving();
            withoutCards = isMoving ? 0 : withoutCards + 1;
            resting = isMoving || _screen->hasChanged ? 0 : resting + 1;
            return resting > FRAMES_OF_REST || withoutCards > FRAMES_OF_ORNAMENTS;
        },
        LONGEST_MOVEMENT);
    if (!IsRunning()) return;
    // The screen that tells of the end comes after a pause.
    const auto& game = Rooms().Game;
    if (!game || game->GameState != SolitaireGameState::GAME_FINISHED || _ended.lock() == game) return;
    _ended = game;
    if (!StepUntil([this] { return !OpenWindows().empty(); }, LONGEST_WIN)) return;
    // The cards fly before the result shows.
    StepUntil(
        [this] {
            return Windows().GetTopWindow() != WindowType::END_GAME ||
                   !Screen().EndGameUiData->IsFirstDisplay;
        },
        LONGEST_MOVEMENT, LONG_FRAME);
    Advance(1.2);
}

// --- Games

// Returns as soon as the deal begins.
void TestGame::Request(SolitaireType type, const std::function<void()>& request, double frame) {
    // Otherwise the rules would cover the first game of each type, some time after the deal.
    auto& explained = Manager().GameManagerData._solitaireTypesWhereTutorialWasShown;
    if (std::find(explained.begin(), explained.end(), type) == explained.end()) explained.push_back(type);
    const std::weak_ptr<BaseGameController> previous = Rooms().Game;
    const BaseGameController* before = previous.lock().get();
    request();
    if (Windows().IsWindowOpen(WindowType::STREAK_WILL_BE_LOST_POPUP) ||
        Windows().IsWindowOpen(WindowType::SHOULD_QUIT_ONBOARDING))
        Manager().StartNewGameDespiteStreakLoseApproved();
    const bool isDealt =
        StepUntil([&] { return IsDealt() && Rooms().Game.get() != before; }, LONGEST_START, frame);
    if (!isDealt) throw CannotDo("the game was not dealt");
}

void TestGame::DealQuickly(GameStartupDataPtr data) {
    // A request is dropped while another game is being prepared.
    StepUntil([this] { return IsDealt(); }, LONGEST_START, LONG_FRAME);
    Request(
        data->SolitaireType, [&] { Manager().StartGameRequested(data); }, LONG_FRAME);
    StepUntil([this] { return !IsMoving(); }, LONGEST_MOVEMENT, 4 * LONG_FRAME);
    CloseWindows();
}

void TestGame::Begin(SolitaireType type, const std::function<void()>& request) {
    Settle();
    Request(type, request, FRAME);
    Settle();
    // The rules of a game that is new to the player open automatically a moment later.
    Advance(1.1);
    CloseWindows();
    Settle();
}

void TestGame::Deal(SolitaireType type, int number) {
    const auto data =
        GameStartupData::SetAchievement(StartGameOrigin::DEVTOOLS, type, PlayMode::NUMBERED, number);
    Begin(type, [&] { Manager().StartGameRequested(data); });
}

void TestGame::Load(SolitaireType type, const std::string& board) {
    const std::shared_ptr<SavedGame> saved = ReadBoard(type, board);
    // A restart brings the same board back.
    Rooms().SaveLoadManager->SaveGameData(SaveSlotType::RESTART, *saved);
    auto data = std::make_shared<GameStartupData>();
    data->Uuid = saved->uuid;
    data->SolitaireType = type;
    data->PlayMode = saved->playMode;
    data->IsLoad = true;
    data->SavedGame = saved;
    data->SaveSlot = SaveSlotType::FROM_SERVER;
    data->SeedNumber = saved->seedNumber;
    data->StartGameOrigin = StartGameOrigin::DEVTOOLS;
    Begin(type, [&] { Manager().StartGameRequested(data); });
    if (Manager().CurrentGameData != data) throw CannotDo("the board was refused");
}

// Saved games with only some of the cards are refused as damaged, but small boards say more in a test.
void TestGame::AdmitWrittenBoard() const {
    const Singletons* registry = Singletons::Instance();
    const GameManager* manager = registry ? registry->GameManager.get() : nullptr;
    if (!manager || !registry->Game || registry->Game->GameState != SolitaireGameState::INITIALIZING) return;
    const GameStartupDataPtr& data = manager->CurrentGameData;
    if (!data || !data->IsLoad || !data->SavedGame || !IsWrittenBoard(*data->SavedGame)) return;
    registry->Game->Rules->DeckRules.NumberOfCardsInDeck = static_cast<int>(
        registry->SaveLoadManager->LoadCards(data->SavedGame->savedCardsJson).savedCards.size());
}

bool TestGame::IsDealt() const {
    const auto& game = Rooms().Game;
    return game && game->GameState >= SolitaireGameState::DURING_GAME;
}

BaseGameController& TestGame::Game() const {
    const auto& game = Rooms().Game;
    if (!game) throw CannotDo("there is no game");
    return *game;
}

Card* TestGame::CardNamed(std::string_view name) const { return FindCard(Game(), name); }
BaseSolitaireObject* TestGame::ContainerNamed(std::string_view name) const {
    return FindContainer(Game(), name);
}
std::string TestGame::Board() const { return WriteBoard(Game()); }

// --- The program's parts

runtime::Program& TestGame::Program() const {
    if (!_program) throw CannotDo("the game is not running");
    return *_program;
}
GameManager& TestGame::Manager() const { return Living(Rooms().GameManager); }
UiManager& TestGame::Screen() const { return Living(Rooms().UIManager); }
WindowManager& TestGame::Windows() const { return Living(Rooms().WindowManager); }
