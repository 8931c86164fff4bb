#include "telemetry/wendle/WendleGameProps.h"

#include "ads/AdData.h"
#include "assist/MagicWandMode.h"
#include "core/conductor/GameManager.h"
#include "core/tables/Dictionaries.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/Reporting.h"
#include "telemetry/wendle/WendleEventManager.h"

using namespace reporting;

WendleGameProps::WendleGameProps(const GameStartupData& game)
    : uuid(game.Uuid),
      type(game.SolitaireType),
      seed(game.OnboardingChapterNumber >= 0 ? game.OnboardingChapterNumber : game.SeedNumber),
      mode(game.PlayMode),
      isLoaded(game.SaveSlot == SaveSlotType::MANUAL_SAVE_SLOT_1) {}

WendleGameProps::WendleGameProps(const AdData& ad)
    : uuid(ad.gameUuid), type(ad.solType), seed(ad.seed), mode(ad.playMode), isLoaded(ad.gameLoaded) {}

WendleEventData WendleGameProps::Event(const char* eventType) const {
    const SolitaireGameParameters* row = Dictionaries::GamesDictionary().Find(type);
    const bool isPortrait = Device::Current().GetOrientation() == Orientation::PORTRAIT;
    WendleEventData event(eventType);
    return event.Add("game_uuid", TextOr(uuid, WendleEventManager::UNKNOWN))
        .Add("game_family", row ? EnumName(row->SolitaireFamily) : WendleEventManager::UNKNOWN)
        .Add("game_type", type)
        .Add("game_seed", std::to_string(seed))
        .Add("mode", mode)
        .Add("orientation", isPortrait ? "PORTRAIT" : "LANDSCAPELEFT")
        .Add("is_loaded", isLoaded)
        .Add("is_autoplay", Registry().OptionsManager->IsAutoplayObviousMovesOn)
        .Add("wands_available", Registry().GameManager->GetMagicWandsAvailableCount())
        .Add("magic_wand_mode", Player()._mwModeAtGameStart);
}
