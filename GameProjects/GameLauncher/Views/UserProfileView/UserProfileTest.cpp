/*
 * Tests the profile row from the packed layout, with its portrait, nickname and badge. The fixture
 * builds one view, binds the mediators and remembers the default picture, against which later
 * pictures are compared. Loads are asynchronous, so the tests step frames until something appears,
 * or wait for a load before they check that nothing changed.
 */
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameLauncher/Views/UserProfileView/UserProfileMediator.h"
#include "engine/assets/Assets.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/io/Device.h"
#include "engine/scene/Template.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/TestCanvas.h"
#include "foundation/Lang/Languages.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {
namespace {

using namespace Testing;
using Orbel::Kit::GifExtension::EGifState;
using testing::IsEmpty;
using Type = CommonUserPortraitMediator::EPortraitType;

// Neither membership expires and both are set to be displayed, so the two levels alone decide the
// style and the badge.
User Member(int vipLevel, int brisantLevel = 0, std::string nickname = "Wren") {
    return {.userId = 7,
            .nickname = std::move(nickname),
            .vipLevel = vipLevel,
            .vipExpires = INT64_MAX,
            .isDisplayVip = 1,
            .brisantExpires = INT64_MAX,
            .brisantLevel = brisantLevel,
            .isDisplayBrisant = 1};
}

struct UserProfileTest : LauncherFixture {
    explicit UserProfileTest(int memoryMegabytes = 8192) {
        // Set before the pool and the view are made, so that both start on the same device.
        Device::SetFacts({.memoryMegabytes = memoryMegabytes});
        LoadBridgeImagePool::Instance()->Init(EnterGame());
        auto layout = Assets::Load<Template>("UserProfileView").Get<Template>();
        view = layout->Instantiate(TestCanvas().Place("Screen", {0, 0, 750, 1624}))->Get<UserProfileView>();
        profile = ViewHelper::BindMediator<UserProfileMediator>(view);
        portrait = ViewHelper::BindMediator<CommonUserPortraitMediator>(view->UserPortraitView);
        // Taken before any Show, as the mark by which PictureComes knows a new picture.
        defaultPicture = Picture();
    }

    Held<Texture> Picture() const { return view->UserPortraitView->Portrait->GetTexture(); }
    bool PictureComes() {
        // Works only if Show puts the default back first; a picture left from before would pass at
        // once.
        return StepUntil([this] { return Picture() != defaultPicture; });
    }
    bool IsAnimated() const { return view->UserPortraitView->GifPlayer->State() == EGifState::Playing; }
    // Measured on the screen, so the scales of all parents count.
    float WidthOnScreen() const { return HitTest::ScreenRect(*view->UserPortraitView->Portrait->GetTransform()).width; }

    bool ShowsMovie() const { return view->UserVipOrBrisantView->SvgaPlayer->Owner()->ActiveSelf(); }
    bool ShowsImage() const { return view->UserVipOrBrisantView->Image->Owner()->ActiveSelf(); }

    Ref<UserProfileView> view;
    Held<UserProfileMediator> profile;
    Held<CommonUserPortraitMediator> portrait;
    Held<Texture> defaultPicture;
};

TEST_F(UserProfileTest, TheAddressTellsThePortraitsKind) {
    const std::string thumbnail = "?imageMogr2/thumbnail/84x84";
    // Each case has the address, its kind and the address after the call. The query is cut at the
    // first question mark before the thumbnail request is added, the case of the extension does
    // not matter, and a .gif inside the query does not count. Local names stay as they are.
    std::tuple<std::string, Type, std::string> cases[] = {
        {"https://a.test/b.GIF?x=1?y", Type::Gif, "https://a.test/b.GIF" + thumbnail},
        {"ftps://a.test/b.webp", Type::Webp, "ftps://a.test/b.webp" + thumbnail},
        {"http://a.test/b.png?as=c.gif", Type::NetTexture, "http://a.test/b.png" + thumbnail},
        {"http://a.test/gif", Type::NetTexture, "http://a.test/gif" + thumbnail},
        {"file:///b.gif?x", Type::LocalTexture, "file:///b.gif?x"},
        {"faces/b.gif", Type::LocalTexture, "faces/b.gif"}};
    // Copies each case, since GetPortraitType rewrites the address in place.
    for (auto [url, type, fetched] : cases) {
        EXPECT_EQ(CommonUserPortraitMediator::GetPortraitType(url, true), type) << url;
        EXPECT_EQ(url, fetched);
    }
}

TEST_F(UserProfileTest, PicturesOfEveryKindFillTheSameCircleAtAnyScale) {
    view->GetTransform()->SetLocalScale(Vec3::All(0.5));
    // Taken at half scale with the default picture, as the measure for all that follow.
    float width = WidthOnScreen();
    for (std::string extension : {"gif", "png", "webp", "jpg", "tall.gif", "photo.jpg", "tall.webp"}) {
        portrait->Show(world.pictures.Portrait(1, extension));
        ASSERT_TRUE(PictureComes());
        EXPECT_EQ(IsAnimated(), extension.ends_with("gif") || extension.ends_with("webp"));
        EXPECT_NEAR(WidthOnScreen(), width, 0.5) << extension;
        // The tall and the photo pictures must arrive cut to a square as well.
        EXPECT_EQ(Picture()->Width(), Picture()->Height()) << extension;
    }
    EXPECT_EQ(portrait->PortraitUrl(), world.pictures.Portrait(1, "tall.webp"));
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(UserProfileTest, ABadPictureLeavesTheDefaultAndALateOneIsDropped) {
    ASSERT_TRUE(defaultPicture);
    auto& pictures = world.pictures;
    auto pool = LoadBridgeImagePool::Instance();
    // The fit must be the one that the portrait uses, or the loads below would be separate ones.
    PictureFit fit = LoadBridgeImagePool::Portrait;
    for (auto url : {pictures.DamagedPortrait(), pictures.DamagedPortrait("gif"), pictures.GonePortrait(),
                     std::string("no_such_texture"), std::string()}) {
        // A good picture comes first, so the default can only be back because the bad address put
        // it there.
        portrait->Show(pictures.Portrait(1, "gif"));
        ASSERT_TRUE(PictureComes());
        portrait->Show(url);
        // It joins the portrait's own load, so it ends when that does.
        if (auto type = CommonUserPortraitMediator::GetPortraitType(url, false); type != Type::LocalTexture) {
            // GetPortraitType has already rewritten url, so this asks for the address that is
            // really fetched.
            AnyTask load = type == Type::Gif ? AnyTask(pool->LoadGifFromUrl(url, {}, false, fit))
                                             : pool->LoadImageFromUrl(url, {}, fit);
            ASSERT_TRUE(StepUntil([&] { return load.Finished(); }));
        }
        // Leaves time for a late result to reach the portrait.
        StepSeconds(0.2);
        EXPECT_EQ(Picture(), defaultPicture) << url;
    }

    std::string late = pictures.Portrait(2);
    portrait->Show(late);
    portrait->ShowDefault();
    // Called only to rewrite the address; the kind is not needed.
    CommonUserPortraitMediator::GetPortraitType(late, false);
    // The load must succeed, otherwise the default picture below would prove nothing about
    // dropping a late one.
    ASSERT_TRUE(Await(pool->LoadImageFromUrl(late, {}, fit)));
    EXPECT_EQ(Picture(), defaultPicture);
}

TEST_F(UserProfileTest, TexturesOfThePackagesServeAsPortraitAndAsDefault) {
    UseContent({"Common", "StandIns"});
    auto texture = Assets::Load<Texture>("portrait_3").Get<Texture>();
    ASSERT_TRUE(texture);
    portrait->Show("portrait_3");
    // No frame is stepped, so a texture from a package has to appear within Show.
    EXPECT_EQ(Picture(), texture);
    portrait->Show("file:///etc/passwd");
    // An address of a local file ends at the default picture, without an error in the log.
    EXPECT_EQ(Picture(), view->UserPortraitView->DefaultPortrait);
    EXPECT_THAT(log.Errors(), testing::IsEmpty());

    portrait->SetDefault("portrait_3", "icon_crown");
    // Each empty name is logged once and leaves what the call before had set.
    portrait->SetDefault("", "");
    EXPECT_EQ(log.Count("is null or empty!"), 2);
    EXPECT_EQ(Picture(), texture);
    EXPECT_EQ(view->UserPortraitView->Frame->GetSprite(), Assets::Load<Sprite>("icon_crown").Get<Sprite>());
}

// The same fixture with 2048 megabytes instead of 8192.
struct LowMemoryPortraitTest : UserProfileTest {
    LowMemoryPortraitTest() : UserProfileTest(2048) {}
};

TEST_F(LowMemoryPortraitTest, AFirstFrameIsLoadedAsAStillPicture) {
    // The last argument asks for the first frame only.
    portrait->Show(world.pictures.Portrait(1, "gif"), {}, true);
    ASSERT_TRUE(PictureComes());
    EXPECT_FALSE(IsAnimated());
}

TEST_F(UserProfileTest, AClickDoesWhatTheLatestShowAskedFor) {
    int clicks = 0;
    auto tap = [&] {
        Gestures::Tap(view->UserPortraitView->Owner());
        // Both counts run on through the test, so each step compares with the totals so far.
        return std::pair(world.host.calls.Count("openUserPanel"), clicks);
    };
    // The panel is asked for, so the click event given with it must not run.
    profile->Show(Member(0), [&] { ++clicks; }, true);
    EXPECT_EQ(tap(), std::pair(1, 0));
    profile->Show(Member(0), [&] { ++clicks; });
    EXPECT_EQ(tap(), std::pair(1, 1));
    // With neither an event nor the panel, a tap does nothing, and the event of the Show before is
    // gone.
    profile->Show(Member(0));
    EXPECT_EQ(tap(), std::pair(1, 1));
}

TEST_F(UserProfileTest, TheNicknameHasTheStyleOfTheMembership) {
    auto expired = Member(7, 30);
    // A time long past: levels 7 and 30 then count for nothing and the name is plain.
    expired.vipExpires = expired.brisantExpires = 1;
    // The colour is the top of the gradient, and none means the plain text. Member(9, 10) has both
    // memberships and must look brisant.
    std::pair<User, std::optional<uint32_t>> cases[] = {{Member(4), {}},           {Member(5), 0xFB6D6C},
                                                        {Member(9, 10), 0xFFE075}, {Member(6), 0xFB6D6C},
                                                        {Member(7), 0xFF8BF5},     {expired, {}}};
    auto name = view->UserNicknameView;
    for (auto& [user, top] : cases) {
        profile->Show(user);
        auto shown = name->Owner()->GetAllInChildren<Text>();
        // Just one of the two texts may be showing, whatever the user before had.
        ASSERT_EQ(shown.size(), 1u);
        EXPECT_EQ(shown[0]->GetText(), "Wren");
        ASSERT_EQ(shown[0]->ColorGradient().has_value(), top.has_value());
        if (top) EXPECT_EQ(shown[0]->ColorGradient()->topLeft, Color::Rgb(*top));
        // An empty optional equals no colour, so the effect is expected with the brisant gradient
        // alone.
        EXPECT_EQ(name->ColorfulEffect->ActiveSelf(), top == 0xFFE075);
    }
}

TEST_F(UserProfileTest, TheRowIsAsWideAsWhatItShows) {
    auto nameWidth = [&] { return view->UserNicknameView->GetTransform()->Size().x; };
    profile->Show(Member(0, 0, ""));
    EXPECT_EQ(nameWidth(), 0);
    EXPECT_TRUE(log.Contains("Show user.nickname is null or empty!"));
    profile->Show(Member(0, 0, "Anastasia Wintergreen-Holloway"));
    // The name is longer than the view's width in the layout, 280, which is therefore the limit.
    EXPECT_EQ(nameWidth(), 280);
    profile->UserNicknameMediator()->SetMaxWidth(200);
    // Ignored, so the 200 from the line before stays.
    profile->UserNicknameMediator()->SetMaxWidth(0);
    // The name shown is fitted again without another Show.
    EXPECT_EQ(nameWidth(), 200);

    // Levels 3 and 8 have movies, 128 wide, and level 2 a still image, 88 wide. Level 0 comes
    // between them to check that the view regains its size after it has collapsed.
    for (auto [vipLevel, badgeWidth] : {std::pair(3, 128), {0, 0}, {2, 88}, {8, 128}}) {
        EXPECT_EQ(profile->Show(Member(vipLevel)), vipLevel > 0);
        // The portrait takes 100. The width is right at once, even while a movie is still loading.
        EXPECT_EQ(profile->TotalWidth(), 100 + nameWidth() + badgeWidth);
        // The layout needs a frame to give the row its new width.
        StepFrames(1);
        EXPECT_FLOAT_EQ(view->GetTransform()->Size().x, profile->TotalWidth());
    }
}

TEST_F(UserProfileTest, EveryLevelAndTierHasItsBadgeInEveryLanguage) {
    for (int level = 1; level <= 10; ++level) {
        // The same bounds as in UserVipOrBrisantMediator.
        bool moves = level >= 3 && level <= 8;
        profile->Show(Member(level));
        ASSERT_TRUE(StepUntil([&] { return ShowsMovie() || ShowsImage(); }));
        // Also checks that the other kind of badge is hidden when the level passes from 2 to 3 and
        // from 8 to 9.
        EXPECT_EQ(std::pair(ShowsMovie(), ShowsImage()), std::pair(moves, !moves)) << level;
    }
    for (auto* language : {"zh", "zh-tw", "zh-hk", "en", "ja", "ko"}) {
        Languages::Instance()->SetLang(language);
        for (int level : {10, 30, 60, 100}) {
            // VIP level 9 alone would give a still image, so a movie here also shows that brisant
            // goes first.
            profile->Show(Member(9, level));
            ASSERT_TRUE(StepUntil([&] { return ShowsMovie(); }));
            StepFrames(4);
            auto plate = view->UserVipOrBrisantView->SvgaPlayer->RawImageControllerList().at(0);
            // Checks that the plate has a texture, not what is on it.
            EXPECT_TRUE(plate->Owner()->GetInChildren<RawImage>()->GetTexture()) << language << level;
        }
    }
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(UserProfileTest, ABadgeThatLoadsLateIsNotShownBesideTheNextUser) {
    profile->Show(Member(3));
    profile->Show(Member(0));
    // The movie of level 3 finishes loading and plays in the hidden player, since a user without a
    // badge came in between.
    ASSERT_TRUE(StepUntil([&] { return view->UserVipOrBrisantView->SvgaPlayer->IsPlaying(); }));
    EXPECT_FALSE(ShowsMovie());
    profile->Show(Member(3));
    // The path is the same and its load is complete, so no frame has to pass.
    EXPECT_TRUE(ShowsMovie());

    profile->Show(Member(4));
    // The second call finds the path already set while its load may still run, and must not show
    // the player early.
    profile->Show(Member(4));
    EXPECT_FALSE(ShowsMovie()) << "the player still holds the badge of level 3";
    // The view goes while a load may be under way. OnDestroy disposes of the handle, and the wait
    // gives a late completion time to cause an error.
    Destroy(view->Owner());
    StepSeconds(0.2);
    EXPECT_THAT(log.Errors(), IsEmpty());
}

} // namespace
} // namespace GameLauncher
