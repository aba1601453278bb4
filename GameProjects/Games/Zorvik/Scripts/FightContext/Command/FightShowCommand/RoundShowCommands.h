#pragma once
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/FightShowCommand.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"

namespace Zorvik {

// After a lost round the boss strikes. The event's callback is posted either way.
class RoundOverShowCommand : public FightShowCommand<Held<IM_RoundOverEvent>> {
    Task<> Show(Held<IM_RoundOverEvent> event) override;
};

// The team falls and the revive panel opens, unless it is down already.
class PlayerDyingShowCommand : public InstantShowCommand<const IM_DyingInfo&, CancellationToken> {
    void Show(const IM_DyingInfo& dyingInfo, CancellationToken token) override;
};

// The revive panel goes when both have given up.
class ReviveGiveUpShowCommand : public InstantShowCommand<Held<IM_ReviveGiveUpEvent>> {
    void Show(Held<IM_ReviveGiveUpEvent> event) override;
};

class ReviveShowCommand : public FightShowCommand<Held<IM_ReviveEvent>> {
    Task<> Show(Held<IM_ReviveEvent> event) override;
};

} // namespace Zorvik
