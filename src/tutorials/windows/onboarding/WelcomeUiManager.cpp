/*
 * Lets the player pick a first game from a fixed list. Initialize fills in the texts and binds a
 * button and a tile for each game, and both lead to PlayClicked, which passes the choice to the
 * game manager and closes the window.
 */
#include "tutorials/windows/onboarding/WelcomeUiManager.h"

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManager.h"
#include "ui/windowing/WindowTexts.h"

namespace {

// The order matters: entry i fills tile i of the view, which needs a tile for every entry. The
// first value gives the name shown, the second the game that starts.
constexpr std::pair<SolitaireUiGroupType, SolitaireType> GAMES[] = {
    {SolitaireUiGroupType::KLONDIKE, SolitaireType::KLONDIKE_1_CARD},
    {SolitaireUiGroupType::SPIDER, SolitaireType::SPIDER_SUIT1},
    {SolitaireUiGroupType::FREECELL, SolitaireType::CLASSIC_FREECELL},
};

}  // namespace

AbstractUiWindow& WelcomeUiManager::Build(Object& parent, bool isPortrait) {
    const WelcomeView view = WelcomeView::Build(parent, isPortrait);
    return view.window->Add<WelcomeUiManager>(view);
}

void WelcomeUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    constexpr FontType FONT = FontType::FOURTH;
    CorvelCommon::SetTextField(_view.welcome, {texts.Welcome, FONT, FontMaterialType::STRONG_OUTLINE});
    WindowTexts::SetText(_view.chooseYourFirstGame, texts.ChooseYourFirstGame, FONT);
    CorvelCommon::SetTextField(
        _view.tapGamesToSwitchGameType,
        {texts.GetTapGamesToSwitchGameTypeText(_view.isPortrait), FONT, FontMaterialType::STRONG_OUTLINE});
    for (size_t i = 0; i < std::size(GAMES); ++i) {
        WindowTexts::SetText(_view.games[i].name, texts.ShortGameTypeText(GAMES[i].first, false), FONT);
        // Captures i by value, because the taps come long after the loop has ended.
        const auto play = [this, i] { PlayClicked(GAMES[i].second); };
        Bind(_view.games[i].play, texts.PlayButton, play, FONT);
        Bind(_view.games[i].tile, play);
    }
}

void WelcomeUiManager::PlayClicked(SolitaireType solitaireType) {
    // Tile and button both call this, so only the first tap counts and a second can't choose
    // another game.
    if (std::exchange(_wasPlayClicked, true)) return;
    Registry().GameManager->GameChosenFromWelcomeScreen(solitaireType);
    CloseSelf();
}
