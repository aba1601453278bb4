#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalMediator.h"

namespace Tovrin {

class SeasonSettleView : public BaseView {
public:
    Ref<SceneObject> SettleBg;
    Ref<Text> Text_SettleTitle, Text_GoOn, Text_Close;
    Ref<Button> Btn_GoOn, Btn_Close;
    Ref<Tovrin::RankMedalView> RankMedalView;
    FIELDS(SettleBg, Text_SettleTitle, Text_GoOn, Text_Close, Btn_GoOn, Btn_Close, RankMedalView)
};

// Once in a new season: the rank with which the user ended the last one, then that with which this one begins.
class SeasonSettleMediator : public ScreenOf<SeasonSettleView> {
public:
    // A season without a rank is left out. Resumes when the pop-up is gone, whoever has removed it.
    Task<> Show(SeasonInfo lastSeasonInfo, SeasonInfo currentSeasonInfo);

private:
    void OnLoaded() override;
    // Resumes in the frame after the key is tapped.
    Task<> ShowSeasonRank(SeasonInfo season, int titleId, Ref<Button> key, CancellationToken token);

    Held<RankMedalMediator> _medal;
    bool _isKeyTapped = false;
};

} // namespace Tovrin
