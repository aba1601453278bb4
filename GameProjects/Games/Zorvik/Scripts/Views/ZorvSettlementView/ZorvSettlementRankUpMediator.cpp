/*
 * Shows one rank popup from its entrance to its removal. Show fills the texts and returns a task
 * that waits for _isGone, while a tap goes through Dismiss to the exit, whose end removes the
 * popup and so sets that flag. Taps count only while _isTween is false, between the end of the
 * entrance and the first accepted tap.
 */
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementRankUpMediator.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void ZorvSettlementRankUpView::FadeIn(std::function<void()> onComplete) {
    EffectCanvasGroup->Owner()->SetActive(true);
    Sequence::Create(this)
        .Append(Tweens::Slide(TextCanvasGroup, {}, EntryDuration).From(Vec2{-EntryOffsetX, 0}).SetEase(Ease::OutCubic))
        .Join(Tweens::Fade(TextCanvasGroup, 1, EntryDuration).From(0))
        .Join(Tweens::Scale(RankType, 1, EntryDuration).From(0).SetEase(Ease::OutBack))
        .OnComplete(std::move(onComplete));
}

void ZorvSettlementRankUpView::FadeOut(std::function<void()> onComplete) {
    // Tweens still tied to this view are killed first, so that they do not pull the same parts
    // against the exit.
    Tweens::Kill(this);
    Sequence::Create(this)
        .Append(Tweens::SlideX(TextCanvasGroup, ExitOffsetX, ExitDuration).SetEase(Ease::InCubic))
        .Join(Tweens::Fade(TextCanvasGroup, 0, ExitDuration).SetEase(Ease::InQuad))
        .Join(Tweens::Scale(RankType, 0, ExitDuration).SetEase(Ease::InBack))
        .Join(Tweens::Fade(EffectCanvasGroup, 0, ExitDuration).SetEase(Ease::InQuad))
        .OnComplete(std::move(onComplete));
}

void ZorvSettlementRankUpMediator::OnLoaded() {
    Keep(View()->MaskBtn->Clicked.Subscribe([this] { Dismiss(); }));
}

Task<> ZorvSettlementRankUpMediator::Show(int rank, const std::string& levelDifficulty, CancellationToken token) {
    using Difficulty = ZorvikDefines::EnumLevelDifficulty;
    // Both "survival" and its number "4" give Survival. Any other difficulty is named Conquest,
    // including an empty one.
    bool isSurvival = ParseEnum<Difficulty>(levelDifficulty) == Difficulty::survival;
    View()->RankText->SetText(std::to_string(rank));
    View()->ModeText->SetText(Game::Text(isSurvival ? LanguageKey::PlaceInSurvival : LanguageKey::PlaceInConquest));
    PlaySound(ELocalAudioName::GetRank);
    _isTween = true;
    View()->FadeIn([this] { _isTween = false; });
    // The wait holds the mediator itself, because _isGone is read after the popup has been
    // removed.
    Held<ZorvSettlementRankUpMediator> self = Self();
    return Wait::Until([self] { return self->_isGone; }, token);
}

void ZorvSettlementRankUpMediator::Dismiss() {
    // The exchange reads the flag and raises it in one step. The first tap after the entrance
    // finds false and starts the exit; the flag is not lowered again, so further taps cannot start
    // a second one.
    if (!std::exchange(_isTween, true)) View()->FadeOut([this] { ViewHelper::Remove(Self()); });
}

} // namespace Zorvik
