#pragma once
#include "Zorvik/Scripts/Views/Fight/RequestCommand/TurnCommand.h"

namespace Zorvik {

// An answer that comes too late is toasted like any refusal, but counts as given.
class SubmitSongQuizAnswerCommand : public TurnCommand<void, int, int> {
    Task<CommonResult<>> Request(int subjectSeq, int answerId) override;
};

} // namespace Zorvik
