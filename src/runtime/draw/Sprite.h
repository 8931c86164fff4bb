// A picture that can be shown at any size.
#pragma once

#include <memory>
#include <string>

#include "runtime/layout/Geometry.h"

namespace runtime {

class Sprite;
using SpritePtr = std::shared_ptr<const Sprite>;

// SVG (or PNG) art. It is drawn by the renderer at the very size at which it is shown and kept as a texture,
// so a sprite itself is light; loading one reads nothing but its natural size.
class Sprite {
  public:
    // By path below the art folder, "cards/fronts/19/QC.svg". The same path gives the same sprite. A missing
    // file throws std::runtime_error. "QC.svg#less" shows the layer of that name, one of the picture's
    // outermost groups, instead of the others.
    static SpritePtr Load(const std::string& path);
    // From SVG text that the program composed; the same text gives the same sprite.
    static SpritePtr FromSvg(std::string svg);
    // From a picture in memory: rows from top to bottom, four bytes a pixel: red, green, blue, alpha.
    static SpritePtr FromPixels(int width, int height, std::vector<uint8_t> rgba);

    const std::string& Name() const { return name_; }
    std::string_view Layer() const;  // empty if all of it is shown
    Vector2 Size() const { return size_; }

    Sprite(std::string name, std::string source, Vector2 size);
    const std::string& Source() const { return source_; }
    const std::vector<uint8_t>& Pixels() const { return pixels_; }

  private:
    std::string name_;
    std::string source_;  // SVG text or a file's path
    Vector2 size_;
    std::vector<uint8_t> pixels_;
};

}  // namespace runtime
