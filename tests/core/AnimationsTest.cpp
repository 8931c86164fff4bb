#include "core/common/CorvelCommon.h"
#include "runtime/draw/Drawable.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Stage.h"
#include "runtime/widgets/ScrollView.h"

namespace {

// Frames last an eighth of a second.
class Animations : public runtime::Stage {
  protected:
    Animations() : object(scene.Root().CreateChild("moved")), host(scene.Root().Add<Witness>(lines, "host")) {
        Frames(1);
    }
    Object& object;
    Component& host;
};

TEST_F(Animations, FadesFromTheFirstFrameToTheExactEnd) {
    Image& image = object.Add<Image>(Color{0.2f, 0.4f, 0.6f, 1});
    const Running fade = host.Start(CorvelCommon::FadeImage(&image, 0.5f, 1, 0, 0));
    EXPECT_EQ(image.GetColor(), (Color{0.2f, 0.4f, 0.6f, 1}));
    Frames(2);
    EXPECT_NEAR(image.GetColor().a, 0.5f, 1e-4f);
    Frames(2);
    EXPECT_EQ(image.GetColor(), (Color{0.2f, 0.4f, 0.6f, 0}));
    EXPECT_FALSE(fade.IsRunning());
}

TEST_F(Animations, ADelayedFadeTouchesNothingBefore) {
    Group& group = object.Add<Group>();
    host.Start(CorvelCommon::FadeCanvasGroup(Ref<Group>(group), 0.5f, 0.25f, 0.75f, 0.25f));
    Frames(1);
    EXPECT_EQ(group.Alpha(), 1);
    Frames(1);
    EXPECT_NEAR(group.Alpha(), 0.25f, 1e-4f);
    Frames(1);
    EXPECT_NEAR(group.Alpha(), 0.25f + 0.5f * 0.15625f, 1e-4f);  // smooth: 3/16 - 2/64
    Frames(3);
    EXPECT_EQ(group.Alpha(), 0.75f);
}

TEST_F(Animations, EndWithTheirTarget) {
    Image& image = object.Add<Image>(Color{});
    const std::vector<Running> running = {
        host.Start(CorvelCommon::FadeImage(&image, 5, 1, 0, 0)),
        host.Start(CorvelCommon::MoveRT(&object, {}, {8, 8}, 5, true)),
        host.Start(CorvelCommon::ChangeScaleGradually(&object, 5, 2, 2)),
        host.Start(CorvelCommon::PulseRT(&object, 0.1f, 1)),
        host.Start(CorvelCommon::BounceRT(&object, 3, 5, 0.1f, Ease::LINEAR)),
        host.Start(CorvelCommon::RotateRTContinuously(&object, 90)),
        host.Start(CorvelCommon::RotateSetAmount(&object, 90, 5)),
        host.Start(CorvelCommon::JumpEffectCoroutine(&object)),
        host.Start(CorvelCommon::MoveObjectLocalPositionWhileChangingScaleAndRotation(&object, 5, {}, {8, 8},
                                                                                      {}, {}, {}, {})),
    };
    Frames(1);
    for (const Running& routine : running) EXPECT_TRUE(routine.IsRunning());
    object.Destroy();
    Frames(4);
    for (size_t i = 0; i < running.size(); ++i) EXPECT_FALSE(running[i].IsRunning()) << i;
    EXPECT_TRUE(logged.empty()) << logged.front();
}

TEST_F(Animations, AMoveAlongAPathStillEndsAtItsGoal) {
    host.Start(CorvelCommon::MoveRT(&object, {10, 10}, {100, 0}, 0.5f, true, [](float t) {
        return Vector2{t, 50};
    }));
    Frames(2);
    EXPECT_EQ(object.Rect().Position(), (Vector2{0.5f, 50}));
    Frames(2);
    EXPECT_EQ(object.Rect().Position(), (Vector2{110, 10}));
}

TEST_F(Animations, SizesAndTurnsEndExactly) {
    object.Rect().SetAngle(30);
    host.Start(CorvelCommon::RotateSetAmount(&object, 90, 0.5f));
    host.Start(CorvelCommon::BounceRT(&object, 3, 0.9f, 0.5f, Ease::OUT_QUADRATIC));
    Frames(1);
    EXPECT_GT(object.Rect().Scale().x, 1);
    Frames(4);
    EXPECT_NEAR(object.Rect().Angles().z, 120, 1e-3f);
    Frames(10);
    EXPECT_EQ(object.Rect().Scale(), (Vector3{1, 1, 1}));
    host.Start(CorvelCommon::ChangeScaleGradually(&object, 0.25f, 2, 3));
    Frames(2);
    EXPECT_EQ(object.Rect().Scale(), (Vector3{2, 3, 0}));
}

TEST_F(Animations, JumpsAgainAndAgain) {
    const Running jump = host.Start(CorvelCommon::JumpEffectCoroutine(&object));
    float lowest = 0, highest = 0;
    for (int frame = 0; frame < 200; ++frame) {
        Frames(1, 0.02);
        lowest = std::min(lowest, object.Rect().Position().y);
        highest = std::max(highest, object.Rect().Position().y);
    }
    EXPECT_TRUE(jump.IsRunning());
    EXPECT_NEAR(lowest, -15, 6);
    EXPECT_NEAR(highest, 45, 8);
}

TEST_F(Animations, ScrollsOnlyToRowsOutOfSight) {
    object.Rect().SetSize({100, 200});
    Object& content = object.CreateChild("content");
    content.Rect().SetAnchor({0.5f, 1});
    content.Rect().SetPivot({0.5f, 1});
    content.Rect().SetSize({100, 1'000});
    content.Rect().SetPosition({});
    const auto addRow = [&](float y) {
        Object& row = content.CreateChild("row");
        row.Rect().SetAnchor({0.5f, 1});
        row.Rect().SetSize({100, 50});
        row.Rect().SetPosition({0, y});
        return &row;
    };
    Object* near = addRow(-25);
    Object* far = addRow(-525);
    ScrollView& view = object.Add<ScrollView>(content, object, false, true);
    host.Start(CorvelCommon::ScrollListToItem(near, &view, 200, &content, 0.5f));
    Frames(10);
    EXPECT_NEAR(content.Rect().Position().y, 0, 0.01f);
    host.Start(CorvelCommon::ScrollListToItem(far, &view, 200, &content, 0.5f));
    Frames(10);
    EXPECT_NEAR(content.Rect().Position().y, 525 - 100 + 50, 0.01f);

    host.Start(CorvelCommon::ScrollListToItem(addRow(-975), &view, 200, &content, 0.5f));
    for (int frame = 0; frame < 10; ++frame) {
        Frames(1);
        EXPECT_LE(content.Rect().Position().y, 800) << "the end of the list";
    }
    EXPECT_EQ(content.Rect().Position().y, 800);
}

}  // namespace
