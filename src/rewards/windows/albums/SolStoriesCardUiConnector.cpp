#include "rewards/windows/albums/SolStoriesCardUiConnector.h"

#include "core/common/Lists.h"
#include "runtime/draw/LateImage.h"
#include "ui/kit/Look.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"

namespace {

constexpr float BORDER = 18, SQUARE = 200;

Image& AddArt(Object& object, const std::string& name) {
    Image& image = object.Add<Image>(Sprite::Load("story_cards/" + name + ".svg"));
    image.SetTakesTaps(false);
    return image;
}

void AddPicture(Object& inside, SpritePtr picture) {
    inside.Add<Image>(kit::look::ROW).SetTakesTaps(false);
    kit::Filling(inside, "Picture").Add<LateImage>(std::move(picture)).SetTakesTaps(false);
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

void SolStoriesCardUiConnector::ShowOpen(SpritePtr picture) { AddPicture(NewFace(), std::move(picture)); }

void SolStoriesCardUiConnector::ShowPartly(SpritePtr picture, std::span<const int> revealedPiecesIds) {
    Object& inside = NewFace();
    AddPicture(inside, std::move(picture));
    for (int piece = 0; piece < SolStoriesAlbumSetup::PIECES; ++piece) {
        if (Contains(revealedPiecesIds, piece)) continue;
        const Vector2 cell{static_cast<float>(piece % 2) - 0.5f, static_cast<float>(1 - piece / 2)};
        const std::string number = std::to_string(piece);
        Object& square =
            kit::Pinned(inside, "Square" + number, {0.5f, 0.5f}, cell * SQUARE, {SQUARE, SQUARE});
        AddArt(square, "square_" + number);
        lockSquares[static_cast<size_t>(piece)] = square;
    }
    grid = AddArt(kit::Filling(inside, "Grid"), "grid").GetObject().Add<Group>();
}
