/*
 * Runs the banners of a fight so that a new one replaces the last. Each banner method first resets
 * the view, which cancels the running banner's link and hides what is up, then fills the new
 * banner and hands its tween to Play. Play waits under a renewed link that joins the mediator's
 * own token with the caller's, so either can end the banner. Where there is nothing to show, the
 * method returns a finished task, but the previous banner is gone all the same.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/FightShowCommand.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BannerEffects.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// The first row for this moon counts; without one the result is 100.
int DamageBonusUnder(ZorvikGameStageType moon) {
    for (const auto& row : Game::Model<Tables>()->TbGameStageConfig.DataList())
        if (ParseEnum<ZorvikGameStageType>(row.GameStageType) == moon) return row.DamageBonus;
    return 100;
}

// Null while there are no challenge seats on screen.
Ref<Transform> GetRecordFlyTarget(int64_t userId) {
    auto seats = FightScreens::ChallengeSeats();
    return seats ? seats->GetUserProfileRect(userId) : nullptr;
}

} // namespace

void BroadcastMediator::ResetView() {
    // The cancelling has to come before the next banner is set up. It completes the old tween,
    // whose completion handler hides the view, and would otherwise hide the new banner too.
    _linkCt.Cancel();
    View()->HideAll();
}

// The default lets a banner that is cut off end as a success; FinishAndCancel also completes the
// tween, but ends the task as cancelled.
Task<> BroadcastMediator::Play(Tween banner, CancellationToken token, OnCancel how) {
    return banner.Wait(_linkCt.Renew({Token(), token}), how);
}

Task<> BroadcastMediator::ShowRoundBroadcast(RoundBroadcastType type, CancellationToken token, int64_t userId) {
    ResetView();
    PlaySound(ELocalAudioName::BannerSwipe);
    switch (type) {
    case RoundBroadcastType::RoundStart: return BroadcastRound(token);
    case RoundBroadcastType::PlayCard: return BroadcastPlayCard(userId, token);
    }
    // Reached only by a value outside the enum, after the view has already been cleared.
    throw Error(Format("播放了未知的轮次播报类型！type：{}", int(type)));
}

Task<> BroadcastMediator::BroadcastRound(CancellationToken token) {
    View()->Text_Round->SetText(std::to_string(ZorvikFightModel::Ins()->Round()));
    // Held by the coroutine's frame, so the mask is released when the wait ends, whether the
    // banner ran out or was cut off.
    auto mask = GameMaskCommand::Hold("BroadcastRound");
    co_await Play(View()->RoundTween(View()->RoundStart), token);
}

Task<> BroadcastMediator::BroadcastPlayCard(int64_t userId, CancellationToken token) {
    auto player = PlayerOfEvent(userId);
    // Returns before the mask is taken, so an unknown user doesn't block touches.
    if (!player) co_return;
    // Only the banner for another player's turn needs a portrait, and it is filled before the
    // tween shows it.
    if (!player->IsSelf()) {
        ViewHelper::ConnectMediator<CommonUserPortraitMediator>(Self(), View()->OtherTurnUserPortraitView)
            ->Show(player->User().portrait);
    }
    auto mask = GameMaskCommand::Hold("BroadcastPlayCard");
    co_await Play(View()->RoundTween(player->IsSelf() ? View()->YourTurn : View()->OtherTurn), token);
}

Task<> BroadcastMediator::ShowStageBroadcast(ZorvikGameStageType gameStageType, CancellationToken token) {
    ResetView();
    // None still clears the banner that was up.
    if (gameStageType == ZorvikGameStageType::None) return CompletedTask();
    bool isBloodMoon = gameStageType == ZorvikGameStageType::BloodMoon;
    auto effect = BannerEffects::Place(View()->EnvironmentParent, isBloodMoon ? "TX_TSSJ_XY_H" : "TX_TSSJ_YS_H");
    if (!effect) {
        Log::Error("环境横幅资源查找失败！");
        return CompletedTask();
    }
    // The text is set on each call, because the effect is reused and may hold an earlier value.
    effect->Find("Image/Text_Desc")
        ->Get<Text>()
        ->SetText(Game::Text(LanguageKey::MoonRises, DamageBonusUnder(gameStageType)));
    PlaySound(isBloodMoon ? ELocalAudioName::BloodMoon : ELocalAudioName::LunarEclipse);
    return Play(View()->StageEnvTween(effect), token, OnCancel::FinishAndCancel);
}

Task<> BroadcastMediator::ShowChallengeResult(bool isSuccess, CancellationToken token, SingResultType singResultType,
                                              int64_t userId) {
    ResetView();
    auto effect = BannerEffects::Place(View()->ChallengeResultParent, isSuccess ? "TX_N_TZCG" : "TX_N_TZSB");
    if (!effect) {
        Log::Error("挑战结果资源查找失败！");
        return CompletedTask();
    }
    // With a userId of 0 the player isn't looked up at all, so nothing is logged. If the strip
    // can't be filled, the result plays without it.
    bool withSingResult =
        userId > 0 && FillStrip(View()->ChallengeResultSingResultParent, singResultType, userId, isSuccess);
    PlaySound(isSuccess ? ELocalAudioName::ChallengeSuccess : ELocalAudioName::ChallengeFail);
    return Play(View()->ChallengeTween(effect, withSingResult), token);
}

Task<> BroadcastMediator::ShowSingResult(SingResultType singResultType, int64_t userId, CancellationToken token) {
    ResetView();
    auto strip = View()->SingResultParent;
    // Any type but SingingFail counts as passed. The sound comes after this check, so a banner
    // that isn't shown stays silent.
    if (!FillStrip(strip, singResultType, userId, singResultType != SingResultType::SingingFail))
        return CompletedTask();
    SingResultStrip::PlaySoundOf(singResultType);
    return Play(strip->SingResultTween(), token);
}

bool BroadcastMediator::FillStrip(Ref<SingResultStrip> strip, SingResultType type, int64_t userId, bool isPassed) {
    auto singer = PlayerOfEvent(userId);
    // Checked before the strip is touched, so on false it stays hidden, as the reset left it.
    if (!singer || !SingResultStrip::CanShow(type)) return false;
    strip->SetData(type, *singer, isPassed, Self());
    strip->Owner()->SetActive(true);

    auto take = ZorvikFightModel::Ins()->GetEventInfo<IM_SingFinishedEvent>(IMEventType::singFinished);
    strip->SingResultObtainBanner->RefreshView(take, GetRecordFlyTarget(userId));
    // The take may be absent, so it is tested before its snippet is read. The offer is made only
    // to the local player after a failed song, and it outlives the banner.
    if (take && type == SingResultType::SingingFail && singer->IsSelf()) ShowJoinPractice(take->snippetId);
    return true;
}

void BroadcastMediator::ShowJoinPractice(int snippetId) { View()->JoinPractice->TryShow(snippetId); }

} // namespace Zorvik
