#pragma once
#include "Quillmarsh/Scripts/FightLogic/Prop/FlyIconItem.h"
#include "engine/motion/Tween.h"
#include "foundation/Common/MonoSingletonInScene.h"
#include "foundation/Common/Pool.h"

namespace Quillmarsh {

// One flying icon, and all that moves it.
struct TweenObject {
    Ref<FlyIconItem> gObject;
    Tween moveTween, scaleTween;
    // What its user has started on the icon.
    std::vector<Tween> extraTween;

    // Kills the tweens where they are, and lets go of the icon.
    void Dispose();
};

// Flies icons over the level's screen. Places are in the world. An icon stays where it has landed until StopFly.
class UIFlyEfiice : public MonoSingletonInScene<UIFlyEfiice> {
public:
    using Arrival = std::function<void(Ref<FlyIconItem>)>;
    static constexpr double FlightSeconds = 0.5;

    Ref<FlyIconItem> IconPrefab;
    FIELDS(IconPrefab)

    static Ref<UIFlyEfiice> Ins() { return Instance(); }

    Held<TweenObject> Fly(const std::string& address, Vec3 start, Vec3 end, Vec2 offset, Arrival onArrival = {});
    Held<TweenObject> FlyAndScale(const std::string& address, Vec3 start, Vec3 end, float endScale,
                                  Arrival onArrival = {});
    // Harmless twice, for an empty one, and inside the flight's own callbacks.
    void StopFly(Held<TweenObject> flight);

private:
    Held<TweenObject> Launch(Vec3 start, Vec3 end, Arrival onArrival);

    Pool<Ref<FlyIconItem>> _flyIconItemPool{5, 10, [this] { return Instantiate(IconPrefab, Owner()); },
                                            [](auto&) { return true; }};
};

} // namespace Quillmarsh
