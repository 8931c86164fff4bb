#include "ui/kit/Shapes.h"

#include "runtime/files/Folders.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace kit {
namespace {

std::map<std::string, Shape> ReadShapes() {
    std::map<std::string, Shape> shapes;
    std::istringstream lines(Folders::ReadText("art/ui/sizes.txt").value_or(""));
    std::string line;
    while (std::getline(lines, line)) {
        std::istringstream fields(line);
        std::string name;
        Shape shape;
        Vector2 size;
        if (line.empty() || line[0] == '#') continue;
        if (!(fields >> name >> size.x >> size.y >> shape.borders.left >> shape.borders.top >>
              shape.borders.right >> shape.borders.bottom >> shape.margin)) {
            continue;
        }
        shape.sprite = Sprite::Load("ui/" + name + ".svg");
        shapes.emplace(std::move(name), std::move(shape));
    }
    return shapes;
}

// Whether an icon points forward, back or out.
bool Points(const std::string& icon) {
    return icon.ends_with("-left") || icon.ends_with("-right") || icon == "log-out";
}

}  // namespace

const Shape& FindShape(const std::string& name) {
    static const std::map<std::string, Shape> shapes = ReadShapes();
    const auto found = shapes.find(name);
    if (found == shapes.end()) throw std::runtime_error("no shape called " + name);
    return found->second;
}

Image& AddShape(Object& object, const std::string& name, Color tint) {
    Image& image = object.Add<Image>(FindShape(name).sprite, tint);
    image.SetSliced(FindShape(name).borders);
    return image;
}

void SetShape(Image& image, const std::string& name) {
    image.SetSprite(FindShape(name).sprite);
    image.SetSliced(FindShape(name).borders);
}

Object& AddShadow(Object& object, const std::string& shape) {
    const float margin = -FindShape(shape).margin;
    Object& shadow = Outside(Filling(object, "Shadow", {margin, margin, margin, margin}));
    AddShape(shadow, shape).SetTakesTaps(false);
    shadow.MoveFirst();
    return shadow;
}

SpritePtr WithSideMargins(const std::string& name, float margin) {
    const Vector2 size = FindShape(name).sprite->Size();
    const std::string drawing = Folders::ReadText("art/ui/" + name + ".svg").value_or("");
    const size_t content = drawing.find('>') + 1, end = drawing.rfind("</svg>");
    const auto number = [](float value) { return std::to_string(static_cast<int>(value)); };
    const std::string width = number(size.x + 2 * margin), height = number(size.y);
    return Sprite::FromSvg("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + width + "\" height=\"" +
                           height + "\" viewBox=\"" + number(-margin) + " 0 " + width + " " + height + "\">" +
                           drawing.substr(content, end - content) + "</svg>");
}

// An installed copy has only the icons and emblems whose whole names are written in the source.
SpritePtr Icon(const std::string& name) { return Sprite::Load("icons/" + name + ".svg"); }

Image& AddIcon(Object& parent, const std::string& icon, Color tint, float size) {
    Object& object = Wants(Pinned(parent, "Icon", {0.5f, 0.5f}, {}, {size, size}), {size, size});
    if (Points(icon)) FlippedForReading(object);
    Image& image = object.Add<Image>(Icon(icon), tint);
    image.SetKeepsAspect(true);
    image.SetTakesTaps(false);
    return image;
}

Image& AddTouchArea(Object& object) { return object.Add<Image>(Color{0, 0, 0, 0}); }

}  // namespace kit
