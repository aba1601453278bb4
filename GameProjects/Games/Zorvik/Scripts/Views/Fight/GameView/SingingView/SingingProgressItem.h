#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// A dot that is on for a pass. The singing view itself has ChallengeProgressItems.
class SingingProgressItem : public Component {
public:
    void SetPass(bool isPass) {
        _progressOn->SetActive(isPass);
        _progressOff->SetActive(!isPass);
    }
    FIELDS(_progressOn, _progressOff)

private:
    Ref<SceneObject> _progressOn, _progressOff;
};

} // namespace Zorvik
