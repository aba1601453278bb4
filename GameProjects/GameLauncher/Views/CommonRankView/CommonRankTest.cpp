#include "GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "engine/core/Format.h"
#include "engine/io/Random.h"
#include "engine/render/TextureMemory.h"
#include "engine/testing/Settings.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/input/Gestures.h"
#include "kit/net/HttpService.h"
#include "setup/testing/RankFixture.h"

namespace GameLauncher {
namespace {

using namespace Testing;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using State = NetworkStateMediator::State;

constexpr auto Path = "/v2/api/game/rank";

struct CommonRankTest : RankFixture {
    CommonRankTest() {
        // Length and own place. Place 51 of 60 is one that the own row shows as unranked.
        world.ranks.worldTotal = {60, 51};
        // The picture server would take seconds to draw them all.
        world.pictures.http.Inject("/pictures/portrait_*", {.instead = ServerReply{.status = 404}});
    }

    Ref<CommonRankView> View() const { return panel->View(); }
    State Banner() const { return panel->GetSubView<NetworkStateMediator>()->GetState(); }
    Ref<RankItem> Row(int page, int index) const { return Board(page)->LoopList->ShownCell(index)->Get<RankItem>(); }
    float Scrolled(int page) const { return Board(page)->Content->GetTransform()->AnchoredPosition().y; }
    int Asked() const { return world.server.Requests(Path).size(); }

    // The boards that are drawn and reach into the screen, each with its offset from the middle.
    std::string InView() const {
        // The screen is 750 wide, so its middle is at 375, and a board that is a whole page off,
        // at 750, is left out. Halfway through a slide from 0 to 2 the text is "0@-375 2@375".
        std::string seen;
        for (int page = 0; page < RankPage::Count; ++page) {
            int x = std::lround(Gestures::CenterOf(Board(page)->Owner()).x - 375);
            bool drawn = Board(page)->Owner()->ActiveInScene() && CanvasGroup::AlphaOf(*Board(page)->Owner()) > 0;
            if (drawn && std::abs(x) < 750) seen += Format("{}{}@{}", seen.empty() ? "" : " ", page, x);
        }
        return seen;
    }

    // All that a row shows in the place of its rank.
    static std::string PlaceOf(Ref<RankRow> row) {
        // Whatever shows is strung together, so a medal and a number showing at once would fail
        // the comparison.
        std::string shown;
        std::array medals{row->Sprite_RankNo1, row->Sprite_RankNo2, row->Sprite_RankNo3};
        if (row->Image_Order->Owner()->ActiveInScene())
            shown += Format("medal {}", std::ranges::find(medals, row->Image_Order->GetSprite()) - medals.begin() + 1);
        auto own = row.As<RankItemSelf>();
        for (auto text : {row->Text_RankNum, own ? own->Text_NoInRank : nullptr})
            if (text && text->Owner()->ActiveInScene()) shown += text->GetText();
        return shown;
    }

    void TapRange(int range) { Gestures::Tap(View()->RangeToggles[range]->Owner()); }
    void TapPeriod(int period) { Gestures::Tap(View()->PeriodToggles[period]->Owner()); }
    void Swipe(Vec2 way) {
        Gestures::Drag({375, 700}, Vec2{375, 700} + way, 0.1);
        StepSeconds(0.25);
    }
};

TEST_F(CommonRankTest, FetchesTheFourBoardsOneAfterTheOtherBehindTheBanner) {
    // Holding every answer shows that the boards are asked in turn: the second request goes out
    // only when the first is released.
    world.host.answers.Inject("request", {.held = true});
    Open();
    std::vector<std::string> asked;
    for (int page = 0; page < RankPage::Count; ++page) {
        ASSERT_TRUE(StepUntil([&] { return world.host.answers.HeldCount() == 1; }));
        ASSERT_EQ(Asked(), page + 1);
        auto request = world.server.Requests(Path).back();
        asked.push_back(Format("{} {} {} {}", request.Text("game"), request.Text("type"), request.Text("range"),
                               request.Text("periodType")));
        EXPECT_EQ(Banner(), page == 0 ? State::Connect : State::Success);
        if (page == 2) {
            TapRange(1);
            EXPECT_EQ(Banner(), State::Connect) << "a board that is still on its way is not an empty one";
        }
        world.host.answers.ReleaseHeld();
    }
    EXPECT_THAT(asked, ElementsAre("TestGame complete world week", "TestGame complete world total",
                                   "TestGame complete friend week", "TestGame complete friend total"));
    EXPECT_FALSE(home->Visible());
}

TEST_F(CommonRankTest, EntriesAreNumberedByTheirOrderAndOpenTheirUsersPanel) {
    world.server.On("GET", Path, [](const StandIns::ApiRequest&) {
        RankListData board;
        // User 0 opens no panel when tapped, while 73 does. The 9 is the same in all entries, so
        // the places 1 to 4 can only come from their order.
        for (int id : {0, 71, 72, 73}) board.ranks.push_back({{.userId = id, .nickname = "<b>Wren"}, 5000000000, 9});
        return board;
    });
    ASSERT_TRUE(OpenAndLoad());
    StepSeconds(1);
    std::vector<std::string> places;
    for (int index = 0; index < 4; ++index) places.push_back(PlaceOf(Row(0, index)));
    EXPECT_THAT(places, ElementsAre("medal 1", "medal 2", "medal 3", "4"));
    auto row = Row(0, 3);
    EXPECT_EQ(row->Text_Name->GetText() + row->Text_Num->GetText() + row->Text_Desc->GetText(), "<b>Wren5000000000pts");
    // The reply has no entry for the player, so the own row is hidden.
    EXPECT_EQ(PlaceOf(View()->RankItemSelf), "");

    Gestures::Tap(Row(0, 0)->Owner());
    Gestures::Tap(row->Owner());
    auto calls = world.host.calls.Lines("openUserPanel");
    ASSERT_EQ(calls.size(), 1u);
    EXPECT_THAT(calls[0], HasSubstr(":73,"));
}

TEST_F(CommonRankTest, TheOwnRowIsThatOfTheBoardInView) {
    // Places 3 of 50, 51 of 60 from the constructor, none of 0, and 50 of 50: the own row shows
    // the first and last and calls the other two unranked.
    world.ranks.worldWeek = {50, 3};
    world.ranks.friendWeek = {0, 0};
    world.ranks.friendTotal = {50, 50};
    ASSERT_TRUE(OpenAndLoad());
    std::vector<std::string> places;
    for (int page = 0; page < RankPage::Count; ++page) {
        places.push_back(PlaceOf(View()->RankItemSelf));
        EXPECT_EQ(Board(page)->Image_Empty->ActiveInScene(), page == 2);
        Swipe({-250, 0});
    }
    EXPECT_THAT(places, ElementsAre("medal 3", "未上榜", "未上榜", "50"));
    Gestures::Tap(View()->RankItemSelf->Owner());
    EXPECT_EQ(world.host.calls.Count("openUserPanel"), 1);
}

TEST_F(CommonRankTest, ALongSwipeTurnsThePageAndAnUprightOneScrollsTheList) {
    ASSERT_TRUE(OpenAndLoad());
    // Each swipe starts on the page where the last one ended. The threshold is 200, so 150 stays
    // and 250 turns; at either end there is nothing to turn to. The larger axis decides: {-250,
    // 120} is a page swipe, {-250, 300} a scroll.
    std::pair<Vec2, const char*> swipes[] = {{{250, 0}, "0@0"},    {{-150, 0}, "0@0"}, {{-250, 120}, "1@0"},
                                             {{-250, 0}, "2@0"},   {{-250, 0}, "3@0"}, {{-250, 0}, "3@0"},
                                             {{250, -100}, "2@0"}, {{250, 0}, "1@0"},  {{-250, 300}, "1@0"}};
    for (auto [way, seen] : swipes) {
        Swipe(way);
        EXPECT_EQ(InView(), seen);
        // Pages run period by period within a range: page 2 is range 1, period 0.
        EXPECT_TRUE(View()->RangeToggles[(seen[0] - '0') / 2]->Selected());
        EXPECT_TRUE(View()->PeriodToggles[(seen[0] - '0') % 2]->Selected());
    }
    EXPECT_EQ(Scrolled(0), 0);
    EXPECT_GT(Scrolled(1), 300);
    EXPECT_EQ(world.host.calls.Count("openUserPanel"), 0);
}

TEST_F(CommonRankTest, ASlowDragLeavesTheListWhereItIsReleased) {
    ASSERT_TRUE(OpenAndLoad());
    // 150 units in a second is below the stop threshold of 200, so the release ends the movement.
    Gestures::Drag({375, 700}, {375, 850}, 1);
    float released = Scrolled(0);
    StepSeconds(0.5);
    EXPECT_GT(released, 100);
    EXPECT_EQ(Scrolled(0), released);
}

TEST_F(CommonRankTest, AFarBoardSlidesInAsIfItWereTheNext) {
    ASSERT_TRUE(OpenAndLoad());
    TapRange(1);
    // Board 1 lies between 0 and 2 but is not drawn in passing.
    frame.Step(0.1);
    EXPECT_EQ(InView(), "0@-375 2@375");
    StepSeconds(0.15);
    TapPeriod(1);
    StepSeconds(0.25);
    EXPECT_EQ(InView(), "3@0");
    TapRange(0);
    frame.Step(0.1);
    EXPECT_EQ(InView(), "0@-375 3@375");
    StepSeconds(0.15);
    EXPECT_EQ(InView(), "0@0");
}

TEST_F(CommonRankTest, AfterAnyFlurryOfFingersTheSelectedBoardStandsInView) {
    // Fails the first request, so only the first board lacks data, and selecting it hides the
    // strip.
    world.server.Fail(Path, {1, "Busy"});
    ASSERT_TRUE(OpenAndLoad());
    Random random(Setting("OSTREL_SEED", 1));
    for (int round = 0; round < 25; ++round) {
        for (int move = 0; move < 5; ++move) {
            // The second finger stays down while the first taps.
            bool swipes = random.Chance(0.4);
            Vec2 end{float(random.Range(10, 740)), 700};
            // The release lies up to 365 units to either side, so some swipes are long enough to
            // turn the page and some are not, and the tap below falls into them.
            if (swipes) Input::Feed::Press({375, 700}, 1), Input::Feed::Move(end, 1);
            frame.Step(random.Range(0, 15) / 100.0);
            random.Chance(0.5) ? TapRange(random.Range(0, 2)) : TapPeriod(random.Range(0, 2));
            if (swipes) Input::Feed::Release(end, 1);
        }
        StepFrames(2);
        frame.Step(0.25);
        int page = panel->AimPageIndex();
        ASSERT_EQ(InView(), Banner() == State::Fail ? "" : Format("{}@0", page)) << "round " << round;
        // A sideways drag switches the list off; however it ended, the list must be on again.
        ASSERT_TRUE(Board(page)->LoopList->Scroll()->Enabled());
    }
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(CommonRankTest, ARequestThatAnErrorCommandCancelsLeavesTheBoardsInView) {
    struct Swallow : HttpErrorCommand {
        // Returning true marks the error as dealt with, and the request ends as cancelled.
        bool ExecuteCore(int, const std::string&, const Json&, const HttpParams&) override { return true; }
    };
    Launcher::Service<HttpService>()->RegisterCommonErrorCommand<Swallow>({1});
    world.server.Fail(Path, {1, "Busy"});
    ASSERT_TRUE(OpenAndLoad());
    EXPECT_EQ(Banner(), State::Fail);
    EXPECT_EQ(InView(), "0@0");
    EXPECT_FALSE(View()->Image_NetError->ActiveInScene());
}

TEST_F(CommonRankTest, AFailedBoardOffersARetryWhichBringsItBack) {
    world.server.Fail(Path, {1, "Busy"});
    ASSERT_TRUE(OpenAndLoad());
    EXPECT_EQ(Banner(), State::Fail) << "the success of the others does not count for it";
    EXPECT_TRUE(View()->Image_NetError->ActiveInScene());
    TapPeriod(1);
    StepSeconds(0.25);
    EXPECT_EQ(InView(), "1@0");

    TapPeriod(0);
    // Holds only the first answer of the retry, so that Connect can be seen.
    world.host.answers.Inject("request", {.held = true}, 1);
    Gestures::Tap({375, 700});
    // The second tap must not start another round: four requests at the opening and four more make
    // the 8 below.
    Gestures::Tap({375, 700});
    ASSERT_TRUE(StepUntil([&] { return world.host.answers.HeldCount() == 1; }));
    EXPECT_EQ(Banner(), State::Connect);
    world.host.answers.ReleaseHeld();
    ASSERT_TRUE(StepUntil([&] { return Asked() == 8; }));
    StepSeconds(0.25);
    EXPECT_EQ(Banner(), State::Success);
    EXPECT_FALSE(View()->Image_NetError->ActiveInScene());
    EXPECT_EQ(InView(), "0@0");
    EXPECT_EQ(Row(0, 0)->Text_Num->GetText(), "9862");
}

TEST_F(CommonRankTest, AReplyThatMakesNoSenseIsAFailure) {
    // A text where the list should be makes the reading throw, which the command logs and turns
    // into a failure.
    world.server.On("GET", Path, [](const StandIns::ApiRequest&) { return Json::Parse(R"({"ranks": "none"})"); });
    Open();
    ASSERT_TRUE(StepUntil([&] { return Banner() == State::Fail; }));
    EXPECT_TRUE(log.Contains("ranks"));
}

TEST_F(CommonRankTest, EveryFiveMinutesItRefreshesInPlaceUntilItIsClosed) {
    ASSERT_TRUE(OpenAndLoad());
    Swipe({-250, 0});
    Gestures::Drag({375, 700}, {375, 850}, 1);
    float scrolled = Scrolled(1);
    world.ranks.worldTotal.ownPlace = 4;
    world.ranks.friendTotal.length = 1;
    // The steps so far have used up some of the 300 seconds; 280 more stay short of them, and the
    // next 20 go past.
    frame.Step(280);
    EXPECT_EQ(world.host.calls.Count("request"), 4);
    frame.Step(20);
    // Board 3 is fetched last, so its new length tells that the round is complete.
    ASSERT_TRUE(StepUntil([&] { return Board(3)->RankList().size() == 1; }));
    EXPECT_EQ(InView(), "1@0");
    EXPECT_EQ(Scrolled(1), scrolled);
    EXPECT_EQ(PlaceOf(View()->RankItemSelf), "4");
    EXPECT_EQ(Row(1, 3)->Data().user.userId, world.settings.user.userId);

    Gestures::Tap(View()->Btn_Close->Owner());
    frame.Step(300);
    EXPECT_EQ(world.host.calls.Count("request"), 8);
    EXPECT_TRUE(home->Visible());
}

TEST_F(CommonRankTest, ClosedWhileBoardsAndPortraitsLoadItLeavesNothingBehind) {
    world.host.answers.Inject("*", {.held = true});
    // Closed first with no board answered, then with one, when the second request is already under
    // way.
    for (int answered : {0, 1}) {
        world.server.ClearRequests();
        Open();
        for (int step = 0; step <= answered; ++step) {
            world.host.answers.ReleaseHeld();
            ASSERT_TRUE(StepUntil([&] { return Asked() > step && world.host.answers.HeldCount() > 0; }));
        }
        TapRange(1);
        Vec2 close = Gestures::CenterOf(View()->Btn_Close->Owner());
        // The fixture gives up its reference; if the weak one has not expired by the end,
        // something such as a waiting request still holds the panel.
        std::weak_ptr<CommonRankMediator> closed = std::exchange(panel, nullptr);
        Gestures::Tap(close);
        Gestures::Tap(close);
        int requests = world.host.calls.Count("request");
        world.host.answers.ReleaseHeld();
        StepSeconds(0.5);
        EXPECT_TRUE(closed.expired());
        EXPECT_EQ(world.host.calls.Count("request"), requests);
    }
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(CommonRankTest, TheBackKeyClosesIt) {
    Open();
    Launcher::Command<AndroidBackPressedCommand>()->Execute({home});
    EXPECT_EQ(home->SubViewsCount(), 0);
    EXPECT_EQ(closings, 1);
}

TEST_F(CommonRankTest, WithoutAKnownGameNothingIsAsked) {
    // Common is a known name for which no boards are fetched, so the panel stays open and is
    // removed here; Chess is unknown, and the panel removes itself.
    LaunchEmptyGame("Common");
    Open();
    EXPECT_TRUE(log.Contains("当前游戏为空"));
    ViewHelper::Remove(panel);

    LaunchEmptyGame("Chess");
    Open();
    EXPECT_TRUE(log.Contains("当前游戏错误"));
    EXPECT_EQ(home->SubViewsCount(), 0);
    StepFrames(2);
    EXPECT_EQ(world.host.calls.Count("request"), 0);
}

TEST_F(CommonRankTest, AReusedRowShowsOnlyItsLatestPortrait) {
    ASSERT_TRUE(OpenAndLoad());
    auto row = Row(0, 0);
    auto with = [&](std::string name) { return RankData{{.portrait = world.pictures.Address(name)}}; };
    auto portrait = [&](std::string name) {
        return LoadBridgeImagePool::Instance()->LoadImageFromUrl(with(name).user.portrait, {},
                                                                 LoadBridgeImagePool::Portrait);
    };
    // The first portrait's answer is kept back until the row has moved on to the second.
    world.pictures.http.Inject("/pictures/dice_1.png", {.held = true});
    row->SetData(with("dice_1"), 0);
    EXPECT_EQ(row->Image_portrait->GetColor(), RankRow::PORTRAIT_DEFAULT_COLOR);
    EXPECT_FALSE(row->Image_portrait->GetTexture());

    row->SetData(with("dice_2"), 0);
    auto second = Await(portrait("dice_2"));
    ASSERT_TRUE(StepUntil([&] { return world.pictures.http.HeldCount() == 1; }));
    // Now the older picture arrives last, and the row must keep the newer one.
    world.pictures.http.ReleaseHeld();
    ASSERT_TRUE(Await(portrait("dice_1")));
    EXPECT_EQ(row->Image_portrait->GetTexture(), second);
    EXPECT_EQ(row->Image_portrait->GetColor(), Color{});
}

TEST_F(CommonRankTest, TwoHundredPhotosScrollByInLittleMemory) {
    ASSERT_TRUE(OpenAndLoad());
    int photos = 0;
    std::string photo = EncodeJpeg(Bitmap(720, 540));
    world.pictures.http.On("GET", "/photos/*", [&](auto&) { return photos++, ServerReply{photo}; });
    std::vector<RankData> ranks;
    for (int place = 1; place <= 200; ++place)
        ranks.push_back(
            {{.portrait = world.pictures.http.Address(Format("/photos/{}.jpg", place)), .nickname = "Wren"}});
    Board(0)->SetData(ranks);

    // At four bytes a pixel a 720 by 540 photo takes 1,555,200 bytes, and 200 of them about 311
    // million. The limit is 20 MiB, or some 105,000 bytes each, so the photos cannot all be kept
    // at full size.
    size_t before = TextureMemory::Bytes();
    for (int step = 40; step >= 0; --step) {
        Board(0)->LoopList->Scroll()->SetVerticalNormalizedPosition(step / 40.f);
        StepFrames(1);
    }
    ASSERT_TRUE(StepUntil([&] { return photos == 200 && Row(0, 199)->Image_portrait->GetTexture(); }, 120));
    EXPECT_LT(TextureMemory::Bytes() - before, 20 << 20);
}

TEST_F(CommonRankTest, TenThousandEntriesScrollByWithoutANewObject) {
    ASSERT_TRUE(OpenAndLoad());
    std::vector<RankData> ranks;
    for (int place = 1; place <= 10000; ++place) ranks.push_back({{.nickname = Format("Singer {}", place)}, place});
    Board(0)->SetData(ranks);
    auto components = [&] { return View()->Owner()->GetAllInChildren<Component>(Search::IncludeInactive); };
    auto before = components();

    auto scroll = Board(0)->LoopList->Scroll();
    // A fling of 700 units in 0.1 seconds, and a second for the list to glide on.
    Gestures::Drag({375, 400}, {375, 1100}, 0.1);
    StepSeconds(1);
    for (int step = 100; step >= 0; --step) {
        // Each step jumps about 100 rows, so the cells in view have to take new entries.
        scroll->SetVerticalNormalizedPosition(step / 100.f);
        frame.Step();
        for (auto& cell : Board(0)->LoopList->ShownCells())
            ASSERT_EQ(cell->Get<RankItem>()->Text_Name->GetText(), Format("Singer {}", cell->Index() + 1));
    }
    EXPECT_EQ(PlaceOf(Row(0, 9999)), "10000");
    // The last row must end up clear of the own row below it: their centres are more than a row's
    // height, 108, apart.
    EXPECT_GT(Gestures::CenterOf(Row(0, 9999)->Owner()).y, Gestures::CenterOf(View()->RankItemSelf->Owner()).y + 108);
    // The same components in the same order: scrolling has neither made nor dropped one.
    EXPECT_TRUE(components() == before);
}

} // namespace
} // namespace GameLauncher
