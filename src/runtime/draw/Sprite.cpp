/*
 * Makes sprites from a picture file, from SVG text or from bare pixels, and finds out their size
 * without decoding or rendering anything. Load() and FromSvg() look into a table first, so equal
 * requests share one sprite; one mutex guards both tables. For files, FileSize() reads only as far
 * as it must and leaves SVG to SvgSize(), which also measures composed pictures.
 */
#include "runtime/draw/Sprite.h"

#include <cstring>
#include <fstream>

#include "runtime/draw/Painter.h"
#include "runtime/files/Folders.h"

namespace runtime {

namespace {
// Sprites by path live as long as the program; composed ones as long as somebody shows them.
std::mutex mutex;
// The key is the whole path with its layer, so each layer has an entry of its own.
std::unordered_map<std::string, SpritePtr> loaded;
// The key is the complete SVG text. Entries outlive their sprites until FromSvg() sweeps them out.
std::unordered_map<std::string, std::weak_ptr<const Sprite>> composed;

std::filesystem::path PathOf(const std::string& path) { return Folders::Assets() / "art" / path; }

// The value of an attribute of the opening tag, or nothing.
std::string_view Attribute(std::string_view tag, std::string_view name) {
    for (size_t at = tag.find(name); at != std::string_view::npos; at = tag.find(name, at + 1)) {
        // A name counts only after white space, so that "width" isn't found inside "stroke-width".
        if (at == 0 || !std::isspace(static_cast<unsigned char>(tag[at - 1]))) continue;
        size_t next = tag.find_first_not_of(" \t\r\n", at + name.size());
        if (next == std::string_view::npos || tag[next] != '=') continue;
        next = tag.find_first_not_of(" \t\r\n", next + 1);
        if (next == std::string_view::npos || (tag[next] != '"' && tag[next] != '\'')) continue;
        const size_t end = tag.find(tag[next], next + 1);
        if (end != std::string_view::npos) return tag.substr(next + 1, end - next - 1);
    }
    return {};
}

// The classic locale makes the decimal point a dot everywhere. Percentages and text without a
// number give 0, which SvgSize() takes as not stated.
float Number(std::string_view text) {
    float value = 0;
    std::istringstream stream{std::string(text)};
    stream.imbue(std::locale::classic());
    stream >> value;
    return text.ends_with('%') ? 0 : value;
}

Vector2 SvgSize(std::string_view svg, const std::string& name) {
    const size_t start = svg.find("<svg");
    const size_t end = start == std::string_view::npos ? start : svg.find('>', start);
    if (end == std::string_view::npos) throw std::runtime_error("not an SVG picture: " + name);
    const std::string_view tag = svg.substr(start, end - start);
    Vector2 size{Number(Attribute(tag, "width")), Number(Attribute(tag, "height"))};
    if (size.x > 0 && size.y > 0) return size;
    std::string box(Attribute(tag, "viewBox"));
    std::replace(box.begin(), box.end(), ',', ' ');
    std::istringstream stream(box);
    stream.imbue(std::locale::classic());
    // Width and height start at 0 because reading stops at the first failure and leaves the later
    // ones untouched, as with an empty viewBox.
    float x, y, width = 0, height = 0;
    stream >> x >> y >> width >> height;
    if (width <= 0 || height <= 0) return {100, 100};
    // A single stated side is completed by the proportions of the viewBox: a width of 50 with "0 0
    // 200 100" gives 50 by 25.
    if (size.x > 0) return {size.x, size.x * height / width};
    if (size.y > 0) return {size.y * width / height, size.y};
    return {width, height};
}

Vector2 FileSize(const std::filesystem::path& path, const std::string& name) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("no such picture: " + name);
    std::string head(4096, '\0');
    file.read(head.data(), static_cast<std::streamsize>(head.size()));
    head.resize(static_cast<size_t>(file.gcount()));
    if (head.starts_with("\x89PNG") && head.size() >= 24) {
        // PNG stores width and height at bytes 16 and 20, highest byte first: 0, 0, 2, 128 is 2 *
        // 256 + 128 = 640.
        const auto number = [&](size_t at) {
            int value = 0;
            for (size_t i = 0; i < 4; ++i) value = value << 8 | static_cast<uint8_t>(head[at + i]);
            return static_cast<float>(value);
        };
        return {number(16), number(20)};
    }
    // The opening tag may follow a long comment.
    while (head.find('>', std::min(head.find("<svg"), head.size())) == std::string::npos && file) {
        // Each block is appended before searching again, so a tag split between two blocks is
        // still found.
        std::string more(65536, '\0');
        file.read(more.data(), static_cast<std::streamsize>(more.size()));
        head.append(more, 0, static_cast<size_t>(file.gcount()));
    }
    return SvgSize(head, name);
}
}  // namespace

Sprite::Sprite(std::string name, std::string source, Vector2 size)
    : name_(std::move(name)), source_(std::move(source)), size_(size) {}

// The view points into the sprite's own name and must not outlive it.
std::string_view Sprite::Layer() const {
    const size_t mark = name_.find('#');
    return mark == std::string::npos ? std::string_view() : std::string_view(name_).substr(mark + 1);
}

SpritePtr Sprite::Load(const std::string& path) {
    // The layers of a picture are of one size, so its file is read only once.
    const size_t layer = path.find('#');
    // This call has to come before the lock, because the mutex can't be taken twice by one thread.
    // The shortened path has no mark left, so it goes only one level deep.
    const SpritePtr whole = layer == std::string::npos ? nullptr : Load(path.substr(0, layer));
    std::lock_guard lock(mutex);
    SpritePtr& sprite = loaded[path];
    if (!sprite && whole) sprite = std::make_shared<Sprite>(path, whole->source_, whole->size_);
    if (!sprite) {
        try {
            const auto file = PathOf(path);
            sprite = std::make_shared<Sprite>(path, file.string(), FileSize(file, path));
        } catch (...) {
            // Takes away the empty entry that the lookup made, so failed paths don't pile up. The
            // reference is dead from here on.
            loaded.erase(path);
            throw;
        }
    }
    return sprite;
}

SpritePtr Sprite::FromSvg(std::string svg) {
    std::lock_guard lock(mutex);
    if (const auto found = composed.find(svg); found != composed.end()) {
        if (SpritePtr sprite = found->second.lock()) return sprite;
    }
    // Sweeps at 63 entries, 127 and so on, so that the cost is spread over many calls.
    if (composed.size() % 64 == 63)
        std::erase_if(composed, [](const auto& entry) { return entry.second.expired(); });
    const Vector2 size = SvgSize(svg, "composed");
    // The text is copied into the sprite before it is moved into the key below; the other order
    // would leave the sprite without it.
    auto sprite = std::make_shared<Sprite>("", svg, size);
    composed[std::move(svg)] = sprite;
    return sprite;
}

SpritePtr Sprite::FromPixels(int width, int height, std::vector<uint8_t> rgba) {
    // Signs are checked first, since a negative number would turn into a huge size_t. These
    // sprites enter no table, so no lock is needed.
    if (width <= 0 || height <= 0 ||
        rgba.size() != static_cast<size_t>(width) * static_cast<size_t>(height) * 4) {
        throw std::runtime_error("a picture's size and its pixels don't agree");
    }
    auto sprite =
        std::make_shared<Sprite>("", "", Vector2{static_cast<float>(width), static_cast<float>(height)});
    sprite->pixels_ = std::move(rgba);
    return sprite;
}

}  // namespace runtime
