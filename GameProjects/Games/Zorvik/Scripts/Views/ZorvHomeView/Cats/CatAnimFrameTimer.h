#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

class CatUVAnim;

// The one clock of all dance sheets, so that all cats dance in step. It stands still while none is registered.
class CatAnimFrameTimer : public Component {
public:
    // After a stall the rest of the time is dropped.
    static constexpr int MaxStepPerUpdate = 4;

    // The columns and rows of every sheet.
    int WidthBit = 4, HeightBit = 4;
    int TargetFps = 30;
    int CurFrame = 0;
    bool IsForwardAnim = true;

    // Harmless twice. A sheet that is destroyed leaves by itself.
    void RegisterAnim(Ref<CatUVAnim> anim);
    void UnregisterAnim(Ref<CatUVAnim> anim);

    FIELDS(WidthBit, HeightBit, TargetFps, IsForwardAnim)

private:
    void Update() override;
    void Advance();

    double _accumulator = 0;
    std::vector<Ref<CatUVAnim>> _catUVAnimList;
};

} // namespace Zorvik
