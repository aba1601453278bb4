#pragma once
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsView.h"
#include "framework/mvs/CommonResult.h"

namespace Zorvik {

class GameCard;

// The key under the card: none, or to pick it, to play the hand card onto it, or to swap it for another.
ENUM(CardDetailsStatus, None, ConfirmSelect, ConfirmReplace, ConfirmChange)

// One card, large, over the fight.
class CardDetailsMediator : public MediatorOf<CardDetailsView, BasePanelMediator> {
public:
    // Opens, with the copy flying into it if there is one. Resumes inside the call that closes it or cancels the
    // token, with whether the server has accepted what the key asks for.
    Task<bool> Show(ZorvikCardInfo info, CardDetailsStatus status, CancellationToken token,
                    Ref<GameCard> animateCard = {});
    // A reply to a pick or a play that comes after this is dropped.
    void Close() { _linkCt.Cancel(); }
    // Turns the card into the one that a swap has brought; with 1 it closes a second later.
    Task<> ShowChangeCardTween(ZorvikCardInfo info, CancellationToken token, int isCloseChangeCardPanel);

private:
    void OnLoaded() override;
    void OnDisable() override;

    void SetData(const ZorvikCardInfo& info);
    void ShowKeys();
    void SetClickEnable(bool isCanClick);
    void PlayEntrance(Ref<GameCard> animateCard, const CancellationToken& token);
    void ShowSwapsUsed();
    void ShowTimerText();
    void DisposeTimer();

    Task<> OnClickConfirmSelectBtn();
    Task<> OnClickConfirmReplaceBtn();
    Task<> OnClickChangeCardBtn();
    Task<> CloseAfter(Task<CommonResult<>> request);

    ZorvikCardInfo _cardInfo;
    CardDetailsStatus _status{};
    bool _isOperationSuccess = false;
    // Of one showing.
    CancellationSource _linkCt;
    Subscription _timerStart;
};

} // namespace Zorvik
