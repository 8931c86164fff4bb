#include "tutorials/windows/onboarding/WelcomeUiManager.h"

#include "core/Singletons.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"
#include "core/common/CorvelCommon.h"
#include "core/common/Lists.h"
#include "core/conductor/GameManager.h"
#include "localization/Language.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using enum Language;

constexpr std::pair<SolitaireUiGroupType, SolitaireType> GAMES[] = {
    {SolitaireUiGroupType::KLONDIKE, SolitaireType::KLONDIKE_1_CARD},
    {SolitaireUiGroupType::SPIDER, SolitaireType::SPIDER_SUIT1},
    {SolitaireUiGroupType::FREECELL, SolitaireType::CLASSIC_FREECELL},
};

// Where the games' names need sizes of their own.
struct Names {
    Language language;
    std::array<float, 3> sizes, heights;
    bool onMidline;
};
// clang-format off
constexpr Names NAMES[] = {
    {SPANISH,   {56, 56, 50}, {129, 129, 134}, true},
    {ARABIC,    {56, 56, 50}, {129, 129, 134}, true},
    {RUSSIAN,   {50, 50, 46}, {129, 129, 129}, true},
    {UKRAINIAN, {50, 50, 46}, {129, 129, 129}, true},
    {SWEDISH,   {54, 41, 54}, {129, 129, 129}, false},
    {FINNISH,   {44, 44, 44}, {129, 129, 129}, false},
};
// clang-format on
constexpr Language WITH_PLAIN_TITLE[] = {RUSSIAN, TURKISH, HEBREW, UKRAINIAN, ARABIC};
constexpr float JAPANESE_LANDSCAPE_HINT_SIZE = 50;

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
        Bind(
            _view.games[i].play, texts.PlayButton, [this, i] { PlayClicked(GAMES[i].second); }, FONT);
    }
    FitToLanguage();
}

void WelcomeUiManager::FitToLanguage() {
    const Language language = CurrentLocalization()->Language;
    _view.welcome->SetCharacterSpacing(Contains(WITH_PLAIN_TITLE, language) ? 0 : -4);
    if (const Names* names = std::ranges::find(NAMES, language, &Names::language); names != std::end(NAMES)) {
        for (size_t i = 0; i < _view.games.size(); ++i) {
            Text& name = *_view.games[i].name;
            name.SetFontSize(names->sizes[i]);
            name.Rect().SetY(names->heights[i]);
            if (names->onMidline) name.SetAlign(HorizontalAlign::CENTER, VerticalAlign::MIDLINE);
        }
    }
    Text& hint = *_view.tapGamesToSwitchGameType;
    if (language == HEBREW) hint.Rect().SetY(_view.isPortrait ? -14 : -5);
    if (language == JAPANESE && !_view.isPortrait) {
        hint.Rect().SetY(10);
        hint.SetFontSize(JAPANESE_LANDSCAPE_HINT_SIZE);
    }
}

void WelcomeUiManager::PlayClicked(SolitaireType solitaireType) {
    if (std::exchange(_wasPlayClicked, true)) return;
    Singletons::Instance()->GameManager->GameChosenFromWelcomeScreen(solitaireType);
    CloseSelf();
}
