#pragma once
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingView.h"

namespace Zorvik {

// Music, sound and vibration; in a fight also the keys to leave it and to save it.
class GameSettingMediator : public MediatorOf<GameSettingView, BasePanelMediator>,
                            public IMediatorAndroidBackPressedEvent {
public:
    void Show(bool isShowBtn);
    bool OnAndroidBackPressed() override;

private:
    static constexpr auto _MAX_SAVE_COUNT_KEY = "G_055";
    static constexpr float _SHOW_BTN_PANEL_HEIGHT = 606, _HIDE_BTN_PANEL_HEIGHT = 434;
    static constexpr float _SHOW_BTN_TOGGLE_POS_Y = -283.6f, _HIDE_BTN_TOGGLE_POS_Y = -260;

    void OnLoaded() override;
    void AskForSaves();
    Task<> RequestSetting();
    // Shows none while the server has not told.
    void UpdateSaveAndExitBtn(std::optional<int> saveCount);
    void OnClickSaveBtn();
    Task<> OnClickExitGameBtn();
    void FadeOutAndDestroy();

    std::optional<int> _saveCount;
    Task<> _asking;
    bool _isLeaving = false;
};

} // namespace Zorvik
