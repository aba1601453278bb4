#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Quillmarsh {

// Both give whether the server has the report; a failure is logged.

class PostEnterFirstLevelCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

class PostGameDurationCommand : public BaseCommandResultAsync<bool, int> {
    Task<bool> ExecuteCore(int seconds) override;
};

// For whoever ends a level: sends its FightDuration, without waiting.
void ReportFightDuration();

} // namespace Quillmarsh
