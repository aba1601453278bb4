#pragma once
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveView.h"
#include "framework/mvs/CommonResult.h"

namespace Zorvik {

ENUM(EPopupSaveType, InviteSave, AcceptOrRejectSave, SaveSuccess, MemberOffline, GameIsOver)

// The one pop-up in which two players agree to save their fight, wait for a partner who has dropped out, and hear that
// the fight is saved or over. The fight is paused meanwhile, so all of it runs in real time.
class PopupSaveMediator : public MediatorOf<PopupSaveView, BasePanelMediator>, public IMediatorAndroidBackPressedEvent {
public:
    using EType = EPopupSaveType;

    // Takes the place of what it shows, even while it fades out. A question lasts until the server's `endTime`.
    void Show(EType type, EPauseReason reason, int64_t endTime);
    // The player's invitation is open until then.
    void RefreshWaitInviteResultTime(int64_t endTime);
    // Removes it after its way out, and then calls back; neither if it is shown again before.
    void FadeOutAndHide(std::function<void()> onComplete = {});
    bool OnAndroidBackPressed() override;

private:
    static constexpr auto _LOG_TAG = "PopupSaveMediator";

    // The ids of texts. Only a question has `btn2Text`, and it cannot be closed.
    struct Data {
        std::string title, message, iconPath, tip, btn1Text, btn2Text;
        bool isMessageWithWithPortrait = false;
    };
    static Data GetDataByType(EType type);

    void OnLoaded() override;
    void OnDestroy() override { _countdown.Dispose(); }
    void Fill(const Data& data);
    void SetPortraitMessage(const std::string& message);
    bool IsShowTipText() const;
    void CountDown(int64_t endTime, Ref<Text> label, const std::string& caption);
    void ShowWaiting();
    Task<> FadeOut(std::function<void()> onComplete);

    // Whether the fight has ended, one way or the other.
    bool IsFinal() const { return _type == EType::SaveSuccess || _type == EType::GameIsOver; }
    Task<> OnClickCenterBtn();
    Task<> OnClickCloseBtn();
    void OnClickMaskBtn();
    Task<> InviteSave();
    Task<> CancelInviteSave();
    template <class Request> Task<> Reply();
    Task<> QuitFight();
    Task<> OpenSavedGames();
    Task<bool> Granted(Task<CommonResult<>> request);

    EType _type{};
    EPauseReason _reason{};
    bool _isWaitResult = false, _isLeaving = false;
    Subscription _countdown;
    // Cancelled by the next Show, and when it begins to fade out.
    CancellationSource _showing;
};

} // namespace Zorvik
