/*
 * Checks that the pool recovers when the host takes a request for a picture and never answers.
 * Each test silences some requests, lets a long time pass, and then expects a picture that a lost
 * request could have blocked, either by its place in the animation queue or by its entry among the
 * running loads. Another picture that does arrive shows that the host itself still works.
 */
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "setup/testing/SilentHost.h"

namespace GameLauncher {

namespace {

class SilentHostTest : public SilentHost<PlayFixture> {
protected:
    void SetUp() override {
        game = EnterGame();
        LoadBridgeImagePool::Instance()->Init(game);
    }

    std::string Portrait(const char* extension, int number) {
        return world.pictures.Portrait(number, extension) + "?imageMogr2/thumbnail/24x24";
    }

    Held<BaseContext> game;
};

TEST_F(SilentHostTest, TwoMovingPicturesThatNeverComeHoldUpNoOther) {
    auto pool = LoadBridgeImagePool::Instance();
    auto first = pool->LoadGifFromUrl(Portrait("gif", 0));
    hand.WaitUntil([&] { return first.Finished(); }, "the host sends no picture at all");
    Silence("loadImageFromUrl", 2);
    // These two fill both places of the animation queue. Nobody waits for them, so the pool alone
    // must give the places back.
    for (int number : {1, 2}) Forget(pool->LoadGifFromUrl(Portrait("gif", number)));
    // Lets both requests reach the silent host first, so that the third is not among those that go
    // unanswered.
    hand.Wait(1);
    auto third = pool->LoadGifFromUrl(Portrait("gif", 3));
    hand.Wait(120);
    EXPECT_TRUE(third.Finished()) << "no portrait or emote moves until the game starts anew";
}

TEST_F(SilentHostTest, APictureThatNeverCameIsAskedForAgain) {
    auto pool = LoadBridgeImagePool::Instance();
    Silence("loadImageFromUrl");
    Forget(pool->LoadImageFromUrl(Portrait("png", 1)));
    hand.Wait(120);
    // The same URL must start a new load rather than join the lost one. The other picture is the
    // control: if it fails too, the fault lies with the host.
    auto again = pool->LoadImageFromUrl(Portrait("png", 1)), other = pool->LoadImageFromUrl(Portrait("png", 2));
    hand.WaitUntil([&] { return other.Finished(); }, "the host sends no picture at all");
    hand.Wait(1);
    EXPECT_TRUE(again.Finished()) << "it is missing until the game starts anew";
}

} // namespace

} // namespace GameLauncher
