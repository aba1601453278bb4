/*
 * Ends a round: the user's points fly to the corner, both totals count up, and the right card is
 * left alone on the board. The fade-out comes before the totals, and the totals are brought up to
 * date even when the token has been cancelled. In a replay the fades are completed on the spot and
 * nothing is waited for. The effect to be hidden is the one that the result animation has left in
 * the scoreboard panel.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizView.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

Task<> SongQuizView::PlayScoreboardFadeOutAnimation(CancellationToken token) {
    StagePanel->ShowWaitText(LanguageKey::WaitingForRivalScore, false);
    bool isReplay = IsSnapshotRecovery();
    if (isReplay) {
        // Completing has to run the timed callbacks as well, since the result's effect is hidden
        // by one of them.
        FadeOutScoreboard().Complete(TimedCallbacks::Run);
    } else {
        bool hasPoints = ScoreboardPanel->ShownTotal() > 0;
        // Quiet keeps a cancelled wait from ending this task here, before the totals are set. With
        // a total of 0 or less nothing flies.
        if (hasPoints) co_await Quiet(PlaySelfTotalScoreFlyAnimation(token));
        if (!token.IsCancelled()) FadeOutScoreboard();
        if (hasPoints) co_await Quiet(Wait::Seconds(0.4, token));
    }
    // The totals must be right even if the next round has cut in.
    if (IsDestroyed()) co_await CancelledTask();
    PlaySelfScoreRollAnimation(TopPanel->LeftPlayerInfoUi);
    PlaySelfScoreRollAnimation(TopPanel->RightPlayerInfoUi);
    // After a cancellation this wait ends the task as cancelled, but by then both counts are
    // running.
    if (!isReplay) co_await Wait::Seconds(0.8, token);
}

Sequence SongQuizView::FadeOutScoreboard() {
    auto fade = Board::NewSequence(this, EnumViewAnimName::PlayScoreboardFadeOutAnimation);
    fade.Insert(0.25, Tweens::Fade(ScoreboardPanel->ScoreColumnGroup, 0, 0.3))
        .Join(Tweens::Fade(ScoreboardPanel->BlurImage, 0, 0.3))
        .Join(Tweens::Fade(ScoreboardPanel->TotalScoreInfoItem->Content, 0, 0.3));
    if (auto effect = ScoreboardPanel->CurParticleSystem)
        fade.InsertCallback(0.25, [effect] { Board::Show(effect, false); });
    return fade;
}

Task<> SongQuizView::PlaySelfTotalScoreFlyAnimation(CancellationToken token) {
    auto total = ScoreboardPanel->TotalScoreInfoItem->TotalScoreUI->TotalScoreText;
    auto copy = OtherPanel->TotalScoreCopyText;
    auto burst = OtherPanel->TX_defenzengjiatishi_UI;
    copy->GetTransform()->SetPosition(total->GetTransform()->Position());
    copy->SetText(total->GetText());
    copy->SetColor(total->GetColor());
    Board::Show(copy);
    // The copy takes the place of the real text, which is made transparent so that the number
    // isn't seen twice.
    total->GetOrAdd<CanvasGroup>()->SetAlpha(0);

    Vec3 target = TopPanel->LeftPlayerInfoUi->ScoreScaleNode->Position();
    Board::NewSequence(this, EnumViewAnimName::PlayAnswerRevealAnimation)
        .Insert(0, Tweens::MoveY(copy, target.y, 0.8).SetEase(Ease::InCubic))
        .Insert(0.2, Tweens::MoveX(copy, target.x, 0.6).SetEase(Ease::InCubic))
        .InsertCallback(0.8, [copy, burst, target] {
            Board::Show(copy, false);
            burst->GetTransform()->SetPosition(target);
            Board::PlayEffect(burst);
            Board::PlayLocalSound(EAudioName::GamePlayPage_TotalScore_Add);
        });
    return Wait::Seconds(0.4, token);
}

void SongQuizView::PlaySelfScoreRollAnimation(Ref<PlayerInfoUI> playerInfo) {
    auto node = playerInfo->ScoreScaleNode;
    // Finishes a count that is still running. The shown score is then that count's end, and the
    // new count doesn't start from a number in between.
    Tweens::Complete(node);
    auto count = Tweens::Value(node, playerInfo->ShownScore(), playerInfo->NewScore(), 0.5,
                               [playerInfo](int score) { playerInfo->ShowScore(score); });
    // The node swells as the count begins and again as it ends. The second pulse is over at 0.7
    // seconds, within the caller's wait of 0.8.
    auto roll = Sequence::Create(node).Append(count);
    for (double pulse : {0.0, 0.5})
        roll.Insert(pulse, Tweens::Scale(node, 1.1, 0.1)).Insert(pulse + 0.1, Tweens::Scale(node, 1, 0.1));
}

Task<> SongQuizView::PlayAnswerRevealAnimation(CancellationToken token) {
    auto group = AnswerPanel->ChooseAnswerGroup;
    auto& cards = group->AnswerItemList();
    auto right = group->FindCard(group->LastAnswerId());
    // Without the right card there is nothing to leave standing, so the task ends as cancelled and
    // the board stays as it is.
    if (!right) {
        Log::Error(SongQuizViewDefines::FightLogTag, "正确答案同步时为null,取消此动画(可能答案项未正确出现)");
        return CancelledTask();
    }
    right->SetOptionsType(EnumAnswerOptionsType::GreenOptions);
    StagePanel->LeftContent->PlayAnimationForElfControl(EElfAnimationType::_idle);
    StagePanel->RightContent->PlayAnimationForElfControl(EElfAnimationType::_idle);

    auto single = Board::NewSequence(this, EnumViewAnimName::PlayAnswerRevealAnimation);
    for (auto& card : cards)
        if (card != right) single.Insert(0, Tweens::Fade(card->Content, 0, 0.3));
    // The right card moves to the first card's place. If it is the first, it ends where it began.
    Vec3 top = cards.front()->GetTransform()->Position();
    single.Insert(0.5, Tweens::Move(right->Content, top, 0.35).SetEase(Ease::OutBack));

    bool isReplay = IsSnapshotRecovery();
    if (isReplay) {
        single.Complete();
        Board::Kill(EnumViewAnimName::PlayScoreboardAnimation);
        Board::Kill(EnumViewAnimName::PlayScoreboardFadeOutAnimation);
        Board::Kill(EnumViewAnimName::PlayScoreboardAnimation_Other);
    }
    // A sequence of its own, so that completing the one above in a replay doesn't take the
    // question away at once. In a replay the task is already complete and this fade still follows
    // 2 seconds later. Otherwise it ends with the wait: 2.45 + 0.2 = 2.65.
    Board::NewSequence(this, EnumViewAnimName::PlayAnswerRevealAnimation)
        .Insert(isReplay ? 2 : 2.45, Tweens::Fade(AnswerPanel->RaiseQuestionUi->Content, 0, 0.2))
        .Join(Tweens::Fade(group->Content, 0, 0.2));
    return isReplay ? CompletedTask() : Wait::Seconds(2.65, token);
}

} // namespace Tovrin
