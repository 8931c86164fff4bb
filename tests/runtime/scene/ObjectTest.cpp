/*
 * Drives object trees through calls and frames and compares the order in which their components
 * are told what happens to them. A Witness adds its name and the event to lines, which tests clear
 * after the setup so that the step under test is compared alone. Waking and switching are told
 * inside the call that causes them, while starting and the end of a destroyed object wait for the
 * frame or for the end of the scene. Until then a destroyed object stays usable, though references
 * to it are empty at once.
 */
#include "runtime/scene/Object.h"

#include "runtime/scene/Stage.h"

namespace runtime {

using ObjectTest = Stage;

TEST_F(ObjectTest, EverythingWakesBeforeAnythingStarts) {
    scene.Load([&](Object& root) {
        Object& a = root.CreateChild("a");
        a.Add<Witness>(lines, "a");
        a.CreateChild("b").Add<Witness>(lines, "b");
        Object& asleep = root.CreateChild("asleep");
        asleep.SetActive(false);
        asleep.Add<Witness>(lines, "asleep");
        Object& off = root.CreateChild("off");
        off.Add<Witness>(lines, "off").SetOn(false);
        // Waking is held back until the whole tree is built, so a component that wakes finds the
        // others in place.
        EXPECT_TRUE(lines.empty());
    });
    // All are woken before the first is switched on. A component that is off is woken but not
    // switched on; one in an inactive object is not even woken.
    EXPECT_EQ(lines, (Lines{"a woken", "b woken", "off woken", "a on", "b on"}));
    lines.clear();
    Frames(2);
    // Two frames have run, but the start is told once, and not to the component that is off.
    EXPECT_EQ(lines, (Lines{"a started", "b started"}));
    lines.clear();

    scene.Root().Find("asleep")->SetActive(true);
    EXPECT_EQ(lines, (Lines{"asleep woken", "asleep on"}));
}

TEST_F(ObjectTest, WhatIsMadeWhileRunningWakesInsideTheCallAndStartsBeforeItIsDrawn) {
    input = [&] {
        scene.Root().CreateChild("new").Add<Witness>(lines, "new");
        EXPECT_EQ(lines, (Lines{"new woken", "new on"}));
    };
    draw = [&] { EXPECT_EQ(lines.back(), "new started"); };
    Frames(1);
    EXPECT_EQ(lines.size(), 3u);
}

TEST_F(ObjectTest, SwitchesAreToldThroughParents) {
    Object& window = scene.Root().CreateChild("window");
    Object& part = window.CreateChild("part");
    Witness& witness = part.Add<Witness>(lines, "part");
    lines.clear();

    window.SetActive(false);
    EXPECT_FALSE(part.IsActive());
    EXPECT_TRUE(part.IsSelfActive());
    part.SetActive(false);
    window.SetActive(true);
    // part was told off through window. Its own switch then changes nothing it could notice, and
    // window coming back does not turn it on, as it is now off by itself.
    EXPECT_EQ(lines, (Lines{"part off"}));
    part.SetActive(true);
    witness.SetOn(false);
    witness.SetOn(true);
    EXPECT_EQ(lines, (Lines{"part off", "part on", "part off", "part on"}));
}

TEST_F(ObjectTest, ACallbackMaySwitchItsOwnObjectBack) {
    Object& window = scene.Root().CreateChild("window");
    Witness& first = window.Add<Witness>(lines, "first");
    window.Add<Witness>(lines, "second");
    lines.clear();
    first.then = [&](const std::string& what) {
        if (what == "off") window.SetActive(true);
    };
    window.SetActive(false);
    EXPECT_TRUE(window.IsActive());
    EXPECT_TRUE(window.Components()[1]->IsActive());
    // The nested call runs while second is still on, so nothing changes for it. The outer round
    // must then look at the present state before it goes on, or second would be told off in an
    // active window.
    EXPECT_EQ(lines, (Lines{"first off", "first on"}));
}

TEST_F(ObjectTest, AWindowMayReplaceItselfFromItsOwnHandler) {
    Object* window = &scene.Root().CreateChild("window");
    Ref<Witness> old = window->Add<Witness>(lines, "old");
    window->CreateChild("part");
    const Ref<Object> reference = window;
    Ref<Witness> fresh;
    const auto replace = [&] {
        // Taken before Destroy, since old is empty right after it while the component itself lives
        // on until the end of the frame.
        Witness& self = *old;
        window->Destroy();
        EXPECT_FALSE(reference);
        EXPECT_FALSE(old);
        EXPECT_EQ(scene.Find("window"), nullptr);
        EXPECT_EQ(scene.Root().ChildCount(), 0);
        fresh = scene.Root().CreateChild("window").Add<Witness>(lines, "new");
        EXPECT_EQ(scene.Root().Child(0), &fresh->GetObject());
        // The handler still uses its own members, parts and children.
        EXPECT_EQ(window->Get<Witness>(), &self);
        ASSERT_NE(window->Find("part"), nullptr);
        window->Find("part")->Destroy();
        EXPECT_EQ(window->ChildCount(), 0);
        window->CreateChild("brief").Destroy();
        // A child made in a destroyed window is still woken and started in this frame, and then
        // ends with the window.
        window->CreateChild("late").Add<Witness>(lines, "late");
        self.name = "replaced";
    };
    Frames(1);
    lines.clear();
    input = replace;
    Frames(1);
    // What ends in a frame is all switched off before the first of it is destroyed. The new name
    // shows that the old component was still the one being told.
    EXPECT_EQ(lines, (Lines{"new woken", "new on", "late woken", "late on", "new started", "late started",
                            "replaced off", "late off", "replaced destroyed", "late destroyed"}));
    EXPECT_TRUE(fresh);
    EXPECT_THROW(old->Note("gone"), MissingObject);
    EXPECT_EQ(scene.Root().Children().size(), 1u);
}

TEST_F(ObjectTest, ParentAndChildMayBothBeDestroyedInAnyOrder) {
    for (const bool childFirst : {true, false}) {
        Object& parent = scene.Root().CreateChild("parent");
        Object& child = parent.CreateChild("child");
        child.Add<Witness>(lines, "child");
        lines.clear();
        (childFirst ? child : parent).Destroy();
        (childFirst ? parent : child).Destroy();
        Frames(1);
        // In either order the child ends through two calls, its own and its parent's, and is told
        // just once.
        EXPECT_EQ(lines, (Lines{"child off", "child destroyed"}));
        EXPECT_EQ(scene.Root().ChildCount(), 0);
    }
}

TEST_F(ObjectTest, AFailingCallbackIsLoggedAndTheOthersAreServed) {
    Object& object = scene.Root().CreateChild("object");
    // The callback is set after Add has returned, so waking and switching on do not throw.
    object.Add<Witness>(lines, "bad").then = [](const std::string&) { throw std::runtime_error("no"); };
    object.Add<Witness>(lines, "good");
    lines.clear();
    object.SetActive(false);
    EXPECT_EQ(lines, (Lines{"bad off", "good off"}));
    EXPECT_EQ(logged, (Lines{"Witness::SwitchedOff: no"}));
    // Otherwise it would throw again when the object ends.
    object.Get<Witness>()->then = nullptr;
}

TEST_F(ObjectTest, SiblingsKeepTheirOrder) {
    Object& root = scene.Root();
    for (const char* name : {"a", "b", "gone", "c", "d"}) root.CreateChild(name);
    root.Find("gone")->Destroy();
    const auto order = [&] {
        std::string names;
        for (const Object* child : root.Children()) names += child->Name();
        return names;
    };
    // The index counts without the moving child: a is taken out of abcd and put at index 2 of bcd,
    // giving bcad. The destroyed child no longer counts, though no frame has run.
    root.Find("a")->SetSiblingIndex(2);
    EXPECT_EQ(order(), "bcad");
    root.Find("d")->SetSiblingIndex(1);
    EXPECT_EQ(order(), "bdca");
    root.Find("b")->MoveLast();
    EXPECT_EQ(order(), "dcab");
    root.Find("a")->MoveFirst();
    EXPECT_EQ(order(), "adcb");
    root.Find("c")->SetSiblingIndex(2);
    EXPECT_EQ(order(), "adcb");
    EXPECT_EQ(root.Find("c")->SiblingIndex(), 2);
    EXPECT_EQ(root.Child(3)->Name(), "b");
    EXPECT_EQ(root.Child(4), nullptr);
}

// Points at another one, as cards point at their pictures.
class Pointing : public Component {
  public:
    explicit Pointing(Witness& at) : at(at) {}
    std::unique_ptr<Component> Copy() const override { return std::make_unique<Pointing>(*this); }
    // After Copy it still points where the original does. Of answers with the twin of a component
    // that was cloned along, and with the component itself if it lies outside the clone.
    void Cloned(const Twins& twins) override { at = twins.Of(at); }
    Ref<Witness> at;
};

TEST_F(ObjectTest, ACloneHasThePresentStateAndItsOwnReferences) {
    Object& card = scene.Root().CreateChild("card");
    Object& face = card.CreateChild("face");
    Witness& inside = face.Add<Witness>(lines, "inside");
    Witness& outside = scene.Root().CreateChild("other").Add<Witness>(lines, "outside");
    card.Add<Pointing>(inside);
    card.CreateChild("hidden").SetActive(false);
    face.Add<Pointing>(outside);
    card.Rect().SetPosition({10, 20});
    card.Rect().SetAngles({0, 180, 5});
    lines.clear();

    Object& copy = card.Clone(scene.Root());
    EXPECT_EQ(lines, (Lines{"inside woken", "inside on"}));
    EXPECT_EQ(copy.Rect().Position(), (Vector2{10, 20}));
    EXPECT_EQ(copy.Rect().Angles(), (Vector3{0, 180, 5}));
    EXPECT_EQ(copy.Get<Pointing>()->at.get(), copy.Find("face")->Get<Witness>());
    EXPECT_EQ(copy.Find("face")->Get<Pointing>()->at.get(), &outside);
    EXPECT_FALSE(copy.Find("hidden")->IsActive());
    EXPECT_EQ(copy.SiblingIndex(), 2);
}

class Uncopyable : public Component {
  public:
    std::unique_ptr<Component> Copy() const override { throw std::runtime_error("no copy"); }
};

TEST_F(ObjectTest, TheSceneGoesOnAfterACloneThatFailed) {
    Object& card = scene.Root().CreateChild("card");
    card.Add<Uncopyable>();
    EXPECT_THROW(card.Clone(scene.Root()), std::runtime_error);
    // A clone that fails must not leave waking held back, or next would stay silent.
    scene.Root().CreateChild("next").Add<Witness>(lines, "next");
    EXPECT_EQ(lines, (Lines{"next woken", "next on"}));
}

TEST_F(ObjectTest, TheEndOfTheSceneEndsEverythingOnce) {
    auto other = std::make_unique<Scene>();
    other->Root().CreateChild("a").Add<Witness>(lines, "a");
    other->Root().CreateChild("b").Add<Witness>(lines, "b").then = [&](const std::string& what) {
        // The scene is ending by then, and what is made in it is told nothing: late does not show
        // up in lines.
        if (what == "destroyed") Scene::Current()->Root().CreateChild("late").Add<Witness>(lines, "late");
    };
    other->Root().Find("a")->Destroy();
    lines.clear();
    other.reset();
    // No frame has run since a was destroyed, so the end of the scene has to finish it together
    // with what is still alive.
    EXPECT_EQ(lines, (Lines{"a off", "b off", "a destroyed", "b destroyed"}));
}

}  // namespace runtime
