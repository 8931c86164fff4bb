/*
 * Turns the screen, the zoom level and the rules of the game into a board area, a card scale and
 * the heights of the card rows. Initialize must run first, as it fetches the managers and the
 * unscaled card size. CalculateLayoutParameters then places the safe area, the board area inside
 * it, and from that the sizes and lines. Where statistics stand in the upper corners, it measures
 * the result and may repeat the last two steps on a shorter board. The position tools read the
 * stored scale and anchors, so their answers hold only after such a run.
 */
#include "board/layouts/BaseLayoutManager.h"

#include "core/Singletons.h"
#include "core/common/Shortcuts.h"
#include "engine/cards/ContainerType.h"
#include "engine/controllers/BaseGameController.h"
#include "modes/journeys/JourneysManager.h"
#include "runtime/device/Device.h"
#include "runtime/scene/Object.h"
#include "storage/options/CompactMenuMode.h"
#include "storage/options/OptionsManager.h"
#include "ui/device/MobileTechManager.h"
#include "ui/hub/AllElementsForUIFromInspector.h"
#include "ui/hub/UiManager.h"
#include "ui/screen/GameCanvasUIManager.h"

namespace {

// These margins are measured from the edges of the safe area, in canvas units.
constexpr float GAME_AREA_TOP_MARGIN_PORTRAIT = -159;
// Top margins are negative because they point down from the upper edge. PlaceBoardArea subtracts
// them, so -230 becomes an inset of 230.
constexpr float GAME_AREA_TOP_MARGIN_JOURNEY_WITH_RESTRICTION_PORTRAIT = -230;
constexpr float GAME_AREA_TOP_MARGIN_JOURNEY_NO_RESTRICTION_PORTRAIT = -150;
constexpr float GAME_AREA_TOP_MARGIN_JOURNEY_LANDSCAPE = -115;
constexpr float GAME_AREA_BOTTOM_MARGIN_PORTRAIT = 220;
constexpr float GAME_AREA_BOTTOM_MARGIN_LANDSCAPE = 185;
constexpr float GAME_AREA_BOTTOM_MARGIN_COMPACT_LANDSCAPE = 150;

// In landscape the clock, the moves and the buttons stand in the upper corners. The board lies a little
// lower, clear of them; the menu bar leaves room for that.
constexpr float LANDSCAPE_LOWERING = 24, CORNER_HEIGHT = 58, CORNER_WIDTH = 540;

// A phone on its side is at most 21:9. In a flatter window, cards that grow with the width would outgrow the
// height: there the board becomes narrower again.
constexpr float WIDEST_PHONE = 2510;

// These margins are fractions of the card's height.
constexpr float MARGIN_FROM_HIDDEN_CARD_IN_PILE_PORTRAIT = 0.12f;
constexpr float MARGIN_FROM_HIDDEN_CARD_IN_PILE_LANDSCAPE = 0.07f;

// These margins are fractions of the board's height.
constexpr float LANDSCAPE_LARGE_MARGIN_VALUE = 0.04f;

// The scale at which COUNT cards with their gaps fill LENGTH.
float ScaleToFill(float length, float count, float gap, float cardSize) {
    // COUNT must be greater than 1. For length 1000, 5 cards, gap 0.1 and card size 100, the share
    // is 200, the gap takes 0.1 * 200 * 5 / 4 = 25 of it, and the scale is 1.75: the cards fill
    // 875 and leave 125 for gaps.
    const float share = length / count;
    return (share - gap * share * count / (count - 1)) / cardSize;
}

}  // namespace

// --- Set-up ------------------------------------------------------------------------------------------------

void BaseLayoutManager::Initialize() {
    Singletons& registry = Registry();
    registry.LayoutManager = this;
    _uiManager = registry.UIManager;
    _options = registry.OptionsManager;
    // The unscaled size of a card; later sizes are this times Scale.
    const Vector2 card = registry.InspectorData->cardPrefabRT->Rect().Size();
    _cardPrefabWidth = card.x;
    _cardPrefabHeight = card.y;
}

void BaseLayoutManager::CalculateLayoutParameters(bool isPortrait) {
    _isPortrait = isPortrait;
    const auto* zoom = std::ranges::find(ZOOM_SCALE_VALUES, _options->ZoomLevel);
    // A stored zoom level that is not in the table falls back to the default step.
    _zoomIndex = zoom == ZOOM_SCALE_VALUES.end() ? ZOOM_INDEX_DEFAULT
                                                 : static_cast<int>(zoom - ZOOM_SCALE_VALUES.begin());
    // Must come before PlaceBoardArea, which reads the width of the safe area.
    PlaceSafeArea();
    // Without this manager the navigation bar position keeps its earlier value.
    if (auto* phone = Registry().MobileTechManager.get()) {
        NavigationBarPosition = phone->GetNavigationBarPosition();
    }
    const Vector2 screen = Device::Current().ScreenSize();
    const int width = static_cast<int>(screen.x), height = static_cast<int>(screen.y);
    ScreenDiagonal = std::sqrt(static_cast<float>(width * width + height * height));

    // The first pass uses the full height, since the overlap can be measured only once the cards
    // have places.
    PlaceBoardArea(0);
    CalculateSizesAndLines();
    // The largest cards of some boards would still reach into the corners.
    const float covered = CoveredHeightOfCorners();
    if (covered <= 0) return;
    PlaceBoardArea(covered);
    CalculateSizesAndLines();
}

void BaseLayoutManager::CalculateSizesAndLines() {
    // Anchors and gap are taken from the tables on each pass, because
    // CalculateScaleInBothDirections may overwrite them; a second pass would otherwise start from
    // the results of the first.
    _boardAreaMinAnchorX =
        AtZoom(_isPortrait ? zoom_boardAreaEdgeAnchorPortrait() : zoom_boardAreaEdgeAnchorLandscape());
    _boardAreaMaxAnchorX = 1 - _boardAreaMinAnchorX;
    _horizontalMarginBetweenContainers =
        AtZoom(_isPortrait ? zoom_horizontalMarginBetweenContainersPortrait()
                           : zoom_horizontalMarginBetweenContainersLandscape());
    // Sets the margins and the vertical count that CalculateScale reads, so it has to come first.
    SetSolitaireTypeDependentParameters();
    CalculateScale();

    CardHeightWithScale = _cardPrefabHeight * Scale;
    CardWidthWithScale = Scale * _cardPrefabWidth;
    MarginFromHiddenCardInPile =
        CardHeightWithScale *
        (_isPortrait ? MARGIN_FROM_HIDDEN_CARD_IN_PILE_PORTRAIT : MARGIN_FROM_HIDDEN_CARD_IN_PILE_LANDSCAPE);
    MarginFromRevealedCardInPile = CardHeightWithScale * _uiManager->MarginInPileBetweenRevealedCard;
    MinMarginBetweenVisibleUndraggableCards =
        CardHeightWithScale * _uiManager->MinMarginInPileBetweenVisibleUndraggableCards;
    MinMarginBetweenHiddenCards = CardHeightWithScale * _uiManager->MinMarginInPileBetweenHiddenCards;

    // A local copy: the large margin moves the rows down but does not enter the scale, which is
    // already fixed.
    float topMargin = _boardAreaVerticalMargin;
    if (!_isPortrait && _landscapeTopMarginMode == LandscapeTopMarginMode::LARGE_MARGIN) {
        topMargin += LANDSCAPE_LARGE_MARGIN_VALUE;
    }
    const float lineStep = CardHeightWithScale * (1 + _verticalMarginBetweenContainers);
    // Heights count from 0 at the top and fall downwards. A landscape board 1000 high with the
    // margin 0.022 + 0.04 has its first line at -62; cards 200 high with a gap of 0.07 make a step
    // of 214, so the next lines lie at -276 and -490.
    BoardAreaTopYAfterMargin = -(_boardAreaHeight * topMargin);
    SecondLineYPosition = BoardAreaTopYAfterMargin - lineStep;
    ThirdLineYPosition = SecondLineYPosition - lineStep;

    AfterLayoutParamsCalculatedProcessing();
}

void BaseLayoutManager::PlaceSafeArea() const {
    const Vector2 screen = Device::Current().ScreenSize();
    const Area safe = Device::Current().SafeArea();
    Rectangle& safeArea = Registry().InspectorData->safeAreaRT->Rect();
    // Fractions of the screen with zero edges make the rectangle match the safe area exactly: from
    // 100 to 1900 on a screen 2000 wide gives 0.05 and 0.95.
    safeArea.SetAnchors({safe.x / screen.x, safe.y / screen.y},
                        {safe.Right() / screen.x, safe.Top() / screen.y});
    safeArea.SetEdges({});
}

// Where this is false, the board is neither lowered nor laid out a second time.
bool BaseLayoutManager::HasStatsInCorners() const { return !_isPortrait && !IsJourneyPlayed(); }

float BaseLayoutManager::CoveredHeightOfCorners() const {
    if (!HasStatsInCorners()) return 0;
    // Corners are measured from the safe area, places from the board, hence the side margin. Half
    // a card is added because a place is one point while the card reaches beyond it. With no side
    // margin and cards 100 wide, the left corner ends at 590.
    const float leftCorner = CORNER_WIDTH - _boardAreaSideMargin + 0.5f * CardWidthWithScale;
    const float rightCorner = _boardAreaWidth - leftCorner;
    const BaseGameRules& rules = Rules();
    // Starts at the bottom of the board. If nothing stands in a corner, the result is 34 minus the
    // height, which is negative for a board of usual size and so asks for no cut.
    float highest = -_boardAreaHeight;
    for (const auto& [type, count] : {std::pair(ContainerType::PILE, rules.PilesAmount),
                                      std::pair(ContainerType::CELL, rules.CellsAmount),
                                      std::pair(ContainerType::FOUNDATION, rules.FoundationsAmount)}) {
        for (int id = 0; id < count; ++id) {
            const Vector2 place = GetPosition(type, id);
            if (place.x < leftCorner || place.x > rightCorner) highest = std::max(highest, place.y);
        }
    }
    // The board already lies 24 lower, so only the rest of the 58 must be cleared: a highest place
    // of -10 gives 24 to cut off, one of -62 gives -28 and no cut.
    return highest + CORNER_HEIGHT - LANDSCAPE_LOWERING;
}

void BaseLayoutManager::PlaceBoardArea(float cutOff) {
    const auto& elements = *Registry().InspectorData;
    const float room = elements.safeAreaRT->Rect().Width();
    const bool isTooFlat = GrowsWithWidth() && room > WIDEST_PHONE;
    // Beyond the limit the board shrinks as the room grows: four times the limit, 10040, gives
    // 2510 * sqrt(1/4) = 1255.
    const float width = isTooFlat ? WIDEST_PHONE * std::sqrt(WIDEST_PHONE / room) : room;
    _boardAreaSideMargin = (room - width) / 2;
    const float lower = HasStatsInCorners() ? LANDSCAPE_LOWERING : 0;
    Rectangle& boardArea = elements.boardAreaRT->Rect();
    // Fractions keep the board near the middle while a window that changes its size still awaits its layout.
    const float side = _boardAreaSideMargin / room;
    boardArea.SetAnchors({side, 0}, {1 - side, 1});
    // The lowering is added at the top and taken off at the bottom, so it shifts the board and
    // keeps its height; only the cut-off shortens it. In landscape with the full menu and no
    // banner the insets are 24 and 185 - 24 = 161.
    boardArea.SetEdges({.left = 0,
                        .right = 0,
                        .top = lower + cutOff - BoardAreaTopOffset(),
                        .bottom = BoardAreaBottomOffset() - lower});
    // Read back last, because anchors and edges together decide the size.
    _boardAreaWidth = boardArea.Width();
    _boardAreaHeight = boardArea.Height();
}

float BaseLayoutManager::BoardAreaTopOffset() const {
    const bool isJourney = IsJourneyPlayed();
    float offset = _isPortrait ? GAME_AREA_TOP_MARGIN_PORTRAIT : 0;
    if (isJourney && !_isPortrait) {
        offset = GAME_AREA_TOP_MARGIN_JOURNEY_LANDSCAPE;
    } else if (isJourney) {
        const auto& level = Registry().JourneysManager->CurrentJourneyLevel;
        // A journey without a current level counts as unrestricted.
        const bool isRestricted =
            level && (level->Objective.RestrictingMoves || level->Objective.RestrictingTime);
        offset = isRestricted ? GAME_AREA_TOP_MARGIN_JOURNEY_WITH_RESTRICTION_PORTRAIT
                              : GAME_AREA_TOP_MARGIN_JOURNEY_NO_RESTRICTION_PORTRAIT;
    }
    // The banner is subtracted because the offset is negative: -159 and a banner of 50 give -209,
    // a larger inset.
    return offset - _uiManager->GetTopOffsetForAdBanner();
}

float BaseLayoutManager::BoardAreaBottomOffset() const {
    float offset = GAME_AREA_BOTTOM_MARGIN_PORTRAIT;
    if (!_isPortrait) {
        const auto* gameScreen = Registry().GameCanvasUIManager.get();
        // Either the player's option or the game screen's own state is enough for the smaller
        // margin; the screen may be absent.
        const bool isCompact = _options->CompactLandscapeMenu == CompactMenuMode::COMPACT_ON ||
                               (gameScreen && gameScreen->IsCompactLandscape);
        offset = isCompact ? GAME_AREA_BOTTOM_MARGIN_COMPACT_LANDSCAPE : GAME_AREA_BOTTOM_MARGIN_LANDSCAPE;
    }
    return offset + _uiManager->GetBottomOffsetForAdBanner();
}

// --- What the kinds of board change ------------------------------------------------------------------------

// clang-format off
using ZoomValues = std::array<float, 7>;
// Each table holds one value for each zoom step, in the order of ZOOM_SCALE_VALUES. Smaller edges
// and gaps leave more width for the cards, so these fall or stay equal as the index rises.
ZoomValues BaseLayoutManager::zoom_boardAreaEdgeAnchorPortrait() const                { return {0.06f, 0.04f, 0.02f, 0.014f, 0.014f, 0.014f, 0}; }
ZoomValues BaseLayoutManager::zoom_boardAreaEdgeAnchorLandscape() const               { return {0.1f, 0.07f, 0.052f, 0.036f, 0.024f, 0.015f, 0.005f}; }
ZoomValues BaseLayoutManager::zoom_horizontalMarginBetweenContainersPortrait() const  { return {0.12f, 0.1f, 0.08f, 0.062f, 0.032f, 0, 0}; }
ZoomValues BaseLayoutManager::zoom_horizontalMarginBetweenContainersLandscape() const { return {0.09f, 0.09f, 0.09f, 0.09f, 0.05f, 0, 0}; }
// Card heights that must fit on the board: going from 3.4 to 2.5 makes the cards larger.
ZoomValues BaseLayoutManager::zoom_verticalNumberOfElementsLandscape() const          { return {3.4f, 3.2f, 3, 2.82f, 2.7f, 2.6f, 2.5f}; }
// Empty braces fill the array with zeros, so portrait has no vertical margin.
ZoomValues BaseLayoutManager::zoom_boardAreaVerticalMarginPortrait() const            { return {}; }
ZoomValues BaseLayoutManager::zoom_boardAreaVerticalMarginLandscape() const           { return {0.022f, 0.022f, 0.022f, 0.022f, 0.022f, 0.022f, 0.022f}; }
// clang-format on

void BaseLayoutManager::SetSolitaireTypeDependentParameters() {
    _landscapeTopMarginMode = LandscapeTopMarginMode::LARGE_MARGIN;
    _boardAreaVerticalMargin = AtZoom(_isPortrait ? zoom_boardAreaVerticalMarginPortrait()
                                                  : zoom_boardAreaVerticalMarginLandscape());
    _verticalMarginBetweenContainers = _isPortrait ? 0.22f : 0.07f;
    _verticalNumberOfElements = AtZoom(zoom_verticalNumberOfElementsLandscape());
}

void BaseLayoutManager::CalculateScale() {
    if (_isPortrait) {
        // In portrait the width alone decides; the height of the board is not consulted.
        Scale = CalculateScaleInHorizontalLine(_horizontalNumberOfElements, _boardAreaMinAnchorX,
                                               _boardAreaMaxAnchorX);
    } else {
        CalculateScaleInBothDirections(true);
    }
}

void BaseLayoutManager::CalculateScaleInBothDirections(bool limitsGap) {
    const float count = _horizontalNumberOfElements;
    const float horizontalScale =
        CalculateScaleInHorizontalLine(count, _boardAreaMinAnchorX, _boardAreaMaxAnchorX);
    const float verticalScale =
        ScaleToFill(_boardAreaHeight * (1 - 2 * _boardAreaVerticalMargin), _verticalNumberOfElements,
                    _verticalMarginBetweenContainers, _cardPrefabHeight);
    // The smaller scale fits both ways. If the width is the limit, the anchors and the gap already
    // suit it and stay untouched.
    Scale = std::min(verticalScale, horizontalScale);
    if (verticalScale >= horizontalScale) return;

    const float cardWidth = Scale * _cardPrefabWidth;
    if (limitsGap) {
        // Spare width goes into the gaps, but no further than the default zoom step allows. For a
        // board 1000 wide and 7 cards of 100, the spare gap would be 300 / 6 / 100 = 0.5, far
        // above any value in that table.
        _horizontalMarginBetweenContainers =
            std::min(zoom_horizontalMarginBetweenContainersLandscape()[ZOOM_INDEX_DEFAULT],
                     (_boardAreaWidth - cardWidth * count) / (count - 1) / cardWidth);
    }
    // The width counts one more gap than there are between the cards, so the last card stands half a gap
    // further left than in a centred row.
    const float usedWidth = count * (cardWidth + cardWidth * _horizontalMarginBetweenContainers);
    if (usedWidth < _boardAreaWidth) {
        // What is still spare is split between both sides. With a gap of 0.09 the 7 cards use 7 *
        // 109 = 763 of 1000, so the anchors become 0.1185 and 0.8815.
        _boardAreaMinAnchorX = (_boardAreaWidth - usedWidth) * 0.5f / _boardAreaWidth;
        _boardAreaMaxAnchorX = 1 - _boardAreaMinAnchorX;
    }
}

bool BaseLayoutManager::AreCellsVisible() const { return !Rules().IsPyramidShapedLayout; }

bool BaseLayoutManager::ShouldPileStayUnshrinked(int amountOfCardsInPile) const {
    // True up to five cards in portrait and up to two in landscape.
    return amountOfCardsInPile < (_isPortrait ? 6 : 3);
}

// A kind of board that gives no place of its own for a container gets the origin from these
// defaults.
Vector2 BaseLayoutManager::GetCardPositionInStock(int) const { return {}; }
Vector2 BaseLayoutManager::GetCardPositionInWaste(int, int) const { return {}; }
Vector2 BaseLayoutManager::GetCardPositionInFoundation(int) const { return {}; }
Vector2 BaseLayoutManager::GetStockPosition(int) const { return {}; }
Vector2 BaseLayoutManager::GetWastePosition(int) const { return {}; }
Vector2 BaseLayoutManager::GetFoundationPosition(int) const { return {}; }
Vector2 BaseLayoutManager::GetPilePosition(int) const { return {}; }
Vector2 BaseLayoutManager::GetCellPosition(int) const { return {}; }

// --- Tools -------------------------------------------------------------------------------------------------

const BaseGameRules& BaseLayoutManager::Rules() const {
    const auto& game = Registry().Game;
    // Throws instead of returning null, so measuring the corners needs a game with rules.
    if (!game || !game->Rules) throw MissingObject("rules of the game");
    return *game->Rules;
}

bool BaseLayoutManager::IsRightHanded() const { return _options->IsRightHanded; }

float BaseLayoutManager::CalculateScaleInHorizontalLine(float numberOfElementsInLine, float minX,
                                                        float maxX) const {
    return ScaleToFill((maxX - minX) * _boardAreaWidth, numberOfElementsInLine,
                       _horizontalMarginBetweenContainers, _cardPrefabWidth);
}

Vector2 BaseLayoutManager::GetHorizontalLinePosition(float elementId, float numberOfElements, float minX,
                                                     float maxX, float yPosition) const {
    const float card = CardWidthWithScale;
    // The spare width is split into one gap more than there are elements, so both ends get one
    // too. With 1000 of room and 7 cards of 100 it is 300 / 8 = 37.5. Cards too wide for the room
    // make it negative, and they overlap.
    const float gap = ((maxX - minX) * _boardAreaWidth - card * numberOfElements) / (numberOfElements + 1);
    return {
        _boardAreaWidth * minX + card * elementId + card * SOLITAIRE_OBJECTS_X_PIVOT + (elementId + 1) * gap,
        yPosition};
}

// The height is passed as 0 and dropped, since only x is wanted.
float BaseLayoutManager::SlotX(float elementId, float numberOfElements) const {
    return GetHorizontalLinePosition(elementId, numberOfElements, _boardAreaMinAnchorX, _boardAreaMaxAnchorX,
                                     0)
        .x;
}

Vector2 BaseLayoutManager::GetHorizontalLinePosition(Vector2 startingPosition, float elementId) const {
    // Here the gap is fixed by the margin, not by the room left. Element 0 already stands one gap
    // in: from x = 50 with cards of 100 and a margin of 0.09, element 2 lies at 50 + 200 + 27 =
    // 277.
    const float gap = CardWidthWithScale * _horizontalMarginBetweenContainers;
    return {startingPosition.x + CardWidthWithScale * elementId + (elementId + 1) * gap, startingPosition.y};
}
