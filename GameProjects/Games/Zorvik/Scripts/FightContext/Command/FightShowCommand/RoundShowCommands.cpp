/*
 * Shows how a round ends and how the team falls, gives up or revives. WaitRevive in the fight
 * model ties the last three together: dying enters it and opens the waiting panel, giving up
 * counts only while it lasts, and reviving closes the panel before the seats are redrawn.
 */
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/RoundShowCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Task<> RoundOverShowCommand::Show(Held<IM_RoundOverEvent> event) {
    if (!IsEventPresent(bool(event), "IM_RoundOverEvent")) co_return;
    // The model takes the new state first, for a won round too; only a lost one goes on to the
    // damage animation.
    ZorvikFightModel::Ins()->SyncLocalData(*event);
    if (!event->IsSuccess()) {
        FightScreens::Seats()->View()->PlayerBlood->ShowDamageBonus();
        co_await Played(FightScreens::Game()->ShowPlayerBloodChangeTween(event->playerDeductedHp, Token()));
    }
    // Comes last, so a lost round is reported after its animation has been awaited.
    FightMessageModel::Ins()->ReportShown(event->callbackParams);
}

void PlayerDyingShowCommand::Show(const IM_DyingInfo& dyingInfo, CancellationToken token) {
    auto model = ZorvikFightModel::Ins();
    // A repeated dying event stops here and neither restarts the animation nor reloads the panel.
    if (model->FightProcess == ZorvikProcess::WaitRevive) return;
    model->SetFightProcess(ZorvikProcess::WaitRevive);
    // Not awaited, since this show has to end within the call; the panel opens while the animation
    // runs.
    Forget(FightScreens::Seats()->ShowDying(token));
    ViewHelper::LoadSubView<WaitReviveMediator>(FightScreens::Game())->RefreshView(dyingInfo);
}

void ReviveGiveUpShowCommand::Show(Held<IM_ReviveGiveUpEvent> event) {
    if (!IsEventPresent(bool(event), "IM_ReviveGiveUpEvent")) return;
    // A give-up that arrives outside the wait is ignored.
    if (ZorvikFightModel::Ins()->FightProcess != ZorvikProcess::WaitRevive) return;
    if (auto panel = ViewHelper::GetMediator<WaitReviveMediator>()) panel->RefreshView();
    // With one id the panel stays for the other player; with two it is removed.
    if (event->giveUpUserIds.size() > 1) ViewHelper::Remove<WaitReviveMediator>();
}

Task<> ReviveShowCommand::Show(Held<IM_ReviveEvent> event) {
    if (!IsEventPresent(bool(event), "IM_ReviveEvent")) co_return;
    ViewHelper::Remove<WaitReviveMediator>();
    // The model revives before the refresh, which would otherwise draw the seats as they were.
    ZorvikFightModel::Ins()->PlayerRevive();
    FightScreens::Seats()->RefreshView(Token());
    co_await Played(FightScreens::Seats()->ShowRevive(Token()));
}

} // namespace Zorvik
