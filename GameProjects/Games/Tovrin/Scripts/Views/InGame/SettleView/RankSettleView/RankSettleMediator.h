#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/FightContext/DataStruct/FightDetailsData.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleView.h"

namespace Tovrin {

// What a battle has done to the user's rank: the bar of points runs, then stars are won or lost.
class RankSettleMediator : public ScreenOf<RankSettleView>, public IMediatorAndroidBackPressedEvent {
public:
    // `currentRank` is the one before the battle. Resumes when the user has gone on and all but the backdrop has left;
    // the caller removes the screen. Cancelled with the token, and by a removal before that.
    Task<> Show(UserSeasonLevel currentRank, IM_PlayerSeasonInfo seasonInfo, EGameResult gameResult,
                CancellationToken cancelToken);
    bool OnAndroidBackPressed() override { return true; }

private:
    void OnLoaded() override;
    Task<> PlaySettlement(RankSettleAnimData data, CancellationToken token);
    void ShowFinalState(const RankSettleAnimData& data);
    void ShowKeys(bool isComplete);

    Held<RankMedalMediator> _medal;
    CancellationSource _settlement;
    bool _isGoOnTapped = false;
};

} // namespace Tovrin
