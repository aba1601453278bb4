#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Cats/CatAnimationHandler.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Cats/CatScatterLayout.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Pager/StageSwipeController.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Stages/StageEffects.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Stages/StageFixedUI.h"

namespace Zorvik {

// One camp's stage. It is bare, but for its name, until ShowStageAnimation; and again when it has lost the focus.
class MainStagePage : public Component, public IFactionPageHandler {
public:
    enum class EnumStageButtonType { ChangeCamp, Location };
    using ButtonHandler = std::function<void(const DB_StageData&, EnumStageButtonType)>;

    Ref<Image> StageImage;
    Ref<Zorvik::CatScatterLayout> CatScatterLayout;
    Ref<SceneObject> StageSelfCatUI;
    Ref<Zorvik::StageFixedUI> StageFixedUI;
    Ref<Zorvik::StageDynamicUI> StageDynamicUI;
    FIELDS(StageImage, CatScatterLayout, StageSelfCatUI, StageFixedUI, StageDynamicUI)

    // Neither handler is called before the page has a camp.
    void Init(std::function<void(bool isGained)> onFocusChanged, ButtonHandler onStageButtonClick);
    // `place` is the rank that it shows.
    void SetData(const DB_StageData& stage, int place);
    const DB_StageData& DbStageData() const { return _stage; }
    ZorvikDefines::EnumMBTIType CurrentMBTIType() const override { return _stage.EnumMbtiType; }

    // Fills the stage with its cats, and pops everything in.
    void ShowStageAnimation();
    void UpdateCampButtonView(ZorvikDefines::EnumMBTIType ownCamp);
    // The first stage begins by offering "Where am I" even to its own camp. Ends that; false when it was not so.
    bool EndSelfFirstSing();

private:
    void OnPageFocus() override;
    void OnPageUnFocus() override;
    bool HasCamp() const { return CurrentMBTIType() != ZorvikDefines::EnumMBTIType::None; }
    std::vector<Ref<StageCatActor>> ExecuteFillCatActorList();

    DB_StageData _stage;
    std::function<void(bool)> _onFocusChangedEvent;
    CatAnimationHandler _catAnimationHandler;
    bool _isShowSelfFirstSing = false;
};

} // namespace Zorvik
