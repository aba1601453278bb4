#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

struct GameStageConfigData;

// PENDING
class BuffTipPanel : public Component {
public:
    void Init() {}
    void Show(Ref<SceneObject> /*chip*/, const GameStageConfigData&) {}
    void Hide() {}
};

} // namespace Zorvik
