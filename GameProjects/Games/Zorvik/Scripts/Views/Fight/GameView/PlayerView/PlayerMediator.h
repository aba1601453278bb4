#pragma once
#include "GameProjects/GameLauncher/Common/Emotion/EmoteData.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class PlayerMediator : public MediatorOf<PlayerView> {
public:
    void Show(bool isShow, bool /*isResetShow*/) { SetVisible(isShow); }
    void RefreshView(CancellationToken /*token*/) {}
    void RefreshPlayerState() {}
    void SetInteractable() {}
    void SetNonInteractable(int64_t /*playerId*/) {}
    void ResetGameCardDragState() {}
    void StopCardFloatTween() {}
    void StopTimer() {}
    void ShowGuideText(bool /*isShow*/) {}
    Ref<class GameCard> GetCardById(int /*cardId*/) const { return {}; }
    Task<> ShowAttack(bool /*isFirst*/, CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowDying(CancellationToken /*token*/) { return CompletedTask(); }
    Task<> ShowRevive(CancellationToken /*token*/) { return CompletedTask(); }
    void ShowEmote(const IM_EMOTE& /*emote*/) {}
    void ShowShortcut(const std::string& /*tip*/, int64_t /*userId*/) {}
};

} // namespace Zorvik
