#pragma once
#include "GameProjects/Games/Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "engine/tasks/Task.h"
#include "foundation/Common/MonoSingletonInScene.h"

namespace Tovrin {

// PENDING
class FightController : public MonoSingletonInScene<FightController> {
public:
    struct Resync {
        bool IsNetworkLoss = false;
    };
    Held<Resync> SyncGameProcessor() const { return nullptr; }
    Task<> DisposeController(EnumQuitGameReasonType, bool /*isAwaitAsync*/) { return CompletedTask(); }
};

} // namespace Tovrin
