#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankRival.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// The team's place on one board.
class RankListView : public BaseView {
public:
    PlayRankType RankType{};
    Ref<ZorvUIButton> Btn_SwitchRank, Btn_HideRank;
    Ref<SceneObject> Img_SwitchRank;
    // Stands for the place while the team is not on the board.
    Ref<Image> NoRank;
    // The place, and the one before while that rolls away.
    Ref<Text> Text_CurrentRankText, Text_ShowRankText;
    Ref<Text> TextText_Desc;
    Ref<RankRival> Rival;
    FIELDS(RankType, Btn_SwitchRank, Btn_HideRank, Img_SwitchRank, NoRank, Text_CurrentRankText, Text_ShowRankText,
           TextText_Desc, Rival)

    // The old place rolls up and the new one in. The token finishes it at once.
    Task<> ShowRankChangeTween(CancellationToken token);
};

class RankListMeidator : public MediatorOf<RankListView> {
public:
    // Shown, it is refreshed.
    void Show(bool isShow);
    void RefreshView();
    // After the place has improved.
    void ShowViewChange() { Forget(RollToNewPlace()); }

private:
    Task<> RollToNewPlace();

    CancellationSource _linkCt;
};

} // namespace Zorvik
