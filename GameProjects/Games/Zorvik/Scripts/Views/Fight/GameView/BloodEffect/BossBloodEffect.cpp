/*
 * Plays a drain of the boss's HP that may run through several stages in one go. A single tween
 * carries a progress from 0 to 1, and each step finds the segment it falls in, sets the top fill
 * and the HP text from it, and pops the stage label as stages are cleared. Two counters remember
 * how far the running drain has got, so they are reset before its tween starts. A refresh without
 * a tween also places the markers of the teams ahead.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BossBloodEffect.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankPreviousItem.h"
#include "engine/motion/Tweens.h"
#include <cmath>

namespace Zorvik {

// A segment of almost no width counts as done, which avoids dividing by zero. For one from 0.25 to
// 0.75, a progress of 0.5 gives 0.5, and 0.9 is clamped to 1.
float BossBloodEffect::ContinuousDrainSegment::ShareAt(float progress) const {
    float span = progressEnd - progressStart;
    return span <= 0.0001f ? 1 : std::clamp((progress - progressStart) / span, 0.f, 1.f);
}

void BossBloodEffect::Awake() {
    BloodEffectBase::Awake();
    SetHpSliderNextTopColor("");
    // Read once, before a jolt can move the target, so that each jolt is given the same rest
    // position.
    if (ShakeTarget) _shakeRest = ShakeTarget->AnchoredPosition();
}

void BossBloodEffect::RefreshView(int64_t stageCurrentHp, int64_t stageMaxHp) {
    BloodEffectBase::RefreshView(stageCurrentHp, stageMaxHp);
    UpdateBloodUser(stageMaxHp);
}

void BossBloodEffect::SetHpSliderNextTopColor(const std::string& color) {
    if (!HpSliderNextTop) return;
    auto parsed = Color::Parse(color);
    if (parsed) HpSliderNextTop->SetColor(*parsed);
    HpSliderNextTop->Owner()->SetActive(parsed.has_value());
}

void BossBloodEffect::UpdateBloodUser(int64_t stageMaxHp) {
    PlaceMarker(FriendsRankPreviousItem, PlayRankType::FriendsRank, stageMaxHp);
    PlaceMarker(TotalRankPreviousItem, PlayRankType::TotalRank, stageMaxHp);
}

void BossBloodEffect::PlaceMarker(Ref<RankPreviousItem> marker, PlayRankType board, int64_t stageMaxHp) {
    auto model = ZorvikFightModel::Ins();
    // Off endless levels the -1 fails the range check below, so the marker is hidden.
    int64_t damage = model->LevelData->IsEndless() ? model->GetPreviousRankDataCurrentBossStageHp(board) : -1;
    auto ahead = damage >= 0 && damage <= stageMaxHp ? model->GetPreviousRankData(board) : std::nullopt;
    marker->Show(ahead.has_value());
    // The x falls from half the bar's width at a share of 0 to minus half at a share of 1. With a
    // width of 400 and a share of 0.25 it is 100.
    if (ahead)
        marker->Refresh(HpSliderTop->GetTransform()->Size().x * (0.5f - HpShare(damage, stageMaxHp)), ahead->userPair);
}

Sequence BossBloodEffect::ShowDamageTween(int64_t damage) {
    auto floating = FloatDamage(damage, {.move = 4, .fadeIn = 0.3, .fadeOutDelay = 2.2, .fadeOut = 1.5});
    // Inserted at 0, the shrinking from three times the size runs alongside the 0.3 s fade-in.
    return floating.Insert(0, Tweens::Scale(Text_Damage, 1, 0.3).From(3).SetEase(Ease::OutCubic));
}

Sequence BossBloodEffect::ShowHpChangeTween(Drain segments, float finalFill, bool isBossDie) {
    _segmentsIndex = _poppedSegments = 0;
    // Must be read before the segments are moved into the lambda. After more than one segment the
    // last bar is a new one, so the lag starts from full; otherwise it starts at the higher fill,
    // such as 0.6 for a bottom of 0.6 and a top of 0.5.
    float lagFrom = segments.size() > 1 ? 1 : std::max(HpSliderBottom->FillAmount(), HpSliderTop->FillAmount());
    auto apply = [this, segments = std::move(segments)](float progress) {
        ApplyContinuousDrainProgress(segments, progress);
    };
    auto change = BeginChange(lagFrom, finalFill)
                      .Insert(0, Jolt(ShakeTarget, _shakeRest, 18))
                      .Insert(0, Tweens::Value(this, 0.f, 1.f, 0.6, apply).SetEase(Ease::OutCubic));
    change.OnComplete([this, finalFill, isBossDie] {
        HpSliderTop->SetFillAmount(finalFill);
        if (isBossDie) SetHpSliderNextTopColor("");
    });
    return change;
}

void BossBloodEffect::ApplyContinuousDrainProgress(const Drain& segments, float progress) {
    // Needs at least one segment, as the size minus one would wrap round. The search goes from the
    // end, so on a shared border the later segment wins: with starts at 0 and 0.4, a progress of
    // 0.4 picks the second.
    size_t index = segments.size() - 1;
    while (index > 0 && segments[index].progressStart > progress) --index;
    auto& segment = segments[index];
    // The exchange stores the new index and yields the old one, so the boss's info is updated only
    // on entering another segment.
    if (std::exchange(_segmentsIndex, index) != index)
        if (auto screen = FightScreens::Game()) screen->UpdateBossInfoShow(*segment.stageConfig);

    float share = segment.ShareAt(progress);
    HpSliderTop->SetFillAmount(std::lerp(segment.startFill, segment.endFill, share));
    // Worked out in double, since a float can't hold every whole number above about 16.7 million.
    int64_t hp = std::llrint(std::lerp(double(segment.startTubeHp), double(segment.endTubeHp), double(share)));
    ShowHpText(std::max<int64_t>(hp, 0), segment.stageConfig->StageBlood);

    // The counter lets each cleared stage pop once, and the loop catches up when one step passes
    // several. A segment from 0 to 0.5 pops at a progress of about 0.425.
    for (; _poppedSegments < segments.size(); ++_poppedSegments) {
        auto& next = segments[_poppedSegments];
        if (!next.clearsTubeAtEnd || next.ShareAt(progress) < 0.85f) break;
        Tweens::Scale(Text_Stage, 1, 1).From(4).SetEase(Ease::OutCubic);
    }
}

} // namespace Zorvik
