#include "runtime/draw/SpriteCache.h"

#include "runtime/base/Log.h"
#include "runtime/draw/canvas/Rasterizer.h"
#include "runtime/program/Tasks.h"

namespace runtime {

namespace {
constexpr int BAND = 96 * 1024;  // pixels that one thread draws at a time
// A picture that shrinks below this many pixels is about to vanish, and not worth redrawing.
constexpr int VANISHING = 32;

int Allowed(int side) { return std::clamp(side, 1, SpriteCache::LARGEST); }

// With some room to grow, so that the next frames find it good enough.
int Grown(int side) { return Allowed(side + side / 4); }

// A sprite that can't be drawn has no pixels.
std::vector<uint8_t> Rows(const Sprite& sprite, int width, int height, int first, int last) {
    try {
        return Rasterize(sprite, width, height, first, last);
    } catch (const std::exception& failure) {
        Log::Failure("drawing " + sprite.Name(), failure);
        return {};
    }
}
}  // namespace

struct SpriteCache::Ordered {
    SpritePtr sprite;
    Picture picture;              // its room is taken at once, so that the canvas can prepare it
    unsigned wanted;              // the last frame that wanted it
    std::vector<uint8_t> rgba{};  // the worker's until it is done
    std::atomic<bool> isDone = false;
};

template <class Rating>
SpriteCache::Kept* SpriteCache::Best(const SpritePtr& sprite, Rating rating) {
    TakeInOrders();
    const auto found = sprites_.find(sprite.get());
    if (found == sprites_.end()) return nullptr;
    std::vector<Kept>& kept = found->second.kept;
    while (!kept.empty()) {
        const auto best = std::ranges::max_element(kept, {}, rating);
        if (rating(*best) <= 0) break;
        if (atlas_.Use(best->picture.place)) return &*best;
        kept.erase(best);
    }
    return nullptr;
}

SpriteCache::Picture SpriteCache::Show(Kept& kept) {
    kept.shown = frame_;
    return kept.picture;
}

SpriteCache::Picture SpriteCache::Find(const SpritePtr& sprite, int width, int height, bool nearly) {
    width = Allowed(width);
    height = Allowed(height);
    const auto isExact = [&](const Kept& kept) {
        return kept.picture.width == width && kept.picture.height == height;
    };
    // The smallest of those that stay sharp.
    const auto aLittleLarger = [&](const Kept& kept) {
        const Picture& picture = kept.picture;
        const bool isFarLarger = picture.width > 3 * width + 8 || picture.height > 3 * height + 8;
        if (picture.width < width || picture.height < height || (isFarLarger && width > VANISHING)) return 0;
        return LARGEST + 1 - picture.width;
    };
    // The closest of those that are on the screen. Only a sprite that is known to be changing size, or is
    // tiny, may differ much.
    const auto justShown = [&](const Kept& kept) {
        const auto likeness = [](int a, int b) { return float(std::min(a, b)) / float(std::max(a, b)); };
        const float alike =
            std::min(likeness(kept.picture.width, width), likeness(kept.picture.height, height));
        const bool willDo = nearly || alike > 0.6f || width <= VANISHING;
        return kept.drawn < frame_ && kept.shown + 1 >= frame_ && willDo ? alike : 0;
    };

    if (Kept* exact = Best(sprite, isExact)) return Show(*exact);
    Kept* standIn = nearly || Best(sprite, justShown) ? Best(sprite, aLittleLarger) : nullptr;
    const bool isSharp = standIn;
    if (!standIn) standIn = Best(sprite, justShown);
    if (!standIn) {
        const Picture picture = nearly ? Reserve(Grown(width), Grown(height)) : Reserve(width, height);
        Keep(sprite, picture, frame_);
        missing_.push_back({sprite, picture});
        return picture;
    }

    // A size that is asked for in two frames in a row has come to stay.
    const Wish wish{sprite.get(), {width, height}};
    unmet_.push_back(wish);
    if (!nearly && std::ranges::count(unmetBefore_, wish)) {
        Order(sprite, width, height);
    } else if (!isSharp) {
        // While it grows, whatever is on its way is better than what there is.
        const auto coming = std::ranges::find(orders_, sprite, &Ordered::sprite);
        if (coming == orders_.end())
            Order(sprite, Grown(width), Grown(height));
        else
            (*coming)->wanted = frame_;
    }
    return Show(*standIn);
}

std::optional<SpriteCache::Picture> SpriteCache::AtHand(const SpritePtr& sprite, int width, int height) {
    Kept* best = Best(sprite, [&](const Kept& kept) {
        const Picture& picture = kept.picture;
        return picture.width == width && picture.height == height ? LARGEST + 1 : picture.width;
    });
    return best ? std::optional(Show(*best)) : std::nullopt;
}

void SpriteCache::Order(const SpritePtr& sprite, int width, int height) {
    width = Allowed(width);
    height = Allowed(height);
    for (const auto& order : orders_) {
        if (order->sprite != sprite || order->picture.width != width || order->picture.height != height)
            continue;
        order->wanted = frame_;
        return;
    }
    orders_.emplace_back(new Ordered{sprite, Reserve(width, height), frame_});
    Workers::Run([wanted = std::weak_ptr(orders_.back())] {
        const auto order = wanted.lock();
        if (!order) return;
        order->rgba =
            Rows(*order->sprite, order->picture.width, order->picture.height, -1, order->picture.height + 1);
        order->isDone = true;
    });
}

SpriteCache::Picture SpriteCache::Reserve(int width, int height) {
    Picture picture{atlas_.Reserve(width + 2, height + 2), width, height};
    ++picture.place.x;
    ++picture.place.y;
    return picture;
}

void SpriteCache::Keep(const SpritePtr& sprite, const Picture& picture, unsigned frame) {
    Sizes& sizes = sprites_[sprite.get()];
    sizes.sprite = sprite;
    sizes.kept.push_back({picture, frame, frame});
}

void SpriteCache::Fill(const Picture& picture, int firstRow, int rows, std::vector<uint8_t> rgba) {
    // A sprite that can't be drawn stays invisible.
    rgba.resize(static_cast<size_t>(picture.width + 2) * static_cast<size_t>(rows) * 4);
    Atlas::Place place = picture.place;
    --place.x;
    place.y += firstRow;
    atlas_.Fill(place, picture.width + 2, rows, rgba);
}

void SpriteCache::TakeInOrders() {
    if (std::exchange(takenIn_, frame_) == frame_) return;
    std::erase_if(orders_, [this](const std::shared_ptr<Ordered>& order) {
        if (!atlas_.Use(order->picture.place)) return true;
        if (!order->isDone) return false;
        Fill(order->picture, -1, order->picture.height + 2, std::move(order->rgba));
        Keep(order->sprite, order->picture, order->wanted);
        return true;
    });
}

void SpriteCache::DrawMissing() {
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
        band.rgba = Rows(*band.missing->sprite, picture.width, picture.height, band.first, band.last);
    });
    for (Band& band : bands)
        Fill(band.missing->picture, band.first, band.last - band.first, std::move(band.rgba));
    missing_.clear();

    wasMakingDo_ = !unmet_.empty() || !orders_.empty();
    unmetBefore_ = std::exchange(unmet_, {});
    std::erase_if(orders_, [this](const auto& order) { return order->wanted != frame_; });
    ++frame_;
    if (sprites_.size() > sweepAt_) {  // drops composed sprites that nobody shows any more
        std::erase_if(sprites_, [](const auto& entry) { return entry.second.sprite.use_count() == 1; });
        sweepAt_ = sprites_.size() * 2 + 512;
    }
}

void SpriteCache::Clear() {
    sprites_.clear();
    missing_.clear();
    orders_.clear();
}

}  // namespace runtime
