#include "board/AudioManager.h"

#include "board/Table.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "runtime/files/Folders.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"

namespace {

using enum SoundableActions;
using State = SolitaireGameState;

class Sounds : public Table {
  protected:
    // Plays the action and returns what is heard.
    std::string Play(SoundableActions action, State state = State::DURING_GAME) {
        game.audio->played.clear();
        audio.PlaySFX(action, state);
        std::string played;
        for (const std::string& clip : game.audio->played) played += (played.empty() ? "" : " ") + clip;
        return played;
    }
    AudioManager& audio = *Registry().AudioManager;
};

TEST_F(Sounds, EveryActionHasItsClip) {
    for (const SoundableActions action : EnumMembers<SoundableActions>()) {
        const std::string clip = Play(action);
        const bool isSilent = action == SOL_STORIES_BUTTON_GLOW || action == SOL_STORIES_CARD_ROTATE;
        EXPECT_EQ(clip.empty(), isSilent) << EnumName(action);
        if (isSilent) continue;
        EXPECT_TRUE(std::filesystem::exists(Folders::Assets() / "sounds" / (clip + ".wav"))) << clip;
    }
}

TEST_F(Sounds, CardsAreHeardInTheirStatesOnly) {
    EXPECT_EQ(Play(MOVE_TO_PILE, State::BEFORE_DEAL), "");
    EXPECT_NE(Play(MOVE_TO_PILE, State::AUTO_COMPLETE), "");
    EXPECT_EQ(Play(MOVE_TO_WASTE, State::AUTO_COMPLETE), "");
    EXPECT_EQ(Play(WASTE_BACK_TO_STOCK, State::GAME_FINISHED), "");
    EXPECT_NE(Play(SWIPE_SCREENS, State::GAME_FINISHED), "");
}

TEST_F(Sounds, FoundationsClimbAScaleUntilAPause) {
    audio.GameStarted();
    for (const char* step : {"0", "1", "2"}) {
        game.Frame(1);
        EXPECT_EQ(Play(MOVE_TO_FOUNDATION_DURING_GAME), "moveToFoundationClip_" + std::string(step));
    }
    game.Frame(6);
    EXPECT_EQ(Play(MOVE_TO_FOUNDATION_DURING_GAME), "moveToFoundationClip_0");
    for (int i = 0; i < 13; ++i) Play(MOVE_TO_FOUNDATION_DURING_AUTOCOMPLETE);
    EXPECT_EQ(Play(MOVE_TO_FOUNDATION_DURING_AUTOCOMPLETE), "moveToFoundationInAutoCompleteClip_0");

    game.Deal(SolitaireType::SPIDER_SUIT1, 1);
    EXPECT_EQ(Play(MOVE_TO_FOUNDATION_DURING_AUTOCOMPLETE), "spiderFoundationClip");
    EXPECT_EQ(Play(DEAL_FROM_DECK), "dealFromDeckSpiderClip");
}

TEST_F(Sounds, SoundTurnedOffFallsSilentAtOnce) {
    Play(END_GAME_CARDS_DANCE);
    const int stops = game.audio->stops;
    Registry().OptionsManager->ChangeOption(OptionType::SOUND_ON);
    EXPECT_GT(game.audio->stops, stops);
    game.audio->played.clear();
    game.Advance(2);
    EXPECT_TRUE(game.audio->played.empty()) << "the dance was still to come";
    EXPECT_EQ(Play(UNDO_MOVE), "");
}

TEST_F(Sounds, TheDanceFollowsTheLastCard) {
    EXPECT_EQ(Play(END_GAME_CARDS_DANCE), "autocompleteEnd");
    game.Advance(0.5);
    EXPECT_EQ(game.audio->played.size(), 1U);
    game.Advance(0.1);
    EXPECT_EQ(game.audio->played.back(), "cardsDanceClip");
}

}  // namespace
