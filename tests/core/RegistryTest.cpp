#include "core/Singletons.h"
#include "core/conductor/Timer.h"
#include "runtime/scene/Stage.h"

namespace {

class TheRegistry : public runtime::Stage {
  protected:
    TheRegistry() { Singletons::BeginNewRun(); }
    ~TheRegistry() override { Singletons::BeginNewRun(); }
};

TEST_F(TheRegistry, IsTheOneOfTheScene) {
    const Singletons& present = scene.Root().CreateChild("present").Add<Singletons>();
    EXPECT_EQ(Singletons::Instance(), &present);
    EXPECT_EQ(scene.Root().GetAllBelow<Singletons>(true).size(), 1u);
}

TEST_F(TheRegistry, IsMadeOnceAndNeverAgainAfterItsEnd) {
    Singletons* made = Singletons::Instance();
    ASSERT_TRUE(made);
    EXPECT_EQ(Singletons::Instance(), made);
    EXPECT_EQ(made->GetObject().Name(), "(singleton) Singletons");
    EXPECT_TRUE(logged.empty());

    made->GetObject().Destroy();
    Frames(1);
    EXPECT_EQ(Singletons::Instance(), nullptr);
    EXPECT_EQ(logged,
              runtime::Lines{"[Singleton] Instance 'Singletons' already destroyed on application quit. "
                             "Won't create again - returning null."});
}

TEST_F(TheRegistry, ForgetsOwnersThatAreGone) {
    const Singletons& registry = Registry();
    EXPECT_FALSE(registry.Timer);
    Object& object = scene.Root().CreateChild("clock");
    const Timer& timer = object.Add<Timer>();
    EXPECT_EQ(registry.Timer, &timer);
    object.Destroy();
    EXPECT_FALSE(registry.Timer);
}

}  // namespace
