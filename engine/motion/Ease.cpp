/*
 * Computes easing curves. Only the In form of each family is written out; Eased splits an Ease
 * into family and direction, and derives Out and InOut by mirroring In.
 */
#include "engine/motion/Ease.h"
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

using std::numbers::pi;

// In the order of Ease, where each family has its In, Out and InOut.
enum class Family { Sine, Quad, Cubic, Quart, Quint, Expo, Back, Elastic, Bounce };

// The phase makes the swing land on 1 at t = 1, where the sine is 1 / amplitude. An amplitude
// below 1 would leave asin without a result, hence the lower limit.
double Elastic(double t, Swing swing) {
    double amplitude = std::max(swing.overshoot, 1.0);
    double period = swing.period > 0 ? swing.period : Swing().period;
    double phase = std::asin(1 / amplitude);
    return -amplitude * std::exp2(10 * (t - 1)) * std::sin((t - 1) * 2 * pi / period - phase);
}

// Four pieces of one parabola, which meet at height 1: at t = 2 / 2.75 the second gives 0.25 +
// 0.75.
double BounceOut(double t) {
    auto hop = [t](double middle, double low) { return 7.5625 * std::pow(t - middle / 2.75, 2) + low; };
    if (t < 1 / 2.75) return hop(0, 0);
    if (t < 2 / 2.75) return hop(1.5, 0.75);
    if (t < 2.5 / 2.75) return hop(2.25, 0.9375);
    return hop(2.625, 0.984375);
}

double In(Family family, double t, Swing swing) {
    switch (family) {
    case Family::Sine: return 1 - std::cos(t * pi / 2);
    case Family::Quad: return t * t;
    case Family::Cubic: return t * t * t;
    case Family::Quart: return t * t * t * t;
    case Family::Quint: return t * t * t * t * t;
    case Family::Expo: return std::exp2(10 * (t - 1));
    case Family::Back: return t * t * ((swing.overshoot + 1) * t - swing.overshoot);
    case Family::Elastic: return Elastic(t, swing);
    case Family::Bounce: return 1 - BounceOut(1 - t);
    }
    return t;
}

} // namespace

double Eased(Ease ease, double t, Swing swing) {
    // The ends are set here because not every formula meets them: Expo would give 2^-10 at 0.
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    if (ease <= Ease::Linear) return t;
    // Linear is 0 and the families follow in threes: OutQuad is 5, so (5 - 1) / 3 = 1 is Quad and
    // the remainder 1 is Out.
    auto family = Family((int(ease) - 1) / 3);
    switch ((int(ease) - 1) % 3) {
    case 0: return In(family, t, swing);
    case 1: return 1 - In(family, 1 - t, swing);
    default: return t < 0.5 ? In(family, 2 * t, swing) / 2 : 1 - In(family, 2 - 2 * t, swing) / 2;
    }
}

} // namespace Engine
