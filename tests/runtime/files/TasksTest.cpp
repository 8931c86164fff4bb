#include "runtime/program/Tasks.h"

#include <gtest/gtest.h>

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
