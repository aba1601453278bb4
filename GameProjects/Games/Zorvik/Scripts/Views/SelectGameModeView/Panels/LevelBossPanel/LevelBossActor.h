#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

struct BossConfigData;

// PENDING
class LevelBossActor : public Component {
public:
    Ref<Transform> AnchorPoint;
    FIELDS(AnchorPoint)

    void SwitchBoss(int /*index*/) {}
    void SetBossAlpha(float) {}
};

} // namespace Zorvik
