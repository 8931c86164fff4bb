#include "runtime/draw/SpriteCache.h"

#include "runtime/base/Log.h"
#include "runtime/draw/canvas/Rasterizer.h"
#include "runtime/program/Tasks.h"

namespace runtime {

namespace {
constexpr int BAND = 256 * 1024;  // pixels that one thread draws at a time
// A picture that shrinks below this many pixels is about to vanish, and not worth being drawn anew.
constexpr int VANISHING = 32;
}  // namespace

SpriteCache::Picture SpriteCache::Find(const SpritePtr& sprite, int width, int height, bool nearly) {
    width = std::clamp(width, 1, LARGEST);
    height = std::clamp(height, 1, LARGEST);
    Sizes& sizes = sprites_[sprite.get()];
    const Picture* best = nullptr;
    for (size_t i = 0; i < sizes.pictures.size(); ++i) {
        const Picture& picture = sizes.pictures[i];
        const bool exact = picture.width == width && picture.height == height;
        if (!exact && !nearly) continue;
        if (!exact && (picture.width < width || picture.height < height)) continue;
        const bool isFarLarger = picture.width > 3 * width + 8 || picture.height > 3 * height + 8;
        if (isFarLarger && width > VANISHING) continue;
        if (best && !exact && best->width <= picture.width) continue;
        if (!atlas_.Use(picture.place)) {
            sizes.pictures.erase(sizes.pictures.begin() + static_cast<std::ptrdiff_t>(i--));
            best = nullptr;
            continue;
        }
        best = &picture;
        if (exact) return picture;
    }
    if (best) return *best;

    if (nearly) {  // some room to grow, so that the next frames find it good enough
        width = std::min(width + width / 4, LARGEST);
        height = std::min(height + height / 4, LARGEST);
    }
    missing_.push_back({sprite, Reserve(sprite, width, height)});
    return missing_.back().picture;
}

SpriteCache::Picture SpriteCache::Reserve(const SpritePtr& sprite, int width, int height) {
    Sizes& sizes = sprites_[sprite.get()];
    Picture picture{atlas_.Reserve(width + 2, height + 2), width, height};
    ++picture.place.x;
    ++picture.place.y;
    sizes.sprite = sprite;
    sizes.pictures.push_back(picture);
    return picture;
}

std::optional<SpriteCache::Picture> SpriteCache::AtHand(const SpritePtr& sprite, int width, int height) {
    const auto found = sprites_.find(sprite.get());
    if (found == sprites_.end()) return std::nullopt;
    std::vector<Picture>& pictures = found->second.pictures;
    while (!pictures.empty()) {
        const auto best = std::ranges::max_element(pictures, {}, [&](const Picture& picture) {
            return picture.width == width && picture.height == height ? LARGEST + 1 : picture.width;
        });
        if (atlas_.Use(best->place)) return *best;
        pictures.erase(best);
    }
    return std::nullopt;
}

void SpriteCache::Keep(const SpritePtr& sprite, int width, int height, std::span<const uint8_t> rgba) {
    Atlas::Place place = Reserve(sprite, width, height).place;
    --place.x;
    --place.y;
    atlas_.Fill(place, width + 2, height + 2, rgba);
}

void SpriteCache::DrawMissing() {
    if (missing_.empty()) return;
    struct Band {
        const Missing* missing;
        int first, last;
        std::vector<uint8_t> rgba;
    };
    std::vector<Band> bands;
    if (canvas_.Draws()) {
        for (const Missing& missing : missing_) {
            const int rows = std::max(64, BAND / missing.picture.width);
            for (int first = -1; first <= missing.picture.height; first += rows) {
                bands.push_back({&missing, first, std::min(first + rows, missing.picture.height + 1), {}});
            }
        }
    }
    Workers::Share(bands.size(), [&](size_t number) {
        Band& band = bands[number];
        const Picture& picture = band.missing->picture;
        try {
            band.rgba =
                Rasterize(*band.missing->sprite, picture.width, picture.height, band.first, band.last);
        } catch (const std::exception& failure) {
            Log::Failure("drawing " + band.missing->sprite->Name(), failure);
        }
    });
    for (Band& band : bands) {
        const size_t size = static_cast<size_t>(band.missing->picture.width + 2) *
                            static_cast<size_t>(band.last - band.first) * 4;
        band.rgba.resize(size);  // what can't be drawn stays invisible
        Atlas::Place place = band.missing->picture.place;
        --place.x;
        place.y += band.first;
        atlas_.Fill(place, band.missing->picture.width + 2, band.last - band.first, band.rgba);
    }
    missing_.clear();

    if (sprites_.size() > sweepAt_) {  // drops composed sprites that nobody shows any more
        std::erase_if(sprites_, [](const auto& entry) { return entry.second.sprite.use_count() == 1; });
        sweepAt_ = sprites_.size() * 2 + 512;
    }
}

void SpriteCache::Clear() {
    sprites_.clear();
    missing_.clear();
}

}  // namespace runtime
