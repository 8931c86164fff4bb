#include "runtime/layout/Rectangle.h"

#include "runtime/scene/Stage.h"

namespace runtime {

class RectangleTest : public Stage {
  protected:
    RectangleTest() {
        scene.Root().Rect().SetSize({1000, 2000});
        panel.Rect().SetSize({400, 200});
    }
    static void Near(Vector2 a, Vector2 b) {
        EXPECT_NEAR(a.x, b.x, 0.01f);
        EXPECT_NEAR(a.y, b.y, 0.01f);
    }
    Object& panel = scene.Root().CreateChild("panel");
    Object& child = panel.CreateChild("child");
};

TEST_F(RectangleTest, AnchorsPivotAndEdgesAgree) {
    Rectangle& rect = child.Rect();
    rect.SetAnchors({0, 0}, {1, 0.5f});
    rect.SetEdges({10, 20, 30, 40});
    EXPECT_EQ(rect.Size(), (Vector2{370, 30}));
    EXPECT_EQ(rect.GetEdges(), (Edges{10, 20, 30, 40}));
    EXPECT_EQ(rect.ExtraSize(), (Vector2{-30, -70}));
    Near(rect.WorldPosition(), {500 - 200 + 10 + 185, 1000 - 100 + 40 + 15});

    // A larger parent changes its child at once.
    panel.Rect().SetWidth(600);
    EXPECT_EQ(rect.Width(), 570);
    rect.SetSize({100, 50});
    EXPECT_EQ(rect.Size(), (Vector2{100, 50}));
    EXPECT_EQ(rect.ExtraSize(), (Vector2{-500, -50}));

    // Anchors and pivot keep the anchored position.
    const Vector2 position = rect.Position();
    rect.SetAnchor({1, 1});
    rect.SetPivot({0, 1});
    EXPECT_EQ(rect.Position(), position);
    EXPECT_EQ(rect.Local(), (Area{0, 50, -500, -50}));
}

TEST_F(RectangleTest, LocalPositionsRunFromPivotToPivot) {
    panel.Rect().SetPivot({0, 1});
    child.Rect().SetAnchor({1, 0});
    child.Rect().SetLocalPosition({30, -40, 5});
    EXPECT_EQ(child.Rect().LocalPosition(), (Vector3{30, -40, 5}));
    EXPECT_EQ(child.Rect().Position(), (Vector2{-370, 160}));
}

TEST_F(RectangleTest, TurnsScalesAndMirrors) {
    child.Rect().SetPosition({100, 0});
    panel.Rect().SetAngle(90);
    Near(child.Rect().WorldPosition(), {500, 1100});
    panel.Rect().SetScale(2);
    Near(child.Rect().WorldPosition(), {500, 1200});
    Near(child.Rect().FromWorld({500, 1200}), {0, 0});
    panel.Rect().SetAngles({0, 180, 0});
    Near(child.Rect().WorldPosition(), {300, 1000});
    panel.Rect().SetAngles({0, 60, 0});
    Near(child.Rect().WorldPosition(), {600, 1000});
    panel.Rect().SetAngles({-90, 725, 360});
    EXPECT_EQ(panel.Rect().Angles(), (Vector3{270, 5, 0}));
    child.Rect().SetWorldPosition({1, 2});
    panel.Rect().SetAngles({});
    panel.Rect().SetScale(0);
    Near(panel.Rect().FromWorld({77, 77}), {0, 0});
}

TEST_F(RectangleTest, WorldAreasAreUpright) {
    panel.Rect().SetAngle(90);
    const Area area = panel.Rect().WorldArea();
    Near({area.x, area.y}, {400, 800});
    Near({area.width, area.height}, {200, 400});
}

TEST_F(RectangleTest, NewParentsKeepThePlaceOnTheScreenOrTheLocalValues) {
    Object& other = scene.Root().CreateChild("other");
    other.Rect().SetPosition({-100, 50});
    other.Rect().SetScale({2, 4, 1});
    panel.Rect().SetScale(3);
    child.Rect().SetPosition({40, 10});
    child.Rect().SetScale(0.5f);
    const Area before = child.Rect().WorldArea();
    child.SetParent(other);
    const Area after = child.Rect().WorldArea();
    Near({before.x, before.y}, {after.x, after.y});
    Near({before.width, before.height}, {after.width, after.height});

    other.Rect().SetScale(1);
    other.Rect().SetAngle(30);
    panel.Rect().SetAngles({0, 180, 100});
    const Vector2 corner = child.Rect().ToWorld({10, 20});
    child.SetParent(panel);
    Near(child.Rect().ToWorld({10, 20}), corner);

    const Vector2 local = child.Rect().Position();
    child.SetParent(other, false);
    EXPECT_EQ(child.Rect().Position(), local);
    EXPECT_THROW(other.SetParent(child), std::invalid_argument);
}

TEST_F(RectangleTest, OnlyRealChangesTouchTheScene) {
    scene.TakeTouched();
    child.Rect().SetPosition(child.Rect().Position());
    child.Rect().SetAngles({0, 360, 0});
    EXPECT_FALSE(scene.TakeTouched());
    child.Rect().SetX(1);
    EXPECT_TRUE(scene.TakeTouched());
    panel.SetActive(false);
    scene.TakeTouched();
    child.Rect().SetX(2);
    EXPECT_FALSE(scene.IsTouched());
}

}  // namespace runtime
