/*
 * Plays sample GIFs on a 200 by 120 image and steps the frame clock by hand. The fixture reads the
 * shown picture as four letters, so a frame can be told by name. The cases cover frame timing,
 * cached data and pausing, cancelled loads, and bytes that cannot be decoded.
 */
#include "kits/gif/GifRawImagePlayer.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/TestCanvas.h"
#include <gtest/gtest.h>

namespace Orbel::Kit::GifExtension {
namespace {

using Testing::Await;

std::string Gif(const std::string& name) {
    return Files::Read(Testing::SourceFolder() + "/kits/gif/samples/" + name + ".gif");
}

class GifRawImagePlayerTest : public testing::Test {
protected:
    // The four quarters, row by row: blue, coral, sun, mint, white or '.' for clear.
    std::string Quarters() const {
        Bitmap shown = image->GetTexture()->ToBitmap();
        // Red alone tells blue and mint; the other colours are told by green. Alpha is tested
        // first, so a clear pixel is '.' whatever its colour.
        OrderedMap<int, char> names{{0x4D, 'b'}, {0x2F, 'm'}};
        std::string letters;
        for (Pixel pixel : {shown.At(10, 10), shown.At(50, 10), shown.At(10, 50), shown.At(50, 50)})
            letters += !pixel.a ? '.' : names.ValueOr(pixel.r, pixel.g == 0x5A ? 'c' : pixel.g == 0xC9 ? 's' : 'w');
        return letters;
    }

    Testing::TestCanvas canvas;
    // Built in order of declaration, each from the member above it.
    Ref<RawImage> image = canvas.Place("Portrait", {0, 0, 200, 120})->Add<RawImage>();
    Ref<GifRawImagePlayer> player = image->Owner()->Add<GifRawImagePlayer>();
};

TEST_F(GifRawImagePlayerTest, ShowsEachFrameForItsOwnDelayAndStaysOnTheLast) {
    ASSERT_TRUE(Await(player->Load(Gif("disposal"), false, 1, {}, {}, {}, {.isRemoveTransparency = false})));
    player->Play();
    OrderedMap<std::string, int> shownFor;
    while (player->State() == EGifState::Playing) {
        ++shownFor[Quarters()];
        frame.Step(0.05);
    }
    // In steps of 0.05 s these are delays of 0.1, 0.3, 0.05 and 0.1 s, so a pass takes 0.55 s.
    EXPECT_EQ(shownFor, (OrderedMap<std::string, int>{{"bbbb", 2}, {"cbbb", 6}, {"bsbb", 1}, {"b.mb", 2}}));
    EXPECT_EQ(Quarters(), "b.mb");
}

TEST_F(GifRawImagePlayerTest, CachedFramesPlayAgainInTheAreaThatTheImageHadAtFirst) {
    Held<GifRawImagePlayer::Data> cached;
    Vec3 place = image->GetTransform()->LocalPosition();
    ASSERT_TRUE(Await(player->Load(Gif("disposal"), true, 0, {}, "key", [&](auto&, auto data) { cached = data; })));
    ASSERT_TRUE(Await(player->Load(Gif("ball"), true, 0, {}, {}, {}, {.isOnlyShowFirstTexture = true})));
    EXPECT_FLOAT_EQ(image->GetTransform()->LocalScale().x, 200 / 120.f);

    ASSERT_TRUE(player->Load(cached, true, 0));
    EXPECT_EQ(image->GetTransform()->Size(), (Vec2{60, 60}));
    // This is min(200 / 60, 120 / 60): the first area counts, not the one the ball left.
    EXPECT_EQ(image->GetTransform()->LocalScale().x, 2);
    EXPECT_EQ(image->GetTransform()->LocalPosition(), place);
    // Four passes and 0.5 s: the last frame runs from 0.45 to 0.55 s of a pass, and its clear
    // quarter is white by default.
    Testing::StepSeconds(0.55 * 4 + 0.5);
    player->Pause();
    Testing::StepSeconds(0.3);
    EXPECT_EQ(Quarters(), "bwmb");
    player->Resume();
    // Only 0.05 s were left before a pause of 0.3 s, so one step wraps to the first frame.
    frame.Step();
    EXPECT_EQ(Quarters(), "bbbb");

    Testing::LogCapture log;
    cached->Dispose();
    EXPECT_FALSE(player->Load(cached, true, 0));
    // The refused load returned before BeginLoad, so the player is still Playing and Play logs as
    // well.
    player->Play();
    EXPECT_TRUE(log.Contains("gifTexList is null or empty!") && log.Contains("Play State is not READY."));
}

TEST_F(GifRawImagePlayerTest, OnlyTheNewestLoadSetsTheState) {
    auto never = [](auto&, auto) { ADD_FAILURE(); };
    Task<bool> replaced = player->Load(Gif("ball"), true, 0, {}, "key", never);
    CancellationSource source;
    Task<bool> cancelled = player->Load(Gif("ball"), true, 0, source.Token(), "key", never);
    EXPECT_FALSE(Await(replaced));
    // The replaced load ended without touching the state of the newer one.
    EXPECT_EQ(player->State(), EGifState::Loading);
    source.Cancel();
    EXPECT_FALSE(Await(cancelled));
    EXPECT_EQ(player->State(), EGifState::None);

    Task<bool> orphaned = player->Load(Gif("ball"), true, 0, {}, "key", never);
    // OnDestroy clears the player, which cancels the load.
    DestroyNow(player->Owner());
    EXPECT_FALSE(Await(orphaned));
}

TEST_F(GifRawImagePlayerTest, BrokenBytesLeaveItCleared) {
    Testing::LogCapture log;
    ASSERT_TRUE(Await(player->Load(Gif("ball"), true, 0)));
    EXPECT_FALSE(Await(player->Load("GIF89a and no more", true, 0)));
    EXPECT_EQ(player->State(), EGifState::None);
    // BeginLoad took the ball away before the decoding failed.
    EXPECT_FALSE(image->GetTexture());
    EXPECT_EQ(log.Errors().size(), 1);
}

} // namespace
} // namespace Orbel::Kit::GifExtension
