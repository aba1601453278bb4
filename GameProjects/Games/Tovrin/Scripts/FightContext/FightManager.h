#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "foundation/Common/MonoSingletonInScene.h"

namespace Tovrin {

// PENDING
class FightManager : public MonoSingletonInScene<FightManager> {
public:
    struct Room {
        int RoomId() const { return 0; }
    };
    bool IsRunning() const { return false; }
    bool IsGaming() const { return false; }
    Held<Room> RoomInfoModel() const { return nullptr; }
};

} // namespace Tovrin
