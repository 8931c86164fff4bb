#include "runtime/program/SparingCanvas.h"

#include <algorithm>
#include <cmath>

namespace runtime {
namespace {

bool Same(const Vertex& a, const Vertex& b) {
    return a.position == b.position && a.texture == b.texture && a.color == b.color;
}

void AddWhatIsSeen(Bounds& bounds, const Bounds& triangle, const Area& clip) {
    const Bounds seen = triangle.Within(clip);
    if (!seen.IsEmpty()) bounds.Add(seen);
}

Bounds Around(const Vertex* vertices, const int* triangle) {
    Bounds bounds;
    for (int i = 0; i < 3; ++i) bounds.Add(vertices[triangle[i]].position);
    return bounds;
}

}  // namespace

class SparingCanvas::Walk {
  public:
    Walk(const Frame& frame, bool backward) : frame_(frame), backward_(backward) {
        batch_ = backward ? frame.batches.size() - 1 : 0;
        if (!frame.batches.empty()) Enter();
    }
    size_t Left() const { return frame_.indices.size() / 3 - passed_; }
    void Next() {
        ++passed_;
        index_ += backward_ ? -3 : 3;
        if (index_ >= 0 && index_ < static_cast<std::ptrdiff_t>(In().indices)) return;
        batch_ += backward_ ? size_t(-1) : 1;
        if (batch_ < frame_.batches.size()) Enter();
    }
    const SparingCanvas::Batch& In() const { return frame_.batches[batch_]; }
    const Vertex* Vertices() const { return &frame_.vertices[In().firstVertex]; }
    const int* Triangle() const { return &frame_.indices[In().firstIndex + static_cast<size_t>(index_)]; }
    bool SameAs(const Walk& other) const {
        if (In().texture != other.In().texture || !(In().clip == other.In().clip)) return false;
        for (int i = 0; i < 3; ++i) {
            if (!Same(Vertices()[Triangle()[i]], other.Vertices()[other.Triangle()[i]])) return false;
        }
        return true;
    }

  private:
    void Enter() { index_ = backward_ ? static_cast<std::ptrdiff_t>(In().indices) - 3 : 0; }
    const Frame& frame_;
    bool backward_;
    size_t batch_, passed_ = 0;
    std::ptrdiff_t index_ = 0;
};

void SparingCanvas::Frame::Clear() {
    batches.clear();
    vertices.clear();
    indices.clear();
}

TexturePtr SparingCanvas::MakeTexture(int width, int height, std::span<const uint8_t> rgba) {
    // The new texture may get the address of an old one, so frames can't be compared.
    fresh_ = true;
    return canvas_->MakeTexture(width, height, rgba);
}

void SparingCanvas::UpdateTexture(Texture& texture, int x, int y, int width, int height,
                                  std::span<const uint8_t> rgba) {
    updates_.push_back({&texture,
                        {static_cast<float>(x), static_cast<float>(y), static_cast<float>(width),
                         static_cast<float>(height)}});
    canvas_->UpdateTexture(texture, x, y, width, height, rgba);
}

void SparingCanvas::Begin(Color background) {
    std::swap(now_, last_);
    now_.Clear();
    now_.background = background;
    now_.size = canvas_->Size();
}

void SparingCanvas::Triangles(Texture* texture, std::span<const Vertex> vertices,
                              std::span<const int> indices, const Area& clip) {
    if (indices.empty()) return;
    now_.batches.push_back(
        {texture, clip, now_.vertices.size(), vertices.size(), now_.indices.size(), indices.size()});
    now_.vertices.insert(now_.vertices.end(), vertices.begin(), vertices.end());
    now_.indices.insert(now_.indices.end(), indices.begin(), indices.end());
}

void SparingCanvas::End() {
    const std::optional<Area> part = std::exchange(fresh_, false) ? std::nullopt : Difference();
    updates_.clear();
    if (part && canvas_->BeginPart(now_.background, *part)) {
        if (part->width > 0) Forward(&*part);
    } else {
        canvas_->Begin(now_.background);
        Forward(nullptr);
    }
    canvas_->End();
}

std::optional<Area> SparingCanvas::Difference() const {
    if (!(now_.size == last_.size) || !(now_.background == last_.background) || ShowsUpdated()) return {};
    Walk now(now_, false), last(last_, false);
    while (now.Left() > 0 && last.Left() > 0 && now.SameAs(last)) {
        now.Next();
        last.Next();
    }
    // The same comparison from the end, over the triangles that the first one left.
    size_t nowLeft = now.Left(), lastLeft = last.Left();
    Walk nowEnd(now_, true), lastEnd(last_, true);
    while (nowLeft > 0 && lastLeft > 0 && nowEnd.SameAs(lastEnd)) {
        nowEnd.Next();
        lastEnd.Next();
        --nowLeft;
        --lastLeft;
    }
    Bounds bounds;
    for (; nowLeft > 0; --nowLeft, now.Next()) {
        AddWhatIsSeen(bounds, Around(now.Vertices(), now.Triangle()), now.In().clip);
    }
    for (; lastLeft > 0; --lastLeft, last.Next()) {
        AddWhatIsSeen(bounds, Around(last.Vertices(), last.Triangle()), last.In().clip);
    }
    if (bounds.left > bounds.right) return Area{};
    // Whole pixels, and one more for smoothed edges.
    const Bounds pixels{std::floor(bounds.left) - 1, std::floor(bounds.low) - 1, std::ceil(bounds.right) + 1,
                        std::ceil(bounds.high) + 1};
    return pixels.Within({0, 0, now_.size.x, now_.size.y}).ToArea();
}

// Whether a place of a texture that the last frame showed has new pixels.
bool SparingCanvas::ShowsUpdated() const {
    for (const Update& update : updates_) {
        for (const Batch& batch : last_.batches) {
            if (batch.texture != update.texture) continue;
            const Vector2 size{static_cast<float>(update.texture->width),
                               static_cast<float>(update.texture->height)};
            for (size_t i = 0; i + 2 < batch.indices; i += 3) {
                Bounds shown;
                for (size_t corner = i; corner < i + 3; ++corner) {
                    const int index = last_.indices[batch.firstIndex + corner];
                    shown.Add(last_.vertices[batch.firstVertex + static_cast<size_t>(index)].texture * size);
                }
                if (shown.left < update.pixels.Right() && shown.right > update.pixels.x &&
                    shown.low < update.pixels.Top() && shown.high > update.pixels.y) {
                    return true;
                }
            }
        }
    }
    return false;
}

void SparingCanvas::Forward(const Area* part) {
    for (const Batch& batch : now_.batches) {
        const std::span vertices = std::span(now_.vertices).subspan(batch.firstVertex, batch.vertices);
        const std::span indices = std::span(now_.indices).subspan(batch.firstIndex, batch.indices);
        if (!part) {
            canvas_->Triangles(batch.texture, vertices, indices, batch.clip);
            continue;
        }
        const Area clip = Common(*part, batch.clip);
        if (clip.width <= 0 || clip.height <= 0) continue;
        kept_.clear();
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            const Bounds box = Around(vertices.data(), &indices[i]);
            if (box.left > clip.Right() || box.right < clip.x || box.low > clip.Top() || box.high < clip.y) {
                continue;
            }
            kept_.insert(kept_.end(), {indices[i], indices[i + 1], indices[i + 2]});
        }
        if (!kept_.empty()) canvas_->Triangles(batch.texture, vertices, kept_, clip);
    }
}

}  // namespace runtime
