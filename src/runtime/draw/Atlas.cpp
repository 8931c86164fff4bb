/*
 * Packs small pictures into shared pages of 2048 by 2048 pixels and gives larger ones a page of
 * their own. Reserve looks for room with Put and turns to AddPage when there is none; the caller
 * then sends the pixels with Fill. The page's index and generation go into the Place, so that Use
 * can tell later whether the page still holds that picture. The frame counter, moved on by
 * NextFrame, shows AddPage which pages have rested long enough to be emptied.
 */
#include "runtime/draw/Atlas.h"

namespace runtime {

namespace {
constexpr int PAGE = 2048;
constexpr int LARGEST_SHARED = 640;
constexpr int WHITE = 4;  // side of the white spot in the upper left corner of shared pages
// Beyond this many pixels, plus those of this many screens, unused pages are given up.
constexpr int64_t BUDGET = 18 << 20, SCREENS = 4;
}  // namespace

Atlas::Place Atlas::Reserve(int width, int height) {
    const bool shared = width <= LARGEST_SHARED && height <= LARGEST_SHARED;
    if (shared) {
        for (int page = 0; page < static_cast<int>(pages_.size()); ++page) {
            if (!pages_[static_cast<size_t>(page)].texture || !pages_[static_cast<size_t>(page)].shared)
                continue;
            if (const Place place = Put(page, width, height); place.texture) return place;
        }
        // A new shared page has 2044 rows left below the shelf of the white spot, so a picture of
        // at most 640 by 640 is sure to fit.
        return Put(AddPage(PAGE, PAGE, true), width, height);
    }
    const int page = AddPage(width, height, false);
    return {pages_[static_cast<size_t>(page)].texture.get(), 0, 0, page,
            pages_[static_cast<size_t>(page)].generation};
}

Atlas::Place Atlas::Put(int number, int width, int height) {
    Page& page = pages_[static_cast<size_t>(number)];
    Shelf* best = nullptr;
    for (Shelf& shelf : page.shelves) {
        // A shelf may be higher than the picture by a quarter and 4 pixels, to limit the waste: a
        // picture 40 high goes on shelves of 40 to 54.
        if (shelf.height < height || shelf.height > height + height / 4 + 4 || PAGE - shelf.used < width)
            continue;
        if (!best || shelf.height < best->height) best = &shelf;
    }
    if (!best) {
        if (PAGE - page.used < height) return {};
        page.shelves.push_back({page.used, height, page.used < WHITE ? WHITE : 0});
        page.used += height;
        best = &page.shelves.back();
    }
    const Place place{page.texture.get(), best->used, best->y, number, page.generation};
    // Pictures stand side by side without a gap, so a margin has to be part of the size that is
    // reserved.
    best->used += width;
    page.lastUse = frame_;
    return place;
}

int Atlas::AddPage(int width, int height, bool shared) {
    givenUp_.clear();
    int64_t total = static_cast<int64_t>(width) * height;
    for (const Page& page : pages_) {
        if (page.texture) total += static_cast<int64_t>(page.texture->width) * page.texture->height;
    }
    const Vector2 screen = canvas_.Size();
    // On a screen of 1000 by 2000 the limit is 26,874,368 pixels: enough for six shared pages, not
    // for seven.
    while (total > BUDGET + SCREENS * static_cast<int64_t>(screen.x * screen.y)) {
        Page* oldest = nullptr;
        for (Page& page : pages_) {
            // Pages used in this frame or the one before are spared, since waiting batches hold
            // bare pointers to their textures.
            if (page.texture && page.lastUse + 1 < frame_ && (!oldest || page.lastUse < oldest->lastUse))
                oldest = &page;
        }
        if (!oldest) {
            crowded_ = true;
            break;
        }
        total -= static_cast<int64_t>(oldest->texture->width) * oldest->texture->height;
        *oldest = {};
    }

    // Emptied pages stay in the vector and are filled again here, because a Place knows its page
    // by index.
    size_t free = 0;
    while (free < pages_.size() && pages_[free].texture) ++free;
    if (free == pages_.size()) pages_.emplace_back();
    Page& page = pages_[free];
    page.texture = canvas_.MakeTexture(width, height, {});
    page.shared = shared;
    // Clear doesn't reset this counter, so a Place from before doesn't match a new page at the
    // same index.
    page.generation = ++generations_;
    page.lastUse = frame_;
    if (shared) {
        const std::vector<uint8_t> white(WHITE * WHITE * 4, 255);
        canvas_.UpdateTexture(*page.texture, 0, 0, WHITE, WHITE, white);
        // This shelf counts as full, which keeps pictures off the white spot.
        page.shelves.push_back({0, WHITE, PAGE});
        page.used = WHITE;
    }
    return static_cast<int>(free);
}

void Atlas::Fill(const Place& place, int width, int height, std::span<const uint8_t> rgba) {
    canvas_.UpdateTexture(*place.texture, place.x, place.y, width, height, rgba);
}

bool Atlas::Use(const Place& place) {
    if (place.page < 0 || place.page >= static_cast<int>(pages_.size())) return false;
    Page& page = pages_[static_cast<size_t>(place.page)];
    if (page.generation != place.generation) return false;
    page.lastUse = frame_;
    return true;
}

bool Atlas::White(const Texture* texture, Vector2& at) const {
    for (const Page& page : pages_) {
        if (page.texture.get() != texture || !page.shared) continue;
        // The middle of the spot, two texels from its edges, so that smoothing between texels
        // still gives pure white.
        at = {0.5f * WHITE / PAGE, 0.5f * WHITE / PAGE};
        return true;
    }
    return false;
}

Texture* Atlas::AnyPage() {
    Page* best = nullptr;
    for (Page& page : pages_) {
        if (page.texture && page.shared && (!best || page.lastUse > best->lastUse)) best = &page;
    }
    if (!best) best = &pages_[static_cast<size_t>(AddPage(PAGE, PAGE, true))];
    best->lastUse = frame_;
    return best->texture.get();
}

void Atlas::NextFrame() {
    ++frame_;
    // When the pages are crowded with pictures that are no longer shown, start afresh, but at most every 600
    // frames.
    if (crowded_ && frame_ - cleared_ > 600) Clear();
    crowded_ = false;
}

void Atlas::Clear() {
    // The pages are freed later, since the frame that used them may still be on its way to the screen.
    givenUp_ = std::exchange(pages_, {});
    cleared_ = frame_;
}

}  // namespace runtime
