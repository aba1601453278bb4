#pragma once
#include "GameLauncher/Views/ToastView/ToastView.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

class ToastMediator : public MediatorOf<ToastView> {
public:
    // Starts afresh, whatever it was showing. Without isAutoHide it stays until it is hidden.
    void Show(const std::string& tip, bool isAutoHide = true);

protected:
    void OnEnable() override { StopFade(); }
    void OnDisable() override { StopFade(); }

private:
    void FitToText();
    void PlayFadeInAndOutAnimate(bool isAutoHide);
    void StopFade();
    void ShowFinish();
};

} // namespace GameLauncher
