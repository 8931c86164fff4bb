// One outline of a figure and the cards that fly along it in procession. A flight works on its own copy.
#pragma once

#include "endgame/flight/EndGamePathCurve.h"

class EndGamePath {
  public:
    // PATHTEXT is in percent of the card area, y downward; see EndGamePathCurve::CurvesFromSVG.
    EndGamePath(float secondsToCompletePath, float scale, int numberOfCardsPerDeck,
                const std::string& pathText);

    // Fits the outline into a square of that width, half a card's height away from its edges. The cards don't
    // move.
    void PreparePath(float areaWidth, float cardHeight);
    // The point at that share of the outline's length, from 0 up to 1.
    Vector2 GetPosForPercent(float percent) const;

    void AssignCard(Ref<Object> card) { Cards.push_back(std::move(card)); }
    // The cards are evenly spaced, the first at the outline's start.
    Vector2 GetStartupPos(size_t cardIndex) const { return PositionAt(cardIndex, 0); }
    // The scale that gives the cards the width at which they fly.
    Vector3 GetCardStartupScale() const;
    void MarkAnimationStarted();
    // Moves every card to its current position.
    void NextAnimationStep() const;

    int NumberOfCardsPerDeck;  // how many of each 52 cards fly on this outline
    float SecondsToCompletePath;
    float Scale;                                        // width of a flying card, in percent of the area's
    std::vector<EndGamePathCurve> OriginalSetupCurves;  // in percent
    std::vector<EndGamePathCurve> Curves;               // in the area, from its lower left corner
    std::vector<Ref<Object>> Cards;

  private:
    Vector2 PositionAt(size_t cardIndex, double secondsFlown) const;

    float _areaWidth = 0;
    double _startTime = 0;
    std::vector<float> _curvesCumulativeLength;
};
