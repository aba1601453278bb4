#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatAnimationHandler.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatScatterLayout.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Pager/StageSwipeController.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/StageEffects.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/StageFixedUI.h"

namespace Zorvik {

// One camp's stage. It is bare, but for its name, until its keys and its cats are shown; and again when it has lost the
// focus.
class MainStagePage : public Component, public IFactionPageHandler {
    using Effect = Ref<SceneObject>;

public:
    enum class EnumStageButtonType { ChangeCamp, Location };
    using ButtonHandler = std::function<void(const DB_StageData&, EnumStageButtonType)>;

    Ref<Image> StageImage;
    Ref<Zorvik::CatScatterLayout> CatScatterLayout;
    Ref<SceneObject> StageSelfCatUI;
    Ref<Zorvik::StageFixedUI> StageFixedUI;
    Ref<Zorvik::StageDynamicUI> StageDynamicUI;
    FIELDS(StageImage, CatScatterLayout, StageSelfCatUI, StageFixedUI, StageDynamicUI)

    // The handlers are not called before the page has a camp.
    void Init(std::function<void(bool isGained)> onFocusChanged, ButtonHandler onStageButtonClick);
    // `place` is the rank that it shows.
    void SetData(const DB_StageData& stage, int place);
    const DB_StageData& DbStageData() const { return _stage; }
    ZorvikDefines::EnumMBTIType CurrentMBTIType() const override { return _stage.EnumMbtiType; }

    // With the focus it gets the shared effects, each of which may be absent, and all stages lose their cats.
    void PlayEnterAnimation(Effect cup, Effect fireworks, Effect backLaser, Effect frontLaser);
    void RefreshRankEffect(Effect cup, Effect fireworks);
    // Its cats stay until another stage gets the focus.
    void PlayExitAnimation();

    // Each pops in what it shows.
    void ShowKeys() { StageFixedUI->ShowEnterAnimation(); }
    void ShowCats();
    // The cats stay unseen until they are popped in.
    void ExecuteFillCatActorList();
    const std::vector<Ref<StageCatActor>>& CatActorList() const { return _catActorList; }

    void UpdateCampButtonView(ZorvikDefines::EnumMBTIType ownCamp);
    // The first stage, when it gets the focus, offers "Find me" even to its own camp; until the way to the top
    // shows.
    bool IsShowSelfFirstSing() const { return _isShowSelfFirstSing; }
    void SetReturnTopIconActive(bool isActive);
    void SetGuideView(bool isGuide) { StageFixedUI->SetGuideView(isGuide); }

private:
    void OnPageFocus() override;
    void OnPageUnFocus() override;
    bool HasCamp() const { return CurrentMBTIType() != ZorvikDefines::EnumMBTIType::None; }

    DB_StageData _stage;
    std::function<void(bool)> _onFocusChangedEvent;
    std::vector<Ref<StageCatActor>> _catActorList;
    CatAnimationHandler _catAnimationHandler;
    bool _isShowSelfFirstSing = false;
};

} // namespace Zorvik
