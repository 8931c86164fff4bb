// The start of every test program.
#include <gtest/gtest.h>

#include "core/Singletons.h"

namespace {

// A test that ended a scene also ended the registry; the next one begins a run of its own.
class FreshRegistry : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        if (!Scene::Current()) Singletons::BeginNewRun();
    }
};

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshRegistry);
    return RUN_ALL_TESTS();
}
