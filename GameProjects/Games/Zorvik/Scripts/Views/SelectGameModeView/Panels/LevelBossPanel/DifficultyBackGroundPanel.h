#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

struct BossConfigData;

// PENDING
class DifficultyBackGroundPanel : public Component {
public:
    void SetDataWithUpdateView(const BossConfigData&) {}
};

} // namespace Zorvik
