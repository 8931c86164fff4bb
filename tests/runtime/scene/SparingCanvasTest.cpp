#include "harness/PassingCanvas.h"
#include "runtime/program/SparingCanvas.h"

#include <gtest/gtest.h>

namespace runtime {
namespace {

// Remembers which parts of the screen were redrawn.
class Kept : public PassingCanvas {
  public:
    explicit Kept(std::vector<Area>& parts) : PassingCanvas(Vector2{100, 100}), parts(parts) {}
    void Begin(Color) override { parts.push_back({0, 0, 100, 100}); }
    bool BeginPart(Color, const Area& part) override {
        parts.push_back(part);
        return true;
    }
    void Triangles(Texture*, std::span<const Vertex>, std::span<const int> indices, const Area&) override {
        triangles += indices.size() / 3;
    }
    std::vector<Area>& parts;
    size_t triangles = 0;
};

class SparingCanvasTest : public testing::Test {
  protected:
    void Draw(const std::vector<Area>& quads) {
        canvas.Begin({});
        std::vector<Vertex> vertices;
        std::vector<int> indices;
        for (const Area& quad : quads) {
            const int first = static_cast<int>(vertices.size());
            // Each shows the part of the texture at its own x.
            for (const Vector2 corner : {Vector2{0, 1}, Vector2{1, 1}, Vector2{0, 0}, Vector2{1, 0}}) {
                vertices.push_back({{quad.x + corner.x * quad.width, quad.y + corner.y * quad.height},
                                    {},
                                    {(quad.x + corner.x * quad.width) / 100, corner.y}});
            }
            for (const int i : {0, 1, 2, 2, 1, 3}) indices.push_back(first + i);
        }
        canvas.Triangles(texture.get(), vertices, indices, {0, 0, 100, 100});
        canvas.End();
    }
    std::vector<Area> parts;
    SparingCanvas canvas{std::make_unique<Kept>(parts)};
    TexturePtr texture = canvas.MakeTexture(100, 100, {});
    const Area all{0, 0, 100, 100}, a{10, 10, 10, 10}, b{40, 10, 10, 10}, c{70, 10, 10, 10};
};

TEST_F(SparingCanvasTest, DrawsOnlyWhatDiffers) {
    Draw({a, b, c});
    EXPECT_EQ(parts.back(), all);
    Draw({a, b, c});
    EXPECT_EQ(parts.back(), (Area{}));
    // Moved, gone, come back between others that stay.
    Draw({a, {42, 15, 10, 10}, c});
    EXPECT_EQ(parts.back(), (Area{39, 9, 14, 17}));
    Draw({a, c});
    EXPECT_EQ(parts.back(), (Area{41, 14, 12, 12}));
    Draw({a, b, b, c});
    EXPECT_EQ(parts.back(), (Area{39, 9, 12, 12}));
    Draw({});
    EXPECT_EQ(parts.back(), (Area{9, 9, 72, 12}));
}

TEST_F(SparingCanvasTest, NewPixelsAreShown) {
    Draw({a, b});
    canvas.UpdateTexture(*texture, 70, 0, 10, 100, {});
    Draw({a, b});
    EXPECT_EQ(parts.back(), (Area{}));
    canvas.UpdateTexture(*texture, 45, 0, 10, 100, {});
    Draw({a, b});
    EXPECT_EQ(parts.back(), all);
    const TexturePtr other = canvas.MakeTexture(10, 10, {});
    Draw({a, b});
    EXPECT_EQ(parts.back(), all);
}

}  // namespace
}  // namespace runtime
