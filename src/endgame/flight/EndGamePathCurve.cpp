/*
 * Reads an outline from its path text and provides the length and the points of each piece.
 * CurvesFromSVG pulls words from Tokens and joins every piece to the end of the one before; text
 * it cannot read ends in an exception. Lengths are computed separately, so CalculateLength has to
 * be called again whenever the points of a curve change.
 */
#include "endgame/flight/EndGamePathCurve.h"

#include <charconv>

namespace {

// The words of a path text, one after the other.
class Tokens {
  public:
    explicit Tokens(std::string_view text) : _text(text) {}

    // Next leaves _at one past the size after the last word, hence the strict comparison. Empty
    // text still yields one empty word, which Command rejects.
    bool AreUsedUp() const { return _at > _text.size(); }
    char Command() {
        const std::string_view token = Next();
        if (token.size() != 1) Reject();
        // Lower-case letters are read as their upper-case forms, so coordinates are absolute in
        // either case.
        return static_cast<char>(std::toupper(static_cast<unsigned char>(token[0])));
    }
    float Number() {
        const std::string_view token = Next();
        float number = 0;
        const auto [end, error] = std::from_chars(token.data(), token.data() + token.size(), number);
        // The whole word must be a number, so "12px" or "1,2" is rejected, not read in part.
        if (error != std::errc{} || end != token.data() + token.size()) Reject();
        return number;
    }
    // The braces guarantee evaluation from left to right, so x is read before y; an ordinary
    // argument list would not.
    Vector2 Point() { return {Number(), Number()}; }
    [[noreturn]] void Reject() const {
        throw std::invalid_argument("unreadable outline: " + std::string(_text));
    }

  private:
    std::string_view Next() {
        if (AreUsedUp()) Reject();
        // Exactly one space separates words. Two in a row, or one at the end, produce an empty
        // word, which the callers reject.
        const size_t end = std::min(_text.find(' ', _at), _text.size());
        const size_t start = std::exchange(_at, end + 1);
        return _text.substr(start, end - start);
    }

    std::string_view _text;
    size_t _at = 0;
};

// 1 for parallel directions, 0 for a right angle and for no direction at all.
float Alignment(Vector2 a, Vector2 b) {
    const float lengths = a.Length() * b.Length();
    // The check avoids dividing by zero when a control point coincides with its neighbour.
    return lengths == 0 ? 0 : std::abs(a.x * b.x + a.y * b.y) / lengths;
}

// Halves the curve until each piece is nearly straight or short, so that its control polygon is as long as
// the piece itself.
float BezierSingleLength(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3) {
    const float polygon = (p1 - p0).Length() + (p2 - p1).Length() + (p3 - p2).Length();
    const float straightness = Alignment(p0 - p1, p2 - p1) + Alignment(p2 - p1, p3 - p2);
    // The straighter the piece, the shorter it must be to be accepted without halving: two right
    // angles allow a polygon under 32, a sum of 1 one under 24. Above 1.98 the length no longer
    // matters.
    if (straightness > 1.98f || polygon < (4 - straightness) * 8) return polygon;
    // Repeated midpoints split the curve at its halfway parameter. The last one lies on the curve
    // and belongs to both halves.
    const Vector2 m01 = (p0 + p1) / 2, m12 = (p1 + p2) / 2, m23 = (p2 + p3) / 2;
    const Vector2 m012 = (m01 + m12) / 2, m123 = (m12 + m23) / 2, middle = (m012 + m123) / 2;
    return BezierSingleLength(p0, m01, m012, middle) + BezierSingleLength(middle, m123, m23, p3);
}

}  // namespace

EndGamePathCurve::EndGamePathCurve(CurveTypeEnum type, Vector2 start, Vector2 control1, Vector2 control2,
                                   Vector2 end)
    : CurveType(type), CurveStart(start), ControlPoint1(control1), ControlPoint2(control2), CurveEnd(end) {}

EndGamePathCurve EndGamePathCurve::LineTo(Vector2 from, Vector2 to) {
    return {CurveTypeEnum::LINE, from, {}, {}, to};
}

EndGamePathCurve EndGamePathCurve::Bezier(Vector2 start, Vector2 control1, Vector2 control2, Vector2 end) {
    return {CurveTypeEnum::BEZIER, start, control1, control2, end};
}

EndGamePathCurve EndGamePathCurve::StaticPoint(Vector2 point) {
    return {CurveTypeEnum::STATIC_POS, point, {}, {}, point};
}

std::vector<EndGamePathCurve> EndGamePathCurve::CurvesFromSVG(const std::string& text) {
    Tokens tokens(text);
    if (tokens.Command() != 'M') tokens.Reject();
    Vector2 here = tokens.Point();
    // A lone starting point, such as "M 50 50", becomes a single piece without length, so the
    // result is not empty.
    if (tokens.AreUsedUp()) return {StaticPoint(here)};
    std::vector<EndGamePathCurve> curves;
    while (!tokens.AreUsedUp()) {
        switch (tokens.Command()) {
            case 'C': {
                // Declarators are evaluated one after the other, so the three points are taken in
                // the order of the text.
                const Vector2 control1 = tokens.Point(), control2 = tokens.Point(), end = tokens.Point();
                curves.push_back(Bezier(here, control1, control2, end));
                break;
            }
            case 'L':
                curves.push_back(LineTo(here, tokens.Point()));
                break;
            case 'H':
                // H gives only a new x and keeps the current y; V below does the reverse.
                curves.push_back(LineTo(here, {tokens.Number(), here.y}));
                break;
            case 'V':
                curves.push_back(LineTo(here, {here.x, tokens.Number()}));
                break;
            default:
                tokens.Reject();
        }
        // The next piece starts where this one ended, which keeps the outline connected.
        here = curves.back().CurveEnd;
    }
    return curves;
}

void EndGamePathCurve::CalculateLength() {
    // The straight distance also covers a static point, whose length comes out as 0.
    Length = CurveType == CurveTypeEnum::BEZIER
                 ? BezierSingleLength(CurveStart, ControlPoint1, ControlPoint2, CurveEnd)
                 : (CurveEnd - CurveStart).Length();
}

Vector2 EndGamePathCurve::PointAt(float fraction) const {
    if (CurveType != CurveTypeEnum::BEZIER) return Lerp(CurveStart, CurveEnd, Clamp01(fraction));
    // The fraction is the curve's parameter, not a share of its length, so speed can vary within a
    // Bezier piece. At 0.5 the four points weigh 1/8, 3/8, 3/8 and 1/8.
    const float t = fraction, rest = 1 - t;
    return CurveStart * (rest * rest * rest) + ControlPoint1 * (3 * rest * rest * t) +
           ControlPoint2 * (3 * rest * t * t) + CurveEnd * (t * t * t);
}
