#pragma once
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/Views/Fight/RequestCommand/RoundCall.h"

namespace Zorvik {

// A lack of diamonds is left for the caller to show.
class RequestReviveCommand
    : public RoundCall<&FightApiService::Revive, RequestManners{.kind = RequestKind::Changes,
                                                                .overlay = true,
                                                                .toast = true,
                                                                .untoasted = {HttpErrorCode::DiamondNotEnough}}> {};
class RequestGiveUpReviveCommand : public RoundCall<&FightApiService::SkipRevive, Manners::Changes.Shown()> {};

} // namespace Zorvik
