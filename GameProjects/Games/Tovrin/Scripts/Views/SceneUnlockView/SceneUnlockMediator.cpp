/*
 * Shows one unlocked scene for each new picture address and waits for the user's answer. The two
 * buttons and the back key only set flags through Finish; Show waits for them and returns which
 * way was taken.
 */
#include "Tovrin/Scripts/Views/SceneUnlockView/SceneUnlockMediator.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

void SceneUnlockMediator::OnLoaded() {
    _isPlaySkip = false;
    OnClick(View()->Btn_Enter, [this] { Finish(false); });
    OnClick(View()->Btn_Skip, [this] { Finish(true); });
}

Task<bool> SceneUnlockMediator::Show(std::string rewardImgAddr, std::string rewardName, bool isShowSkipBtn) {
    auto token = Token();
    auto view = View();
    // Cleared before the load, not after it, so a tap made while the picture loads is kept and
    // ends the wait below.
    _isPlayComplete = false;
    view->Btn_Skip->Owner()->SetActive(isShowSkipBtn);
    if (_picture && _picture.Address() == rewardImgAddr) co_return _isPlaySkip;
    if (_picture) view->Popup->PopPanel();

    view->Img_SceneIcon->Owner()->SetActive(false);
    view->Text_SceneName->SetText(rewardName);
    _picture = Assets::LoadAsync<Sprite>(rewardImgAddr);
    co_await Attach(_picture.Completion(), token);
    view->Img_SceneIcon->SetSprite(_picture.Get<Sprite>());
    view->Img_SceneIcon->Owner()->SetActive(_picture.Succeeded());

    co_await Wait::Until([this] { return _isPlayComplete; }, token);
    co_return _isPlaySkip;
}

void SceneUnlockMediator::Finish(bool isSkip) {
    _isPlayComplete = true;
    _isPlaySkip = isSkip;
}

bool SceneUnlockMediator::OnAndroidBackPressed() {
    // Counts as Enter, so Show returns false.
    Finish(false);
    return true;
}

} // namespace Tovrin
