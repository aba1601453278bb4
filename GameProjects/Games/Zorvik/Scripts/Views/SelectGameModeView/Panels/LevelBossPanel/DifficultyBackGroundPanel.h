#pragma once
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

// The hall behind the boss.
class DifficultyBackGroundPanel : public Component {
public:
    Ref<Image> BackGroundImage;
    FIELDS(BackGroundImage)

    void SetDataWithUpdateView(const BossConfigData& boss) {
        MethodExtension::UpdateImageSprite(BackGroundImage, boss.BossBG);
    }
};

} // namespace Zorvik
