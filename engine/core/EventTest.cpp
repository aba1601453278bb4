/*
 * Checks events, slots and properties mostly where a callback changes, empties or destroys the
 * very thing that is calling it. Many tests record calls in a string or vector, so one comparison
 * covers both which handlers ran and in what order. The long texts are there to live on the heap,
 * where use after destruction is easier to notice than in a small string's own buffer.
 */
#include "engine/core/Event.h"
#include "engine/core/Property.h"
#include "engine/core/Slot.h"
#include "engine/testing/LogCapture.h"
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

TEST(Event, HandlersAddedDuringACallWaitAndRemovedOnesAreSkipped) {
    Event<> event;
    std::string calls;
    Subscription first, second, late;
    first = event.Subscribe([&] {
        calls += 'a';
        // The handler goes on using its captures after its own removal, so the running call must
        // keep it alive.
        first.Dispose();
        second.Dispose();
        late = event.Subscribe([&] { calls += 'd'; });
    });
    second = event.Subscribe([&] { calls += 'b'; });
    auto third = event.Subscribe([&] { calls += 'c'; });
    event();
    event();
    // The first call gives "ac", for b was removed before its turn and d came too late; the second
    // gives "cd".
    EXPECT_EQ(calls, "accd");
    EXPECT_EQ(event.Count(), 2u);
}

TEST(Event, MayBeEmptiedOrDestroyedByItsOwnHandler) {
    for (bool destroy : {false, true}) {
        auto event = std::make_unique<Event<int>>();
        int calls = 0;
        // Either way the second handler must not run, though the call had already begun.
        auto first = event->Subscribe([&](int) { destroy ? event.reset() : event->Clear(); });
        auto second = event->Subscribe([&](int) { ++calls; });
        (*event)(1);
        EXPECT_EQ(calls, 0);
    }
}

TEST(Event, AFailingHandlerIsLoggedAndTheNextStillGetsTheArguments) {
    Testing::LogCapture log;
    Event<std::string> event;
    std::string got;
    auto first = event.Subscribe([](std::string) { throw Error("broken"); });
    // The first handler takes its text by value, which must be a copy, or this one would find the
    // argument used up.
    auto second = event.Subscribe([&](std::string text) { got = text; });
    event("a text too long for any small-string buffer");
    EXPECT_EQ(got, "a text too long for any small-string buffer");
    EXPECT_THAT(log.Errors(), ElementsAre("Error: broken"));
}

TEST(Event, ADisposedHandlerLetsGoOfWhatItCaptured) {
    Event<> event;
    auto captured = std::make_shared<int>();
    // One removed entry out of two is not yet more than half, so the entry stays and only its
    // handler is released.
    auto keepsTheListFromBeingSwept = event.Subscribe([] {});
    event.Subscribe([captured] {}).Dispose();
    EXPECT_EQ(captured.use_count(), 1);
}

TEST(Slot, TheCallbackMayReplaceItself) {
    Slot<> slot;
    std::string calls;
    slot = [&, own = std::string("a text too long for any small-string buffer")] {
        slot = [&] { calls += "second"; };
        // Reads a capture after the slot has been given another callback, so the running one must
        // still exist.
        calls += own.front();
    };
    slot();
    // Runs the second callback and empties the slot, so the call after it adds nothing.
    slot.CallOnce();
    slot();
    EXPECT_EQ(calls, "asecond");
}

TEST(Slot, OnlyItsPresentHolderEmptiesIt) {
    auto slot = std::make_unique<Slot<>>();
    auto earlier = slot->Hold([] {});
    auto later = slot->Hold([] {});
    earlier.Dispose();
    EXPECT_TRUE(*slot);
    later.Dispose();
    EXPECT_FALSE(*slot);
    // Ends after the slot is gone, which must do no harm.
    auto outlivesTheSlot = slot->Hold([] {});
    slot.reset();
}

TEST(Property, ReportsThePresentValueThenChanges) {
    Property<int> changes(1), every(1, Report::EverySet);
    std::vector<int> seen;
    auto a = changes.Subscribe([&](int value) { seen.push_back(value); });
    auto b = every.SubscribeChanges([&](int value) { seen.push_back(-value); });
    changes.Set(1);
    every.Set(1);
    changes.Set(2);
    changes.Notify();
    changes.Dispose();
    changes.Set(3);
    // The 1 comes on subscribing and the -1 from setting an equal value with EverySet. The 2s come
    // from Set and Notify; after Dispose the 3 reaches nobody.
    EXPECT_THAT(seen, ElementsAre(1, -1, 2, 2));
}

TEST(Property, AfterASetFromASubscriberNobodySeesTheOldValueLast) {
    Property<int> property;
    std::vector<int> seen;
    auto setter = property.SubscribeChanges([&](int value) { property.Set(std::min(value, 5)); });
    auto reader = property.SubscribeChanges([&](int value) { seen.push_back(value); });
    property.Set(9);
    // The setter answers 9 with a nested Set to 5. The reader hears of 5 there, and the outer
    // round must not bring it the outdated 9 afterwards.
    EXPECT_THAT(seen, ElementsAre(5));
}

TEST(Property, AHandlerCanEndItsSubscriptionInItsFirstCall) {
    Property<int> property;
    Subscription subscription;
    int calls = 0;
    // The handler first runs inside Subscribe, so the subscription is passed in for it to dispose
    // of, rather than returned too late.
    property.Subscribe(subscription, [&](int) {
        ++calls;
        subscription.Dispose();
    });
    property.Set(1);
    EXPECT_EQ(calls, 1);
}

TEST(Property, MayBeDestroyedByItsSubscriber) {
    auto property = std::make_unique<Property<std::string>>();
    std::string seen;
    auto first = property->SubscribeChanges([&](const std::string& value) {
        property.reset();
        // The value is read after its property is destroyed, so the reference must not depend on
        // the property's life.
        seen = value;
    });
    auto second = property->SubscribeChanges([&](const std::string&) { seen = "too late"; });
    property->Set("a text too long for any small-string buffer");
    EXPECT_EQ(seen, "a text too long for any small-string buffer");
}
