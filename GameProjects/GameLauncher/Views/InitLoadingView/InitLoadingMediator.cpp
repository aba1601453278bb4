#include "GameProjects/GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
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
    return !data.LoadingProgress || data.LoadingProgress->Value() > 1 - 1e-6;
}

// Without its sprite an image would be a white box.
void ShowBuiltin(Ref<Image> image, const std::string& path) {
    image->SetSprite(Assets::LoadBuiltin<Sprite>(path));
    image->SetEnabled(bool(image->GetSprite()));
}

} // namespace

Task<> InitLoadingMediator::ShowInitLoading(InitLoadingData data, CancellationToken ct) {
    auto token = _linkCts.Renew({ct, Token()});
    Subscription close([&] {
        if (token == _linkCts.Token() && View()) Guard([this] { ViewHelper::Remove(Self()); });
    });
    SetBg(data);
    SetTitleAndIcon(data);
    SetProgressAndTip(data);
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
    ShowBuiltin(View()->Icon, Format("InitLoading/{}/GameIcon", start->GameName()));
    ShowBuiltin(View()->Title, Format("InitLoading/{}/Languages/{}/GameTitle", start->GameName(), start->Language()));
}

void InitLoadingMediator::SetProgressAndTip(const InitLoadingData& data) {
    auto bar = View()->LoadingProgressBar;
    auto tip = View()->LoadingTip;
    _loading.Dispose();
    Tweens::Kill(bar);
    bar->SetValue(0);
    tip->SetText("");

    if (data.LoadingProgress) {
        _loading += data.LoadingProgress->Subscribe([bar](float progress) {
            Tweens::Kill(bar);
            Tweens::SliderValue(bar, progress, BarSeconds).SetEase(Ease::Linear);
        });
    }
    if (data.LoadingTip) _loading += data.LoadingTip->Subscribe([tip](auto& text) { tip->SetText(text); });
}

} // namespace GameLauncher
