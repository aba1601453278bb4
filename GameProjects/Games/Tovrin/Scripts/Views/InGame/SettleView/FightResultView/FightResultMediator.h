#pragma once
#include "GameProjects/Games/Tovrin/Scripts/FightContext/DataStruct/FightDetailsData.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class FightResultMediator : public BaseMediator {
public:
    Task<> Show(EGameResult, CancellationToken) { return CompletedTask(); }
};

} // namespace Tovrin
