#pragma once
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "engine/assets/Assets.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

// The hall behind the boss.
class DifficultyBackGroundPanel : public Component {
public:
    Ref<Image> BackGroundImage;
    FIELDS(BackGroundImage)

    void SetDataWithUpdateView(const BossConfigData& boss) {
        // The page opens with its hall. A later one takes the place of the last when it has loaded.
        if (!BackGroundImage->GetSprite()) BackGroundImage->SetSprite(Assets::Load<Sprite>(boss.BossBG).Get<Sprite>());
        MethodExtension::UpdateImageSprite(BackGroundImage, boss.BossBG);
    }
};

} // namespace Zorvik
