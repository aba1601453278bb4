#pragma once
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatAnimFrameTimer.h"
#include "engine/ui/graphics/RawImage.h"

namespace Zorvik {

// Shows one frame of a dance sheet, as in the part DancingCat. It dances while it is registered on the clock.
class CatUVAnim : public Component {
public:
    Ref<RawImage> CatRawImage;

    // Shows frame 0.
    void SetData(Ref<CatAnimFrameTimer> timer, int widthBit, int heightBit);
    // Shows the clock's frame.
    void OnUVAnimUpdateView();
    // Frames count from the top left, row by row.
    void UpdateUV(int index);

    FIELDS(CatRawImage)

private:
    Ref<CatAnimFrameTimer> _timer;
    int _widthBit = 1, _heightBit = 1;
};

} // namespace Zorvik
