/*
 * Builds small trees under a box of 400 by 300, runs frames and compares where the layout
 * components put the children, with y counted downward from the box's upper left corner. After
 * writing a component's fields between frames, a test calls Changed or LayoutChanged, or resizes
 * the box, so that the next frame lays out anew. The easing curves need no scene and are checked
 * at their ends and at known values.
 */
#include "runtime/layout/Layout.h"

#include "runtime/layout/Canvas.h"
#include "runtime/layout/Easing.h"
#include "runtime/scene/Stage.h"

namespace runtime {

class LayoutTest : public Stage {
  protected:
    LayoutTest() { box.Rect().SetSize({400, 300}); }

    Object& Add(const std::string& name, float width, float height) {
        Object& child = box.CreateChild(name);
        child.Rect().SetSize({width, height});
        return child;
    }
    // Of a child, from the box's upper left corner.
    Area Place(const std::string& name) {
        const Rectangle& rect = box.Find(name)->Rect();
        const Area own = rect.Local(), around = box.Rect().Local();
        const Vector3 at = rect.LocalPosition();
        // Turns y around, which grows upward in local areas. With both pivots in the middle, a
        // child of 100 by 50 at (-130, -20) gives x = -130 - 50 + 200 = 20 and y = 150 - (-20 +
        // 25) = 145.
        return {at.x + own.x - around.x, around.Top() - (at.y + own.Top()), own.width, own.height};
    }
    Object& box = scene.Root().CreateChild("box");
};

// Wraps like a text: its height follows from its width.
class Paragraph : public Component, public Measured {
  public:
    explicit Paragraph(float area) : area(area) {}
    float PreferredLength(int axis, float width) const override {
        return Along(width <= 0 ? Vector2{area / 10, 10} : Vector2{width, area / width}, axis);
    }
    float area;
};

TEST_F(LayoutTest, ARowPlacesWhatIsActive) {
    LayoutGroup& row =
        box.Add<LayoutGroup>(LayoutGroup::Kind::HORIZONTAL, -10.0f, Edges{20, 30, 40, 0}, Align::MIDDLE_LEFT);
    Add("a", 100, 50);
    Add("hidden", 70, 50).SetActive(false);
    Add("ignored", 70, 50).Add<LayoutElement>().ignored = true;
    Add("b", 50, 100);
    Frames(1);
    // The edges are left, right, top and bottom. They leave 300 - 40 = 260 of height, so a lies at
    // 40 + (260 - 50) / 2 = 145, and b starts at 20 + 100 - 10 = 110. The inactive and the ignored
    // child take neither room nor spacing.
    EXPECT_EQ(Place("a"), (Area{20, 145, 100, 50}));
    EXPECT_EQ(Place("b"), (Area{110, 120, 50, 100}));

    row.reversed = true;
    row.align = Align::LOWER_RIGHT;
    row.Changed();
    Frames(1);
    EXPECT_EQ(Place("b"), (Area{230, 200, 50, 100}));
    EXPECT_EQ(Place("a"), (Area{270, 250, 100, 50}));

    // Switched off, it leaves the children alone.
    row.SetOn(false);
    box.Find("a")->Rect().SetX(5);
    // A new child would make a row that is on lay out again and overwrite the 5.
    Add("c", 10, 10);
    Frames(1);
    EXPECT_EQ(box.Find("a")->Rect().Position().x, 5);
}

TEST_F(LayoutTest, AColumnSharesOutItsRoom) {
    LayoutGroup& column = box.Add<LayoutGroup>(LayoutGroup::Kind::VERTICAL, 10.0f);
    column.controlsWidth = column.expandsWidth = column.controlsHeight = true;
    Add("text", 1, 1).Add<Paragraph>(20'000.0f);
    LayoutElement& rest = Add("rest", 1, 1).Add<LayoutElement>(Vector2{10, 20});
    rest.flexible = {0, 1};
    Frames(1);
    EXPECT_EQ(Place("text"), (Area{0, 0, 400, 50}));
    // rest gets its preferred 20 and the 300 - 50 - 10 - 20 = 220 left over.
    EXPECT_EQ(Place("rest"), (Area{0, 60, 400, 240}));

    // Too little room: everything shrinks toward the least it can do with.
    box.Rect().SetHeight(50);
    rest.minimum = {0, 20};
    Frames(1);
    // After the spacing 40 remain, between a least of 20 and a preferred 50 + 20 = 70. That is (40
    // - 20) / (70 - 20) = 0.4 of the way, so the text gets 0.4 * 50 = 20 and rest stays at its
    // minimum.
    EXPECT_EQ(Place("text").height, 20);
    EXPECT_EQ(Place("rest"), (Area{0, 30, 400, 20}));
}

TEST_F(LayoutTest, AGridFillsItsRows) {
    LayoutGroup& grid = box.Add<LayoutGroup>(LayoutGroup::Kind::GRID, 20.0f, Edges{}, Align::UPPER_CENTER);
    grid.cell = {120, 80};
    for (const char* name : {"a", "b", "c", "d"}) Add(name, 1, 1);
    Frames(1);
    EXPECT_EQ(Place("a"), (Area{0, 0, 120, 80}));
    // Before columns is set the width decides: 3 * 120 + 2 * 20 = 400 just fits three. The block
    // is centred as a whole, so d still starts at the left.
    EXPECT_EQ(Place("c"), (Area{280, 0, 120, 80}));
    EXPECT_EQ(Place("d"), (Area{0, 100, 120, 80}));
    EXPECT_EQ(grid.PreferredLength(0, 400), 400);
    EXPECT_EQ(grid.PreferredLength(1, 400), 180);

    grid.columns = 2;
    grid.reversed = true;
    grid.Changed();
    Frames(1);
    // Two columns are 260 wide and start at (400 - 260) / 2 = 70. Reversing mirrors the columns
    // but keeps the rows in order.
    EXPECT_EQ(Place("a"), (Area{210, 0, 120, 80}));
    EXPECT_EQ(Place("d"), (Area{70, 100, 120, 80}));
}

TEST_F(LayoutTest, FittersGrowWithWhatTheyHoldInTheSameFrame) {
    // A list inside a list, both as high as their content, below a sibling.
    box.Add<LayoutGroup>(LayoutGroup::Kind::VERTICAL, 0.0f, Edges{0, 0, 5, 5});
    box.Add<SizeFitter>(false, true);
    Object& inner = Add("inner", 200, 1);
    inner.Add<LayoutGroup>(LayoutGroup::Kind::VERTICAL).controlsHeight = true;
    inner.Add<SizeFitter>(false, true);
    Object& line = inner.CreateChild("line");
    line.Rect().SetWidth(100);
    Paragraph& text = line.Add<Paragraph>(3000.0f);
    Add("below", 50, 20);
    Frames(1);
    // One frame has to carry the height from line through inner to the box: 5 + 3000 / 100 + 20 +
    // 5 = 60.
    EXPECT_EQ(box.Rect().Height(), 60);
    EXPECT_EQ(Place("below").y, 35);

    text.area = 10'000;
    line.LayoutChanged();
    Frames(1);
    EXPECT_EQ(Place("inner").height, 100);
    EXPECT_EQ(Place("below").y, 105);
    EXPECT_EQ(box.Rect().Height(), 130);

    // Changed while it was hidden.
    inner.SetActive(false);
    Frames(1);
    EXPECT_EQ(box.Rect().Height(), 30);
    text.area = 5'000;
    text.LayoutChanged();
    inner.SetActive(true);
    Frames(1);
    EXPECT_EQ(box.Rect().Height(), 80);

    line.Destroy();
    // Called without a frame, so line must stop counting as soon as it is destroyed.
    scene.LayOut();
    EXPECT_EQ(box.Rect().Height(), 30);
}

TEST_F(LayoutTest, AspectKeepersFollowTheirParent) {
    Object& picture = Add("picture", 10, 10);
    AspectKeeper& keeper = picture.Add<AspectKeeper>(AspectKeeper::Mode::COVER_PARENT, 2.0f);
    Frames(1);
    // At a ratio of 2, a height of 300 needs a width of 600, and 100 hang over on each side. In a
    // box 1000 wide the width decides instead.
    EXPECT_EQ(Place("picture"), (Area{-100, 0, 600, 300}));
    box.Rect().SetSize({1000, 300});
    Frames(1);
    EXPECT_EQ(Place("picture"), (Area{0, -100, 1000, 500}));
    keeper.mode = AspectKeeper::Mode::FIT_IN_PARENT;
    picture.LayoutChanged();
    Frames(1);
    EXPECT_EQ(Place("picture"), (Area{200, 0, 600, 300}));
    keeper.SetOn(false);
    picture.Rect().Fill();
    Frames(1);
    EXPECT_EQ(Place("picture"), (Area{0, 0, 1000, 300}));
}

TEST_F(LayoutTest, WhatStretchesIsLaidOutAnewUnderAnotherParent) {
    Object& row = Add("row", 0, 0);
    row.Rect().Fill();
    row.Add<LayoutGroup>(LayoutGroup::Kind::HORIZONTAL, 0.0f, Edges{}, Align::MIDDLE_RIGHT);
    Object& last = row.CreateChild("last");
    Frames(1);
    const float before = last.Rect().LocalPosition().x;
    Object& narrow = Add("narrow", 200, 300);
    Frames(1);
    row.SetParent(narrow, false);
    Frames(1);
    // The right edge lies half the row's width from its middle, so going from 400 to 200 moves the
    // child by 100.
    EXPECT_EQ(last.Rect().LocalPosition().x, before - 100);
}

TEST_F(LayoutTest, AnUntouchedLayoutIsLeftAlone) {
    box.Add<LayoutGroup>(LayoutGroup::Kind::HORIZONTAL);
    Object& card = Add("card", 10, 10);
    Frames(2);
    scene.TakeTouched();
    Frames(1);
    EXPECT_FALSE(scene.IsTouched());
    // A moved child stays where an animation put it.
    card.Rect().SetPosition({77, 0});
    Frames(1);
    EXPECT_EQ(card.Rect().Position().x, 77);
}

TEST_F(LayoutTest, ACanvasFillsTheScreenAtItsReference) {
    Object& object = scene.Root().CreateChild("canvas");
    Canvas& canvas = object.Add<Canvas>();
    EXPECT_EQ(canvas.PixelsPerUnit(), 0);
    scene.Root().Rect().SetSize({537, 1200});
    int calls = 0;
    scene.AfterLayout([&] {
        ++calls;
        EXPECT_EQ(canvas.PixelsPerUnit(), 0.5f);
    });
    Frames(2);
    EXPECT_EQ(calls, 1);
    // At half a pixel per unit, 537 by 1200 pixels are 1074 by 2400 units.
    EXPECT_EQ(object.Rect().Size(), (Vector2{1074, 2400}));
    EXPECT_EQ(object.Rect().WorldArea(), (Area{0, 0, 537, 1200}));

    scene.Root().Rect().SetSize({1905, 1074});
    canvas.SetReference({1905, 1074}, 1);
    EXPECT_EQ(canvas.PixelsPerUnit(), 1);
    EXPECT_EQ(object.Rect().Size(), (Vector2{1905, 1074}));
}

TEST(EasingTest, CurvesMeetTheirEnds) {
    for (int kind = 0; kind < 32; ++kind) {
        const EasingFunction ease = Easing(static_cast<Ease>(kind));
        // A plain 2^(10 * (t - 1)) is about 0.001 at t = 0, which over the distance of 20 is 0.02
        // off, so such a curve has to be made to meet its ends.
        EXPECT_NEAR(ease(10, 30, 0), 10, 1e-3) << kind;
        EXPECT_NEAR(ease(10, 30, 1), 30, 1e-3) << kind;
        // Outside 0 to 1 a circular curve could meet the root of a negative number, as 1 - 1.1 *
        // 1.1 = -0.21.
        EXPECT_TRUE(std::isfinite(ease(0, 1, 1.1f)) && std::isfinite(ease(0, 1, -0.1f))) << kind;
    }
    struct Case {
        Ease kind;
        float t, value;
    };
    const Case cases[] = {
        {Ease::IN_QUADRATIC, 0.5f, 0.25f},       {Ease::OUT_CUBIC, 0.5f, 0.875f},
        {Ease::IN_OUT_QUARTIC, 0.25f, 0.03125f}, {Ease::IN_QUINTIC, 0.5f, 0.03125f},
        {Ease::OUT_SINE, 0.5f, 0.70711f},        {Ease::IN_EXPONENTIAL, 0.5f, 0.03125f},
        {Ease::IN_CIRCULAR, 0.6f, 0.2f},         {Ease::LINEAR, 1.5f, 1.5f},
        {Ease::OUT_BOUNCE, 0.5f, 0.765625f},     {Ease::IN_BACK, 0.5f, -0.0876975f},
        {Ease::IN_OUT_BACK, 0.25f, -0.0996818f}, {Ease::OUT_ELASTIC, 0.15f, 1.3535534f},
    };
    for (const Case& one : cases) {
        EXPECT_NEAR(Easing(one.kind)(0, 1, one.t), one.value, 1e-4) << static_cast<int>(one.kind);
    }
}

}  // namespace runtime
