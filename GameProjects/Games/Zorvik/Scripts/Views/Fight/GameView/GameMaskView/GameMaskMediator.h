#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class GameMaskView : public BaseView {};

// Takes all touches for as long as the top mask is up. Load it hidden.
class GameMaskMediator : public MediatorOf<GameMaskView> {
    void OnLoaded() override;
};

} // namespace Zorvik
