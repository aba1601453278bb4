/*
 * Plays through the postcard screens as a player would, by taps, swipes and waits, against a
 * server, picture hosts and a game host that run inside the test. A test starts the game at a
 * level, which settles the cards and acorns it has, arranges the failures it needs, and only then
 * opens the screens or taps. Results are read in three places: what is visible, which requests
 * reached the server, and the acorn balance. Most of the cases about money end with a restart or a
 * second attempt, so that a reward paid twice or lost shows in the balance.
 */
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/OpenPostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardRewards.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardStyle.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/render/Screen.h"
#include "kits/audio/AudioManager.h"
#include "setup/hand/VisibleObjects.h"

namespace Quillmarsh {

namespace {

// The tests share this vocabulary. A plain hand.Tap is for a screen that has already settled; Tap
// and Reach are for one that is still coming in.
class PostcardScreens : public QuillmarshFixture {
protected:
    static constexpr auto FirstGift = "0/Card/Collected/Bar/Gift";

    // With a pid above 0, the tests that have received cards find the postbox in front without
    // tapping its tab.
    static void Open(int64_t pid = 0) { Game::Command<OpenPostcardCommand>()->Execute(pid); }

    // Waits out the entrance, and the mask that comes with it.
    void Reach(const std::string& what) {
        hand.See(what);
        hand.Wait(1);
    }
    void Tap(const std::string& what) {
        Reach(what);
        hand.Tap(what);
    }
    // At level 17 the player has two copies of each series' first two cards, and one of the third.
    void OpenFirstCard(int level) {
        // The level has to be set before the collection opens, since the cards that the lists show
        // depend on it.
        StartAtLevel(level);
        Open();
        Tap("0/Card");
        Reach("CardList/Content/PostcardSeriesDetailCardItem");
        // The cards of a series share one name, so the first visible match is taken.
        hand.Tap(Setup::FindVisible("PostcardSeriesDetailCardItem/Card").front());
        Reach("SendButton");
    }
    // Both points are fractions of the screen, so {0.9, 0.62} to {0.1, 0.62} is a swipe to the
    // left at any resolution.
    void Swipe(Vec2 from, Vec2 to) {
        hand.Drag({from * Screen::Size(), to * Screen::Size()}, 0.3);
        hand.Wait(0.3);
    }
    // Answering is itself the condition waited for: AnswerDialog is tried until there is a dialog
    // to take the answer.
    void AnswerHost(bool sure) {
        hand.WaitUntil([&] { return world.host.screen.AnswerDialog(sure); }, "the host does not ask");
    }
    // No frame passes, so no answer of the server comes in between.
    static void ClickAtOnce(std::initializer_list<const char*> keys) {
        // The handler's event is raised directly, without the hand. A key that is not visible ends
        // the test at at(0) instead of being passed over.
        for (auto key : keys) Setup::FindVisible(key).at(0)->Get<LyricsPointerHandler>()->OnPointerClickEvent();
    }

    static int64_t Acorns() { return Data().BaseData().AcornN; }
    // False also when the default music has no sound unit or no source yet.
    static bool IsMusicPlaying() {
        auto unit = AudioManager::GetSoundUnit(AudioManager::DEFAULT_MUSIC);
        return unit && unit->Source() && unit->Source()->IsPlaying();
    }
    static Ref<PostcardView> Collection() { return ViewHelper::GetMediator<PostcardMediator>()->View(); }
    static int ReceivedCount() { return Collection()->ReceiveList->Get<RecyclingList>()->Count(); }
};

// Both lists fail at first, and each tab must recover through its own error panel.
TEST_F(PostcardScreens, EachTabSaysWhenItIsEmptyAndRetriesWhenItFails) {
    StartAtLevel(4);
    Refuse("postcard/list");
    Refuse("postcard/received");
    ExpectError("加载明信片系列列表失败");
    ExpectError("加载我收到的明信片失败");
    Open();
    Tap("NetworkErrorPanel");
    hand.See("No postcards yet");
    hand.See("0/12");
    Tap("SeriesMenuBtn");
    // One refused request and one retry: tapping the tab that is already in front asks for nothing
    // more.
    EXPECT_EQ(Requests("postcard/list").size(), 2);

    Tap("ReceiveMenuBtn");
    Tap("NetworkErrorPanel");
    hand.See("The postbox is empty");

    // Two cards reach the player while the collection is open, so after leaving it the home's
    // count has to be 2.
    Say("quillmarsh postcards 2");
    Tap("BackButton");
    hand.WaitUntil([] { return UserRedModel::Ins()->ReceiveNum.Value() == 2; }, "the red dot is stale");
    Open(2);
    hand.See("ReceiveList/Content/1");
}

TEST_F(PostcardScreens, ACardThatTheServerHearsOfLateShowsInTheOpenCollection) {
    StartAtLevel(4);
    Open();
    Reach("No postcards yet");
    // The report goes through the helper's queue and leaves only when its timer fires, hence the
    // longer wait.
    PostcardHelper::SendAttainPostcard(101);
    hand.See("0/Card", 10);
}

TEST_F(PostcardScreens, ACardThatArrivesShowsInTheOpenPostboxWithoutMovingTheOthers) {
    StartAtLevel(4);
    Open();
    Tap("ReceiveMenuBtn");
    hand.See("The postbox is empty");
    Say("quillmarsh postcards 25");
    Reach("ReceiveList/Content/0");
    auto list = Collection()->ReceiveList->Get<RecyclingList>();
    // Index 19 is the last card of the first page of 20. Ending a drag there is what asks for the
    // remaining 5.
    list->ScrollTo(19);
    list->Scroll()->DragEnded();
    hand.WaitUntil([] { return ReceivedCount() == 25; }, "the second page does not come");
    int seen = list->FirstIndexInView();
    Say("quillmarsh postcards 1");
    hand.WaitUntil([] { return ReceivedCount() == 26; }, "the new card does not show");
    EXPECT_EQ(list->FirstIndexInView(), seen);
    EXPECT_EQ(Collection()->ReceiveMenuBtn->Progress->GetText(), "26");
}

// The newest card takes index 0 and moves the opened one to index 1, so the mark must be on the
// first and not follow the cell to the second.
TEST_F(PostcardScreens, ACardThatArrivesAfterAnotherWasOpenedShowsToo) {
    StartAtLevel(4);
    Open();
    Tap("ReceiveMenuBtn");
    hand.See("The postbox is empty");
    Say("quillmarsh postcards 1");
    Tap("0/Card");
    Tap("CloseButton");
    hand.SeeGone("ReceiveList/Content/0/Card/New");
    Say("quillmarsh postcards 1");
    hand.See("ReceiveList/Content/0/Card/New");
    EXPECT_FALSE(Setup::IsVisible("ReceiveList/Content/1/Card/New"));
}

TEST_F(PostcardScreens, ReceivedCardsComePageByPageAndEachOnce) {
    StartAtLevel(4);
    Say("quillmarsh postcards 45");
    hand.Wait(1);
    Open(1);
    Reach("ReceiveList/Content/0");
    // Thirty swipes are the limit, so a list that never grows fails the test instead of hanging
    // it.
    auto scrollUntil = [&](auto isThere) {
        for (int swipes = 0; swipes < 30 && !isThere(); ++swipes) Swipe({0.5, 0.1}, {0.5, 0.55});
        ASSERT_TRUE(isThere());
    };
    // Set only after the first page has come, so that the refusal falls on the second. Scrolling
    // on must ask for that page again.
    Refuse("postcard/received");
    scrollUntil([&] { return ReceivedCount() == 40; });

    // Two drags end in the same frame at the last loaded card, yet the third page may be requested
    // only once.
    auto list = Collection()->ReceiveList->Get<RecyclingList>();
    list->ScrollTo(39);
    list->Scroll()->DragEnded();
    list->Scroll()->DragEnded();
    scrollUntil([&] { return Setup::IsVisible("ReceiveList/Content/44"); });
    Swipe({0.5, 0.1}, {0.5, 0.55});

    // Ids run from 45 down to 1, and each request names the last id already held. The first page
    // brings 45 to 26, the next is asked for after 26 twice because of the refusal and brings 25
    // to 6, and the last brings 5 to 1. The swipe at the very end adds no request.
    std::vector<int64_t> lastIds;
    for (auto& request : Requests("postcard/received")) lastIds.push_back(request.Number("lastId"));
    EXPECT_THAT(lastIds, testing::ElementsAre(0, 26, 26, 6));
    EXPECT_EQ(ReceivedCount(), 45);
}

// The first opening plays the song and marks the copy as opened on the server; the second opening
// must be silent. A received copy can be saved but neither sent nor previewed.
TEST_F(PostcardScreens, AReceivedCardSingsOnlyWhenItIsFirstOpened) {
    StartAtLevel(4);
    Say("quillmarsh postcards 1");
    Open(1);
    Tap("0/Card");
    hand.See("DownloadButton");
    hand.See("from:");
    EXPECT_TRUE(IsMusicPlaying());
    EXPECT_FALSE(Setup::IsVisible("SendButton") || Setup::IsVisible("PreviewButton"));
    hand.Tap("CloseButton");
    hand.SeeGone("ReceiveList/Content/0/Card/New");
    EXPECT_FALSE(IsMusicPlaying());
    EXPECT_EQ(ServerUser().album.Find(1)->status, StandIns::Marsh::CopyStatus::Opened);

    Tap("0/Card");
    Reach("DownloadButton");
    EXPECT_FALSE(IsMusicPlaying());
    Close();
}

// Every picture and song request gets a 404. The card must still open with its keys, but saving
// must leave the album empty, since there is no picture to keep.
TEST_F(PostcardScreens, ACardWhosePictureAndSongFailStillOpensButIsNotSaved) {
    StartAtLevel(4);
    Say("quillmarsh postcards 1");
    AllowError("404");
    world.cdn.http.Inject("*", {.instead = ServerReply{.status = 404}});
    world.pictures.http.Inject("*", {.instead = ServerReply{.status = 404}});
    Open(1);
    Tap("0/Card");
    Tap("DownloadButton");
    hand.Wait(0.5);
    EXPECT_TRUE(Files::List(world.host.common.AlbumFolder()).empty());
}

TEST_F(PostcardScreens, TheCopyThatWasSwipedToIsSentAndPaysOnce) {
    OpenFirstCard(17);
    hand.See("1/2");
    Swipe({0.9, 0.62}, {0.1, 0.62});
    hand.See("2/2");
    // The ids are noted before anything is sent, to check later that each request names the second
    // copy and not the one that was shown first.
    auto copies = ServerUser().album.OwnCopies({1, 1});

    hand.Tap("SendButton");
    AnswerHost(false);
    // The host asks anew, but what it does on the first answer counts too.
    Tap("SendButton");
    // Two taps lead to two questions, and both get a yes. The balance stays at 200 until then, and
    // afterwards the reward of 10 is paid once, giving 210.
    Tap("SendButton");
    hand.Wait(1);
    EXPECT_EQ(Acorns(), 200);
    for (int question = 0; question < 2; ++question) AnswerHost(true);
    hand.See("SendEffect");
    Tap("GetItemView/Btn_Close");
    EXPECT_FALSE(world.host.screen.Dialog().Value());
    for (auto& sending : Requests("postcard/send")) EXPECT_EQ(sending.Number("id"), copies[1].id);

    // On reopening, the first copy can still be sent. The second has no send key and no
    // placeholder address, and a further swipe goes round to the first again.
    hand.Wait(1);
    hand.Tap(Setup::FindVisible("PostcardSeriesDetailCardItem/Card").front());
    Reach("SendButton");
    Swipe({0.9, 0.62}, {0.1, 0.62});
    hand.SeeGone("SendButton");
    EXPECT_FALSE(Setup::IsVisible("A friend"));
    Swipe({0.9, 0.62}, {0.1, 0.62});
    hand.See("1/2");
    Restart();
    EXPECT_EQ(Acorns(), 210);
}

TEST_F(PostcardScreens, TheHomeTellsThatSendingACardWasATask) {
    OpenFirstCard(11);
    // Today's task reward is collected and the red dot refreshed first, so that only the sending
    // below can light it again.
    Await(TaskService::Ins()->PostDailyTasksReceive(1));
    Await(Game::Command<GetDailyTasksRedCommand>()->Execute());
    ASSERT_FALSE(UserRedModel::Ins()->IsTaskRed.Value());
    hand.Tap("SendButton");
    AnswerHost(true);
    Tap("GetItemView/Btn_Close");
    Tap("PostcardSeriesDetailView/Frame/Panel/CloseKey");
    Tap("BackButton");
    hand.See("BtnTaskRed");
}

TEST_F(PostcardScreens, LeavingWhileTheServerAnswersLosesNoReward) {
    OpenFirstCard(11);
    hand.Tap("SendButton");
    AnswerHost(true);
    // The card is closed in the same frame in which the host's answer was given, so the rest of
    // the sending runs without its screen. It must still pay: 200 and 10 for the card, then 100
    // for the series, claimed while leaving in the same way.
    ClickAtOnce({"CloseButton"});
    hand.WaitUntil([] { return Acorns() == 210; }, "sending has not paid");

    Tap("PostcardSeriesDetailView/Frame/Panel/CloseKey");
    hand.SeeGone("PostcardSeriesDetailView");
    ClickAtOnce({FirstGift, "BackButton"});
    hand.WaitUntil([] { return Acorns() == 310; }, "the series has not paid");
}

TEST_F(PostcardScreens, WhatIsUnansweredWhenTheGameClosesPaysOnceAtTheNextStart) {
    // The server carries out the request but its answer is lost, and the inquiry that could settle
    // the matter is refused as well. The balance must therefore stay as it was until the restart.
    auto closeUnanswered = [&](const std::string& path, const std::string& inquiry, auto action) {
        int64_t before = Acorns();
        LoseAnswer(path);
        Refuse(inquiry);
        action();
        hand.Wait(1);
        EXPECT_EQ(Acorns(), before);
        Restart();
    };
    OpenFirstCard(11);
    hand.Tap("SendButton");
    // The failures are arranged only once the host is asking, so that the refusal of
    // postcard/details falls on what follows the answer and not on what precedes the question.
    hand.WaitUntil([&] { return world.host.screen.Dialog().Value().has_value(); }, "the host does not ask");
    closeUnanswered("postcard/send", "postcard/details", [&] { AnswerHost(true); });
    hand.WaitUntil([] { return Acorns() == 210; }, "sending has not paid");

    Open();
    Reach(FirstGift);
    closeUnanswered("postcard/series/award", "postcard/list", [&] { hand.Tap(FirstGift); });
    hand.WaitUntil([] { return Acorns() == 310; }, "the series has not paid");
    // Another start must find nothing left to pay.
    Restart();
    hand.Wait(1);
    EXPECT_EQ(Acorns(), 310);
}

TEST_F(PostcardScreens, ASeriesThatIsClaimedAgainFromAnOldListPaysOnce) {
    StartAtLevel(11);
    auto series = Await(Game::Command<GetPostcardSeriesCommand>()->Execute()).Value().list.front();
    LoseAnswer("postcard/series/award");
    // Both claims carry the same list entry, which still shows the gift as unclaimed. The first
    // has to pay although its answer is lost, and the second must report false, so 200 grows to
    // 300 and not to 400.
    auto first = PostcardRewards::ClaimSeries(series), second = PostcardRewards::ClaimSeries(series);
    EXPECT_TRUE(Await(first));
    EXPECT_FALSE(Await(second));
    EXPECT_EQ(Acorns(), 300);
}

TEST_F(PostcardScreens, AClaimThatTimesOutAfterItWasGrantedPays) {
    ExpectError("PostGetSeriesAwardCommand 失败");
    StartAtLevel(11);
    auto series = Await(Game::Command<GetPostcardSeriesCommand>()->Execute()).Value().list.front();
    // The bare command has the server grant the award without adding acorns here. That leaves the
    // state of a claim whose answer never came, and ClaimSeries then meets a timeout but still has
    // to pay the 100.
    EXPECT_TRUE(Await(Game::Command<PostGetSeriesAwardCommand>()->Execute(series.seriesId)).IsSuccess());
    world.server.Fail(StandIns::QuillmarshStandIn::PathPrefix + std::string("postcard/series/award"),
                      {HttpErrno::Timeout, "late"});
    EXPECT_TRUE(Await(PostcardRewards::ClaimSeries(series)));
    EXPECT_EQ(Acorns(), 300);
}

TEST_F(PostcardScreens, WhatAnotherDeviceHasClaimedPaysNothing) {
    ExpectError("PostGetSeriesAwardCommand 失败");
    OpenFirstCard(11);
    auto series = Await(Game::Command<GetPostcardSeriesCommand>()->Execute()).Value().list.front();
    // Here the bare command plays the other device. Unlike after a timeout, the server gives a
    // definite refusal, so ClaimSeries returns false and the balance stays at 200.
    EXPECT_TRUE(Await(Game::Command<PostGetSeriesAwardCommand>()->Execute(series.seriesId)).IsSuccess());
    EXPECT_FALSE(Await(PostcardRewards::ClaimSeries(series)));
    EXPECT_TRUE(Await(Game::Command<PostSendPostcardCommand>()->Execute(ServerUser().album.OwnCopies({1, 1})[0].id))
                    .IsSuccess());
    // The copy on the screen has just been sent elsewhere. The player must be told so before the
    // host is asked.
    hand.Tap("SendButton");
    hand.WaitUntil([this] { return !Toast().empty(); }, "nothing is said");
    EXPECT_FALSE(world.host.screen.Dialog().Value());
    EXPECT_EQ(Acorns(), 200);
}

TEST_F(PostcardScreens, EachRewardHasAPopUpOfItsOwn) {
    StartAtLevel(5);
    Open();
    hand.Wait(1);
    // Both are shown before either is closed. The second task can end only after a second tap on
    // the close key.
    auto first = PostcardRewards::Show("1,1;"), second = PostcardRewards::Show("2,1;");
    Tap("GetItemView/Btn_Close");
    Await(first);
    Tap("GetItemView/Btn_Close");
    Await(second);
}

TEST_F(PostcardScreens, ACopyWhoseIdTheHostCannotTakeIsNotSent) {
    StartAtLevel(5);
    Open();
    auto details = Await(Game::Command<GetPostcardDetailsCommand>()->Execute(0, 101)).Value();
    // Adding 2^32 leaves the low 32 bits as they were: id 7 becomes 4294967303, which would turn
    // into 7 again if it were cut down. The copy has to be refused before the host is asked.
    details.list[0].id += 1LL << 32;
    Game::Command<OpenPostcardDetailCommand>()->Execute({.isSeries = true, .postcardId = 101, .detailsData = details});
    ExpectError("cannot send the copy");
    Tap("SendButton");
    hand.Wait(1);
    EXPECT_FALSE(world.host.screen.Dialog().Value());
}

TEST_F(PostcardScreens, TheSavedPictureIsTheCardWithoutItsPlaceholders) {
    OpenFirstCard(5);
    auto save = [&](int number) {
        hand.Tap("DownloadButton");
        auto file = Format("{}/{}.png", world.host.common.AlbumFolder(), number);
        // The file's number tells the saves apart, since the toast of the first could still be
        // showing during the second.
        hand.WaitUntil([&] { return Files::Exists(file) && Toast() == "Saved"; }, "nothing was saved");
        return DecodePicture(Files::Read(file));
    };
    auto plain = save(1);
    // The picture has the proportions of the card, about 1.49 to 1, and not those of the screen.
    EXPECT_NEAR(double(plain.Width()) / plain.Height(), 702.0 / 472, 0.02);
    hand.See("A friend");
    hand.Tap("PreviewButton");
    hand.SeeGone("A friend");
    hand.Wait(1);
    // Saved from the preview, where the placeholder address is hidden, the picture must be equal
    // to the one saved while it was showing.
    EXPECT_TRUE(save(2) == plain);

    hand.Tap("EnlargeButton");
    hand.SeeGone("SendButton");
    EXPECT_FALSE(Setup::IsVisible("A friend"));
    hand.Tap("EnlargeCloseButton");
    Tap("NotPreviewButton");
    hand.See("A friend");

    world.host.common.allowsAlbum = false;
    hand.Tap("DownloadButton");
    hand.WaitUntil([&] { return Toast() == "Could not save"; }, "the refusal is not told");
}

TEST_F(PostcardScreens, ACopyWhoseAddressNamesNobodyIsAddressedAsAnUnsentOne) {
    OpenFirstCard(5);
    auto card = Setup::FindVisible("A friend").at(0)->GetInParents<PostcardStyle>();
    // The status is that of a sent copy, but the address has a city and no name. All three
    // placeholders must show, so the city is not used on its own.
    card->SetAddress(ReadJson<HttpDetailsData>(R"({"status":1,"postInfo":{"city":"Reed Bend"}})"), {});
    for (auto text : {"A friend", "Somewhere", "Some day"}) EXPECT_TRUE(Setup::IsVisible(text)) << text;
}

TEST_F(PostcardScreens, AFullSeriesIsClaimedOnceAndAfterAFailure) {
    StartAtLevel(11);
    Open();
    Refuse("postcard/series/award");
    Tap(FirstGift);
    hand.WaitUntil([&] { return !Toast().empty(); }, "the failure is not told");
    EXPECT_EQ(Acorns(), 200);

    // After the failure the gift can be claimed again, and two clicks within one frame add just
    // one request to the refused one.
    ClickAtOnce({FirstGift, FirstGift});
    Tap("GetItemView/Btn_Close");
    Reach("Complete");
    EXPECT_EQ(Requests("postcard/series/award").size(), 2);
    Restart();
    EXPECT_EQ(Acorns(), 300);
    EXPECT_EQ(GameDataEx::GetItemsCountByType(Data().GameData(), ItemTypeEnum::MarkPen), 4);
}

TEST_F(PostcardScreens, ALateAnswerDoesNotBringBackAClaimedGift) {
    StartAtLevel(11);
    // Only the first list request is delayed. Going to the other tab and back brings a list to
    // claim from, and the old one, still showing the gift, arrives after the claim. It must not
    // undo "Complete".
    world.server.replies.Inject(world.server.WholePath("postcard/list"), {.lateSeconds = 8}, 1);
    Open();
    Tap("ReceiveMenuBtn");
    Tap("SeriesMenuBtn");
    Tap(FirstGift);
    Tap("GetItemView/Btn_Close");
    Reach("Complete");
    hand.Wait(8);
    EXPECT_TRUE(Setup::IsVisible("Complete"));
}

TEST_F(PostcardScreens, TheTapThatClosesARewardsPreviewOpensNoSeries) {
    StartAtLevel(8);
    Open();
    Tap("2/Card/Collected/Bar/Gift");
    Reach("x150");
    // Press and lift are apart because the press already closes the preview; the lift over the
    // card must then not count as a tap on it.
    hand.Press("1/Card");
    hand.Wait(0.1);
    hand.Lift();
    hand.SeeGone("x150");
    EXPECT_TRUE(Requests("postcard/series").empty());

    Refuse("postcard/series");
    Tap("1/Card");
    Tap("NetworkErrorPanel");
    Reach("Locked");
    // A locked card has no copies, so tapping it must not ask for details.
    hand.Tap("Locked");
    hand.Wait(0.5);
    EXPECT_TRUE(Requests("postcard/details").empty());
}

TEST_F(PostcardScreens, TheTutorialLeadsFromTheFirstSeriesToTheSendKey) {
    StartAtLevel(5);
    // Set before opening, since the guide card decides whether the tutorial starts. Sending the
    // card ends the tutorial and leaves -1.
    Data().GameData().guidePostcardId = 101;
    Open(1);
    Reach("TutorialView");
    hand.Tap("0/Card");
    Reach("Send it to a friend for a reward!");
    hand.Tap("SendButton");
    AnswerHost(true);
    hand.See("GetItemView");
    EXPECT_FALSE(Setup::IsVisible("TutorialView"));
    EXPECT_EQ(Data().GameData().guidePostcardId, -1);
}

} // namespace

} // namespace Quillmarsh
