#include "runtime/program/Tasks.h"

#include <gtest/gtest.h>

#include <latch>
#include <thread>

#include "runtime/base/Log.h"

using namespace runtime;

TEST(MainThread, RunsActionsInOrderAndNewOnesNextTime) {
    std::string order;
    Log::SetReceiver([](LogLevel, std::string_view) {});
    MainThread::Enqueue([&] {
        order += 'a';
        MainThread::Enqueue([&] { order += 'd'; });
    });
    MainThread::Enqueue([&] {
        order += 'b';
        throw std::runtime_error("only this one ends");
    });
    std::thread([&] { MainThread::Enqueue([&] { order += 'c'; }); }).join();
    MainThread::RunAll();
    Log::SetReceiver({});
    EXPECT_EQ(order, "abc");
    EXPECT_TRUE(MainThread::HasActions());
    MainThread::RunAll();
    EXPECT_EQ(order, "abcd");
    EXPECT_FALSE(MainThread::HasActions());
}

TEST(Workers, DeliverResultsAndFailuresOnTheMainThread) {
    const auto good = Workers::Begin<std::string>([] { return std::string("made"); });
    const auto bad = Workers::Begin<int>([]() -> int { throw std::runtime_error("failed"); });
    Workers::WaitForAll();
    EXPECT_FALSE(good->done) << "nothing arrives outside a frame";
    MainThread::RunAll();
    EXPECT_EQ(good->result, "made");
    EXPECT_FALSE(good->failure);
    EXPECT_TRUE(bad->done);
    EXPECT_FALSE(bad->result);
    EXPECT_THROW(std::rethrow_exception(bad->failure), std::runtime_error);
}

TEST(Workers, SharedWorkIsDoneOnceAlsoWhileEveryWorkerIsBusy) {
    for (const int blocked : {0, 32}) {
        std::latch released(1);
        for (int i = 0; i < blocked; ++i) Workers::Run([&] { released.wait(); });
        std::vector<int> calls(1000);
        const auto work = [&](size_t number) {
            ++calls[number];
            if (number == 500) throw std::runtime_error("the others go on");
        };
        EXPECT_THROW(Workers::Share(calls.size(), work), std::runtime_error);
        released.count_down();
        Workers::WaitForAll();
        EXPECT_EQ(calls, std::vector<int>(1000, 1));
    }
}

// Each case has a process of its own, since workers never end.
TEST(Workers, FewerOrNoneDoTheWorkWhereTheSystemRefusesThreads) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto work = [](int workers) {
        if (workers > 0) Workers::Run([] {});
        pthread_attr_t huge;  // no memory holds this stack
        ::pthread_attr_init(&huge);
        ::pthread_attr_setstacksize(&huge, size_t(1) << 46);
        ::pthread_setattr_default_np(&huge);
        std::atomic<int> calls = 0;
        for (int i = 0; i < 10; ++i) Workers::Run([&] { ++calls; });
        Workers::Share(32, [&](size_t) { ++calls; });
        Workers::WaitForAll();
        std::exit(calls);
    };
    for (const int workers : {0, 1}) EXPECT_EXIT(work(workers), testing::ExitedWithCode(42), "");
}
