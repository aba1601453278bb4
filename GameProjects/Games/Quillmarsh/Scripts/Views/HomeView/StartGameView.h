#pragma once
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

class StartGameView : public PopUpBaseView {
public:
    Ref<LyricsPointerHandler> Btn_Start;
    Ref<Text> Text_Consume, Text_Tip;
    Ref<SceneObject> Img_normalEnergy, Img_InfiniteEnergy;
    // Hidden until energy is spent.
    Ref<Quillmarsh::EnergyBarView> EnergyBar;
    Ref<Transform> EnergyFly, EnergyFlyStartParent, EnergyFlyEndParent;
    FIELDS_OF(PopUpBaseView, Btn_Start, Text_Consume, Text_Tip, Img_normalEnergy, Img_InfiniteEnergy, EnergyBar,
              EnergyFly, EnergyFlyStartParent, EnergyFlyEndParent)

    // The bar appears and sinks from the one energy to the other; then the icon flies. Cancelling ends it at once.
    Task<> ShowEnergy(int64_t before, int64_t after, CancellationToken token);

private:
    Task<> FlyEnergy(CancellationToken token);
};

} // namespace Quillmarsh
