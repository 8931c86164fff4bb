#include "board/views/CardPicture.h"

#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Painter.h"
#include "runtime/draw/SpriteCache.h"
#include "runtime/scene/Object.h"

using namespace runtime;

namespace {

// Units of the art, where a card is this wide.
constexpr float CARD_WIDTH = 240;
constexpr float CORNER = 20;
constexpr float MARGIN = 28, MARGIN_LIFTED = 64;
constexpr float UNDER_CARD = 8;    // how far the shadow reaches under the card, whose round corners show it
constexpr float UNDER_COVERS = 8;  // how far a card is drawn under the round corners of those that cover it

constexpr float END_OF_TEN = 0.58f;  // between the rank and the suit, as a fraction of the card's width

struct Shadow {
    SpritePtr sprite;
    float margin;
};

const Shadow& ShadowOf(bool lifted) {
    static const Shadow flat{Sprite::Load("cards/shadow.svg"), MARGIN};
    static const Shadow high{Sprite::Load("cards/shadow_lifted.svg"), MARGIN_LIFTED};
    return lifted ? high : flat;
}

// Whole pixels, as for a card that is drawn whole.
Vector2 LowerLeft(const Image& card) {
    const Area place = card.Rect().WorldArea();
    return {std::round(place.x), std::round(place.y)};
}

// Draws parts of a card, pressed together or stretched.
struct Face {
    Painter& painter;
    Color color;
    SpriteCache::Picture picture;
    Area place;  // pixels

    Face(Painter& to, const Image& card, bool changing) : painter(to), color(card.GetColor()) {
        const Area whole = card.Rect().Local();
        const auto pixels = [&](float units) { return std::round(units * to.PixelsPerUnit()); };
        const Vector2 start = LowerLeft(card);
        place = {start.x, start.y, pixels(whole.width), pixels(whole.height)};
        picture = to.Sprites().Find(card.GetSprite(), static_cast<int>(place.width),
                                    static_cast<int>(place.height), changing);
    }

    // PART as fractions from the lower left corner.
    void Draw(const Area& area, const Area& part) const {
        const Vector2 from = picture.InTexture({part.x, part.y});
        const Vector2 to = picture.InTexture({part.Right(), part.Top()});
        const Vertex corners[] = {{{area.x, area.Top()}, color, {from.x, to.y}},
                                  {{area.Right(), area.Top()}, color, to},
                                  {{area.x, area.y}, color, from},
                                  {{area.Right(), area.y}, color, {to.x, from.y}}};
        painter.ScreenMesh(picture.place.texture, corners, QUAD);
    }
};

}  // namespace

void CardPicture::SetLifted(bool lifted) {
    if (std::exchange(_lifted, lifted) != lifted) Touch();
}

bool CardPicture::TakesTapAt(Vector2 screen) const {
    if (!Image::TakesTapAt(screen)) return false;
    const auto* view = GetObject().Parent()->Get<CardUIConnector>();
    const Singletons& registry = Registry();
    const auto* stock = registry.Game ? registry.Game->Stock : nullptr;
    if (!view || !stock) return true;
    const Card* top = stock->TopCard();
    const BaseSolitaireObjectUIConnector* meant = stock->UIConnector();
    if (top) meant = top->CardUIConnector.get();
    return !meant || meant == view || !meant->Rect().Covers(screen) ||
           !registry.MovementManager->DoesCardHaveUncompletedMovement(view);
}

void CardPicture::Draw(Painter& painter) {
    const auto* view = GetObject().Parent()->Get<CardUIConnector>();
    if (!view) {
        DrawShadow(painter);
        return Image::Draw(painter);
    }
    const DrawState whole = painter.State();
    DrawState seen = whole;
    // A sliver of this card between the two that cover it would look like dirt, so it is clipped and the
    // table shows there.
    if (const auto top = view->TopOfBothCovers()) {
        const float end = *top - UNDER_COVERS * Rect().WorldArea().width / CARD_WIDTH;
        Bounds above = Bounds::Of(seen.clip);
        above.low = end;
        seen.clip = above.Within(seen.clip).ToArea();
    }
    if (!view->LiesExactlyOnAnother()) {
        DrawState shaded = seen;
        // The shadows of a tight fan would pile up to black, so each card shades only what it adds to the
        // fan.
        if (const auto below = view->CardBelowInTightFan()) {
            Bounds added = Bounds::Of(seen.clip);
            if (below->x < view->Rect().WorldArea().x) {
                added.left = below->Right();
            } else {
                added.right = below->x;
            }
            shaded.clip = added.Within(seen.clip).ToArea();
        }
        painter.SetState(shaded);
        DrawShadow(painter);
    }
    painter.SetState(seen);
    if (const CardUIConnector* cover = view->CoverInPile()) {
        DrawCovered(painter, *view, *cover);
    } else if (const auto shown = view->ShownOfTenInFan()) {
        DrawWithNarrowTen(painter, *view, *shown);
    } else if (!view->IsHiddenBelowAnother()) {
        Image::Draw(painter);
    }
    painter.SetState(whole);
}

void CardPicture::DrawCovered(Painter& painter, const CardUIConnector& view, const CardUIConnector& cover) {
    const Face face(painter, *this, IsChanging(painter));
    const float width = face.place.width, height = face.place.height, top = face.place.Top();
    const Vector2 covering = LowerLeft(*cover.image), start{face.place.x, face.place.y};
    const float edge = covering.y + height, resting = view.StepTo(cover) * height;
    // Otherwise one of the two is flying, gliding or jumping.
    const bool isInPlace = covering.x == start.x && std::abs(top - edge - resting) < 2;
    const float step = isInPlace ? top - edge : resting;
    const auto [index, paper] = view.GetHead();
    const float shown = std::clamp(step / height, index, paper);
    const float end = top - std::min(step, shown * height);
    face.Draw({start.x, end, width, top - end}, {0, 1 - shown, 1, shown});
    if (!isInPlace) {
        face.Draw({start.x, start.y, width, end - start.y}, {0, 0, 1, 1 - shown});
        return;
    }
    // Below it, only plain paper shows, down to the round corners of the cover.
    const bool isFading = face.color.a < 1;  // what reaches under the cover would shine through
    const float low = isFading ? edge : edge - 1;
    face.Draw({start.x, low, width, end - low}, {0, 1 - paper, 1, 0});
    if (isFading) return;
    const float corner = std::ceil(CORNER * width / CARD_WIDTH), side = corner / width;
    face.Draw({start.x, edge - corner, corner, corner}, {0, 1 - paper, side, 0});
    face.Draw({start.x + width - corner, edge - corner, corner, corner}, {1 - side, 1 - paper, side, 0});
}

void CardPicture::DrawWithNarrowTen(Painter& painter, const CardUIConnector& view, float shown) {
    const Face face(painter, *this, IsChanging(painter));
    const Area& card = face.place;
    const float index = view.GetHead().paper;
    const auto draw = [&](float left, float right, float from, float to) {
        face.Draw({card.x + left * card.width, card.Top() - index * card.height, (right - left) * card.width,
                   index * card.height},
                  {from, 1 - index, to - from, index});
    };
    draw(0, shown, 0, END_OF_TEN);
    draw(shown, END_OF_TEN, END_OF_TEN, END_OF_TEN);
    draw(END_OF_TEN, 1, END_OF_TEN, 1);
    face.Draw({card.x, card.y, card.width, (1 - index) * card.height}, {0, 0, 1, 1 - index});
}

void CardPicture::DrawShadow(Painter& painter) const {
    const Area card = Rect().Local();
    const Shadow& shadow = ShadowOf(_lifted);
    const float unit = card.width / CARD_WIDTH;
    const float margin = shadow.margin * unit, rim = (shadow.margin + UNDER_CARD) * unit;
    const Area whole{card.x - margin, card.y - margin, card.width + 2 * margin, card.height + 2 * margin};
    const Color color = Color{}.WithAlpha(GetColor().a);
    const Color corners[4] = {color, color, color, color};
    const auto draw = [&](Area piece) {
        const Area part{(piece.x - whole.x) / whole.width, (piece.y - whole.y) / whole.height,
                        piece.width / whole.width, piece.height / whole.height};
        painter.Quad(piece, shadow.sprite, corners, part);
    };
    draw({whole.x, whole.Top() - rim, whole.width, rim});
    draw({whole.x, whole.y, whole.width, rim});
    draw({whole.x, whole.y + rim, rim, whole.height - 2 * rim});
    draw({whole.Right() - rim, whole.y + rim, rim, whole.height - 2 * rim});
}
