#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class FightBossUI;
class CardListView;
class PlayerView;
class SelectCardView;
class FunctionView;

// PENDING
class GameView : public BaseView {
public:
    Ref<FightBossUI> Boss;
    Ref<Zorvik::CardListView> CardListView;
    Ref<Zorvik::PlayerView> PlayerView;
    Ref<Zorvik::SelectCardView> SelectCardView;
    Ref<Zorvik::FunctionView> FunctionView;
    FIELDS(Boss, CardListView, PlayerView, SelectCardView, FunctionView)
};

} // namespace Zorvik
