#include "board/views/CardPicture.h"

#include "board/movement/MovementManager.h"
#include "board/views/CardUIConnector.h"
#include "core/Singletons.h"
#include "engine/cards/Stock.h"
#include "engine/controllers/BaseGameController.h"
#include "runtime/draw/Painter.h"
#include "runtime/scene/Object.h"

using namespace runtime;

namespace {

// Units of the art, where a card is this wide.
constexpr float CARD_WIDTH = 240;
constexpr float MARGIN = 28, MARGIN_LIFTED = 64;
constexpr float UNDER_CARD = 8;    // how far the shadow reaches under the card, whose round corners show it
constexpr float UNDER_COVERS = 8;  // how far a card is drawn under the round corners of those that cover it

struct Shadow {
    SpritePtr sprite;
    float margin;
};

const Shadow& ShadowOf(bool lifted) {
    static const Shadow flat{Sprite::Load("cards/shadow.svg"), MARGIN};
    static const Shadow high{Sprite::Load("cards/shadow_lifted.svg"), MARGIN_LIFTED};
    return lifted ? high : flat;
}

}  // namespace

void CardPicture::SetLifted(bool lifted) {
    if (std::exchange(_lifted, lifted) != lifted) Touch();
}

bool CardPicture::LetsThrough(Vector2 screen) const {
    const auto* view = GetObject().Parent()->Get<CardUIConnector>();
    const auto* registry = Singletons::Instance();
    const auto* stock = registry->Game ? registry->Game->Stock : nullptr;
    if (!view || !stock) return false;
    const Card* top = stock->TopCard();
    const BaseSolitaireObjectUIConnector* meant = stock->UIConnector();
    if (top) meant = top->CardUIConnector.get();
    return meant && meant != view && meant->Rect().Covers(screen) &&
           registry->MovementManager->DoesCardHaveUncompletedMovement(view);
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
    if (!view->IsHiddenBelowAnother()) Image::Draw(painter);
    painter.SetState(whole);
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
