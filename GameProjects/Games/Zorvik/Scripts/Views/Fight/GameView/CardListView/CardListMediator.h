#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class CardListMediator : public MediatorOf<CardListView> {
public:
    void Show(bool isShow, bool /*isResetShow*/) { SetVisible(isShow); }
    void SetInteractable(bool /*isInteractable*/) {}
    void RefreshView(bool /*isShowCard*/) {}
    void ShowFirstPlayCardGuide() {}
    void PlayAllCardGlowAnimate(CancellationToken /*token*/) {}
    void StopAllCardGlowAnimate() {}
    Task<> ShowCardEraseTween(int /*combo*/, CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowCardEraseComboTween(int /*combo*/, CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowHammerEraseTween(std::vector<int> /*erasedCardIds*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
    Task<> ShowEraserEraseTween(std::vector<int> /*erasedCardIds*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
    Task<> ShowAddNewCardsTween(std::vector<ZorvikCardInfo> /*newCards*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
};

} // namespace Zorvik
