#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Its children are the pictures shown so far, each named after its sprite.
class FightBgView : public BaseView {
public:
    Ref<Image> BgTemplate;
    FIELDS(BgTemplate)
};

// The background of the boss that is chosen in the room.
class FightBgMediator : public MediatorOf<FightBgView> {
public:
    // What is missing is logged, and the picture before stays.
    void RefreshFightBg(const std::string& bossId);

private:
    void OnLoaded() override;
};

} // namespace Zorvik
