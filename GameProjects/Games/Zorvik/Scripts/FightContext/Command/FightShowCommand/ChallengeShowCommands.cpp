/*
 * Shows the events of the challenge cards: the singer roulette, the end of a song, card updates
 * and the quiz answer. The usual path is to check the event, move the challenge process in the
 * fight model and then drive the card's screen, so that the screen is drawn after the model has
 * moved. A missing event is logged and changes nothing. The roulette and the song result wait for
 * their animations; the others return at once.
 */
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/ChallengeShowCommands.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include <algorithm>

namespace Zorvik {

Task<> RandomSingerShowCommand::Show(Held<IM_RandomSingerEvent> event, IM_SingerProgressInfo singerProgress,
                                     bool isPlayTween) {
    if (!IsEventPresent(bool(event), "IM_RandomSingerEvent")) co_return;
    // Checked before the process moves, so an empty list leaves the model as it was.
    if (event->singers.empty()) co_return ZorvikFightLog::Error("服务器下发的随机歌手列表为空！");

    ZorvikFightModel::Ins()->SetChallengeProcess(ZorvikChallengeProcess::Selection);
    auto& singer = singerProgress.singer;
    // A chosen singer who is not among the candidates is logged, but the spin still runs with that
    // id.
    if (!std::ranges::count(event->singers, singer.singerId, &IM_SingerInfo::singerId))
        ZorvikFightLog::Error(Format("没有找到选择的歌手id：{}  歌手名：{}", singer.singerId, singer.name.GetTip()));
    co_await Played(FightScreens::SingerCard()->PlayRandomSingersTween(singer.singerId, Token(), isPlayTween));
}

Task<> SingFinishedShowCommand::Show(Held<IM_SingFinishedEvent> event) {
    // The order matters: the user id may be read only once the event is known to exist. An unknown
    // player ends the show before the result appears.
    if (!IsEventPresent(bool(event), "IM_SingFinishedEvent") || !PlayerOfEvent(event->userId)) co_return;
    ZorvikFightModel::Ins()->SetChallengeProcess(ZorvikChallengeProcess::ResultDisplay);
    co_await Played(FightScreens::Singing()->ShowResult(Token()));
}

void ChallengeCardUpdateShowCommand::Show(Held<IM_ChallengeCardUpdateEvent> event, CancellationToken token) {
    if (!IsEventPresent(bool(event), "IM_ChallengeCardUpdateEvent")) return;
    ZorvikFightModel::Ins()->SetChallengeProcess(ZorvikChallengeProcess::ProcessUpdate);
    // Refreshed while the singing screen still shows, so the card does not come up with its old
    // marks.
    FightScreens::ChallengeCard()->RefreshView(token);
    FightScreens::Singing()->Show(false);
    FightScreens::ChallengeCard()->Show(true);
}

void SingerCardUpdateShowCommand::Show(Held<IM_SingerCardUpdateEvent> event, CancellationToken) {
    if (IsEventPresent(bool(event), "IM_SingerCardUpdateEvent"))
        ZorvikFightModel::Ins()->SetChallengeProcess(ZorvikChallengeProcess::ProcessUpdate);
}

void SingerCardGiveUpShowCommand::Show(Held<IM_SingerCardGiveUpEvent> event, CancellationToken) {
    // The lookup is made only for its log entry on an unknown id; the player found is not used.
    if (IsEventPresent(bool(event), "IM_SingerCardGiveUpEvent")) PlayerOfEvent(event->userId);
}

void SongquizCardUpdateShowCommand::Show(Held<IM_SongquizCardUpdateEvent> event, CancellationToken token,
                                         bool isPlayTween) {
    if (!IsEventPresent(bool(event), "IM_SongquizCardUpdateEvent")) return;
    ZorvikFightModel::Ins()->SetChallengeProcess(ZorvikChallengeProcess::ProcessUpdate);
    // The token goes along because the progress animation may run on after this call.
    FightScreens::QuizCard()->RefreshChallengeProgress(token, isPlayTween);
}

void SongquizAnnounceAnswerCommand::Show(Held<IM_SongquizAnnounceAnswerEvent> event) {
    if (!IsEventPresent(bool(event), "IM_SongquizAnnounceAnswerEvent")) return;
    // Set before the refresh, which takes no event and so gets nothing of it from here.
    ZorvikFightModel::Ins()->SetChallengeProcess(ZorvikChallengeProcess::AnswerAnnounced);
    FightScreens::QuizCard()->RefreshAnnounceAnswer();
}

} // namespace Zorvik
