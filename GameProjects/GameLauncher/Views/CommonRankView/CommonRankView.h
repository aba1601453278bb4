/*
 * Holds the parts of the panel that the mediator fills and switches; of HorizontalList and
 * Image_NetError it shows one at a time.
 */
#pragma once
#include "GameLauncher/Views/CommonRankView/RankRow.h"
#include "GameLauncher/Views/CommonRankView/RankStrip.h"
#include "GameLauncher/Views/CommonRankView/RankToggle.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

class CommonRankView : public BaseView {
public:
    Ref<RankStrip> HorizontalList;
    // In the order of RankRange and of RankPeriodType.
    std::vector<Ref<RankToggle>> RangeToggles, PeriodToggles;
    // The type is qualified because the member takes the same name in this class.
    Ref<GameLauncher::RankItemSelf> RankItemSelf;
    Ref<Button> Btn_Close;
    Ref<SceneObject> Image_NetError;
    Ref<Text> Text_ErrorTips;
    Ref<Transform> BannerParent;

    FIELDS(HorizontalList, RangeToggles, PeriodToggles, RankItemSelf, Btn_Close, Image_NetError, Text_ErrorTips,
           BannerParent)
};

} // namespace GameLauncher
