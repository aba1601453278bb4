/*
 * Plays the frames of a challenge, from the move that opens it to its result. ShowOpeningMove
 * handles the move of a frame and tells whether it starts a challenge; if so, the frame fills its
 * card first and EnterChallenge then plays the entry, so the screen does not come up empty. Frames
 * without an opening move carry on from the screen that is already up. Each frame sets the
 * challenge process and a deadline when its show has reached the point where the player may act.
 * ChallengeFinishedFrameCommand closes the card, shows the banner, returns to the table and plays
 * the waves and the next turn.
 */
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ChallengeFrameCommands.h"
#include "GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/ChallengeShowCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/RoundShowCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Command/GameAudioCommand/GameAudioCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

namespace {

// Null when the frame brought no move. The frames use that to tell an opening from a continuation.
Held<IM_PlayCardFinishedEvent> MoveOfFrame() {
    return ZorvikFightModel::Ins()->GetEventInfo<IM_PlayCardFinishedEvent>(IMEventType::playCardFinished);
}

// Shows the frame's move, if it has one. True when that opens a challenge: its screen then waits, unseen, for its card.
Task<bool> ShowOpeningMove(CancellationToken token) {
    // The result is true only for a move with trigger 1. Another move is shown just the same but
    // gives false, as does a frame without a move.
    auto move = MoveOfFrame();
    if (!move) co_return false;
    bool opensChallenge = move->eraseTrigger == 1;
    // Set before the move is shown, so that the challenge player is known to what follows, such as
    // the blocking of the seats.
    if (opensChallenge) ZorvikFightModel::Ins()->UpdateCurrentChallengePlayerId();
    co_await Shown(Fight::Command<PlayCardFinishedShowCommand>(token)->Execute(move), token);
    if (!opensChallenge) co_return false;

    // A move without its card is reported, and the challenge opens all the same, without the card
    // details.
    if (IsEventPresent(move->playedCard.has_value(), "IM_CardInfo"))
        FightScreens::Game()->RefreshCardDetailsInfo(*move->playedCard);
    FightScreens::Challenge()->Show(true);
    co_return true;
}

// Expects the card of the challenge to be filled already. The background music goes on through the
// entry tween and is paused after it.
Task<> EnterChallenge(CancellationToken token) {
    ZorvikFightModel::Ins()->SetFightProcess(ZorvikProcess::Challenge);
    co_await Shown(FightScreens::Game()->ShowChallengeStartTween(token), token);
    Game::Command<PauseBgmCommand>()->Execute();
}

// Results other than the three passes, an unknown value among them, get the failure banner.
BroadcastMediator::SingResultType BannerOf(IM_SingResultType result) {
    using enum BroadcastMediator::SingResultType;
    switch (result) {
    case IM_SingResultType::Success: return SingingWin;
    case IM_SingResultType::LowPass: return LowScorePass;
    case IM_SingResultType::Perfect: return HighScorePass;
    default: return SingingFail;
    }
}

} // namespace

// The three parts build on one another: the opening move, the end of a song, and the progress of a
// challenge card. A frame may have several of them, and they are shown in this order before the
// selection starts.
Task<> SelectSnippetFrameCommand::Show() {
    auto model = Model();
    if (co_await ShowOpeningMove(Token())) {
        // ShowOpeningMove has returned true, so the frame has a move. Its card must be there too,
        // or value() throws.
        bool isSingCard = MoveOfFrame()->playedCard.value().cardType == ZorvikCardType::sing;
        co_await (isSingCard ? OpenSingCard() : OpenChallengeCard());
    }
    if (auto sung = model->GetEventInfo<IM_SingFinishedEvent>(IMEventType::singFinished))
        co_await Play<SingFinishedShowCommand>(sung);
    if (model->GetEventInfo(IMEventType::challengeCardUpdate)) {
        model->SetChallengeProcess(ZorvikChallengeProcess::ProcessUpdate);
        // If the move came in this same frame, the card is already up and is just filled again.
        // Without a move the player comes back from singing, and the singing view has to leave
        // first.
        if (MoveOfFrame())
            FightScreens::ChallengeCard()->RefreshView(Info(), Token(), true);
        else
            co_await ReturnToChallengeCard();
    }
    // Set last, so the ProcessUpdate from above holds only while the progress is being shown.
    model->SetChallengeProcess(ZorvikChallengeProcess::Selection);
    // A frame without an end time gets the present moment as its deadline.
    SetDeadline(Info().endTime.value_or(TimeHelper::TimestampMs()));
}

Task<> SelectSnippetFrameCommand::OpenSingCard() {
    // Shown and filled before the entry tween, while the challenge screen around it is still
    // unseen.
    FightScreens::SingCard()->Show(true);
    FightScreens::SingCard()->RefreshView(Info(), Token());
    co_await EnterChallenge(Token());
    int64_t singer = Model()->CurrentChallengePlayerId;
    FightScreens::ChallengeSeats()->SetNonInteractable(singer);
    // The voice speaks to the singer alone. The challenge card below plays it for both players.
    if (singer == Game::UserId()) PlaySound(ELocalAudioName::VoiceSongSel);
}

Task<> SelectSnippetFrameCommand::OpenChallengeCard() {
    FightScreens::ChallengeCard()->Show(true);
    FightScreens::ChallengeCard()->RefreshView(Info(), Token(), true);
    co_await EnterChallenge(Token());
    PlaySound(ELocalAudioName::VoiceSongSel);
}

Task<> SelectSnippetFrameCommand::ReturnToChallengeCard() {
    // The singing view is gone before the challenge card is filled and brought in, so the two do
    // not overlap.
    co_await Played(FightScreens::Singing()->HideTween(Token()));
    FightScreens::ChallengeCard()->RefreshView(Info(), Token(), true);
    co_await Played(FightScreens::ChallengeCard()->ShowTween(Token()));
    // Both seats are opened again, as the singing had blocked the singer's.
    FightScreens::ChallengeSeats()->SetInteractable();
    FightScreens::Details()->Close();
    PlaySound(ELocalAudioName::VoiceSongSel);
}

void StartSingFrameCommand::WriteModel() {
    FightFrameCommand::WriteModel();
    // Done with the model write and not in Show, so the guide vocals are set even if the show ends
    // early because it is late.
    Model()->UpdateGuideVocals(Info().singUserId, Info().guideProp);
}

Task<> StartSingFrameCommand::Show() {
    // The end time itself counts as late: with an end at 10000 and a clock at 10000 the singing is
    // skipped. The deadline is then the present moment, so the game goes on at once.
    if (int64_t now = TimeHelper::TimestampMs(); now >= Info().endTime) {
        ZorvikFightLog::TimeoutError("开始演唱", now, Info().endTime);
        co_return SetDeadline(now);
    }
    bool isSingCard = Info().playedCard.cardType == ZorvikCardType::sing;
    // The chosen snippet is marked on whichever card is up, and stays to be seen until the start
    // time.
    if (Model()->GetEventInfo(IMEventType::snippetSelected))
        isSingCard ? FightScreens::SingCard()->SetResult() : FightScreens::ChallengeCard()->SetResult(true);
    co_await WaitForServerTime(Info().startTime, Token());

    Model()->SetChallengeProcess(ZorvikChallengeProcess::Singing);
    // The card leaves before the singing view is filled and shown. isSingCard must match the card
    // that was opened, or the wrong one would be hidden.
    co_await Played(isSingCard ? FightScreens::SingCard()->HideTween(Token())
                               : FightScreens::ChallengeCard()->HideTween(Token()));
    FightScreens::Singing()->RefreshView(Info(), Token());
    co_await Played(FightScreens::Singing()->ShowTween(Token()));
    // The closing of the details and the voice are for the singer. The partner keeps what is open.
    if (Info().singUserId == Game::UserId()) {
        FightScreens::Details()->Close();
        Cue(ELocalAudioName::VoiceAcapella);
    }
    FightScreens::ChallengeSeats()->SetNonInteractable(Info().singUserId);
    SetDeadline(Info().endTime);
}

// On an opening move the quiz card is filled and its progress set before the entry, so both are in
// place when the screen appears. Later frames just renew the progress.
Task<> SongquizProgressFrameCommand::Show() {
    auto quiz = FightScreens::QuizCard();
    if (co_await ShowOpeningMove(Token())) {
        quiz->Show(true);
        quiz->RefreshView(Info(), Token());
        ShowProgress();
        co_await EnterChallenge(Token());
        FightScreens::ChallengeSeats()->SetNonInteractable(Model()->CurrentChallengePlayerId);
    } else {
        ShowProgress();
    }

    // The answer sets a deadline of its own. If the reason below also starts a guess,
    // BeginGuessing runs later and its deadline replaces this one.
    if (auto answer = Model()->GetEventInfo<IM_SongquizAnnounceAnswerEvent>(IMEventType::songquizAnnounceAnswer)) {
        Fight::Command<SongquizAnnounceAnswerCommand>()->Execute(answer);
        SetDeadline(answer->endTime);
    }
    // Other reasons start no guess, and the process stays as it was.
    if (Info().reason == IM_SongquizProgressReasonType::playedCard) {
        quiz->RefreshView(Info(), Token());
        BeginGuessing();
    } else if (Info().reason == IM_SongquizProgressReasonType::subjectStart) {
        // The change of subject is detached, so the guessing and its deadline begin while the
        // tween is still running.
        Forget(quiz->ShowUpdateSubjectTween(Info(), Token()));
        BeginGuessing();
    }
}

void SongquizProgressFrameCommand::ShowProgress() {
    if (auto update = Model()->GetEventInfo<IM_SongquizCardUpdateEvent>(IMEventType::songquizCardUpdate))
        Fight::Command<SongquizCardUpdateShowCommand>()->Execute(update, Token());
}

void SongquizProgressFrameCommand::BeginGuessing() {
    Model()->SetChallengeProcess(ZorvikChallengeProcess::SongGuessing);
    // The closing of the details and the vibration are for the user who has to guess; the process
    // and the deadline are set on both sides.
    if (Info().userId == Game::UserId()) {
        FightScreens::Details()->Close();
        Vibrate();
    }
    SetDeadline(Info().endTime);
}

Task<> SingerProgressFrameCommand::Show() {
    auto card = FightScreens::SingerCard();
    auto roulette = Model()->GetEventInfo<IM_RandomSingerEvent>(IMEventType::randomSinger);
    // The candidates are put on the card before the entry, so the roulette has something to run
    // over when the screen appears.
    if (co_await ShowOpeningMove(Token())) {
        card->Show(true);
        card->RefreshRandomSingers(roulette, Info(), Token());
        co_await EnterChallenge(Token());
    }
    // Asked after the opening, which takes time of its own. If the start time has come by then,
    // the roulette is left out.
    if (roulette && TimeHelper::TimestampMs() < Info().startTime)
        Forget(Play<RandomSingerShowCommand>(roulette, Info()));
    // The roulette is not awaited. This wait for the start time is what holds the card back while
    // it runs.
    co_await WaitForServerTime(Info().startTime, Token());

    Forget(card->RefreshView(Info(), Token(), true));
    card->Show(true);
    // The voice comes with the frame that brought the move, so later singers of the same challenge
    // start without it.
    if (MoveOfFrame()) Cue(ELocalAudioName::VoiceSingStart);
    SetDeadline(Info().endTime);
}

// Goes from the challenge back to the table under one mask. The card is closed first, because that
// finds the user whom the banner names, and the table must be back before the waves can be shown
// on it.
Task<> ChallengeFinishedFrameCommand::Show() {
    auto mask = GameMaskCommand::Hold("ChallengeFinishedFrameCommand");
    co_await CloseCard();
    auto result = Played(ShowResult());
    // The card leaves while the sign fades, and not after it.
    double leaving = frame.Time() + SingResultStrip::FadeOutTime;
    // Goes on when the banner has finished or its fade time has passed, whichever is first. If
    // FadeOutTime were 0.5 and the frame time 20.0, the card would leave at 20.5 at the latest,
    // with the banner still running beside it.
    co_await Played(Wait::Until([=] { return result.Finished() || frame.Time() >= leaving; }, Token()));
    co_await ReturnToTable();
    co_await ShowWaves(Info().userId);
    // The mask covers the banner, the return and the waves. It is let go here, before the next
    // turn is shown, and not at the end of the show.
    mask.Dispose();

    co_await ShowPlayTurn(false);
    if (auto roundOver = Model()->GetEventInfo<IM_RoundOverEvent>(IMEventType::roundOver)) {
        co_await Play<RoundOverShowCommand>(roundOver);
        // A finished round leaves nothing for the player to do, so the next message is due at
        // once.
        SetDeadline(TimeHelper::TimestampMs());
    }
}

Task<> ChallengeFinishedFrameCommand::CloseCard() {
    auto model = Model();
    if (auto update = model->GetEventInfo<IM_ChallengeCardUpdateEvent>(IMEventType::challengeCardUpdate))
        FightScreens::Singing()->UpdateSingProgress(*update, Token());
    if (model->GetEventInfo(IMEventType::singerCardGiveUp) || model->GetEventInfo(IMEventType::singerCardUpdate)) {
        // Read before the result is set on the card, and kept for ShowResult, which names this
        // user on the banner.
        _singerSuccessUserId = FightScreens::SingerCard()->GetSuccessUserId();
        co_await Played(FightScreens::SingerCard()->SetResult(Token()));
    }
    // Done for each kind of challenge, also for one in which nobody sang.
    Game::Command<StopMidiRecognitionCommand>()->Execute();
}

// This is no coroutine: the seats and the lyrics change at the moment of the call, and the
// banner's task is handed back for the caller to wait on.
Task<> ChallengeFinishedFrameCommand::ShowResult() {
    using enum BroadcastMediator::SingResultType;
    FightScreens::ChallengeSeats()->SetInteractable();
    auto banners = FightScreens::Banners();
    bool isWon = Info().IsSuccess();
    // A finished song has its own grade and singer, so the banner is taken from it and not from
    // the kind of card.
    if (auto sung = Model()->GetEventInfo<IM_SingFinishedEvent>(IMEventType::singFinished)) {
        FightScreens::Singing()->View()->HideLyrics();
        return banners->ShowChallengeResult(isWon, Token(), BannerOf(sung->singResult), sung->userId);
    }
    // A win without a finished song, other than in a quiz, gets the singing banner with the user
    // found in CloseCard.
    if (isWon && Info().playerOrgCard.cardType != ZorvikCardType::songquiz)
        return banners->ShowChallengeResult(true, Token(), SingingWin, _singerSuccessUserId);
    // Quizzes and the remaining failures get a plain banner that names no one, with 0 as the user.
    return banners->ShowChallengeResult(isWon, Token(), None, 0);
}

// Brings back the music, ends the challenge and draws the table. The music resumes before the end
// tween, so it runs under it.
Task<> ChallengeFinishedFrameCommand::ReturnToTable() {
    auto game = FightScreens::Game();
    Game::Command<ResumeBgmCommand>()->Execute();
    Model()->ResetCurrentChallengePlayerId();
    co_await Played(game->ShowChallengeEndTween(Token()));
    if (!Info().IsSuccess()) {
        // The rollback comes before the flight because it gives the card in the hand that the
        // tween needs. The false turns the flight round: the card goes back to the hand, where a
        // played card goes to the table.
        auto handCardId = Model()->PlayCardRollback(Info().userId, Info().playerOrgCard);
        co_await Played(game->PlayOrReturnCardToHandTween(handCardId, Info().playerOrgCard.cardId, false, Token()));
    }
    // The redraw waits for the flight, so the returned card is not seen in its place too early.
    FightScreens::Table()->RefreshView(true);
    FightScreens::Seats()->RefreshView(Token());
}

} // namespace Zorvik
