/*
 * Holds the parts of the lobby's resource bar and the flight of the unlimited energy icon.
 */
#pragma once
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarView.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarView.h"

namespace Quillmarsh {

class ResBarView : public BaseView {
public:
    // The type is qualified because the field takes the same name and hides it within the class.
    Ref<Quillmarsh::AcornBarView> AcornBarView;
    Ref<Quillmarsh::EnergyBarView> EnergyBarView;
    Ref<Text> Text_TimeCount;
    Ref<Transform> UnlimitEnergyFlyIcon, FlyStartPos, FlyEndPos;
    FIELDS(AcornBarView, EnergyBarView, Text_TimeCount, UnlimitEnergyFlyIcon, FlyStartPos, FlyEndPos)

    // Cancelling ends it at once, and normally.
    Task<> FlyUnlimitEnergy(CancellationToken token);
};

} // namespace Quillmarsh
