/*
 * Shows the frames that open the fight, start a round, announce a dying player and end the fight.
 * The start frame writes its whole state at once. The others first write only their events, let
 * CloseLastPlay show the end of the last round over the old state, and take in baseInfo
 * afterwards; updating earlier would put the new state under the old round's animations. Masks are
 * held during the long passages and let go before the next turn or the settlement.
 */
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/RoundFrameCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/RoundShowCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "Zorvik/Scripts/Skeleton/CatControl.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/QuitCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void GameStartFrameCommand::WriteModel() {
    Model()->SetFightProcess(ZorvikProcess::GameStart);
    Model()->SetGameStartInfo(Info());
    // The base call is still needed: it brings baseInfo and the events into the model, and Show
    // looks for the gameStart event there.
    FightFrameCommand::WriteModel();
}

Task<> GameStartFrameCommand::Show() {
    // Comes first, because LeaveLobby hides the screens opened here and ShowGameView runs on one
    // of them.
    FightScreens::Open(Token());
    co_await LeaveLobby();
    co_await Played(FightScreens::Game()->ShowGameView(Token()));

    if (auto start = Model()->GetEventInfo<IM_GameStartEvent>(IMEventType::gameStart)) {
        // Awaited, so that the report below goes out only after this view has finished.
        if (start->isArchive == 1)
            co_await Played(ViewHelper::LoadSubView<LoadSaveMediator>(FightScreens::Game())->Show(Token()));
        FightMessageModel::Ins()->ReportShown(start->callbackParams);
    }
    // The record's phase has no end time in use here, so the next message counts as due from this
    // moment.
    SetDeadline(TimeHelper::TimestampMs());
}

// The room stays in sight until the fight makes its entrance, and its news long enough to be read.
Task<> GameStartFrameCommand::LeaveLobby() {
    // Looks the views up on each call instead of capturing them, since the second call comes
    // later, when either may be gone.
    auto show = [](bool isShown) {
        if (auto game = FightScreens::Game()) game->SetVisible(isShown);
        if (auto top = ViewHelper::GetMediator<GameTopMediator>()) top->SetVisible(isShown);
    };
    show(false);
    // Shows the screens again when this coroutine ends, also if the wait below is cancelled, so
    // they cannot stay hidden.
    Subscription entrance([show] { show(true); });
    FightScreens::LeaveHome();
    double shownFor = frame.RealTime() - Game::Model<MatchModel>()->MatchSuccessTime();
    // Only the rest of the minimum is waited for: if it were 3 seconds and 1.2 had passed, 1.8
    // would remain. After 3 seconds there is no wait at all.
    if (shownFor < MatchModel::_MATCH_SUCCESS_MIN_WAIT_TIME)
        co_await Wait::Seconds(MatchModel::_MATCH_SUCCESS_MIN_WAIT_TIME - shownFor, Token());
    FightScreens::CloseSelectScreen();
}

Task<> RoundStartFrameCommand::Show() {
    auto mask = GameMaskCommand::Hold("RoundStartFrameCommand");
    co_await CloseLastPlay(Info().baseInfo);
    if (auto revive = Model()->GetEventInfo<IM_ReviveEvent>(IMEventType::revive))
        co_await Play<ReviveShowCommand>(revive);
    co_await ShowRound();
    // Let go here and not at the end of the scope, so that the turns shown next are not under the
    // mask.
    mask.Dispose();

    co_await ShowPickTurn(true);
    co_await ShowPlayTurn(false);
}

// A moon sets before the round's banner, and rises after it.
Task<> RoundStartFrameCommand::ShowRound() {
    auto model = Model();
    // Has to be read before UpdateGameDataInfo overwrites it, for the comparison at the end needs
    // the last round's stage.
    auto lastMoon = model->GameStage;
    model->SetFightProcess(ZorvikProcess::RoundStart);
    model->UpdateGameDataInfo(Info().baseInfo);
    model->BossRoundInitDeductedTotalHp = Info().bossInitDeductTotalHp;
    model->SelfPlayerInfo->RoundResetPropUseNum();

    auto banners = FightScreens::Banners();
    auto moon = model->GameStage;
    if (moon == ZorvikGameStageType::None) {
        FightScreens::ShowMoon();
        co_await Played(banners->ShowStageBroadcast(moon, Token()));
    }
    co_await Played(banners->ShowRoundBroadcast(BroadcastMediator::RoundBroadcastType::RoundStart, Token(), 0));
    // The model has held the new round since the update above, but the view and the cards are
    // redrawn only now, after the round's banner.
    FightScreens::Game()->RefreshView(Token());
    FightScreens::Game()->RefreshHandAndListCards();
    // A moon that merely goes on is not announced again. A change from None to a moon, or from one
    // moon to another, is shown; the same moon in two rounds running is not.
    if (moon != ZorvikGameStageType::None && moon != lastMoon) {
        FightScreens::ShowMoon();
        co_await Played(banners->ShowStageBroadcast(moon, Token()));
    }
}

Task<> DyingFrameCommand::Show() {
    co_await CloseLastPlay(Info().baseInfo);
    Model()->UpdateGameDataInfo(Info().baseInfo);
    // Neither command is awaited, so the frame does not wait for a choice to be made, and the
    // deadline is set right away.
    if (auto giveUp = Model()->GetEventInfo<IM_ReviveGiveUpEvent>(IMEventType::reviveGiveUp))
        Fight::Command<ReviveGiveUpShowCommand>()->Execute(giveUp);
    else
        Fight::Command<PlayerDyingShowCommand>()->Execute(Info(), Token());
    SetDeadline(Info().endTime);
}

Task<> GameOverFrameCommand::Show() {
    // Somebody may leave in any phase, whose take, music and countdown must not go on behind the settlement.
    if (Info().reason == EGameOverReason::runaway) co_await Played(FightScreens::SyncGameView(Token()));
    auto mask = GameMaskCommand::Hold(FightManager::GameOverMask, MaskType::TopMask);
    co_await CloseLastPlay(Info().baseInfo);
    // A prop's killing blow has started the turn again.
    FightScreens::Seats()->StopTimer();
    FightScreens::Table()->StopAllCardGlowAnimate();
    if (auto giveUp = Model()->GetEventInfo<IM_ReviveGiveUpEvent>(IMEventType::reviveGiveUp))
        Fight::Command<ReviveGiveUpShowCommand>()->Execute(giveUp);
    co_await Played(Info().IsSuccess() ? FightScreens::ShowBossBeaten(Token()) : ShowTeamBeaten());
    // Let go before ShowGameOver, since a top mask still held would lie over the settlement.
    mask.Dispose();
    co_await ShowGameOver();
}

// Not a coroutine: both cats start to move during the call, and the waits come back as one task
// for the caller to await.
Task<> GameOverFrameCommand::ShowTeamBeaten() {
    auto seats = FightScreens::Seats()->View();
    double longest = 0;
    for (auto cat : {seats->FirstPlayer->PlayerCat, seats->SecondPlayer->PlayerCat}) {
        cat->PlayAnimation(ECatAnimationType::fail, true);
        // The cats move side by side, so the longer clip counts and not the sum: 1.5 and 2.1
        // seconds give a wait of 2.1. The boss's bubble runs alongside and may prolong it.
        longest = std::max<double>(longest, cat->GetAnimationDuration(ECatAnimationType::fail));
    }
    return Wait::All({Wait::Seconds(longest, Token()),
                      FightScreens::Boss()->ShowBossBubble(FightBossUI::EBossBubbleType::Win, Token())});
}

Task<> GameOverFrameCommand::ShowGameOver() {
    // The final state is taken in only now that the win or the defeat has been shown.
    Model()->UpdateGameDataInfo(Info().baseInfo);
    // Running shows and the net listener are stopped before the views below are taken down.
    FightManager::Ins()->StopAllGameShow();
    FightManager::Ins()->Connection()->UnregisterNetListener();

    auto game = FightScreens::Game();
    auto partner = Model()->MemberPlayerInfo;
    // There may be no partner at all, hence the null check. The state is read after the update, so
    // a partner who left with this very message is noticed.
    if (partner && partner->BasicPlayerInfo.state == IM_StateType::Quit) co_await Play<OpenTeammateLeftCommand>(game);
    ViewHelper::Remove<GameTopMediator>();
    co_await Played(game->FadeOut({}));
    // Not awaited: the frame ends while the settlement stays open.
    ViewHelper::LoadSubView<ZorvSettlementMediator>(game)->Show(Info());
}

} // namespace Zorvik
