// A scene of a few drawables and the picture that they make.
#pragma once

#include "runtime/draw/Image.h"
#include "runtime/draw/SpriteCache.h"
#include "runtime/draw/canvas/Canvases.h"
#include "runtime/program/Tasks.h"
#include "runtime/scene/Scene.h"

namespace runtime {

struct Stage {
    explicit Stage(int width = 100, int height = 100, Color background = Color::Hex(0x14594F))
        : width(width), height(height), background(background), painter(MakePictureCanvas([=] {
              return Vector2{static_cast<float>(width), static_cast<float>(height)};
          })) {
        scene.Root().Rect().SetSize({static_cast<float>(width), static_cast<float>(height)});
    }

    // An object at a place from the lower left corner; a unit is a pixel.
    Object& Add(const Area& area) {
        Object& object = scene.Root().CreateChild("drawn");
        object.Rect().SetAnchor({0, 0});
        object.Rect().SetSize({area.width, area.height});
        object.Rect().SetPosition(area.Middle());
        return object;
    }

    // Draws frames until workers have made every sprite at its exact size.
    void Draw(float alpha = 1) {
        do {
            Workers::WaitForAll();
            DrawOneFrame(alpha);
        } while (painter.Sprites().WasMakingDo());
    }

    void DrawOneFrame(float alpha = 1) {
        painter.Target().Begin(background);
        for (Drawable* drawable : scene.Root().GetAllBelow<Drawable>()) {
            painter.SetState({drawable->Rect().World(),
                              alpha,
                              {0, 0, static_cast<float>(width), static_cast<float>(height)}});
            drawable->Draw(painter);
        }
        painter.Flush();
        painter.Target().End();
        picture = painter.Target().Capture();
    }

    // 0xRRGGBB of a pixel, counted from the lower left corner.
    uint32_t At(int x, int y) const {
        const size_t i =
            (static_cast<size_t>(height - 1 - y) * static_cast<size_t>(width) + static_cast<size_t>(x)) * 4;
        return static_cast<uint32_t>(picture[i] << 16 | picture[i + 1] << 8 | picture[i + 2]);
    }
    int Red(int x, int y) const { return static_cast<int>(At(x, y) >> 16); }

    int width, height;
    Color background;
    Scene scene;
    Painter painter;
    std::vector<uint8_t> picture;
};

}  // namespace runtime
