#pragma once
#include "engine/ui/graphics/CanvasScaler.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// Has a scaler that matches width or height match whichever lets all of its reference resolution show.
class CanvasScalerAutoMatch : public Component {
public:
    // That of its own object, unless the layout names another.
    Ref<CanvasScaler> GetCanvasScaler() const { return _canvasScaler ? _canvasScaler : Get<CanvasScaler>(); }

    FIELDS(_canvasScaler)

private:
    void Awake() override;
    void OnEnable() override { UpdateMatch(); }
    void UpdateMatch();

    Ref<CanvasScaler> _canvasScaler;
};

} // namespace AOT
