#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"

namespace Zorvik {

// Both are commands of the fight's context, for its present round.

// A lack of diamonds is left for the caller to show.
class RequestReviveCommand : public RequestCommand<void> {
public:
    RequestReviveCommand()
        : RequestCommand({.overlay = true, .toast = true, .untoasted = {HttpErrorCode::DiamondNotEnough}}) {}

private:
    Task<CommonResult<>> Request() override;
};

class RequestGiveUpReviveCommand : public RequestCommand<void> {
public:
    RequestGiveUpReviveCommand() : RequestCommand(Manners::Shown) {}

private:
    Task<CommonResult<>> Request() override;
};

} // namespace Zorvik
