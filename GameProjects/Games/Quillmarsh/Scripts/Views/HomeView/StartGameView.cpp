/*
 * Shows energy being spent in the start pop-up. The bar first appears at the old amount, then
 * sinks to the new one, and after that the icon flies from its start mark to its end mark.
 * ShowEnergy awaits each part before the next, and its caller starts the level only when all have
 * ended.
 */
#include "Quillmarsh/Scripts/Views/HomeView/StartGameView.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

Task<> StartGameView::ShowEnergy(int64_t before, int64_t after, CancellationToken token) {
    float oldFill = EnergyBarMediator::EnergyFill(before), fill = EnergyBarMediator::EnergyFill(after);
    // From now on the bar leaves with the pop-up.
    EnergyBarView = EnergyBar;
    co_await EnergyBar->ShowEnergyTween(oldFill, EnergyBarMediator::EnergyText(before), token);
    // Two amounts can give the same fill. There is nothing to animate then, and only the text
    // changes.
    if (fill == oldFill)
        EnergyBar->ShowText(EnergyBarMediator::EnergyText(after));
    else
        co_await EnergyBar->PlayEnergyProgressTween(fill, EnergyBarMediator::EnergyText(after), token);
    // The branch that only sets the text awaits nothing, so a cancellation is looked for here
    // before the icon is shown.
    token.ThrowIfCancelled();
    co_await FlyEnergy(token);
}

Task<> StartGameView::FlyEnergy(CancellationToken token) {
    Img_normalEnergy->SetActive(true);
    EnergyFly->SetPosition(EnergyFlyStartParent->Position());
    EnergyFly->SetSize({64, 64});
    // The flight and the first growth share 0.5 s. The icon then overshoots to 132 and settles at
    // 120, after 1.1 s in all.
    return Sequence::Create(this)
        .Append(Tweens::Move(EnergyFly, EnergyFlyEndParent->Position(), 0.5).SetEase(Ease::InQuad))
        .Join(Tweens::Resize(EnergyFly, {108, 108}, 0.5))
        .Append(Tweens::Resize(EnergyFly, {132, 132}, 0.3))
        .Append(Tweens::Resize(EnergyFly, {120, 120}, 0.3))
        .Wait(token, OnCancel::FinishAndCancel);
}

} // namespace Quillmarsh
