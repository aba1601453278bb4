#pragma once
#include "Zorvik/Scripts/Views/Fight/RequestCommand/RoundCall.h"

namespace Zorvik {

// Passes the own turn of this round.
class GiveUpPlayCardCommand : public RoundCall<&FightApiService::PlayerSkipRound, Manners::Changes.Shown()> {};

} // namespace Zorvik
