/*
 * Runs the pool against a simulated host and picture server, and counts the host's download calls
 * to tell a cached or shared picture from one that was fetched again. Where a test awaits a task,
 * it lets frames pass until the load ends; where it reads the result directly, the picture must be
 * there at once. Tests of cancelling and queueing freeze the host's answers with HoldAnswers, wait
 * with AwaitHeld until the expected downloads are under way, and let them go with ReleaseAnswers.
 */
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "engine/render/TextureMemory.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {
namespace {

using Testing::Await;

class LoadBridgeImagePoolTest : public LauncherFixture {
protected:
    void SetUp() override {
        game = EnterGame();
        pool = LoadBridgeImagePool::Instance();
        pool->Init(game);
    }

    // The number tells pictures of one format apart. The query asks for a thumbnail of 24 by 24,
    // which is the size that the tests expect, and belongs to the URL under which the pool keeps
    // the picture.
    std::string Url(const char* extension, int number = 0) {
        return world.pictures.Portrait(number, extension) + "?imageMogr2/thumbnail/24x24";
    }
    int Downloads() { return world.host.calls.Count("loadImageFromUrl"); }
    void HoldAnswers() { world.host.answers.Inject("loadImageFromUrl", {.held = true}); }
    // Waits for the exact number, so a load that should still be queued must not have reached the
    // host. A failed ASSERT leaves only this helper, not the test that calls it.
    void AwaitHeld(int count) {
        ASSERT_TRUE(Testing::StepUntil([&] { return world.host.answers.HeldCount() == count; }));
    }
    // The fault is cleared first: a queued animation starts its download once an earlier one ends,
    // and would otherwise be held in its turn.
    void ReleaseAnswers() {
        world.host.answers.ClearFaults();
        world.host.answers.ReleaseHeld();
    }

    // The pool has only a weak pointer to the context, so the fixture keeps the game alive.
    Held<BaseContext> game;
    Ref<LoadBridgeImagePool> pool;
};

TEST_F(LoadBridgeImagePoolTest, StillPicturesOfEveryFormatAreLoadedOnceForAllWhoAsk) {
    for (auto extension : {"png", "jpg", "gif", "webp"}) {
        SCOPED_TRACE(extension);
        // The count starts anew for each format, so the single download below covers all three
        // requests: two at the same time and one from the cache.
        world.host.calls.Clear();
        auto first = pool->LoadImageFromUrl(Url(extension)), second = pool->LoadImageFromUrl(Url(extension));
        EXPECT_EQ(Await(first)->Size(), (Vec2{24, 24}));
        EXPECT_EQ(Await(second), first.Result());
        EXPECT_EQ(pool->LoadImageFromUrl(Url(extension)).Result(), first.Result());
        EXPECT_EQ(Downloads(), 1);
    }
}

// The GIF is loaded whole first and the WebP first frame first. Only the GIF can serve its second
// request from the cache, so the downloads are 1 for the GIF and 2 for the WebP.
TEST_F(LoadBridgeImagePoolTest, AFirstFrameComesFromTheWholeAnimationButNotTheOtherWayRound) {
    auto whole = Await(pool->LoadGifFromUrl(Url("gif")));
    ASSERT_EQ(whole->gifTexList.size(), 8);
    auto first = pool->LoadGifFromUrl(Url("gif"), {}, true).Result();
    ASSERT_EQ(first->gifTexList.size(), 1);
    // The single frame shares its texture with the whole animation instead of copying it.
    EXPECT_EQ(first->gifTexList[0].texture, whole->gifTexList[0].texture);
    EXPECT_EQ(std::tuple(first->width, first->height, first->isOnlyShowFirstTexture), std::tuple(24, 24, true));
    // Once cut from the whole, the short animation is kept too, and the same object is given
    // again.
    EXPECT_EQ(pool->LoadGifFromUrl(Url("gif"), {}, true).Result(), first);
    EXPECT_EQ(Downloads(), 1);

    EXPECT_EQ(Await(pool->LoadWebpFromUrl(Url("webp"), {}, true))->gifTexList.size(), 1);
    EXPECT_GT(Await(pool->LoadWebpFromUrl(Url("webp")))->gifTexList.size(), 1);
    EXPECT_EQ(Downloads(), 3);
}

TEST_F(LoadBridgeImagePoolTest, AnAnimationThatIsHandedOverIsServedAndDisposedLikeALoadedOne) {
    auto decoded = [] {
        // Two frames without textures are enough: the pool refuses only an animation that has no
        // frames.
        return std::make_shared<GifRawImagePlayer::Data>(Orbel::Kit::GifExtension::DecodedGif{.gifTexList = {{}, {}}});
    };
    auto first = decoded(), second = decoded(), late = decoded();
    EXPECT_FALSE(pool->GetGifDataFromCache(Url("gif")));
    pool->AddGifCache(Url("gif"), first);
    pool->AddGifCache(Url("gif"), second);
    EXPECT_EQ(pool->LoadGifFromUrl(Url("gif")).Result(), first);
    EXPECT_EQ(pool->GetGifDataFromCache(Url("gif"), true)->gifTexList.size(), 1);
    // The kind is part of the key, so a GIF is not found as a WebP under the same URL.
    EXPECT_FALSE(pool->GetWebpFromCache(Url("gif")));
    EXPECT_FALSE(second->disposed) << "somebody may be showing it";

    pool->DestroyAllImage(true);
    pool->AddGifCache(Url("gif"), late);
    EXPECT_TRUE(first->disposed && second->disposed && late->disposed);
    EXPECT_FALSE(pool->GetGifDataFromCache(Url("gif")));
}

// The three requests differ in kind or in the first-frame flag, so none may join another's load.
// The first frame is asked for before the whole animation is there to cut it from.
TEST_F(LoadBridgeImagePoolTest, OneAddressAskedForInThreeWaysAtOnceGivesEachItsOwnKind) {
    auto first = pool->LoadGifFromUrl(Url("gif"), {}, true), whole = pool->LoadGifFromUrl(Url("gif"));
    auto still = pool->LoadImageFromUrl(Url("gif"));
    EXPECT_EQ(Await(whole)->gifTexList.size(), 8);
    EXPECT_EQ(Await(first)->gifTexList.size(), 1);
    EXPECT_TRUE(Await(still));
}

TEST_F(LoadBridgeImagePoolTest, BeyondItsLimitItForgetsWhatNobodyShows) {
    // A lookup counts as a use, and its handle is gone by the end of the check, so it does not
    // keep the picture in use.
    auto picture = [&](int number) { return pool->GetTextureFromDic(std::to_string(number)); };
    size_t before = TextureMemory::Bytes();
    // This handle stays alive through the test, so the pool sees picture 0 as shown and must keep
    // it, although it is the oldest.
    auto shown = Texture::Create(Bitmap(1024, 1024));
    pool->AddTextureToDic("0", shown);
    // At four bytes a pixel each picture takes 4 MiB, and the twenty would take 80 MiB against a
    // limit of 64. Picture 1 is looked up in every round and stays recent, so picture 2 is the
    // first to go.
    for (int number = 1; number < 20; ++number) {
        pool->AddTextureToDic(std::to_string(number), Texture::Create(Bitmap(1024, 1024)));
        EXPECT_TRUE(picture(1)) << "it was used last";
    }
    EXPECT_EQ(picture(0), shown);
    EXPECT_TRUE(picture(19));
    EXPECT_FALSE(picture(2));
    // Two pictures of slack make the bound 72 MiB, still below the 80 MiB that would be in use if
    // nothing were forgotten.
    EXPECT_LT(TextureMemory::Bytes() - before, LoadBridgeImagePool::MaxBytes + 2 * shown->Bytes());

    auto animation = Await(pool->LoadGifFromUrl(Url("gif")));
    auto player = SceneObject::Create("Player")->Add<RawImage>()->Owner()->Add<GifRawImagePlayer>();
    // The exchange empties the test's own handle, so from here only the player's hold can save the
    // animation from the next twenty pictures.
    player->Load(std::exchange(animation, nullptr), true, 0);
    for (int number = 20; number < 40; ++number)
        pool->AddTextureToDic(std::to_string(number), Texture::Create(Bitmap(1024, 1024)));
    EXPECT_TRUE(pool->GetGifDataFromCache(Url("gif")));
}

TEST_F(LoadBridgeImagePoolTest, DamagedAndGonePicturesAreNotKept) {
    auto url = Url("png"), gifUrl = Url("gif");
    for (auto reply : {ServerReply{"\x89PNG\r\n\x1A\n and no more"}, ServerReply{"Gone", 404}}) {
        // Each reply serves two requests, one for the still picture and one for the GIF.
        world.pictures.http.Inject("/pictures/*", {.instead = reply}, 2);
        EXPECT_FALSE(Await(pool->LoadImageFromUrl(url)));
        EXPECT_THROW(Await(pool->LoadGifFromUrl(gifUrl)), Error);
    }
    EXPECT_TRUE(Await(pool->LoadImageFromUrl(url)));
    EXPECT_TRUE(Await(pool->LoadGifFromUrl(gifUrl)));
    EXPECT_FALSE(pool->LoadImageFromUrl("").Result());
    // Two downloads for each of the two bad replies and two for the good ones make 6. A failure is
    // not remembered, and the empty URL never reaches the host.
    EXPECT_EQ(Downloads(), 6);
}

TEST_F(LoadBridgeImagePoolTest, ACallerWhoCancelsLeavesASlowPictureToTheOthers) {
    HoldAnswers();
    CancellationSource impatient;
    auto cancelled = pool->LoadImageFromUrl(Url("png"), impatient.Token());
    AwaitHeld(1);
    impatient.Cancel();
    ReleaseAnswers();
    EXPECT_THROW(Await(cancelled), CancelledError);
    // The load went on without its caller and left the picture in the cache, so there is nothing
    // to wait for.
    EXPECT_TRUE(pool->LoadImageFromUrl(Url("png")).Result());
    EXPECT_EQ(Downloads(), 1);
}

TEST_F(LoadBridgeImagePoolTest, TwoAnimationsLoadAtATimeAndStillPicturesDoNotWait) {
    HoldAnswers();
    std::vector<AnyTask> loads{pool->LoadGifFromUrl(Url("gif", 1)), pool->LoadWebpFromUrl(Url("webp", 2)),
                               pool->LoadGifFromUrl(Url("gif", 3)), pool->LoadImageFromUrl(Url("png"))};
    // GIF 1 and WebP 2 take the two places that both formats share, GIF 3 waits, and the still
    // picture passes by the queue: 3 downloads for 4 requests.
    AwaitHeld(3);
    EXPECT_EQ(Downloads(), 3);
    ReleaseAnswers();
    ASSERT_TRUE(Testing::StepUntil([&] { return std::ranges::all_of(loads, &AnyTask::Succeeded); }));
    EXPECT_EQ(Downloads(), 4);
}

TEST_F(LoadBridgeImagePoolTest, ClearingCancelsTheLoadsFreesThePicturesAndLetsNewOnesStart) {
    // Only a weak pointer is kept, so the pool is the last owner and the pointer expires when the
    // pool lets go. The animation is held strongly, because its disposed flag is read afterwards.
    std::weak_ptr<Texture> still = Await(pool->LoadImageFromUrl(Url("png")));
    auto animation = Await(pool->LoadGifFromUrl(Url("gif")));
    HoldAnswers();
    std::vector<AnyTask> loads{pool->LoadImageFromUrl(Url("jpg"))};
    for (int number : {1, 2, 3}) loads.push_back(pool->LoadGifFromUrl(Url("gif", number)));
    AwaitHeld(3);

    world.host.calls.Clear();
    pool->DestroyAllImage(false);
    // No frame passes between the clearing and this check: the tasks must end within the call
    // itself.
    for (auto& load : loads) EXPECT_EQ(load.Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(still.expired());
    EXPECT_TRUE(animation->disposed);

    ReleaseAnswers();
    EXPECT_TRUE(Await(pool->LoadGifFromUrl(Url("gif", 1))));
    // The one download is the new request for GIF 1. The late answers do not stand in for it, and
    // GIF 3, which was still queued, never reaches the host.
    EXPECT_EQ(Downloads(), 1);
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(LoadBridgeImagePoolTest, AfterItsGameItGivesNothingUntilTheNextOne) {
    HoldAnswers();
    std::vector<Task<Held<GifRawImagePlayer::Data>>> loads;
    for (int number : {1, 2, 3}) loads.push_back(pool->LoadGifFromUrl(Url("gif", number)));
    CancellationSource screen;
    // Joins the load of GIF 1, so there are four callers but three loads, of which two are at the
    // host.
    auto ofScreen = pool->LoadGifFromUrl(Url("gif", 1), screen.Token());
    AwaitHeld(2);
    screen.Cancel();
    pool->DestroyAllImage(true);
    // The end of the game gives an empty result, where clearing with false cancels. Only the
    // caller who cancelled by its own token sees a cancellation.
    for (auto& load : loads) EXPECT_FALSE(load.Result());
    EXPECT_EQ(ofScreen.Status(), TaskStatus::Cancelled);

    ReleaseAnswers();
    EXPECT_FALSE(pool->LoadImageFromUrl(Url("png")).Result());
    EXPECT_TRUE(log.Contains("LoadFromUrl _isDestroy = true!"));
    pool->Init(game);
    EXPECT_TRUE(Await(pool->LoadGifFromUrl(Url("gif", 3))));
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
} // namespace GameLauncher
