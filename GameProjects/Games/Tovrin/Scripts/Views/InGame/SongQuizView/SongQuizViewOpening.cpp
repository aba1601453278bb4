/*
 * Plays a round's opening: the entrance, the change of dealer, the round's banner, the question
 * with the backs of the cards, and the turning of the cards. Each step starts named sequences and
 * gives back a plain wait, so its length is set by that wait and not by the tweens. In a replay a
 * step puts the end state in place directly and is complete at once. The steps build on each
 * other: the banner moves aside for the question, and the cards must have come in before they
 * turn.
 */
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizView.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

Task<> SongQuizView::PlayEnterStartAnimation(CancellationToken token) {
    if (IsSnapshotRecovery()) {
        FinishEntrance();
        return CompletedTask();
    }
    auto entrance = Board::NewSequence(this, EnumViewAnimName::PlayEnterStartAnimation);
    entrance.Insert(0.4, Tweens::Fade(TopPanel->Content, 1, 0.3).From(0));
    // Each sprite is put at the anchored x of -40 or 40, with its own y, and slides home from
    // there between 0.8 and 1.1 seconds.
    for (auto [place, x] : {std::pair{StagePanel->LeftContent, -40.f}, {StagePanel->RightContent, 40.f}}) {
        auto sprite = place->ElfControl->GetTransform();
        sprite->SetAnchoredPosition({x, sprite->AnchoredPosition().y});
        entrance.Insert(0.8, Tweens::Fade(sprite->Get<CanvasGroup>(), 1, 0.3).From(0))
            .Join(Tweens::LocalMove(sprite, Vec3::From(place->OriginalElfLocalPosition()), 0.3));
    }
    // The last tween ends at 1.1 seconds, which leaves 0.9 with the board at rest.
    return Wait::Seconds(2, token);
}

// Puts the entrance's end state in place without tweens. The round report calls it too, so a board
// whose entrance was cut short or left out still has its sprites visible and at home.
void SongQuizView::FinishEntrance() {
    TopPanel->Content->SetAlpha(1);
    for (auto place : {StagePanel->LeftContent, StagePanel->RightContent}) {
        place->ElfControl->Get<CanvasGroup>()->SetAlpha(1);
        place->ElfControl->GetTransform()->SetLocalPosition(Vec3::From(place->OriginalElfLocalPosition()));
    }
}

void SongQuizView::PlayDealerChangeAnimation() {
    // The first round has no earlier dealer to take the mark from, so it is set without animation,
    // as in a replay.
    bool isAtOnce = IsSnapshotRecovery() || FightManager::RoomInfoModel()->RoundsId() == 1;
    auto change = Board::NewSequence(this, EnumViewAnimName::PlayDealerChangeAnimation);
    for (auto player : {TopPanel->LeftPlayerInfoUi, TopPanel->RightPlayerInfoUi}) {
        auto mark = player->DealerImage;
        Board::Straighten(mark);
        if (isAtOnce) {
            // A mark that has faded out still has an alpha of 0, and showing it alone would leave
            // it invisible.
            mark->SetAlpha(1);
            Board::Show(mark, player->IsDealer());
        } else if (player->IsDealer()) {
            // The mark may have been hidden outright by an earlier round, and a fade on a hidden
            // mark would not be seen.
            Board::Show(mark);
            change.Insert(0, Tweens::Fade(mark, 1, 0.3).From(0))
                .Insert(0, Tweens::Scale(mark, 1.2, 0.2).SetEase(Ease::OutBack))
                .Insert(0.3, Tweens::Scale(mark, 1, 0.2).SetEase(Ease::OutBack));
        } else {
            change.Insert(0, Tweens::Fade(mark, 0, 0.2).SetEase(Ease::InQuad))
                .Insert(0, Tweens::Scale(mark, 0, 0.2).SetEase(Ease::InQuad));
        }
    }
}

// Brings sprites and corners to their resting state first, in a replay as well, and then plays the
// banner if the round is live.
Task<> SongQuizView::PlayReportRoundsAnimation(CancellationToken token) {
    bool isReplay = IsSnapshotRecovery();
    StagePanel->LeftContent->PlayAnimationByJoinQueue(isReplay);
    StagePanel->RightContent->PlayAnimationByJoinQueue(isReplay);
    FinishEntrance();
    TopPanel->TimeCountDownUi->UpdateTimeText();
    if (isReplay) {
        OtherPanel->ResetView();
        return CompletedTask();
    }
    // The two banner sequences share this name. The kill stands here, before both, because a kill
    // inside the second would stop the first.
    Board::Kill(EnumViewAnimName::PlayReportRoundsAnimation);
    PlayRoundBanner();
    if (!AnswerPanel->RoundsUi->IsTriggerDwSkill()) PlayBasicScoreBanner();
    return Wait::Seconds(4, token);
}

void SongQuizView::PlayRoundBanner() {
    auto banner = AnswerPanel->RoundsUi;
    // The tip slides in to where it stands now: from an x of 50 it would start at -150.
    float nameX = banner->QuestionNameTip->GetTransform()->AnchoredPosition().x;
    auto jingle = SongQuizViewDefines::Audio::GetAudioName(banner->CategoryType());
    auto show = Board::NewSequence(this, EnumViewAnimName::PlayReportRoundsAnimation);
    show.InsertCallback(0, [banner] { Board::PlayEffect(banner->TX_luncibobao_UI); })
        .Insert(0, Tweens::Fade(banner->RoundsTip, 1, 0.2).From(0))
        .Insert(0, Tweens::Scale(banner->RoundsTip, 1, 0.2).From(0.8))
        .Insert(0, Tweens::SlideX(banner->QuestionNameTip, nameX, 0.3).From(nameX - 200))
        .Insert(0, Tweens::Fade(banner->QuestionNameTip, 1, 0.3).From(0))
        .InsertCallback(0.3, [jingle] { Board::PlayLocalSound(jingle); });
    // Relies on the order of the difficulties: from Difficult upwards the tag is shown.
    if (banner->DifficultyType() < EnumDifficultyType::Difficult) return;

    auto tag = banner->HardTagImage;
    // Four swings of 0.3 seconds, there and back twice, bring the tag to its old angle at 1.5
    // seconds, just when it starts to shrink to its normal size.
    show.Insert(0.3, Tweens::Fade(tag->Get<CanvasGroup>(), 1, 0.5))
        .Insert(0.3, Tweens::RotateZ(tag, 15, 0.3).SetRelative().SetEase(Ease::InOutSine).SetLoops(4, LoopType::Yoyo))
        .Insert(0.3, Tweens::Scale(tag, 1.5, 0.4))
        .Insert(1.5, Tweens::Scale(tag, 1, 0.4).SetEase(Ease::OutBack));
}

void SongQuizView::PlayBasicScoreBanner() {
    auto banner = AnswerPanel->RoundsUi;
    auto show = Board::NewSequence(this, EnumViewAnimName::PlayReportRoundsAnimation);
    show.Insert(0, Tweens::Fade(banner->AddScoreNode, 1, 0.3).SetEase(Ease::OutBack))
        .Insert(0, Tweens::Scale(banner->AddScoreNode, 1, 0.3).SetEase(Ease::OutBack));
    // Without a raise the plate just fades in. With one, the old figure gives way to the new from
    // 0.3 seconds on.
    if (!banner->IsShowIncreasedBasicScoreAnim()) return;

    show.InsertCallback(0.3,
                        [banner] {
                            Board::PlayEffect(banner->TX_defenzengjiatishi_UI);
                            Board::PlayLocalSound(EAudioName::GamePlayPage_RoundScoreAdd);
                        })
        .Insert(0.3, Tweens::Fade(banner->AddBeforeScoreText, 0, 0.2))
        .Insert(0.3, Tweens::Fade(banner->AddAfterScoreText, 1, 0.2))
        .Insert(0.3, Tweens::Scale(banner->AddAfterScoreText, 1, 0.6).From(1.8).SetEase(Ease::OutElastic));
}

Task<> SongQuizView::PlayTransitionQuestionAnimation(CancellationToken token) {
    auto question = AnswerPanel->RaiseQuestionUi;
    auto cards = AnswerPanel->ChooseAnswerGroup;
    question->UpdateView();
    question->ShowLoading(false);
    // The last reveal has faded the whole group out, and the cards would stay invisible whatever
    // their own alpha is.
    cards->Content->SetAlpha(1);
    if (IsSnapshotRecovery()) {
        question->Content->SetAlpha(1);
        return CompletedTask();
    }

    Board::Kill(EnumViewAnimName::PlayTransitionQuestionAnimation);
    auto change = Board::NewSequence(this, EnumViewAnimName::PlayTransitionQuestionAnimation);
    // The move is relative: both nodes end 120 to the left of where they stood, not at x -120.
    for (auto node : {AnswerPanel->RoundsUi->RoundsNode, AnswerPanel->RoundsUi->AddScoreNode})
        change.Insert(0, Tweens::Fade(node, 0, 0.3)).Join(Tweens::LocalMoveX(node, -120, 0.3).SetRelative());
    change.Insert(0, Tweens::Fade(question->Content, 1, 0.5));
    double start = 0;
    for (auto& card : cards->AnswerItemList()) {
        // The cards come in from 200 on the right, each 0.1 seconds after the one before. With
        // four cards the last starts at 0.3 and lands at 0.8.
        change.Insert(start, Tweens::LocalMoveX(card->Content, 0, 0.5).From(200).SetEase(Ease::OutBack))
            .Join(Tweens::Fade(card->Content, 1, 0.5).From(0).SetEase(Ease::Linear));
        start += 0.1;
    }
    return Wait::Seconds(2, token);
}

Task<> SongQuizView::PlayAnswerItemAnimation(CancellationToken token) {
    Board::Kill(EnumViewAnimName::PlayAnswerItemAnimation);
    auto cards = AnswerPanel->ChooseAnswerGroup;
    // Comes before the turn and in a replay too, so that the fronts are up to date when they
    // appear.
    cards->UpdateAnswerView();
    if (IsSnapshotRecovery()) {
        for (auto& card : cards->AnswerItemList()) card->ShowFront();
        return CompletedTask();
    }
    auto flips = Board::NewSequence(this, EnumViewAnimName::PlayAnswerItemAnimation);
    double start = 0;
    for (auto& card : cards->AnswerItemList()) {
        // The turns overlap: with four cards the last begins 0.15 seconds after the first.
        flips.Insert(start, card->Flip());
        start += 0.05;
    }
    return Wait::Seconds(1, token);
}

} // namespace Tovrin
