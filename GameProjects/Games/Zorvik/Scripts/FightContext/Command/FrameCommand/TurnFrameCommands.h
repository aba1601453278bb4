#pragma once
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/FightFrameCommandBase.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"

namespace Zorvik {

// The second player's pick, or the round's first turn.
class PickedCardFrameCommand : public FightFrameCommand<IM_PickedCardInfo> {
    Task<> Show() override;
};

// A move that made no line, and the next turn.
class PreparePlayCardFrameCommand : public FightFrameCommand<IM_PreparePlayCardInfo> {
    Task<> Show() override;
};

// A swap, a hammer or an eraser, the lines that it made, and the same turn again.
class PropUsedFrameCommand : public FightFrameCommand<IM_PropUsedInfo> {
    Task<> Show() override;
    Task<> ShowPropUsed();
    Task<> ResetPlayCardTime();
};

} // namespace Zorvik
