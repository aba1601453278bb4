#pragma once
#include "engine/core/Enum.h"

namespace Engine {

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InBack, OutBack, InOutBack,
     InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce)

// How far a Back ease swings out, or the amplitude of an Elastic one; and the latter's period, as a share of the time.
struct Swing {
    double overshoot = 1.70158;
    double period = 0.3;
};

// The share of the way that is covered after the share `t` of the time. Exactly 0 up to t = 0, and 1 from t = 1 on.
double Eased(Ease ease, double t, Swing swing = {});

} // namespace Engine
