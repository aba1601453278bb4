/*
 * Tests the way of a movie from its files to the picture drawn. Most player tests build a small
 * movie with Movie, step the frame clock by hand and read the shown frame number back from the
 * picture's width through ShownFrame. The last ones load from packages and folders, and check how
 * a load handle completes, fails and is disposed.
 */
#include "kits/svga/SvgaAtlasPlayer.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/io/Compression.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/render/Screen.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/TestCanvas.h"
#include "foundation/Lang/Languages.h"
#include "kits/svga/SvgaLoadHelper.h"
#include <gmock/gmock.h>

namespace AOT::SvgaAtlasPlayer {
namespace {

using namespace std::literals;

// 200 x 200, at 10 frames a second. Frame n of each sprite shows n + 1 pixels across.
std::string Movie(std::vector<int> framesOfSprites, std::optional<Svga::FrameTransform> transform = {}) {
    Svga::MovieEntity movie{Svga::MovieParams{200, 200, 10, 3}};
    for (int frames : framesOfSprites) {
        auto& sprite = movie.sprites.emplace_back("atlas");
        for (int n = 0; n < frames; ++n) sprite.frames.push_back({1, Svga::FrameLayout{2, 1, n + 1.f, 4}, transform});
    }
    return Deflate(Svga::WriteMessage(movie));
}

class SvgaAtlasPlayerTest : public testing::Test {
protected:
    Ref<RawImage> Picture(int index) const { return player->RawImageControllerList().at(index)->RawImage(); }
    // -1 for none.
    int ShownFrame(int sprite) const {
        // Frame n is n + 1 wide. An inactive child and a disabled image both count as none.
        return Picture(sprite)->ActiveAndEnabled() ? int(Picture(sprite)->LocalRect().width) - 1 : -1;
    }

    Testing::TestCanvas canvas;
    Ref<SvgaAtlasPlayer> player = canvas.Place("Movie", {0, 0, 100, 50})->Add<SvgaAtlasPlayer>();
    SvgaTextures textures{{"atlas", Texture::Create(Bitmap(8, 8))}};
};

TEST(SvgaMovieTest, ReadsThePublishedFieldNumbersAndPassesOverTheRest) {
    auto params = "\x12\x0e\x0d\x00\x00\x48\x43\x15\x00\x00\xc8\x42\x18\x14\x20\x02"s;
    auto images = "\x1a\x03xyz"s;
    auto frame = "\x0d\x00\x00\x00\x3f\x12\x05\x1d\x00\x00\x80\x40\x1a\x05\x2d\x00\x00\x00\x41\x22\x01z"s;
    auto movie = Svga::ReadMessage(params + images + "\x22\x1d\x0a\x01k\x12\x16"s + frame + "\x12\x00"s);
    EXPECT_EQ(movie.params, (Svga::MovieParams{200, 100, 20, 2}));
    // What the bytes leave out stays at its default, and an empty frame keeps its place in the
    // list with neither layout nor transform.
    Svga::FrameEntity first{0.5, Svga::FrameLayout{.width = 4}, Svga::FrameTransform{.tx = 8}};
    EXPECT_THAT(movie.sprites, testing::ElementsAre(Svga::SpriteEntity{"k", {first, {}}}));
}

TEST_F(SvgaAtlasPlayerTest, DrawsAFrameEachIntervalInRealTimeAndFinishesOneLater) {
    // With game time standing still, only real time can move the movie on.
    frame.SetTimeScale(0);
    player->Load(Movie({3, 2}), textures);
    std::vector<std::pair<int, int>> shown;
    bool finished = false;
    player->Play(2, [&] { finished = true; });
    // Ignored while the first runs; had it counted, the movie would be endless and finished would
    // stay false.
    player->Play(0);
    for (int i = 0; i < 20 && !finished; ++i) {
        frame.Step(0.1);
        shown.emplace_back(ShownFrame(0), ShownFrame(1));
    }
    // The second sprite has two frames and is hidden on the third. The seventh step only ends the
    // run and leaves frame 2 in view.
    EXPECT_EQ(shown, (decltype(shown){{0, 0}, {1, 1}, {2, -1}, {0, 0}, {1, 1}, {2, -1}, {2, -1}}));
    EXPECT_EQ(Picture(0)->UvRect(), (Rect{2 / 8.f, 3 / 8.f, 3 / 8.f, 4 / 8.f}));
    EXPECT_FALSE(player->IsPlaying());
}

TEST_F(SvgaAtlasPlayerTest, AnEndlessMovieGoesOnWhereItWasPausedAndBeginsAnewAfterAStop) {
    player->Load(Movie({3}), textures);
    player->Play(0);
    for (int i = 0; i < 10; ++i) frame.Step(0.1);
    player->Pause();
    frame.Step(0.1);
    player->Resume();
    frame.Step(0.1);
    // Ten steps over 3 frames end on frame 0; the paused step adds nothing, so the next one draws
    // 1.
    EXPECT_EQ(ShownFrame(0), 1);
    player->Stop();
    frame.Step(0.1);
    EXPECT_EQ(ShownFrame(0), 1);
    player->Play(0);
    EXPECT_EQ(ShownFrame(0), 0);
}

TEST_F(SvgaAtlasPlayerTest, ALongFrameDoesNotMakeItRace) {
    player->Load(Movie({3}), textures);
    player->Play(0);
    // One second is ten intervals, yet one frame is drawn and one interval of 0.1 kept. The first
    // 0.01 below makes 0.11 and draws frame 1; the rest then grows only to 0.05.
    frame.Step(1);
    EXPECT_EQ(ShownFrame(0), 0);
    for (int i = 0; i < 5; ++i) frame.Step(0.01);
    EXPECT_EQ(ShownFrame(0), 1);
}

TEST_F(SvgaAtlasPlayerTest, LaterMoviesReuseTheSpritesAndTheFirstArea) {
    for (int sprites : {3, 1, 2}) {
        player->Load(Movie(std::vector(sprites, 3)), textures);
        player->Play(0);
        frame.Step(0.1);
        for (int i = 0; i < 3; ++i) EXPECT_EQ(ShownFrame(i), i < sprites ? 0 : -1);
        EXPECT_EQ(player->GetTransform()->LocalScale().x, 0.25);
    }
    EXPECT_EQ(player->Owner()->ChildCount(), 3);
    auto first = Picture(0);
    DestroyNow(player);
    // The child outlives the player component, but OnDestroy has taken its texture away.
    EXPECT_FALSE(first->GetTexture());
}

TEST_F(SvgaAtlasPlayerTest, AMirroredStretchedAndTurnedSpriteLandsWhereTheFileSays) {
    player->Load(Movie({1}, Svga::FrameTransform{0, 3, 2, 0, 50, 20}), textures);
    player->Play(1);
    frame.Step(0.1);
    // Its corner (1, 4) goes to (2 * 4 + 50, 3 * 1 + 20), counted down from the top left of the 200 x 200.
    Vec3 corner = player->GetTransform()->ToLocal(Picture(0)->GetTransform()->WorldCorners()[3]);
    // The player's local origin is the middle of its 200 x 200, so 100 is added to count from the
    // left, and y is taken from 100 to count from the top.
    EXPECT_NEAR(corner.x + 100, 58, 0.01);
    EXPECT_NEAR(100 - corner.y, 23, 0.01);
}

TEST_F(SvgaAtlasPlayerTest, BadFilesShowNothingAndAWrongChecksumDoesNotMatter) {
    Testing::LogCapture log;
    std::string file = Movie({3});
    // A zlib stream ends with its checksum, so this changes nothing else.
    file.back() ^= 1;
    player->Load(file, textures);
    player->Play(0);
    // Refused before anything is stopped, so the movie above plays on and shows frame 0.
    player->Load("", textures);
    frame.Step(0.1);
    EXPECT_EQ(ShownFrame(0), 0);

    // Inflates, but holds no readable message: the error is logged, not raised, and the former
    // pictures are gone.
    player->Load(Deflate("\x22\x7f short"), textures);
    player->Play(0);
    frame.Step(0.1);
    EXPECT_EQ(ShownFrame(0), -1);
    EXPECT_TRUE(log.Contains("svga is null!") && log.Contains("GetMovieEntity() error:") &&
                log.Contains("movieParams is null"));
    EXPECT_THROW(player->Load("no movie at all", textures), Error);
}

TEST_F(SvgaAtlasPlayerTest, ASmallFileCannotFillTheMemory) {
    Testing::LogCapture log;
    // 65 MiB of zeros deflate to a small file, but pass the limit of 16 MiB when inflated.
    EXPECT_THROW(player->Load(Deflate(std::string(65 << 20, 0)), textures), Error);
}

TEST_F(SvgaAtlasPlayerTest, PlaysAPackedMovie) {
    Testing::UseContent({"Common", "TestGame"});
    Screen::SetSize(240, 240);
    auto shown = canvas.Place("Record", {0, 0, 240, 240})->Add<SvgaAtlasPlayer>();
    auto handle = SvgaLoadHelper::LoadAssetPackage({"test_record.svga", "test_record.svga_0", "test_record.svga_0"});
    ASSERT_TRUE(Testing::StepUntil([&] { return handle->IsComplete(); }));
    shown->Load(handle->svgaData.svga, handle->svgaData.textures);
    // Load has read the bytes and shares the textures, so the player no longer needs the handle.
    handle->Dispose();
    shown->Play(0);
    Testing::StepSeconds(0.3);
    Bitmap picture = Screen::Capture();
    EXPECT_EQ(picture.At(120, 120), (Pixel{0x2B, 0x1B, 0x45, 255}));
    EXPECT_EQ(picture.At(120, 138), (Pixel{0xFF, 0x5A, 0x4F, 255}));
}

TEST_F(SvgaAtlasPlayerTest, LoadsByLanguageAndCompletesAfterFailuresButNotAfterDisposal) {
    Testing::LogCapture log;
    Testing::MemoryPackage("Labels")
        .AddText("zh_a.svga", "zh")
        .AddText("ja_a.svga", "ja")
        .Add("zh_a_0", textures["atlas"]);
    auto load = [](const std::string& language) {
        Languages::Instance()->SetLang(language);
        return SvgaLoadHelper::LoadAssetPackage({"a.svga", "key", "a_0"}, true, "Labels");
    };
    // There is no file for ko, and the bytes of zh come instead. For ja there is a movie but no
    // picture, so that load keeps its bytes and still fails.
    auto korean = load("ko"), japanese = load("ja"), dropped = load("zh");
    std::vector<std::string> loaded;
    for (auto& handle : {korean, japanese, dropped})
        handle->SetComplete([&](auto& done) { loaded.push_back(Format("{} {}", done.svgaData.svga, done.isSuccess)); });
    // Disposed before its load completes, so its callback must not show up in the list.
    dropped->Dispose();
    Testing::StepFrames(3);
    EXPECT_THAT(loaded, testing::ElementsAre("zh true", "ja false"));
    EXPECT_TRUE(korean->svgaData.textures.Contains("key"));
    EXPECT_TRUE(log.Contains("ko_a.svga") && log.Contains("textureResNameOrUrl:a_0"));
    korean->Dispose();
    japanese = nullptr;
    // The other two were disposed by hand; japanese was let go without it.
    EXPECT_EQ(log.Count("[SvgaLoadHandle] Dispose()"), 1);
}

TEST(SvgaLoadHelperTest, AFolderLoadsWholeOrNotAtAll) {
    Testing::LogCapture log;
    Testing::TempFolder folder;
    auto load = [](const std::string& path) {
        auto handle = SvgaLoadHelper::LoadDirectory(path);
        // A failed load leaves no bytes and no pictures, hence the two spaces in "false  0".
        auto result = Format("{} {} {}", handle->isSuccess, handle->svgaData.svga, handle->svgaData.textures.size());
        handle->Dispose();
        return result;
    };
    EXPECT_EQ(load(folder / "none"), "false  0");
    EXPECT_EQ(load(folder.Path()), "false  0");
    Files::Write(folder / "emote.SVGA", "bytes");
    Files::Write(folder / "x.png", EncodePng(Bitmap(2, 2)));
    Files::Write(folder / "notes.txt", "");
    EXPECT_EQ(load(folder.Path()), "true bytes 1");
    Files::Copy(folder / "x.png", folder / "x.PNG");
    // A second x, apart only in the case of its extension, fails the folder, and what could be
    // read is not handed out either.
    EXPECT_EQ(load(folder.Path()), "false  0");
    EXPECT_TRUE(log.Contains(" not Exist!") && log.Contains(" not files"));
}

} // namespace
} // namespace AOT::SvgaAtlasPlayer
