/*
 * Loads pictures of the fixture's world through the pool and checks the image, the spinner and the
 * callback, both when a load ends and when it has become void.
 */
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"

namespace Quillmarsh {
namespace {

class Pictures : public QuillmarshFixture {
protected:
    void SetUp() override {
        StartAtLevel(5);
        image = SceneObject::Create("Picture")->Add<RawImage>();
        spinner = SceneObject::Create("Spinner");
    }

    void Load(const std::string& url, CancellationToken token = {}) {
        ImageLoaderHelper::LoadPicture(image, spinner, url, token,
                                       [this](bool isThere) { answers.push_back(isThere); });
    }

    Held<Texture> Fetch(const std::string& url, PictureFit fit = LoadBridgeImagePool::Whole) {
        return Await(LoadBridgeImagePool::Instance()->LoadImageFromUrl(url, {}, fit));
    }

    Ref<RawImage> image;
    Ref<SceneObject> spinner;
    std::vector<bool> answers;
};

TEST_F(Pictures, TheSpinnerGivesWayOnlyToAPicture) {
    AllowError("gone");
    for (auto& url : {world.pictures.Portrait(1), world.pictures.GonePortrait()}) {
        answers.clear();
        Load(url);
        // The waiting state is there as soon as the call returns, before any answer.
        EXPECT_TRUE(spinner->ActiveSelf() && !image->Owner()->ActiveSelf());
        hand.WaitUntil([&] { return !answers.empty(); }, "the load has not ended");
        bool isThere = url == world.pictures.Portrait(1);
        EXPECT_THAT(answers, testing::ElementsAre(isThere));
        EXPECT_EQ(image->Owner()->ActiveSelf(), isThere);
        EXPECT_EQ(spinner->ActiveSelf(), !isThere);
    }
}

TEST_F(Pictures, OneThatIsNoLongerWantedLandsNowhere) {
    // Picture 1 is already in the pool, so the request for it is met at once. Awaiting picture 2
    // then gives the overtaken load time to end, and it must leave picture 1 in place.
    auto cached = Fetch(world.pictures.Portrait(1), LoadBridgeImagePool::Portrait);
    Load(world.pictures.Portrait(2));
    ImageLoaderHelper::LoadPortrait(image, world.pictures.Portrait(1), {});
    Fetch(world.pictures.Portrait(2));
    EXPECT_EQ(image->GetTexture(), cached);

    CancellationSource screen;
    Load(world.pictures.Portrait(3), screen.Token());
    screen.Cancel();
    Fetch(world.pictures.Portrait(3));
    // The load had cleared the earlier texture before it waited, and once cancelled it put nothing
    // in its place.
    EXPECT_FALSE(image->GetTexture());

    Load(world.pictures.Portrait(4));
    Destroy(image->Owner());
    Fetch(world.pictures.Portrait(4));
    // Of the three calls with a callback, one was overtaken, one cancelled and one lost its image,
    // so none answers.
    EXPECT_THAT(answers, testing::IsEmpty());
}

} // namespace

} // namespace Quillmarsh
