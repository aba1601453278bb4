#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardView.h"

namespace Zorvik {

// A sing card's first step: its player picks one of the snippets, and the other watches.
class SingCardMediator : public MediatorOf<SingCardView, ChallengeMediatorBase> {
public:
    void RefreshView(const IM_SelectSnippetInfo& data, CancellationToken token);
    // Marks the snippet that the frame says was picked.
    void SetResult();

private:
    static constexpr auto LogTag = "SingCardMediator";

    void OnDisable() override;

    void ShowChooser(CancellationToken token);
    void SelectItem(Ref<SingCardOptionItem> item);
    Task<> OnClickSongItem(Ref<SingCardOptionItem> item);

    IM_SelectSnippetInfo _data;
    bool _isEnableSelect = false;
    Ref<SingCardOptionItem> _selectItem;
    CancellationSource _choice;
};

} // namespace Zorvik
