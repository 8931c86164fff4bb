/*
 * Builds a story card and changes what its face shows. Every Show method starts with NewFace,
 * which throws the old content away and returns the space below a new frame. A partly won card
 * consists of masked windows on one picture, squares over the windows still missing, and a grid on
 * top. UncoverPiece works on the windows and squares that ShowPartly has stored.
 */
#include "rewards/windows/albums/SolStoriesCardUiConnector.h"

#include "core/common/Lists.h"
#include "runtime/draw/LateImage.h"
#include "ui/kit/Look.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"

namespace {

// These depend on SIZE: 436 is two squares of 200 and two borders of 18, and 636 is three squares
// and two borders.
constexpr float BORDER = 18, SQUARE = 200;

Image& AddArt(Object& object, const std::string& name) {
    Image& image = object.Add<Image>(Sprite::Load("story_cards/" + name + ".svg"));
    image.SetTakesTaps(false);
    return image;
}

// Something plain to see until the picture is drawn.
void AddGround(Object& inside) { inside.Add<Image>(kit::look::ROW).SetTakesTaps(false); }

Object& AddPlaceOfPiece(Object& inside, const std::string& name, int piece) {
    // Offsets from the middle, in squares, for two columns and three rows. Piece 0 gets (-0.5, 1),
    // the upper left at (-100, 200); piece 3 gets (0.5, 0), the right of the middle row. The
    // division has to stay an integer one.
    const Vector2 cell{static_cast<float>(piece % 2) - 0.5f, static_cast<float>(1 - piece / 2)};
    return kit::Pinned(inside, name + std::to_string(piece), {0.5f, 0.5f}, cell * SQUARE, {SQUARE, SQUARE});
}

}  // namespace

SolStoriesCardUiConnector& SolStoriesCardUiConnector::Build(Object& parent, const std::string& name) {
    Object& card = kit::Pinned(parent, name, {0.5f, 0.5f}, {}, SIZE);
    kit::AddTouchArea(card);
    auto& made = card.Add<SolStoriesCardUiConnector>();
    made.face = kit::Filling(card, "Face");
    return made;
}

// Returns the place inside the frame.
Object& SolStoriesCardUiConnector::NewFace() {
    face->DestroyChildren();
    Object& inside = kit::Filling(*face, "Inside", {BORDER, BORDER, BORDER, BORDER});
    AddArt(kit::Filling(*face, "Frame"), "frame");
    return inside;
}

void SolStoriesCardUiConnector::ShowCovered() { AddArt(NewFace(), "covered"); }

void SolStoriesCardUiConnector::ShowOpen(SpritePtr picture) {
    Object& inside = NewFace();
    AddGround(inside);
    kit::Filling(inside, "Picture").Add<LateImage>(std::move(picture)).SetTakesTaps(false);
}

void SolStoriesCardUiConnector::ShowPartly(SpritePtr picture, std::span<const int> revealedPiecesIds) {
    Object& inside = NewFace();
    AddGround(inside);
    for (int piece = 0; piece < SolStoriesAlbumSetup::PIECES; ++piece) {
        Object& part = AddPlaceOfPiece(inside, "Piece", piece);
        part.Add<Mask>();
        const Vector2 middle = part.Rect().Position();
        // Each window holds the whole picture, shifted back by the window's own offset, so that
        // the parts join up. The window at (100, 0) has its picture at (-100, 0).
        Image& image = kit::Pinned(part, "Picture", {0.5f, 0.5f}, middle * -1, {2 * SQUARE, 3 * SQUARE})
                           .Add<LateImage>(picture);
        image.SetTakesTaps(false);
        _pieces[static_cast<size_t>(piece)] = image;
    }
    for (int piece = 0; piece < SolStoriesAlbumSetup::PIECES; ++piece) {
        if (Contains(revealedPiecesIds, piece)) continue;
        // The picture would shine through a square that fades in with its window. Transparent instead of
        // inactive, it is at hand when the square goes.
        _pieces[static_cast<size_t>(piece)]->SetAlpha(0);
        Object& square = AddPlaceOfPiece(inside, "Square", piece);
        AddArt(square, "square_" + std::to_string(piece));
        lockSquares[static_cast<size_t>(piece)] = square;
    }
    // The group lets the whole grid fade once the card is full.
    grid = AddArt(kit::Filling(inside, "Grid"), "grid").GetObject().Add<Group>();
}

Ref<Object> SolStoriesCardUiConnector::UncoverPiece(int piece) {
    const Ref<Object> square = lockSquares[static_cast<size_t>(piece)];
    // Without a square there may be no stored piece either, as on a card that was only shown
    // covered or open. The index itself isn't checked and has to be below PIECES.
    if (square) _pieces[static_cast<size_t>(piece)]->SetAlpha(1);
    return square;
}
