/*
 * Icons are borrowed from a pool, put on the level's screen and moved to their goal in half a
 * second. Both ways of flying start in Launch and hand the flight to the caller, who must pass it
 * to StopFly to give the icon back; landing alone does not do that.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/UIFlyEfiice.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "engine/motion/Tweens.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

void TweenObject::Dispose() {
    gObject = nullptr;
    moveTween.Kill();
    scaleTween.Kill();
    // The list is emptied before the first Kill, so a Dispose from inside this loop finds nothing
    // left to kill.
    for (auto& tween : std::exchange(extraTween, {})) tween.Kill();
}

Held<TweenObject> UIFlyEfiice::Fly(const std::string& address, Vec3 start, Vec3 end, Vec2 offset, Arrival onArrival) {
    auto flight = Launch(start, end, std::move(onArrival));
    flight->gObject->SetIcon(address, offset);
    return flight;
}

Held<TweenObject> UIFlyEfiice::FlyAndScale(const std::string& address, Vec3 start, Vec3 end, float endScale,
                                           Arrival onArrival) {
    auto flight = Launch(start, end, std::move(onArrival));
    flight->gObject->SetIcon(address);
    flight->scaleTween = Tweens::Scale(flight->gObject, endScale, FlightSeconds);
    return flight;
}

Held<TweenObject> UIFlyEfiice::Launch(Vec3 start, Vec3 end, Arrival onArrival) {
    auto icon = _flyIconItemPool.Rent();
    icon->Owner()->SetParent(LyricsFightController::LevelScreen()->ViewObject());
    MethodExtension::Reset(icon->GetTransform());
    // Set after the new parent and the reset, so that neither can shift the icon from its start.
    icon->GetTransform()->SetPosition(start);
    icon->Owner()->SetActive(true);

    auto flight = std::make_shared<TweenObject>();
    flight->gObject = icon;
    flight->moveTween = Tweens::Move(icon, end, FlightSeconds).OnComplete([icon, onArrival] {
        if (onArrival) onArrival(icon);
    });
    return flight;
}

void UIFlyEfiice::StopFly(Held<TweenObject> flight) {
    if (!flight) return;
    // Taken before Dispose clears it. A second StopFly finds null here, and so cannot return the
    // same icon twice.
    auto icon = flight->gObject;
    flight->Dispose();
    if (!icon) return;
    icon->Owner()->SetActive(false);
    icon->Owner()->SetParent(Owner());
    if (!_flyIconItemPool.Return(icon)) Destroy(icon->Owner());
}

} // namespace Quillmarsh
