/*
 * Checks through the service which object a request gets, how misuse is logged and what is
 * destroyed at the end. Take and Use verify on each call that the object is active and shows the
 * wanted text.
 */
#include "kits/textpool/TextObjectPoolService.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/LogCapture.h"
#include "framework/mvs/BaseContext.h"
#include <gtest/gtest.h>

namespace Orbel::Kit::OstrelSupport {
namespace {

class TextObjectPoolServiceTest : public testing::Test {
protected:
    void SetUp() override {
        context->AddService(pool);
        context->Start();
    }
    void TearDown() override { context->Destroy(); }
    Ref<Text> Take(const std::string& text) {
        // The pool's choice by lastUsedTime rests on time passing between takes.
        frame.Step();
        Ref<Text> taken = pool->GetTextObjectFromPool(original, text);
        EXPECT_TRUE(taken->GetText() == text && taken->Owner()->ActiveSelf());
        return taken;
    }
    Ref<Text> Use(const std::string& text) {
        Ref<Text> taken = Take(text);
        pool->ReleaseToPool(taken);
        return taken;
    }

    Held<MVS::BaseContext> context = MVS::BaseContext::Create<MVS::BaseContext>();
    Held<TextObjectPoolService> pool = std::make_shared<TextObjectPoolService>();
    Ref<Text> original = SceneObject::Create("Word")->Add<Text>();
};

TEST_F(TextObjectPoolServiceTest, AFullPoolRetextsTheLeastUsedAndLongestIdle) {
    pool->InitPool(original, 2);
    auto often = Use("A"), early = Use("B"), late = Use("C");
    EXPECT_EQ(Use("A"), often);
    // The pool holds three objects despite its maximum of 2, as each text was new. "D" is new too,
    // so it gets a fourth.
    auto fresh = Take("D");
    EXPECT_TRUE(fresh != often && fresh != early && fresh != late);
    // Now "D" has a group, so free objects are taken over: B and C were used once, B earlier, and
    // A twice. After that nothing is free and a new one is made.
    EXPECT_EQ(Take("D"), early);
    EXPECT_EQ(Take("D"), late);
    EXPECT_EQ(Take("D"), often);
    EXPECT_NE(Take("D"), often);
}

TEST_F(TextObjectPoolServiceTest, MisuseIsLoggedAndHandsOutNothingWrong) {
    Testing::LogCapture log;
    Use("B");
    auto changed = Take("A");
    changed->SetText("B");
    pool->ReleaseToPool(changed);
    pool->ReleaseToPool(changed);
    pool->ReleaseToPool(original);
    EXPECT_EQ(Take("A"), changed);
    // The idle "B" is not taken over, because the pool is far below its default maximum.
    EXPECT_NE(Take("A"), changed);
    EXPECT_FALSE(pool->GetTextObjectFromPool({}, "A"));
    // One entry each also proves that the second release of the same object was silent.
    for (auto* text : {"text is changed", "obj is not in pool", "prefab is null"})
        EXPECT_EQ(log.Count(text), 1) << text;
}

TEST_F(TextObjectPoolServiceTest, OutlivesTheScreensOfItsObjectsAndTakesTheRestAlong) {
    Destroy(Take("A")->Owner());
    auto used = Take("A"), free = Use("B");
    // Outside the holder, so only the pool's own list of used objects can reach it.
    used->Owner()->SetParent(original->Owner());
    context->Destroy();
    EXPECT_FALSE(used || free);
    EXPECT_TRUE(original);
}

} // namespace
} // namespace Orbel::Kit::OstrelSupport
