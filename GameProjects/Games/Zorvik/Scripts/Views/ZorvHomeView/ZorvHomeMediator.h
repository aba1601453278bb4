#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class ZorvHomeModel;

// The lobby's first screen. It follows the home's model, and once it has appeared takes up what the player came for:
// an invitation, or a fight that still runs.
class ZorvHomeMediator : public MediatorOf<ZorvHomeView>, public IMediatorAndroidBackPressedEvent {
    using Camp = ZorvikDefines::EnumMBTIType;

public:
    // Starts the entrance after so many frames. A fast update first redraws the stages where they stand.
    Task<> AsyncShowView(int delayFrame, bool isFastUpdateView);
    // Shows it, with its music; or hides it, and closes what was opened over it.
    void SetDisable(Showing state);
    // A beginner is offered only help, quit and start.
    void ChangeGuideView(bool isGuide);
    void FastUpdateStageView();

private:
    void OnLoaded() override;
    void OnDestroy() override;
    bool OnAndroidBackPressed() override { return true; }

    static Held<ZorvHomeModel> Model();
    void FollowModels();
    void OnLoadDataFinish(int dirty);
    void OnCampDataUpdate();
    void RefillOwnCats();
    void OnOwnCatsChanged();
    void OnStageFocusChanged();
    Task<> ShowFocusedStage();
    void LoadFinish();
    Task<> ReEnterFight();

    // In ZorvHomeKeys.cpp.
    void BindKeys();
    void OnSwipeStateChanged(StageSwipeController::EnumSwipeState state);
    void OnClickChangeCamp();
    void OnClickLocation(const DB_StageData& stage);
    void OnClickStart();
    Task<> AsyncPopGuideOperation();

    Subscriptions _following;
    // The next focus leaves the stages' keys as they are.
    bool _skipNextButtonUpdate = false;
    bool _hadSoundRanks = false, _isReEntering = false;
};

} // namespace Zorvik
