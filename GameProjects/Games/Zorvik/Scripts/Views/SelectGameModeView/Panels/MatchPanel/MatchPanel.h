#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class MatchPanel : public Component {
public:
    void SetDataWithUpdateView(SelectGameModel::EStatus) {}
};

} // namespace Zorvik
