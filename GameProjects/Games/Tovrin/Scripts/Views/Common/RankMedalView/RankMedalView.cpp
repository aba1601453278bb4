/*
 * Shows medal, name and stars, and animates the way from one state to the next. _starStruct is the
 * state on show: SetStarCount sets it without motion, and IncrementStarCount compares it with the
 * new one to choose promotion, demotion or a mere change of stars. PhaseSequenceComplete ends
 * whatever plays and puts alpha, place and scale back, so that a new level can be set on a clean
 * medal.
 */
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalView.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"

namespace Tovrin {

namespace {

// Orders the levels, whatever their stars.
std::pair<int, int> Standing(const RankMedalLevel& level) {
    // The sub-level is negated because Ⅰ is the best. Gold Ⅱ gives (3, -2) and beats gold Ⅲ with
    // (3, -3), while silver Ⅰ with (2, -1) is below both.
    auto tier = RankDefinition::Of(level.LevelResource);
    return {tier.LevelIndex, tier.IsKing() ? 0 : -level.LevelResource.small_level};
}

} // namespace

void RankMedalView::Awake() { _entrance->InitOriginalPositions(_phaseAElements); }

void RankMedalView::SetStarCount(const RankMedalLevel& level) {
    LevelStarGroup->SetStarCount(level.stars, level.maxStars, IsKing(level));
    ShowMedalAndName(level);
    _starStruct = level;
    _content->SetActive(true);
}

void RankMedalView::ShowMedalAndName(const RankMedalLevel& level) {
    auto& resource = level.LevelResource;
    auto tier = RankDefinition::Of(resource);
    Medal->LevelId = level.LevelId;
    Medal->SetMedalResource(std::string(tier.TemplateName));
    RankName->SetData(resource.name.GetTip(), tier.SmallName(resource.small_level));
}

Task<> RankMedalView::IncrementStarCount(RankMedalLevel newState) {
    // Before the first SetStarCount there is no state to start from.
    if (!_starStruct) co_return;
    auto token = _change.Renew({Token()});
    // Signed, so 3 stars to 2 gives -1. It counts only within the same standing, as stars of
    // different levels do not compare.
    int gain = newState.stars - _starStruct->stars;
    if (Standing(newState) > Standing(*_starStruct))
        co_await Upgrade(newState, token);
    else if (Standing(newState) < Standing(*_starStruct))
        co_await Downgrade(newState, token);
    else if (gain != 0 && IsKing(newState))
        co_await LevelStarGroup->KingIncrementStar(gain, token);
    else if (gain != 0)
        co_await LevelStarGroup->LevelIncrementStar(gain, newState.stars, token);
    // Downgrade has already stored the state through SetStarCount; after the other branches it is
    // recorded only here.
    _starStruct = newState;
}

Task<> RankMedalView::Upgrade(RankMedalLevel newState, CancellationToken token) {
    Medal->UpgradePlayAnimation();
    co_await FadeAll(0, 0.3, Ease::OutQuad)
        .Join(Tweens::Scale(Medal, 0.8, 0.3))
        .AppendInterval(0.2)
        .Wait(token, OnCancel::StopAndCancel);

    // Swapped while all three groups are at alpha 0, so the change is not seen. The stars begin at
    // 0 because the first is added with its own motion at the end.
    ShowMedalAndName(newState);
    LevelStarGroup->SetStarCount(0, newState.maxStars, IsKing(newState));
    PlaySound(EAudioName::RankingPage_SeasonSettlement);
    // The medal grows from 0.8 to 1.5 and settles at 1, and name and stars fade in as it settles.
    co_await Sequence::Create(this)
        .Append(Tweens::Fade(Medal->GroupAlpha, 1, 0.5))
        .Join(Tweens::Scale(Medal, 1.5, 0.5))
        .Append(Tweens::Scale(Medal, 1, 0.2).SetEase(Ease::OutBack))
        .Join(Tweens::Fade(RankName->GroupAlpha, 1, 0.5))
        .Join(Tweens::Fade(LevelStarGroup->GroupAlpha, 1, 0.5))
        .Wait(token, OnCancel::StopAndCancel);

    if (IsKing(newState))
        co_await LevelStarGroup->KingIncrementStar(1, token);
    else
        co_await LevelStarGroup->AddStar(1, newState.stars, token);
}

Task<> RankMedalView::Downgrade(RankMedalLevel newState, CancellationToken token) {
    // _starStruct still holds the old level here, so the loss plays on the old medal: with 1 star,
    // AddStar gets -1 and 0. With none there is nothing to take, and the shaking starts at once.
    if (IsKing(*_starStruct))
        co_await LevelStarGroup->KingDowngradeToLevel(token);
    else if (_starStruct->stars > 0)
        co_await LevelStarGroup->AddStar(-1, _starStruct->stars - 1, token);

    auto fall = Sequence::Create(this);
    for (float x : {10, -10, 0}) fall.Append(Tweens::SlideX(Medal, x, 0.1));
    co_await fall.Append(FadeAll(0, 0.4, Ease::InQuad))
        .Join(Tweens::SlideY(Medal, -80, 0.4).SetEase(Ease::InQuad))
        .AppendInterval(0.2)
        .Wait(token, OnCancel::StopAndCancel);

    SetStarCount(newState);
    // The fall left the medal at -80, so it goes back before it fades in.
    Medal->GetTransform()->SetAnchoredPosition({});
    co_await FadeAll(1, 0.3, Ease::OutQuad).Wait(token, OnCancel::StopAndCancel);
}

Sequence RankMedalView::FadeAll(float alpha, double seconds, Ease ease) {
    // All three fades start at 0 and run side by side. Callers chain further tweens onto the
    // sequence.
    auto fade = Sequence::Create(this);
    for (auto group : {Medal->GroupAlpha, RankName->GroupAlpha, LevelStarGroup->GroupAlpha})
        fade.Insert(0, Tweens::Fade(group, alpha, seconds).SetEase(ease));
    return fade;
}

void RankMedalView::InitializeAllElements() {
    for (auto& element : _phaseAElements) _entrance->InitializeElementState(element, _phaseAElements);
}

Task<> RankMedalView::PlayPhaseA(CancellationToken token) {
    // An entrance still playing would move the same elements as the new one.
    _phaseASequence.Kill();
    _phaseASequence = _entrance->PlayEntrance(_phaseAElements, this);
    return _phaseASequence.Wait(token, OnCancel::Stop);
}

void RankMedalView::PhaseSequenceComplete() {
    // The order matters: cancelling stops a change wherever it is, say with the medal at -40 and
    // half faded, so the resets must come after it.
    _phaseASequence.Complete(TimedCallbacks::Run);
    _change.Cancel();
    // Zero seconds and completed on the spot, so the alpha is 1 before this method returns.
    FadeAll(1, 0, Ease::Linear).Complete();
    Medal->GetTransform()->SetAnchoredPosition({});
    Medal->GetTransform()->SetLocalScale({1, 1, 1});
}

} // namespace Tovrin
