#include "GameLauncher/DevTools/QualityPanel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/render/Screen.h"

namespace GameLauncher {
namespace {

constexpr std::array RenderScaleOfLevel{0.8f, 0.8f, 0.9f, 1.f};

void SetGameFrameRate(int rate) {
    if (auto game = Launcher::GameContext().As<GameBase::GameBaseContext>()) game->SetFrameRate(true, rate);
}

} // namespace

void QualityPanel::Awake() {
    using enum KestoEnv::EnvType;
    auto params = Launcher::Model<GameStartParamsModel>();
    if (params && (params->Environment() == AUDIT || params->Environment() == Release)) Owner()->SetActive(false);
}

void QualityPanel::Start() {
    Keep(FPS30Button->Clicked.Subscribe([] { SetGameFrameRate(30); }));
    Keep(FPS45Button->Clicked.Subscribe([] { SetGameFrameRate(45); }));
    Keep(FPS60Button->Clicked.Subscribe([] { SetGameFrameRate(60); }));
    Keep(ExitButton->Clicked.Subscribe([this] { OnExitButtonCallBack(); }));
    Refresh();
    Keep(RenderAccuracySlider->ValueChanged.Subscribe([this](float value) { OnRAValueChangeCallBack(value); }));
}

void QualityPanel::OnRAValueChangeCallBack(float value) {
    RenderAccuracyText->SetText(Format("{:.2f}", value));
    Screen::SetRenderScale(value);
}

void QualityPanel::SetQualityByIndex(int index) {
    if (SetLevel(QualityLevel(index))) Screen::SetRenderScale(RenderScaleOfLevel[index]);
    Refresh();
}

void QualityPanel::SetQualityByName(const std::string& name) {
    SetLevel(ParseEnum<QualityLevel>(name));
    Refresh();
}

bool QualityPanel::SetLevel(std::optional<QualityLevel> level) {
    if (level < QualityLevel::Low || level > QualityLevel::High) return false;
    _level = *level;
    EngineLog::Info("Quality set to: " + EnumName(_level));
    return true;
}

void QualityPanel::Refresh() {
    RenderAccuracySlider->SetValueWithoutNotify(Screen::RenderScale());
    RenderAccuracyText->SetText(Format("{:.2f}", Screen::RenderScale()));
}

} // namespace GameLauncher
