#include "rewards/windows/themes/ThemePreviewUiManager.h"

#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "rewards/RewardsManager.h"
#include "rewards/themes/ThemesRewardsManager.h"
#include "rewards/themes/ThemesUiData.h"
#include "rewards/windows/themes/ThemePictures.h"
#include "rewards/windows/themes/ThemesUiManager.h"
#include "runtime/scene/Scene.h"
#include "storage/options/OptionType.h"
#include "storage/options/OptionsManager.h"
#include "telemetry/FirebaseAnalyticsManager.h"
#include "ui/art/BackgroundSetup.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

using namespace kit;

constexpr float BOARD_RADIUS = 34, BOARD_MARGIN = 36;
constexpr size_t FACES = 5;

ThemesUiData& Data() { return *Registry().UIManager->ThemesUiData; }

void AddSampleTable(Object& board, bool isPortrait) {
    const ThemesItemUiData* item = Data().Find(Data().BackgroundPreviewId);
    if (!item) return;
    ThemesItemUiData table = *item;
    // A wide board would show only a huge strip of the portrait picture, so it takes the landscape one.
    if (!isPortrait)
        table.PreviewSprites = {BackgroundSetup::Load(Data().BackgroundPreviewId)->landscapeSprite};
    theme_pictures::AddTable(board, table, BOARD_RADIUS);
}

// Cards are shown large when they are what is chosen; otherwise they leave the table in sight.
void AddSampleCards(Object& board, bool isPortrait) {
    const bool isLarge = Data().FocusedThemeType != ThemesItemType::BACKGROUND || Data().DarkModePreview;
    const bool hasTwoRows = isLarge && isPortrait;
    const float spacing = isLarge ? 28 : 12, across = hasTwoRows ? 3 : FACES + 1;
    const float fitting = (board.Rect().Width() - 2 * BOARD_MARGIN + spacing) / across - spacing;
    const float width = std::floor(std::min(fitting, isLarge ? 250.0f : 150));
    Object& rows = Column(board, "Cards", spacing, {0, 0, isPortrait ? 90.0f : 50, 0});
    const auto addRow = [&] {
        Object& row = Row(rows, "Row", spacing);
        row.Get<LayoutGroup>()->reversed = false;  // cards lie alike in every language
        return &row;
    };
    Object* row = addRow();
    const ThemesItemUiData* back = Data().Find(Data().CardBackPreviewId);
    if (back && AppData::ApplicationType != ApplicationType::ANDROID_KELMAR)
        theme_pictures::AddCard(*row, *back, 0, width);
    const ThemesItemUiData* front = Data().Find(Data().CardFrontPreviewId);
    for (size_t i = 0; front && i < FACES; ++i) {
        if (hasTwoRows && i == 2) row = addRow();
        theme_pictures::AddCard(*row, *front, i, width);
    }
}

void AddFourColorsNote(Object& board, bool isPortrait, SolitaireType game) {
    const BaseLocalization& texts = *CurrentLocalization();
    const LayoutValues usual;
    const int size =
        isPortrait
            ? 40 * texts.ThemesPreviewNotesPortraitFontSize / usual.ThemesPreviewNotesPortraitFontSize
            : 40 * texts.ThemesPreviewNotesLandscapeFontSize / usual.ThemesPreviewNotesLandscapeFontSize;
    const Vector2 room{board.Rect().Width() - 2 * BOARD_MARGIN, isPortrait ? 210.0f : 130};
    Object& plate = Pinned(board, "Note", {0.5f, 0}, {0, BOARD_MARGIN + room.y / 2}, room);
    AddRounded(plate, 28, look::DARK_GREEN.WithAlpha(0.85f));
    Text& text =
        AddLabel(Filling(plate, "Words", {30, 30, 10, 10}), "Text", static_cast<float>(size), look::WHITE);
    text.SetWrapping(true);
    WindowTexts::SetText(text, texts.UsesFourColorSuitsOnlyInSuitableGamesSuchAs(game));
}

}  // namespace

AbstractUiWindow& ThemePreviewUiManager::Build(Object& parent, bool isPortrait) {
    if (!Registry().UIManager->ThemesUiData) throw std::logic_error("there is no theme to preview");
    View view;
    view.sheet = AddSheet(parent, "ThemePreview", isPortrait);
    view.sheet.close.object->SetName("Cancel");
    view.group = view.sheet.window->Add<Group>();
    view.board = Wants(Filling(*view.sheet.body, "Board"), {0, 0}, {1, 1});
    view.set = AddButton(*view.sheet.foot, "Set", ButtonKind::GOLDEN);
    if (!isPortrait) Wants(*view.set.object, {560, 96});
    return view.sheet.window->Add<ThemePreviewUiManager>(view, isPortrait);
}

void ThemePreviewUiManager::Initialize(WindowType) {
    const BaseLocalization& texts = *CurrentLocalization();
    WindowTexts::SetLabel(_view.sheet.title, texts.Preview);
    Bind(_view.sheet.close, texts.Cancel, [this] { CloseSelf(); });
    Bind(_view.set, texts.Set, [this] { SetClicked(); });

    GetObject().GetScene().LayOut(GetObject());
    // Below the picture until that is drawn. At the same size its edge could show beside the picture's.
    AddRounded(Filling(*_view.board, "Plate", {1, 1, 1, 1}), BOARD_RADIUS, look::GREEN);
    AddSampleTable(*_view.board, _isPortrait);
    AddSampleCards(*_view.board, _isPortrait);
    const auto fourColorGame = AppData::ApplicationParameters->FourColorGame;
    if (Data().FocusedThemeType == ThemesItemType::CARD_FRONT &&
        Data().CardFrontPreviewId == Constants::FOUR_COLOR_CARD_DECK_ID && fourColorGame) {
        AddFourColorsNote(*_view.board, _isPortrait, *fourColorGame);
    }
    FadeIn(_view.group, look::FADE);
}

void ThemePreviewUiManager::SetClicked() {
    const ThemesUiData& data = Data();
    if (data.DarkModePreview) {
        Registry().AnalyticsManager->LogCrashlytics("Themes SetClicked to dark mode");
        Registry().OptionsManager->ChangeOption(OptionType::DARK_MODE);
    } else {
        const ThemesItemType type = data.FocusedThemeType;
        const int id = type == ThemesItemType::CARD_FRONT  ? data.CardFrontPreviewId
                       : type == ThemesItemType::CARD_BACK ? data.CardBackPreviewId
                                                           : data.BackgroundPreviewId;
        Registry().ThemesUiManager->ItemChosen(type, id);
        Registry().AnalyticsManager->LogCrashlytics("Themes SetClicked " + std::to_string(id));
        Registry().RewardsManager->ThemesRewardsManager->ItemEquipped(id);
    }
    CloseSelf();
}
