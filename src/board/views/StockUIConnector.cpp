/*
 * Shows the stock with its redeal or blocked picture, a small count of deals left and a pulsing
 * highlight. Build creates the parts, Init resets the count and hides the highlight, and SetImage
 * changes the picture when the count does. Taps reach the game through StockClicked, but only
 * while a game is running and nothing is being dragged. The highlight is a routine whose handle
 * lets it be restarted or ended early.
 */
#include "board/views/StockUIConnector.h"

#include "core/Singletons.h"
#include "core/common/Span.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "runtime/text/Text.h"
#include "runtime/widgets/Button.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr float HIGHLIGHT_MARGIN = 14;
constexpr int HIGHLIGHT_PULSES = 3;
constexpr Color SIGN_COLOR{1, 1, 1, 0.75f};
constexpr int MOST_DEALS_SHOWN = 3;

}  // namespace

void StockUIConnector::Build() {
    unlimitedDealSprite = Sprite::Load("cards/places/redeal.svg");
    noDealsLeftSprite = Sprite::Load("cards/places/blocked.svg");
    image = AddPicture("place", "places/redeal");
    stockButton = image->GetObject().Add<Button>([this] { StockClicked(); });

    // The number stands below the round arrow. The "times" sign is its child, so that both are shown and
    // hidden together.
    Object& number = image->GetObject().CreateChild("deals left");
    number.Rect().SetSize({50, 80});
    number.Rect().SetPosition({18, -108});
    numberOfRedeals = number.Add<Text>("", SignFont(), 68.0f, SIGN_COLOR);
    Object& sign = number.CreateChild("times");
    sign.Rect().SetSize({50, 80});
    sign.Rect().SetPosition({-38, 0});
    numberOfRedealsXSign = sign.Add<Text>("×", SignFont(), 60.0f, SIGN_COLOR);
    for (const auto& text : {numberOfRedeals, numberOfRedealsXSign}) text->SetTakesTaps(false);
    number.SetActive(false);

    highlightImage = AddPicture("highlight", "highlight", HIGHLIGHT_MARGIN);
    highlightImage->SetTakesTaps(false);
    highlightImage->GetObject().SetActive(false);
}

void StockUIConnector::Init(BaseSolitaireObject* container) {
    // Differs from any count of 0 or more, so the next such SetImage isn't skipped as unchanged.
    _numberOfDealsLeft = -1;
    highlightImage->GetObject().SetActive(false);
    _highlightCoroutine = {};
    BaseSolitaireObjectUIConnector::Init(container);
}

void StockUIConnector::ChangeOpacity(float alphaValue) {
    image->SetAlpha(alphaValue);
    // Multiplied by the signs' own alpha, so they stay lighter than the picture: 0.5 gives 0.375.
    for (const auto& text : {numberOfRedeals, numberOfRedealsXSign})
        text->SetAlpha(SIGN_COLOR.a * alphaValue);
}

void StockUIConnector::SetImage(int numberOfDealsLeft) {
    // Stores the new count and compares it with the old one in a single step; an unchanged count
    // leaves everything as it is.
    if (std::exchange(_numberOfDealsLeft, numberOfDealsLeft) == numberOfDealsLeft) return;
    image->SetSprite(numberOfDealsLeft == 0 ? noDealsLeftSprite : unlimitedDealSprite);
    // 2 shows the round arrow with the number, 5 or a negative count the arrow alone, and 0 the
    // blocked picture without a number.
    const bool isCounted = numberOfDealsLeft > 0 && numberOfDealsLeft <= MOST_DEALS_SHOWN;
    if (isCounted) numberOfRedeals->SetText(std::to_string(numberOfDealsLeft));
    numberOfRedeals->GetObject().SetActive(isCounted);
}

void StockUIConnector::StockClicked() {
    const auto game = Registry().Game;
    if (!game || game->GameState != SolitaireGameState::DURING_GAME) return;
    if (Registry().UIManager->IsDragInProcess()) return;
    // Reported before the game handles the tap, so it counts as an attempt whatever comes of it.
    game->MoveWasAttempted();
    game->StockClicked();
}

void StockUIConnector::DisableClick() { stockButton->SetInteractable(false); }

// --- Highlight

void StockUIConnector::HighlightSelf() {
    // Ends a highlight still running, so that two routines never colour the same picture.
    StopHighlight();
    _highlightCoroutine = Start(Highlight());
}

void StockUIConnector::StopHighlight() {
    _highlightCoroutine.Stop();
    // A stopped routine doesn't reach its own closing lines, so the picture is hidden and its
    // colour reset here.
    highlightImage->GetObject().SetActive(false);
    highlightImage->SetColor(baseColor);
}

// Each pulse fades up, holds and fades back. With fades of 0.5 seconds and an interval of 0.2, a
// pulse takes 1.2 and all three about 3.6.
Routine StockUIConnector::Highlight() {
    highlightImage->GetObject().SetActive(true);
    highlightImage->SetColor(baseColor);
    for (int pulse = 0; pulse < HIGHLIGHT_PULSES; ++pulse) {
        co_await FadeHighlight(baseColor, highlighedColor);
        co_await Seconds(intervalBetweenHighlightCycles);
        co_await FadeHighlight(highlighedColor, baseColor);
    }
    highlightImage->SetColor(baseColor);
    highlightImage->GetObject().SetActive(false);
}

Routine StockUIConnector::FadeHighlight(Color from, Color to) {
    for (const Span span(highlightDuration); !span.IsOver();) {
        highlightImage->SetColor(Lerp(from, to, span.Progress()));
        co_await NextFrame();
    }
    // The loop can end short of full progress, so the exact colour is set before the next fade
    // starts from it.
    highlightImage->SetColor(to);
}
