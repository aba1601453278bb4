#pragma once
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "kit/bridge/im/TIMCommand.h"

namespace Tovrin {

using Kesto::Kit::TIM::TIMServerMessage;

// Handles the room messages of one action; FightTypes.cpp says which.
template <class T> class RoomMessageCommand : public Kesto::Kit::TIM::TIMCommand<T> {
protected:
    // Whether that room's messages are to be handled. One that is not the user's any more is left on the server.
    static bool IsCurrentRoom(int roomId) { return Game::Command<NotNowRoomIdExitPlayCommand>()->Execute(roomId); }
};

} // namespace Tovrin
