#include "app/GameScene.h"

#include "ads/ConsentManager.h"
#include "ads/MonetizationManager.h"
#include "ads/placeholders/PlaceholderScreen.h"
#include "board/AudioManager.h"
#include "board/ObjectPoolManager.h"
#include "board/movement/MovementManager.h"
#include "core/Singletons.h"
#include "core/conductor/GameHelper.h"
#include "core/conductor/GameManager.h"
#include "core/conductor/Timer.h"
#include "endgame/review/OurReviewManager.h"
#include "modes/leaderboards/ServerCommunication.h"
#include "rewards/RewardsManager.h"
#include "storage/migration/DeviceMigrationManager.h"
#include "telemetry/PullManager.h"
#include "telemetry/ShareManager.h"
#include "telemetry/SnapshotManager.h"
#include "telemetry/TargetingEventsSender.h"
#include "telemetry/attribution/OurAppsflyerManager.h"
#include "telemetry/goals/TargetingEventsManager.h"
#include "telemetry/thrask/ThraskEventSender.h"
#include "telemetry/thrask/ThraskManager.h"
#include "telemetry/wendle/WendleEventManager.h"
#include "telemetry/wendle/WendleEventSender.h"
#include "ui/hub/ScreenObjects.h"

namespace {

// The core wakes first, since it makes the managers that the others may ask for when they wake.
void AddCore(Object& root, BuildSettings buildSettings) {
    root.CreateChild("Registry").Add<Singletons>();
    Object& core = root.CreateChild("Core");
    core.Add<GameManager>(std::move(buildSettings));
    core.Add<Timer>();
    core.Add<GameHelper>();
}

void AddOnlineServices(Object& root) {
    Object& services = root.CreateChild("Online services");
    services.Add<SnapshotManager>();
    services.Add<WendleEventManager>();
    services.Add<WendleEventSender>();
    services.Add<ThraskManager>();
    services.Add<ThraskEventSender>();
    services.Add<TargetingEventsManager>();
    services.Add<TargetingEventsSender>();
    services.Add<OurAppsflyerManager>();
    services.Add<PullManager>();
    services.Add<ShareManager>();
    services.Add<ServerCommunication>();
    services.Add<DeviceMigrationManager>();
    services.Add<ConsentManager>();
    services.Add<MonetizationManager>();
    services.Add<PlaceholderScreen>();
    services.Add<OurReviewManager>();
}

void AddBoardMovement(Object& root) {
    Object& board = root.CreateChild("Board movement");
    board.Add<AudioManager>();
    board.Add<MovementManager>();
    board.Add<ObjectPoolManager>();
}

}  // namespace

void GameScene::Build(Program& program, BuildSettings buildSettings) {
    Singletons::BeginNewRun();
    program.GetScene().Load([&](Object& root) {
        AddCore(root, std::move(buildSettings));
        AddOnlineServices(root);
        AddBoardMovement(root);
        ScreenObjects::Build(root);
        // The ladder of themes asks the screen for its art, so the rewards wake after the screen.
        root.CreateChild("Rewards").Add<RewardsManager>();
    });
}
