#pragma once
#include "GameProjects/GameLauncher/Common/GameScope.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// The running game, from anywhere: Band::Model<ShopModel>(), Band::Service<T>(), Band::Command<T>(), Band::Token().
struct Band : GameScope<Band> {
    static Held<BaseContext> Context();
};

} // namespace Zorvik
