// Hands textured triangles to SDL's software renderer in the only ways in which it draws them rightly.
#pragma once

#include <SDL.h>

#include <span>

namespace runtime {

class SoftwareTriangles {
  public:
    // CLIP is the one that the renderer has been given.
    SoftwareTriangles(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Rect& clip);
    void Draw(std::span<const SDL_Vertex> vertices, std::span<const int> indices) const;

  private:
    using Corners = SDL_Vertex[4];  // in the order of QUAD

    void DrawQuad(Corners& corners) const;
    void SnapToTexels(Corners& corners) const;
    bool CanBeCopied(const Corners& corners) const;
    void DrawInPieces(const SDL_Vertex& a, const SDL_Vertex& b, const SDL_Vertex& c) const;

    SDL_Renderer* renderer_;
    SDL_Texture* texture_;
    SDL_FPoint size_{};         // of the texture
    SDL_FPoint from_, to_;      // the corners of the clip
    float longestSquared_ = 0;  // of a triangle's edges
};

}  // namespace runtime
