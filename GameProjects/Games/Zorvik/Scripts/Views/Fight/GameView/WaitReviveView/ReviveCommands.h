#pragma once
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/RoundCall.h"

namespace Zorvik {

// A lack of diamonds is left for the caller to show.
class RequestReviveCommand
    : public RoundCall<&FightApiService::Revive,
                       RequestManners{.overlay = true, .toast = true, .untoasted = {HttpErrorCode::DiamondNotEnough}}> {
};
class RequestGiveUpReviveCommand : public RoundCall<&FightApiService::SkipRevive, Manners::Shown> {};

} // namespace Zorvik
