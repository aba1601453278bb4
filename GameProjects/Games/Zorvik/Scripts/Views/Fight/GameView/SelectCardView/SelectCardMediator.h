#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class PlayerData;
struct IM_PickCardStartEvent;

// The start of a round, when each player in turn takes one of three cards.
class SelectCardMediator : public MediatorOf<SelectCardView> {
public:
    void Show(bool isShow, bool isResetShow);
    // The offer, who holds what, and whose turn it is. The token ends the prompt and its countdown.
    void RefreshView(CancellationToken token);
    void RefreshTimeCount(int seconds);
    Sequence SelectCardExitTween();

    // Bubbles do nothing while the screen is hidden.
    void ShowEmote(const IM_EMOTE& emote);
    void ShowShortcut(const std::string& tip, int64_t userId);

private:
    void OnDestroy() override { HidePrompt(); }

    void InitHandPlayers();
    // Empty, and perhaps logged, when there is no pick to show.
    Held<IM_PickCardStartEvent> CurrentPick() const;
    void ShowPrompt(const IM_PickCardStartEvent& pick, const PlayerData& player, CancellationToken token);
    void HidePrompt();
    Ref<SelectHandPlayer> HandPlayerOf(int64_t userId) const;
    Task<> FetchAndShow(IM_EMOTE emote);

    Subscription _timerStart, _cancellation;
};

} // namespace Zorvik
