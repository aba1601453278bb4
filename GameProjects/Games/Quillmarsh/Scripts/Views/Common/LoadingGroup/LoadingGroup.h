#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/scene/Component.h"

namespace Quillmarsh {

// A spinner and its text, which show while this object does. They fade in late, for most answers come at once.
class LoadingGroup : public Component {
public:
    void SetAllActive(bool active) {
        for (auto& part : {_loadingAnimate, _loadingText})
            if (part) part->SetActive(active);
    }

    FIELDS(_loadingAnimate, _loadingText)

private:
    void OnEnable() override;
    void OnDisable() override;

    Ref<SceneObject> _loadingAnimate, _loadingText;
};

} // namespace Quillmarsh
