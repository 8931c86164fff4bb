// Where the places and cards of a small board lie, measured from the middle of its upper edge.
#pragma once

#include "runtime/Use.h"
#include "tutorials/boards/BoardScript.h"

class BoardPlaces {
  public:
    static constexpr float MARGIN = 26;

    // Rows without any of the USED places are left out. HEADROOM stays free above the first row.
    BoardPlaces(const BoardScript& script, const std::set<std::string>& used, float headroom);

    // The places that are shown, in the order of drawing.
    const std::vector<std::string>& Names() const { return _names; }
    Vector2 Of(const std::string& place) const { return _positions.at(place); }
    Vector2 Of(const BoardScript& script, const BoardScript::Spot& spot) const;
    Vector2 CardSize() const { return _card; }
    // Whether its top card hides all the others.
    bool IsStacked(const std::string& place) const;

  private:
    void Add(const std::string& place, float column, float y);
    // Returns the y of its last row.
    float AddShape(BoardScript::Shape shape, int cells, float y);

    std::vector<std::string> _names;
    std::map<std::string, Vector2> _positions;
    Vector2 _card;
    float _pitch = 0;
    bool _fansWaste = false;
};
