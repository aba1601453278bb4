#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class PlayerBloodEffect;
class PlayerItem;

// PENDING
class PlayerView : public BaseView {
public:
    Ref<PlayerItem> FirstPlayer, SecondPlayer;
    Ref<PlayerBloodEffect> PlayerBlood;
    FIELDS(FirstPlayer, SecondPlayer, PlayerBlood)
    Task<> ChangeCardTween(bool /*isFirst*/, ZorvikCardInfo /*card*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
};

} // namespace Zorvik
