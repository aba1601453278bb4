/*
 * Takes a finished battle through its closing screens. Start launches the command under the
 * game-over token; ExecuteCore checks that the message fits the running battle, switches the state
 * and, after a short pause, runs ShowScreens. That shows the result, then the rank if levels have
 * changed, then the details. If the sequence breaks off while the battle is still there,
 * ExecuteCore disposes of the battle, so the user is not left stuck.
 */
#include "Tovrin/Scripts/FightContext/Command/GameOverProgressCommand.h"
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightResultView/FightResultMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleAnimData.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleMediator.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

namespace {

EGameResult ResultOf(const IM_GAMEOVER& over) {
    // The victor is a user id: the user's own is a win, 0 a tie, and any other a defeat.
    if (over.victor == Game::UserId()) return EGameResult::Win;
    return over.victor == 0 ? EGameResult::Tie : EGameResult::Fail;
}

// Empty outside a running season.
IM_PlayerSeasonInfo OwnSeasonChange(const IM_GAMEOVER& over) {
    if (over.seasonInfo.seasonId < 1 || over.seasonInfo.status != "running") return {};
    for (auto& player : over.players)
        if (player.user.userId == Game::UserId()) return player.seasonInfo;
    return {};
}

// Before the first round only the user's own choice is known.
int SpriteOf(int64_t userId) {
    if (auto member = FightManager::RoomInfoModel()->FindUserInfoByUserId(userId)) return member->spriteId;
    if (userId != Game::UserId()) return 0;
    return FightManager::SongFightContext()->GetModel<ChooseCharacterModel>()->SelectedSpriteId();
}

FightDetailsData DetailsOf(const IM_GAMEOVER& over) {
    FightDetailsData details;
    details.gameResult = ResultOf(over);
    // The user goes into slot 0 and the opponent into slot 1, whatever their order in the message.
    for (auto& [user, game, season] : over.players)
        details.detailDataArray[user.userId == Game::UserId() ? 0 : 1] = {user, SpriteOf(user.userId), game.totalScore,
                                                                          game.correctNum, game.maxComboNum};
    return details;
}

// Its screens are taken away, and so wake those who wait for them, before its token is cancelled. Absent while the
// player quits the app.
bool IsBattleBeingReleased() {
    auto manager = FightManager::Instance();
    return !manager || manager->CurrentProgress() == EnumStateMachineType::FightDisposeProgress;
}

} // namespace

void GameOverProgressCommand::Start(const IM_GAMEOVER& frameData) {
    Forget(Game::Command<GameOverProgressCommand>(FightManager::Instance()->GameOverCancellationToken())
               ->Execute(frameData));
}

void GameOverProgressCommand::RemoveScreens() {
    ViewHelper::Remove<FightResultMediator>();
    ViewHelper::Remove<RankSettleMediator>();
    ViewHelper::Remove<FightDetailsMediator>();
}

Task<> GameOverProgressCommand::ExecuteCore(IM_GAMEOVER frameData) {
    auto controller = FightController::Instance();
    if (!controller->FightManager()->IsRunning()) co_return;
    // A result for another play says that this battle is out of date, so it is released without
    // any closing screens.
    if (FightManager::RoomInfoModel()->IsOtherPlay(frameData.playId)) {
        Forget(controller->DisposeController(EnumQuitGameReasonType::exitGame, false));
        co_return;
    }
    // If the state machine refuses the switch, no screen is opened.
    if (!controller->ExecuteSwitchState(EnumStateMachineType::FightGameOverProgress)) co_return;
    co_await Wait::Seconds(0.5, Token());

    // Attempt turns failure and cancellation into a status, so that the code below can tell them
    // apart and still clean up.
    auto shown = co_await Attempt(ShowScreens(std::move(frameData)));
    if (shown.Status == TaskStatus::Succeeded) co_return;
    // Whatever ends the battle or the program takes the screens first, and then cancels the token.
    co_await Wait::NextFrame(Token());
    if (IsBattleBeingReleased()) co_return;
    // Without the details there is no key to leave by.
    if (shown.Status == TaskStatus::Faulted) Log::Exception(shown.Exception);
    Forget(controller->DisposeController(EnumQuitGameReasonType::other));
}

template <class Screen> Task<Held<Screen>> GameOverProgressCommand::Open(bool isVisible) {
    // Both checks are needed before each screen: during a release the state changes before the
    // token is cancelled, and a screen loaded in between would appear after the others were
    // removed.
    Token().ThrowIfCancelled();
    if (IsBattleBeingReleased()) co_await CancelledTask();
    auto screen = ViewHelper::LoadSubView<MainSceneViewMediator, Screen>({.bAsync = true, .defaultVisible = isVisible});
    co_await Attach(screen->ToTask(), Token());
    co_return screen;
}

Task<> GameOverProgressCommand::ShowScreens(IM_GAMEOVER frameData) {
    auto gameResult = ResultOf(frameData);
    auto change = OwnSeasonChange(frameData);
    bool hasRivalLeft = change.expZeroReason == "abnormalVictor";
    // Two changed levels normally lead to the rank screen; with "abnormalVictor" the same two lead
    // straight to the details, with a toast about the rival.
    bool showsRank = !change.changedLevels.empty() && !hasRivalLeft;

    auto resultScreen = co_await Open<FightResultMediator>();
    // Not awaited yet, so the next screen can load hidden while the result plays; the wait comes
    // after that load.
    auto result = resultScreen->Show(gameResult, Token());
    // The next screen waits behind the result, or the duel would come back between the two.
    Held<RankSettleMediator> rankScreen;
    Held<FightDetailsMediator> detailsScreen;
    if (showsRank)
        rankScreen = co_await Open<RankSettleMediator>(false);
    else
        detailsScreen = co_await Open<FightDetailsMediator>(false);
    co_await Attach(result, Token());
    if (frameData.seasonInfo.status == "end") Game::Toast(LanguageKey::DuelWithoutSeason);

    if (showsRank) {
        rankScreen->SetVisible(true);
        auto user = Game::Model<UserGameModel>();
        // The old rank must be read before SetSeasonLevel overwrites it, because the animation
        // starts from it and the new level is worked out from it.
        auto rankBefore = user->SeasonInfo().userSeasonLevel;
        // The home's next reply may fail, and the next battle must still begin here.
        user->SetSeasonLevel(RankSettleAnimData(rankBefore, change).LevelAfter());
        co_await Quiet(rankScreen->Show(rankBefore, change, gameResult, Token()));
        // Opened only now, and visible at once, since the rank screen has had its turn. Without a
        // rank change the details were loaded hidden above.
        detailsScreen = co_await Open<FightDetailsMediator>();
    }
    detailsScreen->SetVisible(true);
    if (hasRivalLeft) Game::Toast(LanguageKey::RivalHasLeft);
    // The rank screen goes only once the details are visible, so that the duel does not show
    // between them.
    ViewHelper::Remove<RankSettleMediator>();
    co_await Quiet(detailsScreen->SetData(DetailsOf(frameData), Token(), frameData.playId, frameData.qrCodeLink));
}

} // namespace Tovrin
