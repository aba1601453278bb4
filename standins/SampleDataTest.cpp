/*
 * Runs a whole World on packed content and checks that what its servers and host hand out can
 * really be used: pictures decode, a rank board agrees with its settings, and emotes unpack.
 * Requests go through the host or the web like a game's would, and the tests step or wait until
 * the answers are there.
 */
#include "engine/assets/testing/PackedContent.h"
#include "engine/io/Compression.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/media/SvgaMovie.h"
#include "engine/testing/Stepping.h"
#include "standins/World.h"
#include "standins/host/Emotes.h"
#include <gmock/gmock.h>

namespace StandIns {
namespace {

using namespace Testing;

class SampleDataTest : public testing::Test {
protected:
    // The callback writes into a local, so this must not return before the reply has come. If none
    // comes, value() throws and ends the test, rather than letting it go on with empty data.
    Json Ask(std::string path, UrlParameters parameters = {}) {
        std::optional<HostApiReply> reply;
        world.host.requests.Ask({"GET", path, parameters}, [&](HostApiReply given) { reply = given; });
        EXPECT_TRUE(StepUntil([&] { return reply.has_value(); }));
        return Json::Parse(reply.value().data);
    }
    WebResponse Fetch(std::string url) { return Await(Web::Send({url})); }

    World world{{.contentFolder = PackedContent()}};
};

TEST_F(SampleDataTest, PortraitsComeInTheFormatAndSizeThatTheAddressAsksFor) {
    using enum PictureFormat;
    for (auto [extension, format] : {std::pair{"png", Png}, {"jpg", Jpeg}, {"gif", Gif}, {"webp", WebP}}) {
        auto bytes = Fetch(world.pictures.Portrait(31, extension) + "?imageMogr2/thumbnail/84x84").body;
        ASSERT_EQ(DetectPictureFormat(bytes), format) << bytes;
        auto frames = DecodeAnimatedPicture(bytes).frames;
        EXPECT_EQ(frames[0].bitmap.Width(), 84);
        // Only GIF and WebP portraits move; PNG and JPEG must have a single frame.
        EXPECT_EQ(frames.size() > 1, format == Gif || format == WebP);
        EXPECT_THROW(DecodePicture(Fetch(world.pictures.DamagedPortrait(extension)).body), Error);
    }
    EXPECT_TRUE(Fetch(world.settings.user.portrait).Ok());
    EXPECT_FALSE(Fetch(world.pictures.GonePortrait()).Ok());
}

TEST_F(SampleDataTest, APictureFillsItsFrame) {
    auto card = DecodePicture(Fetch(world.pictures.Address("postcard_101")).body);
    // Compares the top left pixel with the bottom left one. Were both edges left bare, they would
    // have the same colour.
    EXPECT_NE(card.At(0, 0), card.At(0, card.Height() - 1)) << "Blossom above, grass below";
}

TEST_F(SampleDataTest, TheUserStandsOnTheBoardWhereTheOwnRowSays) {
    // Places count from 1, so place 4 is ranks[3]. The size is asserted first, because the index
    // would otherwise run past a short list.
    world.ranks.friendTotal = {.length = 30, .ownPlace = 4};
    auto board = Ask("/v2/api/game/rank",
                     {{"game", "Zorvik"}, {"type", "complete"}, {"range", "friend"}, {"periodType", "total"}});
    auto& ranks = board["ranks"].Items();
    ASSERT_EQ(ranks.size(), 30);
    EXPECT_EQ(ranks[3].Write(), board["me"].Write());
    EXPECT_EQ(board["me"]["user"].Write(), WriteJson(world.settings.user));
}

TEST_F(SampleDataTest, EveryEmoteUnpacksWithTheAtlasThatItsMovieNames) {
    for (int id = 1; id <= 5; ++id) {
        // A folder for each id, so that files of one emote cannot stand in for those missing from
        // another.
        auto folder = world.host.common.TempFolder() + "/" + std::to_string(id);
        ASSERT_TRUE(UnpackEmote(id, PackedContent(), folder));
        auto movie = Svga::ReadMessage(Inflate(Files::Read(Files::List(folder, "*.svga").at(0))));
        // The movie names its picture by key, without the extension. Taking the name from the
        // movie itself shows that the two files belong together.
        EXPECT_FALSE(DecodePicture(Files::Read(folder + "/" + movie.sprites.at(0).imageKey + ".png")).Empty());
    }
}

} // namespace
} // namespace StandIns
