#pragma once
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/MainStagePage.h"

namespace Zorvik {

// The sixteen stages in the order of their ranks.
class MainStagesPanel : public Component {
    using Camp = ZorvikDefines::EnumMBTIType;

public:
    Ref<Zorvik::BackGroundLands> BackGroundLands;
    Ref<Zorvik::StageDynamicEffectPools> StageDynamicEffectPools;
    // The pages' template.
    Ref<Zorvik::MainStagePage> MainStagePage;
    Ref<Zorvik::StageSwipeController> StageSwipeController;
    Ref<SceneObject> NoRanksDataTips;
    FIELDS(BackGroundLands, StageDynamicEffectPools, MainStagePage, StageSwipeController, NoRanksDataTips)

    void Init(std::function<void(Zorvik::StageSwipeController::EnumSwipeState)> onSwipeStateChanged,
              std::function<void(Camp)> onFocusChanged, Zorvik::MainStagePage::ButtonHandler onStageButtonClick);
    // False when a rank is out of range, which is logged, or given twice: the stages then stand in the list's order.
    bool ReLoadData(const std::vector<DB_StageData>& stages);
    // Jumps to the first page for a camp that has none.
    void LocationTargetStage(Camp camp);
    void LocationTargetFirstStage() { StageSwipeController->JumpToPage(0); }
    // Absent between two pages.
    Ref<Zorvik::MainStagePage> FocusStage() const { return _focusStage; }

    void SetNoRanksVisible(bool isAllZero);
    void SetFirstStageReturnTop();
    void UpdateLocationButtonView(Camp ownCamp);
    // Ends that camp's stage's IsShowSelfFirstSing; false when it was not so.
    bool UpdateLocationButtonViewByStageType(Camp stageCamp);
    // Gives the page, which may be absent, the cup and the fireworks of its rank.
    void RefreshRankEffect(Ref<Zorvik::MainStagePage> page);
    void SetGuideView(bool isGuide);

private:
    void OnStageFocusChangedCallBack(int index, bool isGained);
    void DressFocusStage();
    int IndexOf(Camp camp) const;
    void WantLeadersAround(int index);
    bool AreRanksSound(const std::vector<DB_StageData>& stages) const;

    std::vector<Ref<Zorvik::MainStagePage>> _mainStageList;
    Ref<Zorvik::MainStagePage> _focusStage;
    std::function<void(Camp)> _onFocusChanged;
};

} // namespace Zorvik
