#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// The player's saved fights. Tapping one opens a room for its two players.
class LoadGameMediator : public MediatorOf<LoadGameView>, public IMediatorAndroidBackPressedEvent {
public:
    // From LoadGameModel. The screen is unseen until its first entrance.
    void ReLoadSavedData(bool showAnimation);
    // True shows the screen and lets it take touches.
    void SetDisable(Showing state);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    Task<> AsyncShowView();
    Task<> Resume(std::string playId);
    Task<> DropExpiredSaves();

    bool _isInitView = false, _isResuming = false;
};

} // namespace Zorvik
