#pragma once
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/tasks/Wait.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class LobbyPopupView : public BaseView {
public:
    Ref<Zorvik::PopupAnim> PopupAnim;
    Ref<ZorvUIButton> CloseMaskButton;
    FIELDS(PopupAnim, CloseMaskButton)
};

// A pop-up that a command opens and closes. It loads unseen; its backdrop and the back key close it.
template <class V> class LobbyPopup : public MediatorOf<V, BasePanelMediator>, public IMediatorAndroidBackPressedEvent {
public:
    // The frames are for its layout to settle in.
    Task<> AsyncShowView(int delayFrame) {
        co_await Wait::Frames(delayFrame, this->Token());
        OnShow();
        this->View()->PopupAnim->PlayShow();
    }
    // Resumes when it has gone from sight.
    Task<> AsyncHideView() { return this->View()->PopupAnim->Hide(this->Token()); }
    // Shows or hides its body at once.
    void SetDisable(Showing state) { this->View()->PopupAnim->SetBodyShown(state.isShow); }

protected:
    virtual void InitView() = 0;
    virtual void OnShow() {}
    // Runs the closing command.
    virtual void Close() = 0;

private:
    void OnLoaded() final {
        this->View()->PopupAnim->Init();
        this->View()->CloseMaskButton->OnClick([this] { Close(); });
        InitView();
    }
    bool OnAndroidBackPressed() final {
        Close();
        return true;
    }
};

} // namespace Zorvik
