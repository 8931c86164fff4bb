// A story card: a picture in a frame, under the squares that are still to be won.
#pragma once

#include <array>
#include <span>

#include "rewards/albums/SolStoriesAlbumSetup.h"
#include "runtime/Use.h"
#include "runtime/layout/Geometry.h"
#include "runtime/scene/Component.h"

class SolStoriesCardUiConnector : public Component {
  public:
    static constexpr Vector2 SIZE{436, 636};
    static constexpr float RADIUS = 32;

    // Builds the card in the middle of its parent, still without a face. It takes taps; scale it to change
    // its size.
    static SolStoriesCardUiConnector& Build(Object& parent, const std::string& name);

    // --- Each of these replaces the face
    void ShowCovered();
    void ShowOpen(SpritePtr picture);
    // Shows the picture with the grid, and a square over every piece that isn't listed.
    void ShowPartly(SpritePtr picture, std::span<const int> revealedPiecesIds);

    // Shows the piece below its square, and returns the square for the caller to take away. Empty if there is
    // no square.
    Ref<Object> UncoverPiece(int piece);

    Ref<Object> face;
    // By piece, row after row from the upper left; empty where there is none.
    std::array<Ref<Object>, SolStoriesAlbumSetup::PIECES> lockSquares;
    Ref<Group> grid;

  private:
    Object& NewFace();

    std::array<Ref<Image>, SolStoriesAlbumSetup::PIECES> _pieces;  // of the picture
};
