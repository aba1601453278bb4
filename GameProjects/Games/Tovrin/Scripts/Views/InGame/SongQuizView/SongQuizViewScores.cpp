/*
 * Shows how a round was scored: the result, the combo, and the score lines of both sides with the
 * sprites' attacks and skills. Each side runs through its lines twice, once with its own score and
 * again when both scores are known, and a record of the rows already seen keeps a line from coming
 * twice. Each row holds its side up until both its line and its sprites are done. Once the round
 * has reached its reveal, these tasks end as cancelled without showing anything. The two sides
 * also meet in the waiting text, which one sets and the other watches.
 */
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizView.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SubjectSettlementSyncAnimation.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {

// The effect can be null, and the caller checks it before playing. The sound is played either way.
struct ResultShow {
    Ref<ParticleSystem> effect;
    EAudioName sound;
};

// Whatever isn't oops, good or perfect counts as wrong. None would land there too, so the caller
// has to sort it out first.
ResultShow ShowOfResult(const ScoreboardPanel& board) {
    switch (board.EnumAnswerResultType()) {
    case EnumAnswerResultType::oops: return {board.TX_fankui_oops_UI, EAudioName::GamePlayPage_TimeUp};
    case EnumAnswerResultType::good: return {board.TX_fankui_good_UI, EAudioName::GamePlayPage_CorrectAnswer};
    case EnumAnswerResultType::perfect: return {board.TX_fankui_perfect_UI, EAudioName::GamePlayPage_PerfectAnswer};
    default: return {board.TX_fankui_wrong_UI, EAudioName::GamePlayPage_WrongAnswer};
    }
}

} // namespace

Task<> SongQuizView::PlayAnswerResultAnimation(CancellationToken token) {
    // Ends as cancelled, not as complete, so that a caller who awaits it doesn't go on to the next
    // step.
    if (IsAnnounceAnswerStart()) co_await CancelledTask();
    if (ScoreboardPanel->EnumAnswerResultType() == EnumAnswerResultType::None) co_return;
    ScoreboardPanel->SetContentEnable(true);
    auto [effect, sound] = ShowOfResult(*ScoreboardPanel);
    Board::PlayLocalSound(sound);
    // Kept in the panel because the fade-out at the round's end hides the effect from there.
    ScoreboardPanel->CurParticleSystem = effect;
    if (effect)
        Board::PlayEffect(effect);
    else
        Log::Error("PlayAnswerResultAnimation Error, ParticleSystem is Null");

    // Quiet hands the cancellation back as a value. That leaves room to hide the effect before the
    // cancellation is passed on below.
    if (!(co_await Quiet(Wait::Seconds(2.5, token))).Cancelled) co_return;
    if (effect) Board::Show(effect, false);
    co_await CancelledTask();
}

Task<> SongQuizView::PlayComboEffectAnimation(EnumTeamCamp teamCamp, CancellationToken token) {
    if (IsAnnounceAnswerStart()) return CancelledTask();
    auto player = teamCamp == EnumTeamCamp::LeftSolo ? TopPanel->LeftPlayerInfoUi : TopPanel->RightPlayerInfoUi;
    auto combo = StagePanel->PlaceOf(teamCamp)->ComboEffectUI;
    // Both are hidden first, so a combo that rises from low to high doesn't show two effects, and
    // a broken one shows none.
    Board::Hide({player->ComboLowParticle, player->ComboHighParticle});
    if (combo->ComboCount() == 0) return CompletedTask();
    Board::PlayEffect(combo->IsHigh() ? player->ComboHighParticle : player->ComboLowParticle);
    combo->Play();
    return Wait::Seconds(1, token);
}

float SongQuizView::PlayPlayerBigElfShowTimeAnim(EnumTeamCamp teamCamp, EElfAnimationType animationType) {
    bool isAttack = animationType == EElfAnimationType::_attack;
    if (!isAttack && animationType != EElfAnimationType::_selected_skill) return 0;
    bool isLeft = teamCamp == EnumTeamCamp::LeftSolo;
    auto sprite = isLeft ? StagePanel->LeftBigElfControl : StagePanel->RightBigElfControl;
    auto figure = isLeft ? StagePanel->LeftBigElfControlGroup : StagePanel->RightBigElfCanvasGroup;
    auto home = Vec3::From(isLeft ? StagePanel->OriLeftBigElfControlPos() : StagePanel->OriRightBigElfControlPos());
    auto id = isLeft ? EnumViewAnimName::PlayPlayerElfShowTimeAnim : EnumViewAnimName::PlayEnemyElfShowTimeAnim;
    float distance = GetTransform()->Size().x / 2 + 100;
    // Half the view's width and 100 more: with a width of 750 the figure waits 475 to the side of
    // its home.
    auto outside = home + Vec3{isLeft ? -distance : distance, 0, 0};

    // The old sequence hides the figure when it is killed. The kill must therefore come before the
    // figure is shown, or the new show would be invisible.
    Board::Kill(id);
    Board::Show(figure);
    sprite->SetDefaultAnimation(isAttack ? EElfAnimationType::_idle : animationType);
    if (isAttack) sprite->PlayAnimation(animationType, false);

    // With an animation of 2 seconds the figure slides in for 0.5, stays for 2 and leaves in 0.2,
    // so 2.7 is given back.
    float stay = sprite->GetAnimationDuration(animationType), slide = stay / 4;
    return Board::NewSequence(this, id)
        .Append(Tweens::LocalMove(figure, home, slide).From(outside))
        .Join(Tweens::Fade(figure, 1, slide))
        .AppendInterval(stay)
        .Append(Tweens::LocalMove(figure, outside, 0.2))
        .Join(Tweens::Fade(figure, 0, 0.2))
        .OnKill([figure] { Board::Show(figure, false); })
        .Duration();
}

Task<> SongQuizView::PlayScoreboardAnimation(CancellationToken token) {
    if (IsAnnounceAnswerStart()) co_await CancelledTask();
    OpenScoreboard();
    // One column serves both passes, since it remembers which rows it has taken.
    Held<SubjectSettlementSyncAnimation> column = std::make_shared<SubjectSettlementSyncAnimation>();
    column->Init(ScoreboardPanel);
    co_await AddDisplayScoreItem(column, ScoreboardPanel->ScoreItemList(), token);
    StagePanel->ShowWaitText(LanguageKey::WaitingForRivalAnswer, true);

    // The list is read again after this wait, because the rival's score may have added rows to it.
    co_await ScoreboardPanel->UntilBothScored(token);
    co_await AddDisplayScoreItem(column, ScoreboardPanel->ScoreItemList(), token);
    // Gives the total 0.2 seconds for each row before it is updated: five rows make one second.
    co_await Wait::Seconds(0.2 * ScoreboardPanel->ScoreItemList().size(), token);
    ScoreboardPanel->UpdateTotalScore(false);
    co_await Wait::Seconds(0.3, token);
}

void SongQuizView::OpenScoreboard() {
    // Stops an earlier opening, whose tweens would otherwise work on the same plate as the new
    // ones.
    Board::Kill(EnumViewAnimName::PlayScoreboardAnimation);
    ScoreboardPanel->SetContentEnable(true);
    ScoreboardPanel->SetScoreColumnGroupEnable(true);
    ScoreboardPanel->SetTotalScore(0);
    Board::Show(ScoreboardPanel->BlurImage);
    Board::NewSequence(this, EnumViewAnimName::PlayScoreboardAnimation)
        .Append(Tweens::Fade(ScoreboardPanel->BlurImage, 1, 0.3))
        .Join(Tweens::Fade(ScoreboardPanel->TotalScoreInfoItem->Content, 1, 0.3).From(0));
}

// Takes the rows by value: the panel's list may grow while this task waits between two rows, which
// would upset a loop over the list itself.
Task<> SongQuizView::AddDisplayScoreItem(Held<SubjectSettlementSyncAnimation> column, std::vector<Ref<ScoreItem>> rows,
                                         CancellationToken token) {
    for (auto row : rows) {
        if (!column->AddRecordScoreItemForSkillAnimation(row)) continue;
        // A row that isn't to be shown takes no time of its own, but its skill is still played
        // below.
        float shown = row->ItemData().IsShowItem ? column->AddDisplayScoreItem(row) : 0;
        if (shown > 0) Board::PlayLocalSound(EAudioName::GamePlayPage_BottomScoreAdd);
        // The line and the sprites run side by side, and the longer one counts: 0.3 and 2.7
        // seconds make a wait of 2.7.
        co_await Wait::Seconds(std::max(shown, PlaySkillOfRow(*row, EnumTeamCamp::LeftSolo)), token);
    }
}

Task<> SongQuizView::PlayStagePlayerScoreboard(Ref<StagePlayerUI> stagePlayerUi, CancellationToken token) {
    if (IsAnnounceAnswerStart()) co_await CancelledTask();
    // Runs beside the lines under the same token, so it ends with the round even if its text never
    // comes.
    Forget(ShowWaitTargetFinishText(token));
    auto board = stagePlayerUi->MiniScoreboard;
    stagePlayerUi->Content->SetAlpha(1);
    board->MainContent->SetAlpha(1);
    board->DanmakuQueueAnim->InitializeDanmakus(board, EnumViewAnimName::PlayScoreboardAnimation_Other);

    co_await AddDisplayMiniScoreItem(board->DanmakuQueueAnim, board->ScoreItemList(), token);
    co_await ScoreboardPanel->UntilBothScored(token);
    co_await AddDisplayMiniScoreItem(board->DanmakuQueueAnim, board->ScoreItemList(), token);
    co_await Wait::Seconds(0.25, token);
}

Task<> SongQuizView::AddDisplayMiniScoreItem(Ref<DanmakuQueueAnim> queue, std::vector<Ref<ScoreItem>> rows,
                                             CancellationToken token) {
    for (auto row : rows) {
        if (!queue->AddRecordScoreItemForSkillAnimation(row)) continue;
        float shown = row->ItemData().IsShowItem ? queue->AddDisplayScoreItem(row) : 0;
        co_await Wait::Seconds(std::max(shown, PlaySkillOfRow(*row, EnumTeamCamp::RightSolo)), token);
    }
    // The lines can be read for 1.2 seconds after the last one and then leave. The rows of the
    // second pass thus start on a cleared queue.
    co_await Wait::Seconds(1.2, token);
    queue->StartDisappearAllDanmakus();
}

float SongQuizView::PlaySkillOfRow(const ScoreItem& row, EnumTeamCamp owner) {
    auto skill = row.Skill();
    if (!skill || !row.ItemData().IsShowElfAnimation) return 0;
    auto actions = skill->IsSuccess ? skill->GetEffectSuccessActions() : skill->GetEffectFailureActions();

    // A buff is the owner's own doing, so the owner's sprite acts and nobody is hit.
    if (row.ItemData().Reason == EnumDetailItemReasonType::skillBuff) {
        float seconds = StagePanel->PlaceOf(owner)->PlayAnimationForElfControl(actions);
        if (skill->IsSuccess)
            for (auto action : actions) seconds = PlayPlayerBigElfShowTimeAnim(owner, action);
        return seconds;
    }
    // For any other reason the row belongs to the side that was struck, and the sprite that acts
    // is the opponent's.
    auto attacker = owner == EnumTeamCamp::LeftSolo ? EnumTeamCamp::RightSolo : EnumTeamCamp::LeftSolo;
    float attack = StagePanel->PlaceOf(attacker)->PlayAnimationForElfControl(actions);
    if (attack > 0) PlayPlayerBigElfShowTimeAnim(attacker, EElfAnimationType::_attack);
    // The blow lands after the attack, so the two lengths add up: an attack of 1.2 seconds and a
    // hit of 0.8 hold the row for 2.
    return attack + StagePanel->PlaceOf(owner)->PlayAnimationForElfControl(EElfAnimationType::_hitted, attack);
}

// Once the rival has answered, what the user waits for is the rival's lines.
Task<> SongQuizView::ShowWaitTargetFinishText(CancellationToken token) {
    // Polls the text itself, which the user's own scoreboard task sets once its first lines are
    // through. Until then there is nothing to replace.
    auto shown = StagePanel->WaitingText;
    auto waiting = Game::Text(LanguageKey::WaitingForRivalAnswer);
    co_await Wait::Until([shown, waiting] { return shown->GetText() == waiting; }, token);
    // The reveal has already taken the waiting text away, and showing it now would bring it back
    // over the answer.
    if (FightManager::Instance()->CurrentProgress() != EnumStateMachineType::FightPublicAnswerProgress)
        StagePanel->ShowWaitText(LanguageKey::WaitingForRivalScore, true);
}

} // namespace Tovrin
