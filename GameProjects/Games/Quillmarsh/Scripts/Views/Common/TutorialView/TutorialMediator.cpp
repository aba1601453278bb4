/*
 * Runs one tutorial step at a time on its view. Show ends the step before, lifts the given
 * elements, fills the view and starts the entrance; Hide ends the step and plays the exit. The
 * lifted elements and the position timer belong to _step, so EndStep undoes both, while Enter and
 * Hide share _animation, so that starting either cancels the other.
 */
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialMediator.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Timer.h"
#include "engine/ui/graphics/Canvas.h"

namespace Quillmarsh {

void TutorialMediator::Show(Data step, const std::vector<Ref<Transform>>& moveTops) {
    EndStep();
    _data = std::move(step);
    for (auto& element : moveTops)
        if (element) Lift(element);

    auto view = View();
    view->Mask->Owner()->SetActive(!_data.IsHideMask);
    view->MaskHole->GetTransform()->SetSize(_data.HoleSize);
    view->MaskHole->SetSprite(_data.HoleSpritePath.empty() ? nullptr
                                                           : Assets::Load<Sprite>(_data.HoleSpritePath).Get<Sprite>());
    view->ClickContinueTip->SetActive(_data.IsShowClickContinueTip);
    view->ClickCircle->SetActive(_data.IsShowCircle);
    view->Hand->Owner()->SetActive(false);
    view->Pointers->SetOverrideSorting(true);
    view->SetTip(_data.Tip);
    RefreshPos();
    // Fixed places are set once above; a single provider is enough to have all three refreshed ten
    // times a second.
    if (_data.IsRefreshPos()) _step += Timer::Every(0.1, [this] { RefreshPos(); });
    Forget(Enter(_animation.Renew({Token()})));
}

Task<> TutorialMediator::Enter(CancellationToken token) {
    if (_data.IsForbidFadeIn)
        View()->ShowAtOnce();
    else
        co_await View()->PlayShowAnimate(token);
    if (auto view = View()) view->Hand->Owner()->SetActive(!_data.IsHideHand);
}

Task<bool> TutorialMediator::Hide(CancellationToken token) {
    EndStep();
    auto exit = _animation.Renew({Token(), token});
    // Quiet lets the code go on after a cancelled exit, to tell the causes apart: the caller's
    // token throws, any other gives false.
    co_await Quiet(View()->PlayHideAnimate(exit));
    token.ThrowIfCancelled();
    co_return !exit.IsCancelled();
}

void TutorialMediator::RefreshPos() {
    auto view = View();
    view->MaskHole->GetTransform()->SetPosition(_data.GetHoleWorldPos());
    view->Hand->SetPosition(_data.GetHandWorldPos());
    view->SetTipPos(_data.GetTipWorldPos(), _data.IsAutoCalcTipPos, _data.IsTipArcOuter, _data.ShowTipCorner);
}

void TutorialMediator::OnDestroy() { EndStep(); }

void TutorialMediator::EndStep() {
    _step.Dispose();
    _data = {};
}

void TutorialMediator::Lift(Ref<Transform> element) {
    constexpr int AboveTheMask = 20000;
    auto canvas = element->GetOrAdd<Canvas>();
    canvas->SetOverrideSorting(true);
    canvas->SetSortingOrder(AboveTheMask);
    _step += Subscription([canvas] { DestroyNow(canvas); });
}

} // namespace Quillmarsh
