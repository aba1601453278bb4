#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "Zorvik/Scripts/Skeleton/CatControl.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

struct IM_PreparePlayCardEvent;

// The two players' seats, hands and HP, and the countdown of a turn. The table and the challenge have one each.
class PlayerMediator : public MediatorOf<PlayerView> {
public:
    void Show(bool isShow, bool isResetShow);
    // All of it from the model. The turn's prompt and countdown last until the token is cancelled.
    void RefreshView(CancellationToken token);
    void RefreshPlayerCard();
    // The seats alone: connections and microphones.
    void RefreshPlayerState();

    // Both seats are bright; or only that player's.
    void SetInteractable();
    void SetNonInteractable(int64_t playerId);
    // The own player has begun to use it. Hammer and eraser are aimed, and lock the hand until the next refresh.
    void ShowUseProp(ZorvikPropType propType);
    void ResetUseProp();
    void ResetGameCardDragState();
    void StopCardFloatTween() { View()->StopCardFloatTween(); }

    // The turn's prompt, where there is one.
    void ShowGuideText(bool isShow);
    void RefreshTimeCount(int seconds);
    // The first also hides the prompt. The countdown's sound ends with both.
    void StopTimer();
    void DisposeTimer();

    // The cats' shows hold the bottom mask and stop the countdown. The next one, Dispose and the token end them early,
    // and normally.
    Task<> ShowAttack(bool isFirst, CancellationToken token);
    Task<> ShowHitted(CancellationToken token);
    Task<> ShowDying(CancellationToken token);
    Task<> ShowRevive(CancellationToken token);
    void Dispose() { _linkCt.Renew(); }
    void ShowCatSprite();

    // Ends when both bubbles have gone.
    Task<> ShowCatEntranceBubble(CancellationToken token);
    // On the sender's seat, while the band is shown.
    void ShowEmote(const IM_EMOTE& emote);
    void ShowShortcut(const std::string& tip, int64_t userId);
    void ShowVoiceEffect(bool isFirst, bool isShow);

    // A card or a player that is not at the table is logged.
    Ref<GameCard> GetCardById(int cardId) const;
    Ref<PlayerItem> GetPlayerUI(int64_t userId) const;
    // Absent for anybody else, and while the band is hidden.
    Ref<Transform> GetUserProfileRect(int64_t userId) const;

private:
    void OnDestroy() override { DisposeTimer(); }

    std::array<Ref<PlayerItem>, 2> Seats() const { return {View()->FirstPlayer, View()->SecondPlayer}; }
    bool IsShown() const { return ViewObject() && ViewObject()->ActiveInScene(); }
    void DimCard(bool isFirst, bool isDimmed);
    void ShowTurn(const IM_PreparePlayCardEvent& turn);
    void EndTurn();
    Task<> PlayCats(std::string name, std::vector<Ref<PlayerItem>> seats, ECatAnimationType animation, bool isLoop,
                    CancellationToken token);

    CancellationSource _linkCt;
    Subscription _turnStart, _turnCancellation;
};

} // namespace Zorvik
