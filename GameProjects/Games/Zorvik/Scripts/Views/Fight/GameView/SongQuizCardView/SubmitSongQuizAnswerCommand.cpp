/*
 * Sends an answer for the fight's present round, and turns the refusal for lateness into a toast
 * and a success.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SubmitSongQuizAnswerCommand.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "kit/net/HttpRequestException.h"

namespace Zorvik {

Task<CommonResult<>> SubmitSongQuizAnswerCommand::Request(int subjectSeq, int answerId) {
    auto model = ZorvikFightModel::Ins();
    try {
        co_await Attach(Fight::Service<FightApiService>()->SubmitSongQuizAnswer(model->RoomId(), model->PlayId(),
                                                                                model->Round(), subjectSeq, answerId),
                        Token());
    } catch (const HttpRequestException& refusal) {
        // Any other refusal is thrown on unchanged, so it does not count as an answer given.
        if (refusal.Errno() != HttpErrorCode::SubmitSongQuizAnswerTimeout) throw;
        Game::ToastText(refusal.Error());
    }
    // Reached after a reply and after a late answer alike, so the caller cannot tell the two
    // apart.
    co_return Success();
}

} // namespace Zorvik
