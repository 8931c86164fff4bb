#include "runtime/draw/SoftwareTriangles.h"

#include "runtime/draw/Painter.h"

namespace runtime {
namespace {

// Keeps a whole number that was calculated a little too small from being cut down to the one below.
constexpr float SLACK = 0.01f;

float DistanceSquared(const SDL_Vertex& a, const SDL_Vertex& b) {
    const float x = a.position.x - b.position.x, y = a.position.y - b.position.y;
    return x * x + y * y;
}

SDL_Vertex Middle(const SDL_Vertex& a, const SDL_Vertex& b) {
    const auto mean = [](Uint8 first, Uint8 second) { return static_cast<Uint8>((first + second + 1) / 2); };
    return {{(a.position.x + b.position.x) / 2, (a.position.y + b.position.y) / 2},
            {mean(a.color.r, b.color.r), mean(a.color.g, b.color.g), mean(a.color.b, b.color.b),
             mean(a.color.a, b.color.a)},
            {(a.tex_coord.x + b.tex_coord.x) / 2, (a.tex_coord.y + b.tex_coord.y) / 2}};
}

bool SameColor(const SDL_Vertex& a, const SDL_Vertex& b) {
    return a.color.r == b.color.r && a.color.g == b.color.g && a.color.b == b.color.b &&
           a.color.a == b.color.a;
}

// Moves both ends of a stretch of the texture inward, to whole texels.
void Snap(float& low, float& high, float texels) {
    const float first = std::ceil(low * texels - SLACK), last = std::floor(high * texels + SLACK);
    if (first >= last) return;
    low = (first + SLACK) / texels;
    high = std::min(1.0f, (last + SLACK) / texels);
}

}  // namespace

SoftwareTriangles::SoftwareTriangles(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Rect& clip)
    : renderer_(renderer),
      texture_(texture),
      from_{static_cast<float>(clip.x), static_cast<float>(clip.y)},
      to_{static_cast<float>(clip.x + clip.w), static_cast<float>(clip.y + clip.h)} {
    int width = 1, height = 1;
    SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    size_ = {static_cast<float>(width), static_cast<float>(height)};
    // The renderer multiplies eight times a triangle's area by a place in the texture, or by a colour, in 31
    // bits. Beyond that it reads far outside the texture.
    longestSquared_ = static_cast<float>(1 << 29) / std::max({size_.x, size_.y, 256.0f});
}

void SoftwareTriangles::Draw(std::span<const SDL_Vertex> vertices, std::span<const int> indices) const {
    const auto at = [&](size_t i) { return vertices[static_cast<size_t>(indices[i])]; };
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
        if (i + 5 < indices.size() && indices[i] == indices[i + 5] && indices[i + 2] == indices[i + 3]) {
            Corners corners = {at(i), at(i + 1), at(i + 4), at(i + 2)};
            DrawQuad(corners);
            i += 3;
        } else {
            DrawInPieces(at(i), at(i + 1), at(i + 2));
        }
    }
}

void SoftwareTriangles::DrawQuad(Corners& corners) const {
    const auto& [upperLeft, upperRight, lowerLeft, lowerRight] = corners;
    const bool isUpright =
        upperLeft.position.y == upperRight.position.y && lowerLeft.position.y == lowerRight.position.y &&
        upperLeft.position.x == lowerLeft.position.x && upperRight.position.x == lowerRight.position.x &&
        upperLeft.tex_coord.y == upperRight.tex_coord.y && upperLeft.tex_coord.x == lowerLeft.tex_coord.x;
    if (isUpright) SnapToTexels(corners);
    if (isUpright && CanBeCopied(corners)) {
        SDL_RenderGeometry(renderer_, texture_, corners, 4, QUAD, 6);
    } else {
        DrawInPieces(upperLeft, upperRight, lowerRight);
        DrawInPieces(lowerRight, lowerLeft, upperLeft);
    }
}

// The renderer knows whole pixels and texels only. The half texel of transparent margin, which smooths an
// edge elsewhere, would become an empty row.
void SoftwareTriangles::SnapToTexels(Corners& corners) const {
    SDL_FPoint low = corners[0].tex_coord, high = corners[3].tex_coord;
    Snap(low.x, high.x, size_.x);
    Snap(low.y, high.y, size_.y);
    for (int i = 0; i < 4; ++i) {
        corners[i].tex_coord = {i % 2 ? high.x : low.x, i / 2 ? high.y : low.y};
        corners[i].position = {std::round(corners[i].position.x), std::round(corners[i].position.y)};
    }
}

// The renderer copies what looks like a rectangle of one colour, many times faster. But where the clip cuts
// off a stretched one, the copy is out of proportion or missing.
bool SoftwareTriangles::CanBeCopied(const Corners& corners) const {
    const SDL_Vertex &first = corners[0], &last = corners[3];
    if (!SameColor(first, corners[1]) || !SameColor(first, corners[2]) || !SameColor(first, last))
        return false;
    const SDL_FPoint from = first.position, to = last.position;
    if (from.x > to.x || from.y > to.y) return false;
    const auto isStretched = [](float pixels, float texels) {
        return texels != 0 && std::abs(pixels - texels) > 0.5f;
    };
    if (!isStretched(to.x - from.x, (last.tex_coord.x - first.tex_coord.x) * size_.x) &&
        !isStretched(to.y - from.y, (last.tex_coord.y - first.tex_coord.y) * size_.y))
        return true;
    return from.x >= from_.x && to.x <= to_.x && from.y >= from_.y && to.y <= to_.y;
}

// Halves the longest edge until all are short enough. Neighbours halve their common edge alike, so no gap
// opens.
void SoftwareTriangles::DrawInPieces(const SDL_Vertex& a, const SDL_Vertex& b, const SDL_Vertex& c) const {
    const auto [left, right] = std::minmax({a.position.x, b.position.x, c.position.x});
    const auto [top, bottom] = std::minmax({a.position.y, b.position.y, c.position.y});
    if (right < from_.x - 1 || left > to_.x + 1 || bottom < from_.y - 1 || top > to_.y + 1) return;
    const float ab = DistanceSquared(a, b), bc = DistanceSquared(b, c), ca = DistanceSquared(c, a);
    if (!std::isfinite(ab + bc + ca)) return;
    if (std::max({ab, bc, ca}) <= longestSquared_) {
        // One at a time, so that no two of them look like a rectangle.
        const SDL_Vertex triangle[] = {a, b, c};
        SDL_RenderGeometry(renderer_, texture_, triangle, 3, nullptr, 0);
    } else if (ab < bc || ab < ca) {
        DrawInPieces(b, c, a);
    } else {
        const SDL_Vertex middle = Middle(a, b);
        DrawInPieces(a, middle, c);
        DrawInPieces(middle, b, c);
    }
}

}  // namespace runtime
