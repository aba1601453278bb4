#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/NoticeCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "Zorvik/Scripts/Views/DailyTaskView/DailyTaskMediator.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "Zorvik/Scripts/Views/UnLockLevelView/UnLockLevelMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "standins/games/zorvik/rules/Items.h"

namespace Zorvik {

namespace {

// A hidden home keeps its mediator and differs only in its scale, so IsOpen cannot tell whether it
// is shown. IsHomeShown needs a loaded home, since it uses the mediator without a check.
class LobbyViews : public ZorvikFixture {
protected:
    using Lobby = ZorvLobbyController;
    static Held<ZorvHomeMediator> Home() { return ViewHelper::GetMediator<ZorvHomeMediator>(); }
    static bool IsHomeShown() { return Home()->ViewTransform()->LocalScale().x > 0; }
    // On closing, the command ignores the type and the tag, so the same arguments serve both ways.
    void Gallery(bool isOpen) {
        Run<SkinGalleryViewCommand>(isOpen, EnumSkinViewType::Gallery, ZorvikDefines::EnumIllustrationType::all);
    }
};

// Each refused request ends its command before the view is loaded and before the home is hidden,
// which is why the home is still shown.
TEST_F(LobbyViews, AViewWhoseDataAreRefusedDoesNotOpen) {
    StartAsVeteran();
    for (auto path : {"products", "archives", "tasks", "illustrations"}) Refuse(path, -1);
    Run<ShopViewCommand>(true);
    Run<LoadGameViewCommand>(true);
    Run<DailyTaskViewCommand>(true);
    Gallery(true);
    EXPECT_FALSE(IsOpen<ShopMediator>() || IsOpen<LoadGameMediator>() || IsOpen<DailyTaskMediator>() ||
                 IsOpen<SkinGalleryMediator>());
    EXPECT_TRUE(IsHomeShown());
    // The overlay may go a little after the commands have ended, so this waits for it instead of
    // checking at once.
    hand.WaitUntil([] { return !IsLoading(); }, "the overlay is up");
}

// In the first half the gallery lies over the shop: closing the gallery keeps the home hidden, and
// closing the shop brings it back. In the second half everything above the select screen is
// closed, and that screen alone must keep the home hidden.
TEST_F(LobbyViews, TheHomeComesBackOnlyWhenNothingElseCoversIt) {
    StartAsVeteran();
    Run<ShopViewCommand>(true);
    Gallery(true);
    Gallery(false);
    EXPECT_FALSE(IsOpen<SkinGalleryMediator>());
    EXPECT_FALSE(IsHomeShown());
    Run<ShopViewCommand>(false);
    EXPECT_TRUE(IsHomeShown());

    Run<SelectGameModeViewCommand>(true, nullptr);
    Gallery(true);
    Run<ShopViewCommand>(true);
    Run<DailyTaskViewCommand>(true);
    Lobby::ExecuteCloseAllLobbyViewCommand();
    // Closing the daily tasks awaits a request and the hiding of the view, so they go later than
    // the shop and the gallery.
    WaitUntilClosed<DailyTaskMediator>();
    EXPECT_FALSE(IsOpen<ShopMediator>() || IsOpen<SkinGalleryMediator>());
    EXPECT_FALSE(IsHomeShown());
}

// The question is a child of the select screen. Once it has been hidden, the back key must reach
// that screen and close it, and must not be used up by the question.
TEST_F(LobbyViews, AQuestionThatIsHiddenLeavesTheBackKeyToItsScreen) {
    StartAsVeteran();
    Run<SelectGameModeViewCommand>(true, nullptr);
    Lobby::ExecutePopupOptionsViewCommand(true, {}, ViewHelper::GetMediator<SelectGameModeMediator>());
    hand.Wait(1);
    Lobby::ExecuteCloseAllLobbyViewCommand();
    world.host.PressBack();
    WaitUntilClosed<SelectGameModeMediator>();
}

// The camp view is closed before its load has ended. Cancelled means that the coroutine never got
// past its co_await, so ReLoadData was not called.
TEST_F(LobbyViews, AViewThatIsClosedWhileItLoadsIsNotFilled) {
    StartAsVeteran();
    auto opening = Game::Command<ChooseCampViewCommand>()->Execute(true, nullptr);
    Lobby::ExecuteChooseCampViewCommand(false);
    hand.Wait(0.2);
    EXPECT_EQ(opening.Status(), TaskStatus::Cancelled);
}

TEST_F(LobbyViews, ANewNoticeOpensTheBoardOnce) {
    Say("zorvik user veteran");
    Start();
    // The start may already have opened the board by itself, in which case the command is not
    // needed.
    if (!IsOpen<NoticeMediator>()) Run<AutoOpenNoticeViewCommand>();
    WaitFor<NoticeMediator>();
    hand.Wait(1);
    world.host.PressBack();
    WaitUntilClosed<NoticeMediator>();
    // The board has been shown and closed, so the same notice no longer counts as new.
    Run<AutoOpenNoticeViewCommand>();
    EXPECT_FALSE(IsOpen<NoticeMediator>());
}

// The first half finds a product from an item type and compares its id with the one in the
// configuration. The second half uses an id that the table lacks, so DbShopItem is null and the
// command answers with a toast.
TEST_F(LobbyViews, APropIsFoundByItsIdAndAnUnknownProductOpensNoPopup) {
    StartAsVeteran();
    ItemPurchaseDefines::PurchaseOptionsData hammer(ZorvikItemType::hammer, StandIns::CatBand::Hammer, 2);
    EXPECT_TRUE(hammer.IsInGameBuyItemMode && hammer.DbShopItem->IsAcquired);
    EXPECT_EQ(hammer.ProductId, hammer.ShopConfigData->ProductID);

    // The error has to be announced before the call below, because looking up the unknown id logs
    // it.
    ExpectError("查找商品配置表错误ID");
    // The result is an empty optional, which converts to false.
    EXPECT_FALSE(Lobby::ExecutePopupPurchaseItemViewCommand(true, {"nothing", false, 0, ZorvikItemType::cat}, Home()));
    EXPECT_FALSE(IsOpen<PopupPurchaseItemMediator>());
    hand.WaitUntil([&] { return Toast() == "This isn't on sale right now"; }, "the user was not told");
}

TEST_F(LobbyViews, ReportsNameTheKeyInTheServersWords) {
    StartAsVeteran();
    // The record is emptied first, so that only calls made after the start can match.
    world.host.calls.Clear();
    Lobby::RequestReportHomeEventCommand(ZorvikDefines::EnumReportHomeButtonType::GroupChat);
    EXPECT_THAT(world.host.calls.Lines(), testing::Contains(testing::AllOf(testing::HasSubstr("homebButton_click"),
                                                                           testing::HasSubstr("兴趣群聊"))));
}

} // namespace

// The views are closed directly after they were asked for. For those with a slot in
// ViewOpeningsModel, closing renews it and cancels the token they would load with. The unlock
// pop-up takes no such token and is removed from its layer instead.
TEST_F(LobbyViews, ClosingAlsoCallsOffAViewWhoseDataAreOnTheirWay) {
    StartAsVeteran();
    Lobby::ExecuteShowViewCommand(true);
    Lobby::ExecuteSkinGalleryViewCommand(true);
    Lobby::ExecuteLoadGameViewCommand(true);
    Lobby::ExecuteDailyTaskViewCommand(true);
    Lobby::ExecuteUnLockLevelViewCommand(true, Game::Model<Tables>()->TbLevelConfig.GetOrDefault("101"));
    Lobby::ExecuteCloseAllLobbyViewCommand();
    // The cancelled openings must also give up their loading holds, or the overlay would stay over
    // the home.
    hand.WaitUntil([] { return !IsLoading(); }, "the overlay is up");
    EXPECT_FALSE(IsOpen<ShopMediator>());
    EXPECT_FALSE(IsOpen<SkinGalleryMediator>());
    EXPECT_FALSE(IsOpen<LoadGameMediator>());
    EXPECT_FALSE(IsOpen<DailyTaskMediator>());
    EXPECT_FALSE(IsOpen<UnLockLevelMediator>());
    EXPECT_TRUE(IsHomeShown());
}

// A purchase and a claim must succeed although everything is closed while they run: only the
// reward pop-up is called off, not the request.
TEST_F(LobbyViews, APurchaseOrClaimThatIsAnsweredAfterTheClosingOpensNoReward) {
    BecomeVeteran();
    Say("zorvik win");
    Say("zorvik win");
    Start();
    Run<GetProductsCommand>();
    // The argument is evaluated before the body runs, so the request is made first and the closing
    // falls between it and its answer. The half second afterwards gives a late pop-up time to
    // appear.
    auto closeAllDuring = [&](auto request) {
        Lobby::ExecuteCloseAllLobbyViewCommand();
        EXPECT_TRUE(Await(request).IsSuccess());
        hand.Wait(0.5);
        EXPECT_FALSE(IsOpen<ReceiveAwardMediator>());
    };
    closeAllDuring(Game::Command<PostProductCommand>()->Execute(
        Purchase{"P_005", ZorvikDefines::EnumCurrencyType::DriedFish, 300, 1, 0, true}));
    EXPECT_EQ(Toast(), Game::Text("303"));
    closeAllDuring(Game::Command<PostReceiveCommand>()->Execute({"c2"}));
}

// The way home sets the seat to Home and then waits for the home's data. The room is joined during
// that wait, so the place is no longer Home when it ends, and the select screen must not be
// removed.
TEST_F(LobbyViews, ARoomThatIsJoinedOnTheWayHomeKeepsItsScreen) {
    StartAsVeteran();
    Run<SelectGameModeViewCommand>(true, nullptr);
    Game::Model<ZorvHomeModel>()->SetNextRefreshData(true);
    // Only one reply is held back, for 2 seconds, which leaves OpenRoom time to move the seat
    // before the way home goes on.
    world.server.replies.Inject("/v3/api/zorvik/home", {.lateSeconds = 2}, 1);
    auto wayHome = Game::Command<SelectGameModeViewCommand>()->Execute(false, nullptr);
    Await(OpenRoom("101", ""));
    Await(wayHome);
    EXPECT_FALSE(IsHomeShown());
    EXPECT_TRUE(IsOpen<SelectGameModeMediator>());
}

// The back key in a room brings up a question. News of the room refreshes the screen behind it,
// and the tap on the answer proves that the question can still be reached.
TEST_F(LobbyViews, NewsOfTheRoomLeaveAnOpenQuestionInFront) {
    StartAsVeteran();
    Say("zorvik invite");
    AnswerDialog(true);
    WaitFor<SelectGameModeMediator>();
    hand.Wait(1);
    world.host.PressBack();
    hand.See(Game::Text("331"));
    Game::Model<SeatModel>()->OnRoomNews();
    hand.Wait(0.5);
    hand.Tap(Game::Text("301"));
    // An empty match id shows that the answer took effect and the room was left.
    hand.WaitUntil([] { return Game::Model<MatchModel>()->MatchId().empty(); }, "the room was not left");
}

} // namespace Zorvik
