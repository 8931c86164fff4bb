// One segment of an outline along which cards fly.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"

enum class CurveTypeEnum : int { LINE = 0, BEZIER = 1, STATIC_POS = 2 };

class EndGamePathCurve {
  public:
    static EndGamePathCurve LineTo(Vector2 from, Vector2 to);
    static EndGamePathCurve Bezier(Vector2 start, Vector2 control1, Vector2 control2, Vector2 end);
    static EndGamePathCurve StaticPoint(Vector2 point);
    // Reads "M x y" followed by C, L, H and V with their numbers, a blank between any two. Coordinates are
    // absolute, even after lower-case letters. Anything else throws std::invalid_argument.
    static std::vector<EndGamePathCurve> CurvesFromSVG(const std::string& text);

    void CalculateLength();
    // The point at FRACTION of the curve's own parameter, from the start at 0 to the end at 1.
    Vector2 PointAt(float fraction) const;

    CurveTypeEnum CurveType;
    Vector2 CurveStart, ControlPoint1, ControlPoint2, CurveEnd;
    float Length = 0;  // 0 until it is calculated

  private:
    EndGamePathCurve(CurveTypeEnum type, Vector2 start, Vector2 control1, Vector2 control2, Vector2 end);
};
