/*
 * Shows the icon at its start point, shrinks it there for half a second, then slides it to the
 * energy bar and hides it.
 */
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarView.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

Task<> ResBarView::FlyUnlimitEnergy(CancellationToken token) {
    auto icon = UnlimitEnergyFlyIcon;
    // Parented to the end point first, so that {0, 0} is the goal.
    icon->Owner()->SetParent(FlyEndPos->Owner());
    icon->SetPosition(FlyStartPos->Position());
    icon->SetSize({160, 160});
    icon->Owner()->SetActive(true);
    co_await Sequence::Create(this)
        .Append(Tweens::Resize(icon, {64, 64}, 0.5))
        .Append(Tweens::Slide(icon, {0, 0}, 0.5).SetEase(Ease::OutCubic))
        .Wait(token, OnCancel::Finish);
    if (icon) icon->Owner()->SetActive(false);
}

} // namespace Quillmarsh
