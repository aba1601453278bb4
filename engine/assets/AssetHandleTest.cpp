/*
 * Tests how asset loads end, and how packages find, share and unload their assets. The packages
 * are made in memory, and time moves only where a test steps frames or awaits a task, so each test
 * can look at the state before and after the end of a load. Failures are checked by the text that
 * they log.
 */
#include "engine/assets/TextAsset.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/render/Texture.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gtest/gtest.h>

namespace Engine {
using namespace Testing;

static std::string TextOf(const AssetHandle& handle) { return handle.Get<TextAsset>()->Text(); }

TEST(AssetHandle, AnAsynchronousLoadEndsInTheNextFrameAndSharesItsAsset) {
    auto package = MemoryPackage("Game").AddText("a", "one").Package();
    auto handle = package->LoadAsync<TextAsset>("a");
    int calls = 0;
    // Adds 1 only if the completion is still unfinished, which shows that handlers come before it.
    auto waiting = handle.OnCompleted([&](auto&) { calls += !handle.Completion().Finished(); });
    EXPECT_FALSE(handle.Done());
    StepFrames(1);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(handle.Completion().Succeeded());
    EXPECT_EQ(handle.Get(), package->Load("a").Get());

    // The load is past, so this handler runs inside the call and the count goes from 1 to 2
    // without a frame.
    auto late = handle.OnCompleted([&](auto&) { ++calls; });
    EXPECT_EQ(calls, 2);
}

TEST(AssetHandle, CompleteNowCallsOnceEvenIfTheHandlerDropsTheHandle) {
    auto handle = MemoryPackage("Game").AddText("a", "one").Package()->LoadAsync("a");
    std::string seen;
    auto waiting = handle.OnCompleted([&](const AssetHandle& done) {
        // Drops the test's only handle in the middle of its own CompleteNow; the one passed in
        // must still give the text.
        handle = {};
        seen += TextOf(done);
    });
    handle.CompleteNow();
    // The asynchronous end would fall into these frames. A second call would make the text
    // "oneone".
    StepFrames(2);
    EXPECT_EQ(seen, "one");
}

TEST(AssetHandle, NothingFollowsARelease) {
    auto handle = MemoryPackage("Game").AddText("a", "one").Package()->LoadAsync("a");
    auto waiting = handle.OnCompleted([](auto&) { FAIL(); });
    auto completion = handle.Completion();
    // Released through a copy, which must release the original too; the next line then does it a
    // second time.
    AssetHandle(handle).Release();
    handle.Release();
    StepFrames(2);
    EXPECT_FALSE(handle || handle.Succeeded());
    EXPECT_EQ(completion.Status(), TaskStatus::Cancelled);
}

TEST(AssetHandle, ShuttingDownEndsAWaitForIt) {
    auto handle = MemoryPackage("Game").AddText("a", "one").Package()->LoadAsync("a");
    auto completion = handle.Completion();
    frame.Shutdown();
    // Asks only that the wait ends, not how.
    EXPECT_TRUE(completion.Finished());
}

TEST(AssetHandle, OutlivesItsPackageWhileLoadsUnderWayFail) {
    LogCapture log;
    auto package = MemoryPackage("Game").AddText("a", "one").Package();
    // One load has ended before the package is destroyed and the other is still under way, so the
    // two must fare differently.
    auto loaded = package->Load("a"), loading = package->LoadAsync("a");
    Await(package->Destroy());
    EXPECT_EQ(TextOf(loaded), "one");
    EXPECT_TRUE(loading.Done() && !loading.Succeeded());
    EXPECT_TRUE(log.Contains("'Game' is not ready"));
    EXPECT_EQ(package->InitializeStatus(), PackageStatus::None);
}

TEST(Assets, LookInTheDefaultPackageAndThenInTheCommonOne) {
    LogCapture log;
    EXPECT_FALSE(Assets::Load("both").Succeeded());
    MemoryPackage("Common").AddText("both", "common").AddText("shared", "shared");
    MemoryPackage("Game").AddText("both", "game").MakeDefault();
    // Both packages have this address, and the default one wins. The next address is missing there
    // and so comes from the common one.
    EXPECT_EQ(TextOf(Assets::Load("both")), "game");
    EXPECT_EQ(TextOf(Assets::Load("shared")), "shared");
    EXPECT_FALSE(Assets::Contains("both", typeid(Template)));

    // The address exists, but as a text, so asking for a Template fails as if nothing were there.
    auto missing = Assets::LoadAsync<Template>("both");
    Await(missing.Completion());
    EXPECT_EQ(missing.Address(), "both");
    EXPECT_TRUE(log.Contains("Cannot load 'both': the package 'Game' has no such Template"));
}

TEST(Assets, OnlyWhatNobodyHoldsIsUnloadedAndOnlySoMuchInAFrame) {
    auto package = MemoryPackage("Game").AddText("a", "1").AddText("b", "2").AddText("held", "3").Package();
    std::weak_ptr<Asset> a = package->Load("a").Get(), b = package->Load("b").Get();
    auto held = package->Load("held");
    auto unloading = package->UnloadUnused(1);
    // With a limit of 1 the call itself has unloaded exactly one of the two, whichever it is; the
    // other goes in a later frame.
    EXPECT_NE(a.expired(), b.expired());
    Await(unloading);
    EXPECT_TRUE(a.expired() && b.expired());
    EXPECT_EQ(package->Load("held").Get(), held.Get());
}

TEST(Assets, WhatNobodyHoldsStaysLoadedUntilTexturesTakeMuchRoom) {
    auto package = MemoryPackage("Game").AddText("idle", "1").AddText("held", "2").Package();
    std::weak_ptr<Asset> idle = package->Load("idle").Get();
    auto held = package->Load("held").Get();
    // This step shows that a frame alone does not unload what nobody holds.
    frame.Step();
    EXPECT_FALSE(idle.expired());
    // The target has 8192 times 8192, about 67 million pixels, and is kept in a variable so that
    // it still takes up its room during the step.
    auto large = Texture::CreateTarget(8192, 8192);
    frame.Step();
    EXPECT_TRUE(idle.expired());
    EXPECT_EQ(package->Load("held").Get(), held);
}

TEST(Assets, ScenesComeFromTheProgramOrFromAPackage) {
    MemoryPackage("Builtin").AddLayout("Lobby", "<Object><Object name='Door'/></Object>");
    MemoryPackage("Game").AddLayout("Main", "<Object><Object name='Stage'/></Object>").MakeDefault();
    Assets::LoadScene("Lobby", LoadMode::Single);
    auto loading = Assets::LoadSceneAsync("Main", LoadMode::Additive);
    EXPECT_FALSE(Scenes::IsLoaded("Main"));
    Await(loading);
    EXPECT_TRUE(Scenes::FindObject("Door") && Scenes::FindObject("Stage"));
    // The scene is missing, and although it was asked for as the single one, the failure must
    // leave the loaded Lobby in place.
    EXPECT_THROW(Await(Assets::LoadSceneAsync("Nowhere", LoadMode::Single)), Error);
    EXPECT_TRUE(Scenes::IsLoaded("Lobby"));
}

} // namespace Engine
