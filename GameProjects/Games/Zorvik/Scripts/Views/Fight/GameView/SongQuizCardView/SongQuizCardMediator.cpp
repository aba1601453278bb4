/*
 * Runs the quiz card from the question to its revealed answer. RefreshView keeps the question in
 * _info and fills the card; a tap comes back through OnSubmitAnswer, which locks the card with
 * _isSubmitting until the request fails or a question is shown anew. AnnounceAnswer later waits
 * for its time and marks the options that are already there, so a question must have been shown
 * first. _linkCt is renewed by a question and by an announcement, and cancelled when the card is
 * disabled.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/OptionItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SubmitSongQuizAnswerCommand.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// Changes only the height, so the mark keeps its own column beside the options.
void MoveToHeightOf(const Ref<OptionItem>& option, Ref<Transform> mark) {
    Vec3 position = mark->Position();
    mark->SetPosition({position.x, option->GetTransform()->Position().y, position.z});
}

// An id below 1 means that nothing was chosen: 0 against 3 is NotChosen, 2 against 3 is Wrong, 3
// against 3 is Right.
ELocalAudioName SoundOfAnswer(int submittedId, int correctId) {
    if (submittedId < 1) return ELocalAudioName::GuessSongNotChosen;
    return submittedId == correctId ? ELocalAudioName::GuessSongRight : ELocalAudioName::GuessSongWrong;
}

} // namespace

void SongQuizCardMediator::OnLoaded() {
    ChallengeMediatorBase::OnLoaded();
    // Inactive children are included, as a hidden item would otherwise be missing for good: the
    // lists are gathered only here.
    _optionItems = View()->OptionList->GetAllInChildren<OptionItem>(Search::IncludeInactive);
    _challengeProgressItems = View()->ProgressList->GetAllInChildren<ChallengeProgressItem>(Search::IncludeInactive);
    _userPortraitMediator =
        ViewHelper::ConnectMediator<CommonUserPortraitMediator>(Self(), View()->CommonUserPortraitView, false, false);
}

void SongQuizCardMediator::OnDisable() {
    ChallengeMediatorBase::OnDisable();
    _linkCt.Cancel();
}

std::string SongQuizCardMediator::GetCategoryTypeLanguage(IM_SubjectCategoryType categoryType) {
    using enum IM_SubjectCategoryType;
    switch (categoryType) {
    case guide: return Game::Text(LanguageKey::NameSong);
    case prelude: return Game::Text(LanguageKey::NameByIntro);
    case acapella:
    case ai: return Game::Text(LanguageKey::NameByTune);
    case lyricAudio: return Game::Text(LanguageKey::NameByLine);
    case firstWord: return Game::Text(LanguageKey::NameByStart);
    case fillBlank: return Game::Text(LanguageKey::FillBlank);
    }
    // A category without a case shows this text as the card's title.
    return "[题型多语言缺失]";
}

Held<PlayerData> SongQuizCardMediator::Answerer() const {
    auto answerer = ZorvikFightModel::Ins()->GetPlayerData(_info.userId);
    if (!answerer) ZorvikFightLog::UserIdError(_info.userId);
    return answerer;
}

void SongQuizCardMediator::RefreshView(const IM_SongquizProgressInfo& info, CancellationToken token) {
    _info = info;
    // Without a preparation time the question opens at its start. The value is both the start of
    // the countdown and the earliest moment at which OnSubmitAnswer takes a tap.
    if (_info.prepareEndTime <= 0) _info.prepareEndTime = _info.startTime;
    _isSubmitting = false;
    // Linked to the caller's token and the card's own, so either can end what runs for this
    // question.
    auto link = _linkCt.Renew({token, Token()});
    View()->CorrectAnswerTag->Owner()->SetActive(false);
    View()->ShowLoading(false);
    auto answerer = Answerer();
    if (!answerer) return;

    _userPortraitMediator->Show(answerer->User().portrait, {}, true);
    // Filled now but kept hidden until MarkAnswer knows which option it belongs beside.
    _userPortraitMediator->SetVisible(false);
    View()->Text_Progress->SetText(Format("{}/{}", _info.subjectSeq, _info.totalSubjectNum));
    ChallengeMediatorBase::RefreshView({.title = GetCategoryTypeLanguage(_info.subject.category),
                                        .portrait = answerer->User().portrait,
                                        .startTime = _info.prepareEndTime,
                                        .endTime = _info.endTime,
                                        .isHighlightText = answerer->IsSelf()},
                                       link);
    ShowQuestion();
    ShowOptions();
}

void SongQuizCardMediator::ShowQuestion() {
    bool isFillBlank = _info.subject.category == IM_SubjectCategoryType::fillBlank;
    View()->FillBlank->SetActive(isFillBlank);
    View()->ListenSong->SetActive(!isFillBlank);
    if (!isFillBlank) return;

    const auto& lines = _info.subject.texts;
    // The card is kept, with its old lines, rather than closed: the options can still be answered.
    if (lines.empty()) return ZorvikFightLog::Error("服务器下发的subject.texts数据异常！");
    View()->Text_FirstLine->SetText(lines[0]);
    View()->Text_SecondLine->Owner()->SetActive(lines.size() > 1);
    if (lines.size() > 1) View()->Text_SecondLine->SetText(lines[1]);
}

// Also called after a failed submission, where SetData brings back the taps and the full text that
// RefreshSelect had faded.
void SongQuizCardMediator::ShowOptions() {
    const auto& answers = _info.subject.answers;
    for (size_t i = 0; i < _optionItems.size(); ++i) {
        // Items beyond the answers get the id -1 and no text. With three answers and four items,
        // the fourth is such a blank, and its tap never reaches OnSubmitAnswer.
        _optionItems[i]->SetData(_info.userId == Game::UserId(),
                                 i < answers.size() ? answers[i] : IM_SongquizAnswerInfo{-1, ""},
                                 [this](const auto& answer) { Forget(OnSubmitAnswer(answer.answerId)); });
    }
}

// The info is taken by value because it must outlast the fade out, when the caller's copy may be
// gone.
Task<> SongQuizCardMediator::ShowUpdateSubjectTween(IM_SongquizProgressInfo info, CancellationToken token) {
    co_await Quiet(HideTween(token));
    // A snapshot, or the fight's end, has taken over.
    if (token.IsCancelled()) co_return;
    RefreshView(info, token);
    co_await Quiet(ShowTween(token));
}

Task<> SongQuizCardMediator::OnSubmitAnswer(int answerId) {
    if (_isSubmitting || ZorvikFightModel::Ins()->ChallengeProcess != ZorvikChallengeProcess::SongGuessing) co_return;
    // Turned away before _isSubmitting is set, so a tap that comes too early does not use up the
    // answer. With an end at 1000, 999 is refused and 1000 is taken.
    if (int64_t now = TimeHelper::TimestampMs(); now < _info.prepareEndTime)
        co_return ZorvikFightLog::TimeNotStart(Tag, now, _info.prepareEndTime);

    _isSubmitting = true;
    for (auto& option : _optionItems) {
        option->RefreshSelect(answerId);
        if (option->AnswerInfo().answerId == answerId) MoveToHeightOf(option, View()->SubmitLoading);
    }
    View()->ShowLoading(true);

    // Taken before the wait, so it stays the token of the question that was answered, even if
    // _linkCt is renewed meanwhile.
    auto question = _linkCt.Token();
    auto result = co_await Fight::Command<SubmitSongQuizAnswerCommand>(Token())->Execute(_info.subjectSeq, answerId);
    // After a success the card stays locked and waits for the announcement. After a failure it is
    // opened again, unless its question has ended, when the reset would disturb what is shown now.
    if (result.IsSuccess() || question.IsCancelled()) co_return;
    _isSubmitting = false;
    ShowOptions();
    View()->ShowLoading(false);
}

void SongQuizCardMediator::RefreshAnnounceAnswer() {
    auto model = ZorvikFightModel::Ins();
    if (auto answer = model->GetEventInfo<IM_SongquizAnnounceAnswerEvent>(IMEventType::songquizAnnounceAnswer))
        Forget(AnnounceAnswer(answer));
}

Task<> SongQuizCardMediator::AnnounceAnswer(Held<IM_SongquizAnnounceAnswerEvent> answer) {
    auto answerer = Answerer();
    if (!answerer) co_return;
    auto link = _linkCt.Renew({FightManager::Ins()->Token(), Token()});
    // Calls the base directly, as the card's own RefreshView would reset the options that are
    // about to be marked.
    ChallengeMediatorBase::RefreshView({.title = Game::Text(LanguageKey::AnswerRevealed),
                                        .portrait = answerer->User().portrait,
                                        .startTime = answer->startTime,
                                        .endTime = answer->endTime,
                                        .isHighlightText = answerer->IsSelf()},
                                       link);
    HideCountdown();
    View()->ShowLoading(false);

    // If the time has already passed, the answer is marked at once.
    if (TimeHelper::TimestampMs() < answer->startTime) co_await WaitForServerTime(answer->startTime, link);
    PlaySound(SoundOfAnswer(answer->submittedAnswerId, answer->correctAnswerId));
    MarkAnswer(answer->submittedAnswerId, answer->correctAnswerId);
}

void SongQuizCardMediator::MarkAnswer(int submittedId, int correctId) {
    for (auto& option : _optionItems) {
        option->RefreshCorrect(submittedId, correctId);
        int answerId = option->AnswerInfo().answerId;
        // The player's choice goes first. With 2 submitted and 3 correct, the portrait stands
        // beside 2 and the tag beside 3; with 3 and 3 the portrait stands there alone and the tag
        // stays hidden.
        if (answerId == submittedId) {
            MoveToHeightOf(option, View()->CommonUserPortraitView->GetTransform());
            _userPortraitMediator->SetVisible(true);
        } else if (answerId == correctId) {
            MoveToHeightOf(option, View()->CorrectAnswerTag);
            View()->CorrectAnswerTag->Owner()->SetActive(true);
        }
    }
}

void SongQuizCardMediator::RefreshChallengeProgress(CancellationToken token, bool isPlayTween) {
    auto model = ZorvikFightModel::Ins();
    // Without an update in the frame the marks stay as they are.
    if (auto update = model->GetEventInfo<IM_SongquizCardUpdateEvent>(IMEventType::songquizCardUpdate))
        RefreshChallengeProgress(update->subjectNumOfSuccess, update->correctSubjectNum, token, isPlayTween);
}

void SongQuizCardMediator::RefreshChallengeProgress(int subjectTotal, int correctSubjectNum, CancellationToken token,
                                                    bool isPlayTween) {
    for (int i = 0; i < std::ssize(_challengeProgressItems); ++i) {
        auto mark = _challengeProgressItems[i];
        mark->Show(i < subjectTotal);
        // The smaller number counts, so no hidden mark is lit. With a total of 3 and 2 correct,
        // marks 0 and 1 are lit, 2 is shown unlit, and those from 3 on are hidden.
        if (i >= std::min(subjectTotal, correctSubjectNum))
            mark->ShowProgress(false);
        else if (!mark->IsShowProgress())
            Forget(mark->PlayShowProgressTween(token, isPlayTween));
    }
}

} // namespace Zorvik
