#include "ui/kit/showpieces/Stage.h"

#include "runtime/scene/Scene.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

namespace kit {

Stage AddStage(const Sheet& sheet, bool isPortrait, Vector2 firstSize, Vector2 secondSize, float gap) {
    constexpr Vector2 MIDDLE{0.5f, 0.5f};
    Object& room = Wants(Filling(*sheet.body, "Room"), {0, 0}, {1, 1});
    room.GetScene().LayOut();
    const Vector2 size = isPortrait
                             ? Vector2{std::max(firstSize.x, secondSize.x), firstSize.y + gap + secondSize.y}
                             : Vector2{firstSize.x + gap + secondSize.x, std::max(firstSize.y, secondSize.y)};
    Object& stage = Pinned(room, "Stage", MIDDLE, {}, size);
    stage.Rect().SetScale(std::min({1.0f, room.Rect().Width() / size.x, room.Rect().Height() / size.y}));
    const Vector2 along = isPortrait ? Vector2{0, 0.5f} : Vector2{-0.5f, 0};
    return {stage, AlongReading(Pinned(stage, "First", MIDDLE, (size - firstSize) * along, firstSize)),
            AlongReading(Pinned(stage, "Second", MIDDLE, (secondSize - size) * along, secondSize))};
}

}  // namespace kit
