// Where everything on the running game's board stands. One subclass for each kind of board.
//
// Positions are anchored positions from the upper left corner of the board area, in units of the game canvas;
// y points up, so the board lies below 0. x is the middle of a card, y its upper edge. Card offsets count
// from the card's container.
//
// The first line of containers usually holds stock, waste and foundations, the second one the piles.
#pragma once

#include "board/layouts/MarginFactors.h"
#include "runtime/Use.h"

class BaseGameRules;
class OptionsManager;
class UiManager;
enum class ContainerType : int;
enum class NavigationBarPosition : int;

// Whether the landscape board keeps more room at its top.
enum class LandscapeTopMarginMode : int { LARGE_MARGIN = 0, IRRELEVANT = 2 };

class BaseLayoutManager : public Referable {
  public:
    static constexpr float SOLITAIRE_OBJECTS_X_PIVOT = 0.5f;

    // --- Set-up

    // The second step of creation, which can reach the subclass.
    virtual void Initialize();
    // Called before any position is asked for, and again whenever screen, safe area, orientation, zoom,
    // banner, hand or menu changes.
    void CalculateLayoutParameters(bool isPortrait);

    // --- Containers

    Vector2 GetPosition(ContainerType containerType, int containerId) const;
    // Whether the empty places of these containers are shown.
    virtual bool AreFoundationsVisible() const { return true; }
    virtual bool AreCellsVisible() const;

    // --- Cards, as offsets from their container

    // For cards in a stock or foundation. Waste and piles have their own functions below; everywhere else
    // cards lie in one spot.
    Vector2 GetCardPosition(ContainerType containerType, int cardNumberInContainer) const;
    virtual Vector2 GetCardPositionInWaste(int cardNumberInContainer, int numberOfCards) const;
    // Both lists have an entry for each card of the pile, the lowest card first.
    Vector2 GetCardPositionInPile(int cardNumberInPile, const MarginFactors& marginFactors,
                                  const std::vector<bool>& areCardsFacingFront,
                                  const std::vector<bool>& areCardsDraggable) const;
    // Presses together a pile that would run off the board: hidden cards first, then those that can't be
    // dragged, then the others.
    MarginFactors CalculateMarginFactorsBetweenCardsInPile(const Rectangle& pileRT,
                                                           const std::vector<bool>& facingFrontCards,
                                                           const std::vector<bool>& draggableCards) const;
    // Where a new card waits before it is dealt.
    Vector3 GetCardLocalPositionInDeck() const;

    // --- Sizes

    float GetBoardAreaWidth() const { return _boardAreaWidth; }
    float GetBoardAreaHeight() const { return _boardAreaHeight; }

    // The results of the last calculation, only to be read.
    float Scale = 0;  // of a card's view
    float CardHeightWithScale = 0;
    float CardWidthWithScale = 0;
    float BoardAreaTopYAfterMargin = 0;  // the y of the first line
    float SecondLineYPosition = 0;
    float ThirdLineYPosition = 0;
    float MarginFromHiddenCardInPile = 0;
    float MarginFromRevealedCardInPile = 0;
    float MinMarginBetweenVisibleUndraggableCards = 0;
    float MinMarginBetweenHiddenCards = 0;
    float ScreenDiagonal = 0;  // pixels
    ::NavigationBarPosition NavigationBarPosition{};

    // --- For developers

    float Debug_GetBoardAreaMinAnchorX() const { return _boardAreaMinAnchorX; }
    float Debug_GetBoardAreaMaxAnchorX() const { return _boardAreaMaxAnchorX; }
    float Debug_GetBoardAreaVerticalMargin() const { return _boardAreaVerticalMargin; }
    std::string Debug_GetLayoutParams() const;
    std::string Debug_PrintZoomParms() const;

  protected:
    // One value for each zoom level from -3 to 3.
    using ZoomTable = std::array<float, 7>;
    static constexpr std::array<int, 7> ZOOM_SCALE_VALUES{-3, -2, -1, 0, 1, 2, 3};
    static constexpr int ZOOM_INDEX_DEFAULT = 3;

    // What stays free at each side, as a fraction of the board's width.
    virtual ZoomTable zoom_boardAreaEdgeAnchorPortrait() const;
    virtual ZoomTable zoom_boardAreaEdgeAnchorLandscape() const;
    // The gap between neighbouring containers, as a fraction of the card's width.
    virtual ZoomTable zoom_horizontalMarginBetweenContainersPortrait() const;
    virtual ZoomTable zoom_horizontalMarginBetweenContainersLandscape() const;
    // How many cards must fit one above the other.
    virtual ZoomTable zoom_verticalNumberOfElementsLandscape() const;
    // What stays free at the top, as a fraction of the board's height.
    virtual ZoomTable zoom_boardAreaVerticalMarginPortrait() const;
    virtual ZoomTable zoom_boardAreaVerticalMarginLandscape() const;

    // Whether the cards are as large as the board's width allows, whatever its height.
    virtual bool GrowsWithWidth() const { return false; }
    // Sets the values of this kind of board, before the scale is computed. Subclasses call the parent's
    // first.
    virtual void SetSolitaireTypeDependentParameters();
    virtual void CalculateScale();
    virtual void AfterLayoutParamsCalculatedProcessing() {}

    virtual Vector2 GetCardPositionInStock(int cardNumberInStock) const;
    virtual Vector2 GetCardPositionInFoundation(int cardNumberInContainer) const;
    // Whether a pile has so few cards that it is never pressed together.
    virtual bool ShouldPileStayUnshrinked(int amountOfCardsInPile) const;
    virtual Vector2 GetStockPosition(int containerId) const;
    virtual Vector2 GetWastePosition(int containerId) const;
    virtual Vector2 GetFoundationPosition(int containerId) const;
    virtual Vector2 GetPilePosition(int containerId) const;
    virtual Vector2 GetCellPosition(int containerId) const;

    // --- Tools of the subclasses

    const BaseGameRules& Rules() const;
    bool IsRightHanded() const;
    float AtZoom(const ZoomTable& table) const { return table[_zoomIndex]; }
    float PileX(int containerId) const { return GetPilePosition(containerId).x; }

    // The scale at which that many cards fill a line between two anchors.
    float CalculateScaleInHorizontalLine(float numberOfElementsInLine, float minX, float maxX) const;
    // Takes the smaller of the horizontal and the vertical scale. A board that is low for its width is
    // centred; with LIMITSGAP its gaps then grow only up to those of the default zoom.
    void CalculateScaleInBothDirections(bool limitsGap);
    // A place in a line of cards that are spread evenly between two anchors, with gaps at the ends too.
    // Places may be fractions.
    Vector2 GetHorizontalLinePosition(float elementId, float numberOfElements, float minX, float maxX,
                                      float yPosition) const;
    // The x of such a place between the board's own anchors.
    float SlotX(float elementId, float numberOfElements) const;
    // A place in a line that begins at STARTINGPOSITION and has the board's gaps.
    Vector2 GetHorizontalLinePosition(Vector2 startingPosition, float elementId) const;

    Ref<UiManager> _uiManager;
    Ref<OptionsManager> _options;
    float _boardAreaHeight = 0;
    float _boardAreaWidth = 0;
    float _cardPrefabWidth = 0;
    float _cardPrefabHeight = 0;
    LandscapeTopMarginMode _landscapeTopMarginMode = LandscapeTopMarginMode::LARGE_MARGIN;
    bool _isPortrait = true;
    float _boardAreaVerticalMargin = 0;
    float _verticalMarginBetweenContainers = 0;    // as a fraction of the card's height
    float _horizontalMarginBetweenContainers = 0;  // as a fraction of the card's width
    float _boardAreaMinAnchorX = 0;
    float _boardAreaMaxAnchorX = 1;
    float _horizontalNumberOfElements = 0;
    float _verticalNumberOfElements = 0;
    int _zoomIndex = ZOOM_INDEX_DEFAULT;

  private:
    void PlaceSafeArea() const;
    // Leaves CUTOFF more free at the top.
    void PlaceBoardArea(float cutOff);
    void CalculateSizesAndLines();
    // Whether clock and moves stand beside the board's top, in landscape.
    bool HasStatsInCorners() const;
    // How far the highest cards reach into those corners.
    float CoveredHeightOfCorners() const;
    float BoardAreaTopOffset() const;
    float BoardAreaBottomOffset() const;

    float _boardAreaSideMargin = 0;
};
