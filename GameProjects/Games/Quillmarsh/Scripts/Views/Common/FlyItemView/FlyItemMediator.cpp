/*
 * Builds each icon's flight as a sequence, joins two of them when asked, and removes the mediator
 * when the flights have ended.
 */
#include "Quillmarsh/Scripts/Views/Common/FlyItemView/FlyItemMediator.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "engine/motion/Tweens.h"
#include "framework/view/ViewHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

Sequence FlyItemView::FlyAcorn(Ref<Image> image, const FlyItemConfig& flight) {
    if (!image) return {};
    // Unseen until it has its own picture.
    image->SetEnabled(false);
    // Shows the icon whatever the answer is; the flight may already be running unseen by then.
    auto show = [image](bool) { image->SetEnabled(true); };
    MethodExtension::UpdateImageSprite(image, flight.itemPath, show, false, true);
    image->Owner()->SetActive(true);
    Vec3 start{flight.startPos.x, flight.startPos.y, 0}, end{flight.endPos.x, flight.endPos.y, 0};
    // Move and scale start together, so the sequence lasts as long as the longer of the two.
    auto timeline = Sequence::Create(image)
                        .Append(Tweens::Move(image, end, flight.moveDuration).From(start))
                        .Join(Tweens::Scale(image, flight.endScale, flight.scaleDuration).From(flight.startScale));
    // Takes `isCurrency` by value, as `flight` is a reference that may be gone when the icon
    // lands.
    timeline.OnComplete([image, chimes = flight.isCurrency] {
        if (image) image->Owner()->SetActive(false);
        if (chimes) PlaySound(ESoundName::PowerOrTokenRestoration_2);
    });
    return timeline;
}

Task<> FlyItemMediator::ShowFlyItem(FlyItemConfig flight, CancellationToken token) {
    return RemoveAfter(FlyItemView::FlyAcorn(View()->ItemTemplate1, flight), token);
}

// With equal durations at most one chimes; with 0.5 and 0.8 seconds two currencies chime one after
// the other.
Task<> FlyItemMediator::ShowFlyTwoItem(FlyItemConfig first, FlyItemConfig second, CancellationToken token) {
    // Two chimes in one frame would only be too loud.
    if (first.moveDuration == second.moveDuration) second.isCurrency &= !first.isCurrency;
    return RemoveAfter(Sequence::Create(View())
                           .Append(FlyItemView::FlyAcorn(View()->ItemTemplate1, first))
                           .Join(FlyItemView::FlyAcorn(View()->ItemTemplate2, second)),
                       token);
}

Task<> FlyItemMediator::RemoveAfter(Sequence flights, CancellationToken token) {
    // Taken before the wait, because the mediator may be closed meanwhile. Afterwards this local
    // copy tells whether there is still something to remove.
    auto life = Token();
    co_await flights.Wait(token, OnCancel::Finish);
    if (!life.IsCancelled()) ViewHelper::Remove(Self());
}

} // namespace Quillmarsh
