/*
 * Runs the song quiz from its first question to the decision. AskQuestion opens a question with a
 * deadline; Answer or that deadline leads to AnnounceAnswer, which counts the try and, after a
 * pause for the show, asks again or finishes the challenge. The state is in _quiz, whose tries
 * decide when to stop and whose number an answer has to name.
 */
#include "standins/games/zorvik/fight/Fight.h"

namespace StandIns::CatBand::Arena {
namespace {

// The music plays for so long before the answers can be pressed.
constexpr int ListeningSeconds = 1;
// Answer ids start at 1, which leaves 0 free for a question that nobody has answered.
constexpr int NoAnswer = 0;

} // namespace

void Fight::Answer(Seat seat, int64_t questionNumber, int64_t answer) {
    // A late answer gets a refusal of its own: after 2 tries, questions 1 and 2 are closed and
    // number 3 is the open one.
    if (questionNumber >= 1 && questionNumber <= _quiz.tries.made) throw Refused(Refused::QuestionIsClosed);
    Require(IsIn(Phase::Question) && seat == Mover() && questionNumber == _quiz.number);
    Require(answer >= 1 && answer <= Question::AnswerCount);
    AnnounceAnswer(answer);
}

void Fight::OpenQuiz(Show show) {
    _quiz = _setList.Quiz(_battle);
    AskQuestion(std::move(show), QuizReason::playedCard);
}

void Fight::AskQuestion(Show show, QuizReason reason) {
    ++_quiz.number;
    _quiz.question = _setList.NextQuestion(_battle);
    // The listening time is added to the deadline so that it doesn't shorten the time for
    // answering. Running out of time counts as a wrong try.
    Open(Phase::Question, show, ListeningSeconds + Parameter("G_023"), [this] { AnnounceAnswer(NoAnswer); });
    // Waits for queued messages and the show's lead, so that the music doesn't start ahead of its
    // question.
    Later(_outbox.Delay() + show.lead, [this] { PlayInRoom(std::nullopt, _quiz.question.sound); });
    TellQuiz(std::move(show), reason);
}

void Fight::AnnounceAnswer(int answer) {
    bool isRight = answer == _quiz.question.rightAnswer;
    // Counted at once, so that a second answer to this question is refused as closed while the
    // announcement runs.
    _quiz.tries.Count(isRight);
    _battle.Mover().statistics.songquizCorrectNum += isRight;

    Enter(Phase::Announcement);
    double ends = _outbox.Delay() + Shown::Announcement;
    Later(ends, [this] {
        if (_quiz.tries.IsDecided()) return FinishChallenge({}, _quiz.tries.IsWon());
        AskQuestion({.lead = Shown::NextQuestion}, QuizReason::subjectStart);
    });
    Show show;
    show.Add("songquizAnnounceAnswer", Json::Object{{"startTime", TimeIn(_outbox.Delay())},
                                                    {"endTime", TimeIn(ends)},
                                                    {"submittedAnswerId", answer},
                                                    {"correctAnswerId", _quiz.question.rightAnswer}});
    TellQuiz(show, answer == NoAnswer ? QuizReason::timeout : QuizReason::answerSubmitted);
}

void Fight::TellQuiz(Show show, QuizReason reason) {
    auto& question = _quiz.question;
    Json answers;
    for (int id = 0; auto& text : question.answers) answers.Append(Json::Object{{"answerId", ++id}, {"text", text}});
    // The second question of card 123 gets the id 1232; ids stay distinct as long as a card asks
    // fewer than ten. The subject's own answerId stays NoAnswer, and the right one is told only by
    // the announcement's event.
    Json subject = Json::Object{{"subjectId", _battle.now.table.cards[_playedCell].cardId * 10 + _quiz.number},
                                {"texts", Json::From(question.texts)},
                                {"category", int(question.category)},
                                {"answers", answers},
                                {"answerId", NoAnswer}};
    show.Add("songquizCardUpdate",
             Json::Object{{"subjectNumOfSuccess", _quiz.tries.needed}, {"correctSubjectNum", _quiz.tries.good}});
    Tell("SONGQUIZ_PROGRESS", show,
         Timed(Json::Object{{"userId", IdOf(Mover())},
                            {"reason", int(reason)},
                            {"prepareEndTime", _startTime + ListeningSeconds * 1000},
                            {"subjectSeq", _quiz.number},
                            {"totalSubjectNum", _quiz.tries.allowed},
                            {"subject", subject}}));
}

} // namespace StandIns::CatBand::Arena
