/*
 * Runs handles, proxies and the registry together, with a HostRegistry installed as the current
 * runtime. Calls from other threads are made in threads that are joined at once, and their posted
 * work waits until a frame is stepped, so the tests decide when a call arrives and can check the
 * state before and after.
 */
#include "engine/interop/HostObject.h"
#include "engine/interop/HostProxy.h"
#include "engine/interop/HostRegistry.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/TaskSource.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>
#include <thread>

namespace Engine {
namespace {

using namespace Testing;
using namespace testing;

// A callback parameter: `Interface` supplies its type name in the signature, and As builds the
// struct from the proxy.
struct Listener {
    static constexpr auto Interface = "test.IListener";
    std::shared_ptr<HostProxy> proxy;
};

class InteropTest : public Test {
protected:
    HostRegistry host;
    // Declared after `host` and so destroyed before it, which uninstalls the registry while it
    // still exists.
    Subscription installed = host.Install();
};

TEST_F(InteropTest, MethodsAreFoundByNameArgumentsAndResult) {
    auto& methods = host.Statics("test.Tools");
    methods.Add("kind", [](int) { return std::string("int"); });
    methods.Add("kind", [](int64_t) { return std::string("long"); });
    methods.Add("kind", [](std::optional<std::string> text) { return text.value_or("null"); });
    methods.Add("kind", [](Listener) { return std::string("listener"); });

    HostClass tools("test.Tools");
    EXPECT_EQ(tools.Call<std::string>("kind", 1), "int");
    EXPECT_EQ(tools.Call<std::string>("kind", int64_t(1)), "long");
    // An empty optional still has the type String, so the lookup succeeds and the function
    // receives the null.
    EXPECT_EQ(tools.Call<std::string>("kind", std::optional<std::string>()), "null");
    EXPECT_EQ(tools.Call<std::string>("kind", HostProxy::Create("test.IListener")), "listener");
    EXPECT_THAT([&] { tools.Call<std::string>("kind", true); },
                ThrowsMessage<HostError>(HasSubstr("test.Tools has no method kind(boolean): String")));
    EXPECT_THROW(tools.Call<std::string>("kind", HostProxy::Create("test.IOther")), HostError);
    // The result type is part of the key: "kind(int): String" exists, "kind(int): int" does not.
    EXPECT_THROW(tools.Call<int>("kind", 1), HostError);
    // The class exists, so the object can be made, but its methods were added to the statics and
    // not to the objects.
    EXPECT_THROW(HostObject("test.Tools").Call<std::string>("kind", 1), HostError);
}

TEST_F(InteropTest, WhatIsMissingFailsOrHasGoneRaisesAnError) {
    EXPECT_THAT([] { HostClass("test.None"); }, ThrowsMessage<HostError>(HasSubstr("test.None")));
    host.Objects("test.Thing").Add("fail", [] { throw std::runtime_error("broken"); });
    HostObject thing("test.Thing");
    EXPECT_THAT([&] { thing.Call("fail"); }, ThrowsMessage<HostError>(HasSubstr("test.Thing.fail failed: broken")));

    host.Remove("test.Thing");
    EXPECT_THAT([&] { thing.Call("fail"); }, ThrowsMessage<HostError>(HasSubstr("no class")));
    thing.Release();
    // The error now comes from the empty handle; the registry is not asked.
    EXPECT_THROW(thing.Call("fail"), HostError);
    installed.Dispose();
    EXPECT_THAT([] { HostObject("test.Thing"); }, ThrowsMessage<HostError>(HasSubstr("no host")));
}

TEST_F(InteropTest, CallsFromOtherThreadsRunInOrderOnTheMainThreadWhereCapturesAreLetGo) {
    std::vector<int> heard;
    std::optional<bool> releasedOnMainThread;
    auto capture = std::make_shared<Subscription>([&] { releasedOnMainThread = MainThread::IsCurrent(); });
    auto proxy = HostProxy::Create("test.IListener");
    proxy->On("onNumber", [&](int number) { heard.push_back(number); });
    // The handler takes over the only reference, so the subscription ends exactly when the handler
    // is destroyed.
    proxy->On("onOther", [capture = std::move(capture)] {});

    proxy->Invoke("onNumber", {1});
    std::jthread([&] {
        for (int number : {2, 3}) proxy->Invoke("onNumber", {number});
    }).join();
    // The 1 was sent from the main thread and ran at once; 2 and 3 are still waiting.
    EXPECT_THAT(heard, ElementsAre(1));
    StepFrames(1);
    EXPECT_THAT(heard, ElementsAre(1, 2, 3));

    // Drops the last reference on another thread, so the destruction has to travel to the main
    // thread.
    std::jthread([&] { proxy.reset(); }).join();
    StepFrames(1);
    EXPECT_EQ(releasedOnMainThread, true);
}

TEST_F(InteropTest, AProxyShieldsTheHostFromErrorsAndItsOwnerFromLateCalls) {
    LogCapture log;
    int calls = 0;
    auto proxy = HostProxy::Create("test.IListener");
    proxy->On("onFail", [] { throw Error("handler broke"); });
    // Disconnect drops the handler from the table while it runs. The name is long enough to live
    // on the heap, and reading it afterwards checks that the captures are still alive.
    proxy->On("onLast", [&, name = std::string(100, 'x')] {
        proxy->Disconnect();
        calls += name.back() == 'x';
    });

    proxy->Invoke("onUnheard");
    proxy->Invoke("onFail");
    // The signature becomes onLast(String): void, which matches nothing, so the handler does not
    // run and the proxy stays connected.
    proxy->Invoke("onLast", {"wrong"});
    EXPECT_THAT(log.Errors(), ElementsAre(HasSubstr("handler broke"), HasSubstr("onLast(String)")));

    std::jthread([&] { proxy->Invoke("onLast"); }).join();
    // This call overtakes the posted one and disconnects; the posted one then finds no handler,
    // which leaves the count at 1.
    proxy->Invoke("onLast");
    StepFrames(1);
    EXPECT_EQ(calls, 1);
}

TEST_F(InteropTest, WhoeverWaitsForAHostThatKeepsTheCallbackWakesWhenItsLifeEnds) {
    int running = RunningCoroutines();
    TaskSource<int> source;
    auto answer = source.Task();
    auto kept = HostProxy::Create("test.IListener");
    // The exchange leaves the handler as the sole holder of the source, so dropping the handler
    // cancels the waiting task.
    kept->On("onNumber", [source = std::exchange(source, nullptr)](int number) { source.Complete(number); });
    kept->DisconnectAfter(15);
    StepSeconds(14);
    EXPECT_FALSE(answer.Finished());
    // 14 and 2 make 16 seconds, past the limit of 15. `kept` still holds the proxy, so the
    // cancellation comes from the time limit and not from its destruction.
    StepSeconds(2);
    EXPECT_EQ(answer.Status(), TaskStatus::Cancelled);
    kept->Invoke("onNumber", {1});
    EXPECT_EQ(RunningCoroutines(), running);
}

} // namespace
} // namespace Engine
