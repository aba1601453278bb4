#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "engine/tasks/Task.h"
#include "framework/mvs/BaseCommand.h"

namespace Tovrin {

// Turns one event into changes of the view model and a change of state. That is done inside the call, except for a
// round's start, which waits until RoundStartFrameCommand has put its round on the board.
class GameEventFrameCommand : public BaseCommand<const IM_EventsData&> {
    void ExecuteCore(const IM_EventsData& eventData) override;
    Task<> OnRoundStartEvents(IM_EventsData event);
    void OnAnswerStartEvent(const IM_EventsData& event);
    void OnAnswerEndEvents(const IM_EventsData& event);
    void OnScoreStartEvents(const IM_EventsData& event);
    void OnAnnounceAnswerStartEvent(const IM_EventsData& event);
};

} // namespace Tovrin
