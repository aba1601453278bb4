#pragma once
#include "GameLauncher/Command/RequestCommand.h"

namespace Zorvik {

// An answer that comes too late is toasted like any refusal, but counts as given.
class SubmitSongQuizAnswerCommand : public RequestCommand<void, int, int> {
public:
    SubmitSongQuizAnswerCommand() : RequestCommand(Manners::Shown) {}

private:
    Task<CommonResult<>> Request(int subjectSeq, int answerId) override;
};

} // namespace Zorvik
