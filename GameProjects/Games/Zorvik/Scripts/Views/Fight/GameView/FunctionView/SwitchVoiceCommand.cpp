/*
 * Sends the wanted microphone state for the model's room and turns the outcome into a command
 * result.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/SwitchVoiceCommand.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "kit/net/HttpRequestException.h"

namespace Zorvik {

Task<CommonResult<>> SwitchVoiceCommand::Request(bool isOpen) {
    try {
        co_await Attach(Fight::Service<FightApiService>()->SwitchVoice(ZorvikFightModel::Ins()->RoomId(), isOpen),
                        Token());
    } catch (const HttpRequestException& refusal) {
        // Only this refusal becomes a failure result with a toast; any other is thrown on to the
        // caller.
        if (refusal.Errno() != HttpErrorCode::NeedRealNameAuth) throw;
        co_return ReportFailure(refusal, {.kind = RequestKind::Changes, .toast = true});
    }
    co_return Success();
}

} // namespace Zorvik
