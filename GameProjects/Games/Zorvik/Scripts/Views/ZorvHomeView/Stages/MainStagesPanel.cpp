/*
 * Keeps a fixed row of pages and moves the camps' data between them, so a page's place in the list
 * is the place it shows less one. Init must run first, as the other methods work on the pages that
 * it makes. ReLoadData fills them; a change of focus comes back from a page through
 * OnStageFocusChangedCallBack, where the shared effects change hands and the outside handler hears
 * of the new camp. Between a loss and the next gain _focusStage is null, so whatever reads it must
 * check it or follow a gain.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/MainStagesPanel.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>
#include <set>

namespace Zorvik {

void MainStagesPanel::Init(std::function<void(Zorvik::StageSwipeController::EnumSwipeState)> onSwipeStateChanged,
                           std::function<void(Camp)> onFocusChanged,
                           Zorvik::MainStagePage::ButtonHandler onStageButtonClick) {
    _onFocusChanged = std::move(onFocusChanged);
    StageDynamicEffectPools->Init();
    std::vector<Ref<Transform>> rectangles;
    for (int i = 0; i < std::ssize(ZorvikDefines::GetMbtiTypes()); i++) {
        auto page = MethodExtension::CopyTargetComponent(MainStagePage);
        // The index is caught by value and stays right, since pages are never reordered after this
        // loop.
        page->Init([this, i](bool isGained) { OnStageFocusChangedCallBack(i, isGained); }, onStageButtonClick);
        _mainStageList.push_back(page);
        rectangles.push_back(page->GetTransform());
    }
    StageSwipeController->InitSwipeArea(rectangles, BackGroundLands, std::move(onSwipeStateChanged));
}

bool MainStagesPanel::ReLoadData(const std::vector<DB_StageData>& stages) {
    auto focusedCamp = _focusStage ? _focusStage->CurrentMBTIType() : Camp::None;
    // The whole list is checked before anything is placed, because ranks serve as indices below.
    // Ranks 3, 1, 2 put the first entry on page index 2, while 3, 3, 1 put the entries on 0, 1, 2
    // as they come.
    bool isSound = AreRanksSound(stages);
    for (int i = 0; i < std::min(std::ssize(stages), std::ssize(_mainStageList)); i++) {
        int place = isSound ? stages[i].RankNum : i + 1;
        _mainStageList[place - 1]->SetData(stages[i], place);
    }
    // The focused page may now hold another camp, whose lights can differ, so it is dressed in
    // full; otherwise a new cup and fireworks are enough. Without a focus the first test fails
    // before _focusStage is read.
    if (focusedCamp != Camp::None && focusedCamp != _focusStage->CurrentMBTIType())
        DressFocusStage();
    else
        RefreshRankEffect(_focusStage);
    return isSound;
}

// A rank that is given twice is nobody's fault: after midnight one camp's new rank arrives before the others'.
bool MainStagesPanel::AreRanksSound(const std::vector<DB_StageData>& stages) const {
    std::set<int> ranks;
    bool isInRange = true;
    for (auto& stage : stages) {
        ranks.insert(stage.RankNum);
        if (stage.RankNum >= 1 && stage.RankNum <= std::ssize(_mainStageList)) continue;
        Log::Error(Format("{} 舞台Rank 数据异常 dbStageData.RankNum={}", EnumName(stage.EnumMbtiType), stage.RankNum));
        isInRange = false;
    }
    if (!isInRange) Log::Error("舞台数据异常, Rank字段存在问题, 执行兜底显示");
    // The set drops repeats: ranks 1, 2, 2 leave two entries for three stages.
    return isInRange && ranks.size() == stages.size();
}

// The first page's for a camp that has none.
int MainStagesPanel::IndexOf(Camp camp) const {
    auto page = std::ranges::find_if(_mainStageList, [=](auto& each) { return each->CurrentMBTIType() == camp; });
    // None goes to index 0 whatever the search has found, as a page without a camp would match it
    // too.
    return camp == Camp::None || page == _mainStageList.end() ? 0 : int(page - _mainStageList.begin());
}

void MainStagesPanel::LocationTargetStage(Camp camp) {
    int index = IndexOf(camp);
    // This comes before the jump, so that the target's leader can start to load. From index 2 to
    // 9, the leaders of 8, 9, 10 and still 2 are wanted; 2 is let go once 9 has the focus.
    WantLeadersAround(index);
    StageSwipeController->JumpToPage(index);
}

void MainStagesPanel::OnStageFocusChangedCallBack(int index, bool isGained) {
    // Set first, because WantLeadersAround and DressFocusStage both read it.
    _focusStage = isGained ? _mainStageList[index] : nullptr;
    if (!isGained) {
        // The shared effects go home before the page plays its exit, so none stays under a stage
        // that has lost the focus.
        StageDynamicEffectPools->ResetView();
        return _mainStageList[index]->PlayExitAnimation();
    }
    WantLeadersAround(index);
    DressFocusStage();
    _onFocusChanged(_focusStage->CurrentMBTIType());
}

void MainStagesPanel::WantLeadersAround(int index) {
    for (int i = 0; i < std::ssize(_mainStageList); i++)
        _mainStageList[i]->StageFixedUI->SetLeaderWanted(std::abs(i - index) <= 1 || _mainStageList[i] == _focusStage);
}

void MainStagesPanel::DressFocusStage() {
    auto pools = StageDynamicEffectPools;
    auto& stage = _focusStage->DbStageData();
    _focusStage->PlayEnterAnimation(
        pools->FindCupEffect(stage.RankNum, stage.PassCatNum), pools->FindFireworks(stage.RankNum, stage.PassCatNum),
        pools->FindBackLaserLightEffect(stage.EnumMbtiType), pools->FindFrontLaserLightEffect(stage.EnumMbtiType));
}

void MainStagesPanel::RefreshRankEffect(Ref<Zorvik::MainStagePage> page) {
    if (!page) return;
    auto& stage = page->DbStageData();
    page->RefreshRankEffect(StageDynamicEffectPools->FindCupEffect(stage.RankNum, stage.PassCatNum),
                            StageDynamicEffectPools->FindFireworks(stage.RankNum, stage.PassCatNum));
}

void MainStagesPanel::SetNoRanksVisible(bool isAllZero) {
    NoRanksDataTips->SetActive(isAllZero);
    for (auto& page : _mainStageList) page->StageDynamicUI->SetCupContainerVisible(!isAllZero);
}

void MainStagesPanel::SetFirstStageReturnTop() { _mainStageList.front()->SetReturnTopIconActive(true); }

void MainStagesPanel::UpdateLocationButtonView(Camp ownCamp) {
    for (auto& page : _mainStageList) page->UpdateCampButtonView(ownCamp);
}

bool MainStagesPanel::UpdateLocationButtonViewByStageType(Camp stageCamp) {
    // IndexOf gives 0 for a camp that has no page, so the camp is compared again lest the first
    // page be changed in its place.
    auto page = _mainStageList[IndexOf(stageCamp)];
    if (page->CurrentMBTIType() != stageCamp || !page->IsShowSelfFirstSing()) return false;
    page->SetReturnTopIconActive(true);
    return true;
}

void MainStagesPanel::SetGuideView(bool isGuide) {
    for (auto& page : _mainStageList) page->SetGuideView(isGuide);
}

} // namespace Zorvik
