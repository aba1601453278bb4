#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Stages/MainStagePage.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void MainStagePage::Init(std::function<void(bool)> onFocusChanged, ButtonHandler onStageButtonClick) {
    _onFocusChangedEvent = std::move(onFocusChanged);
    StageFixedUI->Init();
    StageFixedUI->McCatButton->OnClick(
        [this] { ZorvLobbyController::ExecuteCampInfoViewCommand(true, CurrentMBTIType()); });
    StageFixedUI->ChangeCampButton->OnClick([=, this] { onStageButtonClick(_stage, EnumStageButtonType::ChangeCamp); });
    StageFixedUI->LocationButton->OnClick([=, this] { onStageButtonClick(_stage, EnumStageButtonType::Location); });
}

void MainStagePage::SetData(const DB_StageData& stage, int place) {
    auto camp = stage.EnumMbtiType;
    bool isOtherCamp = camp != CurrentMBTIType();
    _stage = stage;
    if (!HasCamp()) return;
    if (isOtherCamp) {
        MethodExtension::UpdateImageSprite(StageImage, ZorvikDefines::GetStageResName(camp));
        StageDynamicUI->SetStageTopRepresentImage(camp);
        StageFixedUI->UpdateCampType(camp);
        StageFixedUI->SetRankNum(place);
    }
    StageFixedUI->SetPassCatNum(stage.PassCatNum);
    StageFixedUI->Owner()->SetActive(true);
    Owner()->SetName(Format("Stage_{}_No.{}", EnumName(camp), stage.RankNum));
}

void MainStagePage::OnPageFocus() {
    if (!HasCamp()) return;
    _isShowSelfFirstSing = _stage.RankNum == 1 && _stage.UserCatActorData && _stage.UserCatActorData->RankNum == 1;
    ZorvLobbyController::LobbyCatPools()->ResetStageCatActorList();
    _onFocusChangedEvent(true);
}

void MainStagePage::OnPageUnFocus() {
    if (!HasCamp()) return;
    _isShowSelfFirstSing = false;
    _catAnimationHandler.Reset();
    StageFixedUI->HideAttachment();
    _onFocusChangedEvent(false);
}

void MainStagePage::ShowStageAnimation() {
    auto cats = ExecuteFillCatActorList();
    StageFixedUI->ShowEnterAnimation();
    for (auto& cat : cats) cat->EnableCanvasGroup();
    _catAnimationHandler.PlayAppearAnimation(cats, 0.2);
}

std::vector<Ref<StageCatActor>> MainStagePage::ExecuteFillCatActorList() {
    auto& own = _stage.UserCatActorData;
    auto& others = _stage.DbCatActorDataList;
    auto cats = ZorvLobbyController::LobbyCatPools()->GetCatActorsForStage(int(others.size()) + own.has_value());
    auto next = cats.begin();
    if (own) {
        auto& cat = *next++;
        cat->SetData(*own, StageSelfCatUI, EnumCatActorViewMode::StageSelf);
        MethodExtension::Reset(cat->GetTransform());
    }
    std::vector<Ref<SceneObject>> scattered;
    for (auto& other : others) {
        auto& cat = *next++;
        cat->SetData(other, CatScatterLayout->Owner(), EnumCatActorViewMode::Stage);
        scattered.push_back(cat->Owner());
    }
    CatScatterLayout->FillCatActorList(scattered);
    return cats;
}

void MainStagePage::UpdateCampButtonView(ZorvikDefines::EnumMBTIType ownCamp) {
    StageFixedUI->SetCampButtonText(ownCamp, _isShowSelfFirstSing);
}

bool MainStagePage::EndSelfFirstSing() {
    if (!std::exchange(_isShowSelfFirstSing, false)) return false;
    StageFixedUI->SetReturnTopIconActive(true);
    return true;
}

} // namespace Zorvik
