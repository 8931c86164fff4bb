// The scrolling part of the map: the path that winds up from the first level, its buttons, and the scenery
// beside it. Levels count from 0; places are measured from the middle of the bottom edge.
#pragma once

#include "modes/journeys/JourneyMapData.h"
#include "modes/windows/journeys/map/JourneyLevelButtonUiConnector.h"
#include "runtime/draw/Image.h"

class JourneyPath : public Component {
  public:
    // Fills VIEWPORT, whose lowest part may lie behind a bar. After a win the new level is still locked, and
    // the one that was won is in the middle.
    static JourneyPath& Build(Object& viewport, const JourneyDesign& design, const JourneyMapData& map,
                              bool isPortrait, float barHeight, const std::function<void(int)>& levelClicked);

    JourneyLevelButtonUiConnector& ButtonOf(int level) const {
        return *_buttons.at(static_cast<size_t>(level));
    }
    // The way from the level before turns gold, the level comes to the middle and becomes current.
    Routine WalkTo(int level);

  private:
    // From one level to the next. The gold grows over the dots.
    struct Piece {
        void SetWalked(float part) const;

        Ref<Image> gold;
        Image::Fill direction;
    };

    Vector2 PlaceOf(int level) const;
    void AddScenery(const JourneyDesign& design, bool isPortrait);
    Piece AddPiece(int level, const JourneyDesign& design);
    // Where the content lies when the level is in the middle of what can be seen.
    Vector2 PositionThatShows(int level) const;
    Routine ScrollAndFill(int level);

    int _levels = 0;
    float _startHeight = 0;
    float _barHeight = 0;
    std::vector<Piece> _pieces;
    std::vector<Ref<JourneyLevelButtonUiConnector>> _buttons;
};
