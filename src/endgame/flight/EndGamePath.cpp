/*
 * Places cards along an outline by distance, so that they keep their spacing across curves of
 * different lengths. PreparePath scales the curves and sums their lengths, and every position is
 * derived from those sums, so it has to run first. Cards must be assigned before positions or the
 * scale are asked for.
 */
#include "endgame/flight/EndGamePath.h"

#include "runtime/scene/Object.h"
#include "runtime/time/Clock.h"

EndGamePath::EndGamePath(float secondsToCompletePath, float scale, int numberOfCardsPerDeck,
                         const std::string& pathText)
    : NumberOfCardsPerDeck(numberOfCardsPerDeck),
      SecondsToCompletePath(secondsToCompletePath),
      Scale(scale),
      OriginalSetupCurves(EndGamePathCurve::CurvesFromSVG(pathText)) {}

void EndGamePath::PreparePath(float areaWidth, float cardHeight) {
    _areaWidth = areaWidth;
    // For an area 1100 wide and cards 100 high, the margin is 50 and the unit 10: x of 0 and 100
    // become 50 and 1050. The y axis is flipped, so y of 100 lands at 50.
    const float margin = cardHeight / 2, unit = (areaWidth - cardHeight) / 100;
    Curves = OriginalSetupCurves;
    _curvesCumulativeLength.clear();
    float length = 0;
    for (EndGamePathCurve& curve : Curves) {
        for (Vector2* point :
             {&curve.CurveStart, &curve.ControlPoint1, &curve.ControlPoint2, &curve.CurveEnd})
            *point = {margin + unit * point->x, margin + unit * (100 - point->y)};
        curve.CalculateLength();
        _curvesCumulativeLength.push_back(length += curve.Length);
    }
}

Vector2 EndGamePath::GetPosForPercent(float percent) const {
    const auto& ends = _curvesCumulativeLength;
    const float distance = ends.back() * percent;
    // Finds the first curve ending beyond the distance. With lengths 30 and 70, half the way is
    // 50, which lies 20 into the second curve. Curves without length are passed over, so the
    // division below never has a zero divisor. A distance at the very end, or an outline without
    // length, gives the start point.
    const auto end = std::upper_bound(ends.begin(), ends.end(), distance);
    if (end == ends.end()) return Curves.front().CurveStart;
    const float start = end == ends.begin() ? 0 : end[-1];
    return Curves[static_cast<size_t>(end - ends.begin())].PointAt((distance - start) / (*end - start));
}

Vector2 EndGamePath::PositionAt(size_t cardIndex, double secondsFlown) const {
    // Four cards start at 0, 0.25, 0.5 and 0.75; fmod brings a card that passes the end back to
    // the start.
    const double ahead = static_cast<double>(cardIndex) / static_cast<double>(Cards.size());
    return GetPosForPercent(static_cast<float>(std::fmod(secondsFlown / SecondsToCompletePath + ahead, 1)));
}

Vector3 EndGamePath::GetCardStartupScale() const {
    // With an area 1000 wide, a Scale of 8 and a card 160 wide, the result is 0.5. The first
    // card's width stands for all of them.
    const float scale = _areaWidth * Scale / 100 / Cards.front()->Rect().Width();
    return {scale, scale, 1};
}

void EndGamePath::MarkAnimationStarted() { _startTime = Clock::Now(); }

void EndGamePath::NextAnimationStep() const {
    // Positions follow from the elapsed time and not from the previous step, so a late frame does
    // not slow the flight.
    const double flown = Clock::Now() - _startTime;
    for (size_t i = 0; i < Cards.size(); ++i) Cards[i]->Rect().SetLocalPosition(PositionAt(i, flown));
}
