#include "GameLauncher/Common/View/PopupMotion.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Timer.h"
#include "foundation/UI/NonDrawingGraphic.h"

namespace GameLauncher {
namespace {

constexpr double MaskSeconds = 0.2, PopSeconds = 0.3, AppearSeconds = 0.12, LeaveSeconds = 0.16;

} // namespace

void PopupMotion::OnEnable() {
    if (_leaving) return;
    Tweens::Kill(MaskGroup);
    Tweens::Fade(MaskGroup, 1, MaskSeconds).From(0).SetClock(Clock::Real);
    PopPanel();
}

// On top, so that the second tap of a hasty pair reaches neither the keys nor what lies behind.
void PopupMotion::RaiseShield() {
    _lowerShield.Dispose();
    if (_shield) return;
    _shield = SceneObject::Create("Shield", Owner());
    _shield->GetTransform()->FillParent();
    _shield->Add<AOT::NonDrawingGraphic>();
}

void PopupMotion::PopPanel() {
    Tweens::Kill(this);
    PanelGroup->GetTransform()->SetLocalScale({0.8, 0.8, 1});
    PanelGroup->SetAlpha(0);
    Sequence::Create(this)
        .Append(Tweens::Scale(PanelGroup, 1, PopSeconds).SetEase(Ease::OutBack))
        .Join(Tweens::Fade(PanelGroup, 1, AppearSeconds))
        .SetClock(Clock::Real)
        .OnStart([this] { PlayCommonSound(OpenSound); });
    RaiseShield();
    _lowerShield = Timer::After(PopSeconds, [this] { Destroy(_shield); }, Clock::Real);
}

void PopupMotion::Leave() {
    auto view = Owner()->Parent();
    if (!ActiveAndEnabled() || !view || !view->Parent() || std::exchange(_leaving, true)) return;
    Owner()->SetParent(view->Parent());
    Owner()->SetSiblingIndex(view->SiblingIndex());

    RaiseShield();
    // What it covered is free, and a finger that is still down may lift from a key whose screen has gone.
    EnableInput(PanelGroup, false);
    EnableInput(MaskGroup, false);

    Tweens::Kill(this);
    Tweens::Kill(MaskGroup);
    Sequence::Create(this)
        .Append(Tweens::Scale(PanelGroup, 0.92f, LeaveSeconds).SetEase(Ease::InQuad))
        .Join(Tweens::Fade(PanelGroup, 0, LeaveSeconds).SetEase(Ease::InQuad))
        .Join(Tweens::Fade(MaskGroup, 0, LeaveSeconds).SetEase(Ease::InQuad))
        .SetClock(Clock::Real)
        .OnComplete([this] { Destroy(Owner()); });
    PlayCommonSound(CloseSound);
}

} // namespace GameLauncher
