/*
 * A page holds one stage's data and reports its focus to a listener, which gets the news only
 * while the page has a camp. SetData fills the fixed parts, while the enter, show and exit methods
 * handle the effects and the cats. The cats are borrowed from the lobby's pool: _catActorList
 * holds them from ShowCats until PlayExitAnimation.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/MainStagePage.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "framework/view/ViewHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void MainStagePage::Init(std::function<void(bool)> onFocusChanged, ButtonHandler onStageButtonClick) {
    _onFocusChangedEvent = std::move(onFocusChanged);
    StageFixedUI->Init();
    StageFixedUI->McCatButton->OnClick([this] {
        ZorvLobbyController::ExecuteCampInfoViewCommand(true, CurrentMBTIType(),
                                                        ViewHelper::GetMediator<ZorvHomeMediator>());
    });
    // The handler is copied into each button, but _stage is read at the click, so the stage of the
    // latest SetData is reported.
    StageFixedUI->ChangeCampButton->OnClick([=, this] { onStageButtonClick(_stage, EnumStageButtonType::ChangeCamp); });
    StageFixedUI->LocationButton->OnClick([=, this] { onStageButtonClick(_stage, EnumStageButtonType::Location); });
}

void MainStagePage::SetData(const DB_StageData& stage, int place) {
    auto camp = stage.EnumMbtiType;
    // This is compared before _stage is replaced, while the page still has its former camp.
    bool isOtherCamp = camp != CurrentMBTIType();
    _stage = stage;
    if (!HasCamp()) return;
    // The pictures and the place depend on the camp and are set only when it changes; the number
    // of cats below is refreshed each time.
    if (isOtherCamp) {
        MethodExtension::UpdateImageSprite(StageImage, ZorvikDefines::GetStageResName(camp));
        StageDynamicUI->SetStageTopRepresentImage(camp);
        StageFixedUI->UpdateCampType(camp);
        StageFixedUI->SetRankNum(place);
    }
    StageImage->Owner()->SetActive(true);
    StageFixedUI->SetPassCatNum(stage.PassCatNum);
    StageFixedUI->SetRankInfoVisible(stage.PassCatNum > 0);
    StageFixedUI->Owner()->SetActive(true);
    Owner()->SetName(Format("Stage_{}_No.{}", EnumName(camp), stage.RankNum));
}

void MainStagePage::OnPageFocus() {
    if (!HasCamp()) return;
    // True when this stage ranks first and the player's own cat ranks first on it. It is set
    // before the event, so that a listener that updates the camp button finds the new value.
    _isShowSelfFirstSing = _stage.RankNum == 1 && _stage.UserCatActorData && _stage.UserCatActorData->RankNum == 1;
    _onFocusChangedEvent(true);
}

void MainStagePage::OnPageUnFocus() {
    if (!HasCamp()) return;
    _isShowSelfFirstSing = false;
    _onFocusChangedEvent(false);
}

void MainStagePage::PlayEnterAnimation(Effect cup, Effect fireworks, Effect backLaser, Effect frontLaser) {
    ZorvLobbyController::LobbyCatPools()->ResetStageCatActorList();
    RefreshRankEffect(cup, fireworks);
    StageDynamicUI->SetBackLaserLightEffect(backLaser);
    StageDynamicUI->SetFrontLaserLightEffect(frontLaser);
}

// This also works alone: it replaces the cup and the fireworks and leaves the lasers and the cats
// as they are.
void MainStagePage::RefreshRankEffect(Effect cup, Effect fireworks) {
    StageDynamicUI->SetCupEffect(cup);
    StageDynamicUI->SetFireworks(fireworks);
}

void MainStagePage::PlayExitAnimation() {
    // The animation stops before the page lets go of its cats. They are not hidden here.
    _catAnimationHandler.Reset();
    StageFixedUI->HideAttachment();
    _catActorList.clear();
}

void MainStagePage::ShowCats() {
    // SetData leaves a cat unseen, so all of them get their places before the first one is shown.
    ExecuteFillCatActorList();
    for (auto& cat : _catActorList) cat->EnableCanvasGroup();
    _catAnimationHandler.PlayAppearAnimation(_catActorList, 0.2);
}

void MainStagePage::ExecuteFillCatActorList() {
    auto& own = _stage.UserCatActorData;
    auto& others = _stage.DbCatActorDataList;
    // The player's own cat counts as one more: five others and the own make six. It takes the
    // first actor, the others follow in order.
    _catActorList = ZorvLobbyController::LobbyCatPools()->GetCatActorsForStage(int(others.size()) + own.has_value());
    auto next = _catActorList.begin();
    if (own) {
        auto& cat = *next++;
        cat->SetData(*own, StageSelfCatUI, EnumCatActorViewMode::StageSelf);
        // The layout does not place this cat, and a pooled one may still have the position of an
        // earlier scatter.
        MethodExtension::Reset(cat->GetTransform());
    }
    std::vector<Ref<SceneObject>> scattered;
    for (auto& other : others) {
        auto& cat = *next++;
        cat->SetData(other, CatScatterLayout->Owner(), EnumCatActorViewMode::Stage);
        scattered.push_back(cat->Owner());
    }
    // The own cat is left out, so it takes up no room in the scatter.
    CatScatterLayout->FillCatActorList(scattered);
}

void MainStagePage::UpdateCampButtonView(ZorvikDefines::EnumMBTIType ownCamp) {
    StageFixedUI->SetCampButtonText(ownCamp, _isShowSelfFirstSing);
}

void MainStagePage::SetReturnTopIconActive(bool isActive) {
    // Turning the icon off does not bring the flag back; the next OnPageFocus works it out again.
    if (isActive) _isShowSelfFirstSing = false;
    StageFixedUI->SetReturnTopIconActive(isActive);
}

} // namespace Zorvik
