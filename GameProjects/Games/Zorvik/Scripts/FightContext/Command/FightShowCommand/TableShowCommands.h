#pragma once
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/FightShowCommand.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"

namespace Zorvik {

// With isPlayTween the cards are dealt.
class PickCardStartShowCommand : public FightShowCommand<Held<IM_PickCardStartEvent>, bool> {
    Task<> Show(Held<IM_PickCardStartEvent> event, bool isPlayTween) override;
};

// A turn. With isUpdatePlayCardTime it is the same turn again, and is not announced.
class PreparePlayCardShowCommand : public FightShowCommand<Held<IM_PreparePlayCardEvent>, bool, bool> {
public:
    Task<> Execute(Held<IM_PreparePlayCardEvent> event, bool isPlayTween, bool isUpdatePlayCardTime = false) {
        return FightShowCommand::Execute(std::move(event), isPlayTween, isUpdatePlayCardTime);
    }

private:
    Task<> Show(Held<IM_PreparePlayCardEvent> event, bool isPlayTween, bool isUpdatePlayCardTime) override;
};

// With isPlay the partner's card flies to the table.
class PlayCardFinishedShowCommand : public FightShowCommand<Held<IM_PlayCardFinishedEvent>, bool> {
public:
    Task<> Execute(Held<IM_PlayCardFinishedEvent> event, bool isPlay = true) {
        return FightShowCommand::Execute(std::move(event), isPlay);
    }

private:
    Task<> Show(Held<IM_PlayCardFinishedEvent> event, bool isPlay) override;
};

// One wave: the lines burst, the boss is hit, new cards fall. `isFirst`: the first player has made it.
class CardEraseShowCommand : public FightShowCommand<Held<IM_CardEraseEvent>, bool> {
    Task<> Show(Held<IM_CardEraseEvent> event, bool isFirst) override;
};

// The hammer too.
class EraserUsedShowCommand : public FightShowCommand<Held<IM_EraserUsedEvent>, int64_t, IM_PropInfo> {
    Task<> Show(Held<IM_EraserUsedEvent> event, int64_t userId, IM_PropInfo prop) override;
};

class SwapCardUsedShowCommand : public FightShowCommand<Held<IM_SwapCardUsedEvent>, int64_t> {
    Task<> Show(Held<IM_SwapCardUsedEvent> event, int64_t userId) override;
};

} // namespace Zorvik
