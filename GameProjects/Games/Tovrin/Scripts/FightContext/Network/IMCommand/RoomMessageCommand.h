#pragma once
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "kit/bridge/im/TIMCommand.h"

namespace Tovrin {

using Kesto::Kit::TIM::TIMServerMessage;

// Handles the room messages of one action; FightTypes.cpp says which.
template <class T> class RoomMessageCommand : public Kesto::Kit::TIM::TIMCommand<T> {
protected:
    // Whether that room's messages are to be handled. One that is not the user's any more is left on the server.
    static bool IsCurrentRoom(int roomId) { return Quiz::Command<NotNowRoomIdExitPlayCommand>()->Execute(roomId); }
};

} // namespace Tovrin
