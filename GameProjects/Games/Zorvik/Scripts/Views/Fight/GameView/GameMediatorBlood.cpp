/*
 * Plays the loss of HP, the boss's and the team's. The model is changed before either show begins,
 * so each animates towards what the model already says. For the boss, the caller hands over a copy
 * of the earlier state, and DrainSince turns the difference into one segment per bar. For the
 * team, ShowBossAttack plays the blow in two steps, first the boss's attack and then the hit, and
 * its caller redraws the bar from the model at the end.
 */
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BossBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "engine/tasks/Wait.h"

namespace Zorvik {

namespace {

// An endless level repeats the last row, which also stands in for one that the table lacks.
const BossStageConfigData& RowOfStage(const BossData& boss, int stage) {
    auto& present = boss.StageConfigData();
    if (stage == boss.Stage()) return present;
    if (auto* row = ConfigCacheModel::Ins()->GetBossStageConfig(present.GroupBossStageID, stage)) return *row;
    // Running past the table is normal on an endless level, so only a challenge logs the gap; the
    // drain goes on either way.
    if (!ZorvikFightModel::Ins()->LevelData->IsEndless())
        ZorvikFightLog::Error("获取Boss阶段配置异常！GroupBossStageID: ", present.GroupBossStageID, " Stage: ", stage);
    return present;
}

// The way from an earlier state to the boss's present one: a segment for each bar, as long as the HP lost there.
BossBloodEffect::Drain DrainSince(const BossData& before, const BossData& boss) {
    BossBloodEffect::Drain drain;
    // Overkill is capped, so that progress still ends at 1: 9000 on a boss with 480 HP left counts
    // as 480.
    int64_t drained = 0, lostHp = std::min(boss.TotalDeductedHp - before.TotalDeductedHp, before.CurrentHp());
    for (int stage = before.Stage(); stage <= boss.Stage(); ++stage) {
        // 720 off four full bars of 300 gives 300 to 0, 300 to 0 and 300 to 180; drained runs 300,
        // 600, 720, and the last fill is 180 / 300 = 0.6.
        auto& row = RowOfStage(boss, stage);
        bool empties = stage < boss.Stage();
        int64_t from = stage == before.Stage() ? before.StageCurrentHp() : row.StageBlood;
        int64_t to = empties ? 0 : std::max<int64_t>(boss.StageCurrentHp(), 0);
        drain.push_back({.startFill = HpShare(from, row.StageBlood),
                         .endFill = HpShare(to, row.StageBlood),
                         .progressStart = HpShare(drained, lostHp),
                         .progressEnd = HpShare(drained + from - to, lostHp),
                         .startTubeHp = from,
                         .endTubeHp = to,
                         .clearsTubeAtEnd = empties,
                         .stageConfig = &row});
        drained += from - to;
    }
    return drain;
}

} // namespace

Task<> GameMediator::ShowBossBloodChangeTween(BossData before, std::vector<EraseInfo> cardComboBonus, bool isFirst,
                                              CancellationToken token) {
    auto boss = ZorvikFightModel::Ins()->BossData;
    int64_t damage = boss->TotalDeductedHp - before.TotalDeductedHp;
    // Leaving before BeginShow keeps a blow without damage from cutting the running show short.
    if (damage <= 0) co_return;
    auto show = BeginShow("ShowBossBloodChangeTween", token);
    if (token.IsCancelled()) co_return;

    ShowBossTotal();
    // A cut only ends this wait: Step returns normally, and the code below still brings the bar to
    // its end.
    co_await Step(Attach(TryUpdateRankShow(), show.token));

    auto bar = View()->BossBlood;
    auto figure = View()->Boss;
    bar->ShowDamageBonus(cardComboBonus, isFirst);
    // Not awaited, so the number may outlast the drain without keeping the mask up.
    Forget(bar->ShowDamageTween(damage).Wait(show.token, OnCancel::Finish));
    figure->SetDefaultAnimation(EBossAnimationType::paralyzed);
    figure->PlayAnimation(EBossAnimationType::hitted, false);
    PlaySound(ELocalAudioName::BossHurt);
    if (boss->Stage() < before.Stage()) {
        ZorvikFightLog::Error("本地Boss血量数据处理异常，当前Boss阶段小于扣血前阶段，请检查数据！");
        co_return;
    }

    // A boss that was already down has nothing left to drain, and lostHp would be 0.
    if (before.CurrentHp() > 0) {
        float finalFill = HpShare(boss->StageCurrentHp(), boss->StageHp());
        co_await PlayTogether({bar->ShowHpChangeTween(DrainSince(before, *boss), finalFill, boss->CurrentHp() <= 0)},
                              show.token);
    }
    if (boss->CurrentHp() > 0) ShowBossColors();
    // The figure changes only after its old bars have run empty.
    if (before.Stage() < boss->Stage()) figure->SetData(boss->Id(), boss->Stage(), true);
    bar->UpdateBloodUser(boss->StageHp());
}

Task<> GameMediator::ShowPlayerBloodChangeTween(int playerDeductedHp, CancellationToken token) {
    auto show = BeginShow("ShowPlayerBloodChangeTween", token);
    if (!show.token.IsCancelled()) co_await ShowBossAttack(playerDeductedHp, show.token);
    auto model = ZorvikFightModel::Ins();
    // Reached whether the blow was played, cut short or skipped, so the bar ends at the model's
    // HP: 750 of 1000 once 250 has been deducted.
    View()->PlayerView->PlayerBlood->RefreshView(model->PlayerHp, model->LevelData->TeamMaxHp());
}

Task<> GameMediator::ShowBossAttack(int damage, CancellationToken token) {
    auto boss = View()->Boss;
    boss->PlayAnimation(EBossAnimationType::attack, false);
    // The bubble follows the fight's token, not the show's, so cutting the show leaves it up.
    Forget(boss->ShowBossBubble(FightBossUI::EBossBubbleType::Attack, FightManager::Ins()->Token()));
    co_await Step(Attach(Wait::Seconds(boss->GetAnimationDuration(EBossAnimationType::attack), token), token));
    // Whoever has cut it short is about to draw the hands anew: they must not drop after that.
    if (token.IsCancelled()) co_return;

    auto players = View()->PlayerView;
    auto model = ZorvikFightModel::Ins();
    boss->PlayAttackEffect(
        {players->FirstPlayer->PlayerCat->CatSkeletonParent, players->SecondPlayer->PlayerCat->CatSkeletonParent},
        0.25);
    Forget(_player->ShowHitted(token));
    co_await PlayTogether(
        {View()->PlayScreenShakeTween(), players->PlayDeleteCardTween(), players->PlayerBlood->ShowDamageTween(damage),
         players->PlayerBlood->ShowHpChangeTween(model->PlayerHp, model->LevelData->TeamMaxHp(), false)},
        token);
}

} // namespace Zorvik
