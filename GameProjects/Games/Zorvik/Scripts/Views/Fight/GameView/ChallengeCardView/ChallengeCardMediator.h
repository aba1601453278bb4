#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"

namespace Zorvik {

// A challenge card's list of snippets, so many of which must be passed. Whoever takes one first sings it.
class ChallengeCardMediator : public MediatorOf<ChallengeCardView, ChallengeMediatorBase> {
public:
    // The results are those of the frame's update.
    void RefreshView(IM_SelectSnippetInfo data, CancellationToken token, bool isResetListPos);
    // Shows the present snippets again.
    void RefreshView(CancellationToken token) { RefreshView(_data, token, false); }
    // Marks the snippet that the frame says was picked.
    void SetResult(bool isStopCountdown);

private:
    static constexpr auto LogTag = "ChallengeCardMediator";

    void OnDisable() override;

    void SelectItem(Ref<ChallengeCardOptionItem> item, int64_t userId);
    Task<> OnClickChallengeItem(Ref<ChallengeCardOptionItem> item);

    IM_SelectSnippetInfo _data;
    Ref<ChallengeCardOptionItem> _selectItem;
    CancellationSource _choice;
};

} // namespace Zorvik
