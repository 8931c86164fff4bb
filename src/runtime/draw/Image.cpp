/*
 * Turns an image's settings into quads or meshes for the Painter. Draw first fits the area to the
 * sprite's proportions if asked, then takes one of three ways: a fan of triangles for a radial
 * fill, a grid of nine cells for a sliced sprite, or a single quad. The setters only store values
 * and touch the scene; the geometry is worked out anew in each Draw. A tint is read from the same
 * object and multiplied into the colours of the vertices.
 */
#include "runtime/draw/Image.h"

#include "runtime/draw/Painter.h"
#include "runtime/draw/SpriteCache.h"
#include "runtime/scene/Object.h"

namespace runtime {

namespace {
// The colours at the corners of a part of the rectangle, in Painter's order.
struct Corners {
    // Upper left, upper right, lower left, lower right.
    Color colors[4];
    Corners(Color color, const Tint* tint, const Area& part = {0, 0, 1, 1})
        : colors{color, color, color, color} {
        if (!tint) return;
        // The tint is taken at the corners of the part, not of the whole rectangle, so a partial
        // fill cuts the gradient off instead of squeezing it.
        const Vector2 places[4] = {
            {part.x, part.Top()}, {part.Right(), part.Top()}, {part.x, part.y}, {part.Right(), part.y}};
        for (int i = 0; i < 4; ++i) colors[i] = color * tint->At(places[i]);
    }
};
}  // namespace

void Image::SetSprite(SpritePtr sprite) {
    if (sprite == sprite_) return;
    sprite_ = std::move(sprite);
    Touch();
}

void Image::SetSliced(Edges borders) {
    borders_ = borders;
    // Borders of zero on all sides turn slicing off again.
    sliced_ = !(borders == Edges{});
    Touch();
}

void Image::SetKeepsAspect(bool keeps) {
    keepsAspect_ = keeps;
    Touch();
}

void Image::SetFill(Fill kind, float amount) {
    // Clamped before the comparison, so that going from 1 to 1.2 doesn't cause another drawing.
    amount = Clamp01(amount);
    if (kind == fill_ && amount == fillAmount_) return;
    fill_ = kind;
    fillAmount_ = amount;
    Touch();
}

void Image::Draw(Painter& painter) {
    Area area = Rect().Local();
    if (keepsAspect_ && sprite_ && area.width > 0 && area.height > 0) {
        const Vector2 size = sprite_->Size();
        // The smaller ratio wins, so the sprite fits both ways: one of 50 by 50 in an area of 200
        // by 100 gets scale 2 and is shown as 100 by 100 in the middle.
        const float scale = std::min(area.width / size.x, area.height / size.y);
        const Vector2 middle = area.Middle(), shown = size * scale;
        area = {middle.x - shown.x / 2, middle.y - shown.y / 2, shown.x, shown.y};
    }
    const bool changing = IsChanging(painter);
    const Tint* tint = GetObject().Get<Tint>();
    if (tint && !tint->IsOn()) tint = nullptr;
    // Radial goes before sliced, so a sliced image loses its slices while it is partly filled this
    // way. A full radial fill takes the ordinary ways below.
    if (fill_ == Fill::RADIAL && fillAmount_ < 1) return DrawRadial(painter, area, tint);
    if (sliced_ && sprite_) return DrawSliced(painter, area, tint, changing);

    // The visible part in fractions of the area. A quarter from the right gives x 0.75 and width
    // 0.25; in an area 200 wide that starts at 10, the quad runs from 160 to 210. Quad gets the
    // part as well, so that it cuts the sprite instead of squeezing it. An amount of 0 leaves a
    // quad without size, which Quad skips.
    Area part{0, 0, 1, 1};
    if (fill_ == Fill::FROM_LEFT || fill_ == Fill::FROM_RIGHT) part.width = fillAmount_;
    if (fill_ == Fill::FROM_BOTTOM || fill_ == Fill::FROM_TOP) part.height = fillAmount_;
    if (fill_ == Fill::FROM_RIGHT) part.x = 1 - fillAmount_;
    if (fill_ == Fill::FROM_TOP) part.y = 1 - fillAmount_;
    const Area place{area.x + part.x * area.width, area.y + part.y * area.height, part.width * area.width,
                     part.height * area.height};
    painter.Quad(place, sprite_, Corners(GetColor(), tint, part).colors, part, changing);
}

bool Image::IsChanging(const Painter& painter) {
    const bool changing = sprite_ && steady_.IsChanging(painter.PixelsPerUnit());
    // Asks for another frame, or the image might stay as it was drawn while changing.
    if (changing) Touch();
    return changing;
}

void Image::DrawSliced(Painter& painter, const Area& area, const Tint* tint, bool changing) {
    const Vector2 natural = sprite_->Size();
    if (area.width <= 0 || area.height <= 0 || painter.PixelsPerUnit() <= 0) return;
    // Borders that don't fit shrink together.
    const float tight = std::min({1.0f, area.width / std::max(0.01f, borders_.left + borders_.right),
                                  area.height / std::max(0.01f, borders_.top + borders_.bottom)});
    // The sprite is drawn at the size at which its borders come out as they are shown; only the
    // middle is stretched from there. Borders of 20 and 20 in an area 30 wide make tight 0.75.
    const float scale = painter.PixelsPerUnit() * tight;
    const auto pixels = [&](float units) {
        return std::max(1, static_cast<int>(std::lround(units * scale)));
    };
    const SpriteCache::Picture picture =
        painter.Sprites().Find(sprite_, pixels(natural.x), pixels(natural.y), changing);

    // Lines of the grid, in the image's own space and in the texture (both from the left and from below).
    const float x[4] = {area.x, area.x + borders_.left * tight, area.Right() - borders_.right * tight,
                        area.Right()};
    const float y[4] = {area.y, area.y + borders_.bottom * tight, area.Top() - borders_.top * tight,
                        area.Top()};
    const float fx[4] = {0, borders_.left / natural.x, 1 - borders_.right / natural.x, 1};
    const float fy[4] = {0, borders_.bottom / natural.y, 1 - borders_.top / natural.y, 1};
    // Half a texel: the stretched middle must not smear the borders over itself.
    const Vector2 half{0.5f / static_cast<float>(picture.width), 0.5f / static_cast<float>(picture.height)};
    const auto along = [](const float(&lines)[4], const float(&parts)[4], int cell, float at, float inset) {
        // Only the middle cell is inset, and by no more than half its width, so that its ends
        // can't cross. With borders of 0.2 and a picture 100 pixels wide it runs from 0.205 to
        // 0.795.
        inset = cell == 1 ? std::min(inset, (parts[2] - parts[1]) / 2) : 0;
        // Callers skip empty cells first, so the two lines are apart and this doesn't divide by
        // zero.
        const float t = (at - lines[cell]) / (lines[cell + 1] - lines[cell]);
        return Lerp(parts[cell] + inset, parts[cell + 1] - inset, t);
    };
    // The part of the rectangle that the fill amount leaves visible.
    Area shown = area;
    if (fill_ == Fill::FROM_LEFT || fill_ == Fill::FROM_RIGHT) shown.width *= fillAmount_;
    if (fill_ == Fill::FROM_BOTTOM || fill_ == Fill::FROM_TOP) shown.height *= fillAmount_;
    if (fill_ == Fill::FROM_RIGHT) shown.x = area.Right() - shown.width;
    if (fill_ == Fill::FROM_TOP) shown.y = area.Top() - shown.height;

    const Transform& world = painter.State().world;
    const bool upright = world.xy == 0 && world.yx == 0;
    std::vector<Vertex> vertices;
    std::vector<int> indices;
    const auto at = [&](float px, float py, float u, float v) {
        Vector2 point = world * Vector2{px, py};
        // Neighbouring cells pass the same line and so round to the same pixel, which leaves no
        // seam between them.
        if (upright) point = {std::round(point.x), std::round(point.y)};
        const Color tinted =
            tint ? tint->At({(px - area.x) / area.width, (py - area.y) / area.height}) : Color{};
        vertices.push_back({point, GetColor() * tinted, picture.InTexture({u, v})});
    };
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            // Cutting the cell by the visible part moves its edges but not the grid lines, so a
            // partial fill doesn't shift the borders or the texture.
            const Bounds cell = Bounds{x[column], y[row], x[column + 1], y[row + 1]}.Within(shown);
            if (cell.IsEmpty()) continue;
            const auto u = [&](float px) { return along(x, fx, column, px, half.x); };
            const auto v = [&](float py) { return along(y, fy, row, py, half.y); };
            // Each cell has four vertices of its own: at a shared line the middle cell needs other
            // texture places than its neighbours.
            const int first = static_cast<int>(vertices.size());
            at(cell.left, cell.high, u(cell.left), v(cell.high));
            at(cell.right, cell.high, u(cell.right), v(cell.high));
            at(cell.left, cell.low, u(cell.left), v(cell.low));
            at(cell.right, cell.low, u(cell.right), v(cell.low));
            for (const int i : QUAD) indices.push_back(first + i);
        }
    }
    // The points have been through the world transform already, hence ScreenMesh and not Mesh.
    painter.ScreenMesh(picture.place.texture, vertices, indices);
}

void Image::DrawRadial(Painter& painter, const Area& area, const Tint* tint) {
    if (fillAmount_ <= 0 || area.width <= 0 || area.height <= 0) return;
    Texture* texture = nullptr;
    SpriteCache::Picture picture;
    if (sprite_) {
        const float scale = painter.PixelsPerUnit();
        picture = painter.Sprites().Find(sprite_, static_cast<int>(std::lround(area.width * scale)),
                                         static_cast<int>(std::lround(area.height * scale)));
        texture = picture.place.texture;
    }
    std::vector<Vertex> vertices;
    std::vector<int> indices;
    const auto add = [&](Vector2 fraction) {
        const Color color = tint ? GetColor() * tint->At(fraction) : GetColor();
        const Vector2 place = texture ? picture.InTexture(fraction) : Vector2{};
        vertices.push_back(
            {{area.x + fraction.x * area.width, area.y + fraction.y * area.height}, color, place});
    };
    // Where the hand of a clock meets the border of the rectangle.
    const auto onBorder = [](float turn) {
        const float angle = turn * 2 * 3.14159265f;
        const Vector2 hand{std::sin(angle), std::cos(angle)};
        // Stretches the hand until its longer side is half the rectangle. An eighth of a turn
        // gives (1, 1), the upper right corner; a quarter gives (1, 0.5), the middle of the right
        // side.
        return Vector2{0.5f, 0.5f} + hand * (0.5f / std::max(std::abs(hand.x), std::abs(hand.y)));
    };
    add({0.5f, 0.5f});
    add({0.5f, 1});
    for (const float corner : {0.125f, 0.375f, 0.625f, 0.875f}) {
        // The corners that the hand has passed, clockwise from the upper right. A corner exactly
        // at the amount is left to the last point, so it isn't added twice.
        if (corner < fillAmount_) add(onBorder(corner));
    }
    add(onBorder(fillAmount_));
    // A fan around the middle, which is vertex 0. Half a turn has five vertices: the middle, the
    // top, two corners and the bottom, so three triangles.
    for (int i = 2; i < static_cast<int>(vertices.size()); ++i) indices.insert(indices.end(), {0, i - 1, i});
    painter.Mesh(texture, vertices, indices);
}

}  // namespace runtime
