/*
 * Shows a loading screen until its progress is complete or its token is cancelled. ShowInitLoading
 * links the caller's token with the mediator's own, fills the view and then just waits, while
 * subscriptions move the bar and the tip. A later call reuses the same view, so the setters
 * replace or drop what the earlier one left.
 */
#include "GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {
namespace {

constexpr double BarSeconds = 0.25;

// Shares that were added up may fall a hair short of 1.
bool IsComplete(const InitLoadingData& data) {
    // 0.9999999 is complete, 0.999 is not.
    return !data.LoadingProgress || data.LoadingProgress->Value() > 1 - 1e-6;
}

// Without its sprite an image would be a white box.
void ShowIfAny(Ref<Image> image, Held<Sprite> sprite) {
    image->SetSprite(sprite);
    image->SetEnabled(bool(sprite));
}

} // namespace

Task<> InitLoadingMediator::ShowInitLoading(InitLoadingData data, CancellationToken ct) {
    auto token = _linkCts.Renew({ct, Token()});
    Subscription close([&] {
        // After a takeover the token is no longer the current one, so the earlier call ends
        // without removing the screen that the later one uses.
        if (token == _linkCts.Token() && View()) Guard([this] { ViewHelper::Remove(Self()); });
    });
    SetBg(data);
    SetTitleAndIcon(data);
    SetProgressAndTip(data);
    // Assigning an empty subscription also drops the earlier caller's handler.
    _back = data.ClickBackBtnEvent ? View()->BackBtn->Clicked.Subscribe(data.ClickBackBtnEvent) : Subscription();
    co_await Wait::Until([&data] { return IsComplete(data); }, token);
}

void InitLoadingMediator::OnDestroy() {
    _bgHandle = {};
    _loading.Dispose();
    _back.Dispose();
    Destroy(ViewObject());
}

void InitLoadingMediator::SetBg(const InitLoadingData& data) {
    _bgHandle = data.BgPath.empty() ? AssetHandle() : Assets::Load<Sprite>(data.BgPath);
    View()->Bg->SetColor(data.BgColor);
    View()->Bg->SetSprite(_bgHandle.Get<Sprite>());
}

void InitLoadingMediator::SetTitleAndIcon(const InitLoadingData&) {
    auto start = Launcher::Model<GameStartParamsModel>();
    auto picture = [&](const std::string& name) {
        return Assets::LoadBuiltin<Sprite>(Format("InitLoading/{}/{}", start->GameName(), name));
    };
    ShowIfAny(View()->Icon, picture("GameIcon"));
    auto title = picture(Format("Languages/{}/GameTitle", start->Language()));
    ShowIfAny(View()->Title, title ? title : picture("GameTitle"));
}

void InitLoadingMediator::SetProgressAndTip(const InitLoadingData& data) {
    auto bar = View()->LoadingProgressBar;
    auto showTip = [tip = View()->LoadingTip, plate = View()->TipPlate](const std::string& text) {
        tip->SetText(text);
        if (plate) plate->SetActive(!text.empty());
    };
    // Old subscriptions and the running tween go first, or they would move the bar again after it
    // is set to 0.
    _loading.Dispose();
    Tweens::Kill(bar);
    bar->SetValue(0);
    showTip("");

    if (data.LoadingProgress) {
        _loading += data.LoadingProgress->Subscribe([bar](float progress) {
            // Each new value starts from where the bar stands; without the kill two tweens would
            // pull at it.
            Tweens::Kill(bar);
            Tweens::SliderValue(bar, progress, BarSeconds).SetEase(Ease::Linear);
        });
    }
    if (data.LoadingTip) _loading += data.LoadingTip->Subscribe(showTip);
}

} // namespace GameLauncher
