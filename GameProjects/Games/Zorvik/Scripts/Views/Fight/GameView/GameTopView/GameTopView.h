/*
 * Gives GameTopMediator the bonus drawers of both players and has no logic of its own.
 */
#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameTopView/PlayerDamageBonus.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class GameTopView : public BaseView {
public:
    Ref<PlayerDamageBonus> FirstPlayerDamageBonus, SecondPlayerDamageBonus;
    FIELDS(FirstPlayerDamageBonus, SecondPlayerDamageBonus)
};

} // namespace Zorvik
