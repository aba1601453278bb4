#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class CardDetailsMediator : public MediatorOf<CardDetailsView> {
public:
    void Close() {}
    Task<> ShowChangeCardTween(ZorvikCardInfo /*info*/, CancellationToken /*token*/, int /*isCloseChangeCardPanel*/) {
        return CompletedTask();
    }
};

} // namespace Zorvik
