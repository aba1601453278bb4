/*
 * Starts tweens that move, turn, scale, punch and shake transforms. A Channel pairs the getter and
 * setter of one vector and launches a timeline for the whole vector or for a single axis. The
 * public functions choose a channel and either wrap its timeline in a Tween at once or first pass
 * it through Turning or Shaped, which change the timeline before handing it out. A shape replaces
 * the straight way from start to end with a function of the start value and the share of time
 * gone, as paths, punches and shakes need.
 */
#include "engine/io/Random.h"
#include "engine/motion/Timeline.h"
#include "engine/motion/Tweens.h"
#include <algorithm>

namespace Engine::Tweens {

namespace {

using Moving = std::shared_ptr<Detail::ValueTimeline>;

// One vector of a transform.
template <class V> struct Channel {
    V (Transform::*get)() const;
    void (Transform::*set)(V);

    Moving All(Ref<Transform> part, V end, double seconds) const {
        return Detail::LaunchValue(
            part, [part, get = get] { return (*part.*get)(); },
            [part, set = set](const MotionValue& value) { (*part.*set)(value.As<V>()); }, end, seconds);
    }

    // Leaves the other axes to whoever moves them.
    Moving One(Ref<Transform> part, float V::* axis, float end, double seconds) const {
        // Reads the vector afresh on each update and changes one component, so tweens of x and y
        // can run side by side. The channel is captured by copy, so the closure does not depend on
        // the object it was called on.
        auto setAxis = [part, axis, *this](const MotionValue& value) {
            V vector = (*part.*get)();
            vector.*axis = value.As<float>();
            (*part.*set)(vector);
        };
        return Detail::LaunchValue(
            part, [part, axis, get = get] { return (*part.*get)().*axis; }, setAxis, end, seconds);
    }
};

constexpr Channel<Vec3> world{&Transform::Position, &Transform::SetPosition};
constexpr Channel<Vec3> local{&Transform::LocalPosition, &Transform::SetLocalPosition};
constexpr Channel<Vec2> anchored{&Transform::AnchoredPosition, &Transform::SetAnchoredPosition};
constexpr Channel<Vec2> sizeDelta{&Transform::SizeDelta, &Transform::SetSizeDelta};
constexpr Channel<Vec3> scale{&Transform::LocalScale, &Transform::SetLocalScale};
constexpr Channel<Vec3> rotation{&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles};

// Marks the timeline as one of angles before it is wrapped. The tests expect Rotate from 0 to 340
// degrees to stand at 350 halfway, which is the short way round.
Tween Turning(Moving moving) {
    moving->angles = true;
    return Tween(moving);
}

Tween Shaped(Moving moving, Detail::ValueTimeline::Shape shape) {
    moving->shape = std::move(shape);
    return Tween(moving);
}

// Finds the point at a share of the path's length, so speed is even however long the legs are.
// From (144, 268) through (144, 278) to (174, 278) the length is 10 + 30 = 40; at share 0.5, 20
// are left, the first leg takes 10, and 10 of 30 on the second give x = 154.
Vec3 AlongPath(Vec3 start, const std::vector<Vec3>& points, double share) {
    if (points.empty()) return start;
    float length = 0;
    Vec3 from = start;
    for (Vec3 to : points) length += (to - std::exchange(from, to)).Length();

    // A share below 0 stays at the start; one of 1 or more ends at the last point, without going
    // past it.
    float left = length * float(std::max(share, 0.0));
    from = start;
    for (Vec3 to : points) {
        float leg = (to - from).Length();
        // A leg of no length is never divided by, as left is not below 0 here and so not less than
        // 0. Asking for share < 1 keeps rounding in the sums from stopping short of the last
        // point.
        if (left < leg && share < 1) return Lerp(from, to, left / leg);
        left -= leg;
        from = to;
    }
    return points.back();
}

Tween OnPath(Moving moving, std::vector<Vec3> points) {
    return Shaped(std::move(moving), [points = std::move(points)](const MotionValue& start, double share) {
        return AlongPath(start.As<Vec3>(), points, share);
    });
}

// Goes from the start value through the offsets from it, each taking the same time, and back.
Tween ThroughOffsets(Moving moving, std::vector<MotionValue> offsets) {
    // The empty values at both ends make the movement leave from the start value and return to it,
    // so n offsets give n + 1 legs.
    offsets.insert(offsets.begin(), MotionValue());
    offsets.emplace_back();
    auto shape = [offsets = std::move(offsets)](const MotionValue& start, double share) {
        double place = std::clamp(share, 0.0, 1.0) * double(offsets.size() - 1);
        // At share 1 place equals the number of legs; the limit keeps the last leg with a fraction
        // of 1 instead of reading past the end. With two offsets there are three legs, and share
        // 0.5 gives place 1.5: halfway in time through leg 1.
        size_t leg = std::min(size_t(place), offsets.size() - 2);
        return start + MotionValue::Between(offsets[leg], offsets[leg + 1], Eased(Ease::OutQuad, place - double(leg)));
    };
    // Each leg is already eased on its own, so the tween as a whole runs evenly.
    return Shaped(std::move(moving), std::move(shape)).SetEase(Ease::Linear);
}

// One less than seconds * vibrato, because the way back adds a leg: 0.5 seconds at 10 give 4
// swings and 5 legs of 0.1 seconds. At least 1 keeps the callers' division by the count valid, and
// limiting before the cast keeps huge products within int.
int SwingCount(double seconds, int vibrato) { return int(std::clamp(seconds * vibrato - 1, 1.0, 1000.0)); }

} // namespace

Tween Move(TransformOf part, Vec3 end, double seconds) { return Tween(world.All(part, end, seconds)); }
Tween MoveX(TransformOf part, float end, double seconds) { return Tween(world.One(part, &Vec3::x, end, seconds)); }
Tween MoveY(TransformOf part, float end, double seconds) { return Tween(world.One(part, &Vec3::y, end, seconds)); }
Tween Path(TransformOf part, std::vector<Vec3> points, double seconds) {
    // The end passed to the channel is empty because the path's shape works from the start value
    // and the share alone.
    return OnPath(world.All(part, {}, seconds), std::move(points));
}

Tween LocalMove(TransformOf part, Vec3 end, double seconds) { return Tween(local.All(part, end, seconds)); }
Tween LocalMoveX(TransformOf part, float end, double seconds) { return Tween(local.One(part, &Vec3::x, end, seconds)); }
Tween LocalMoveY(TransformOf part, float end, double seconds) { return Tween(local.One(part, &Vec3::y, end, seconds)); }
Tween LocalPath(TransformOf part, std::vector<Vec3> points, double seconds) {
    return OnPath(local.All(part, {}, seconds), std::move(points));
}

Tween Slide(TransformOf part, Vec2 end, double seconds) { return Tween(anchored.All(part, end, seconds)); }
Tween SlideX(TransformOf part, float end, double seconds) { return Tween(anchored.One(part, &Vec2::x, end, seconds)); }
Tween SlideY(TransformOf part, float end, double seconds) { return Tween(anchored.One(part, &Vec2::y, end, seconds)); }
Tween Resize(TransformOf part, Vec2 end, double seconds) { return Tween(sizeDelta.All(part, end, seconds)); }

Tween Scale(TransformOf part, Vec3 end, double seconds) { return Tween(scale.All(part, end, seconds)); }
Tween Scale(TransformOf part, float end, double seconds) { return Scale(part, Vec3::All(end), seconds); }
Tween ScaleX(TransformOf part, float end, double seconds) { return Tween(scale.One(part, &Vec3::x, end, seconds)); }
Tween ScaleY(TransformOf part, float end, double seconds) { return Tween(scale.One(part, &Vec3::y, end, seconds)); }

Tween Rotate(TransformOf part, Vec3 degrees, double seconds) { return Turning(rotation.All(part, degrees, seconds)); }
Tween RotateX(TransformOf part, float degrees, double seconds) {
    return Turning(rotation.One(part, &Vec3::x, degrees, seconds));
}
Tween RotateY(TransformOf part, float degrees, double seconds) {
    return Turning(rotation.One(part, &Vec3::y, degrees, seconds));
}
Tween RotateZ(TransformOf part, float degrees, double seconds) {
    return Turning(rotation.One(part, &Vec3::z, degrees, seconds));
}

Tween PunchScale(TransformOf part, Vec3 amount, double seconds, int vibrato, float elasticity) {
    std::vector<MotionValue> offsets;
    // Swings shrink evenly, and odd ones go the other way, scaled by elasticity. Four swings with
    // elasticity 0.5 reach 1, -0.375, 0.5 and -0.125 times the amount; with elasticity 0 the odd
    // ones only return to the start.
    for (int i = 0, count = SwingCount(seconds, vibrato); i < count; ++i)
        offsets.emplace_back(amount * (1 - float(i) / float(count)) * (i % 2 ? -Clamp01(elasticity) : 1));
    return ThroughOffsets(scale.All(part, {}, seconds), std::move(offsets));
}

Tween Shake(TransformOf part, Vec2 strength, double seconds, int vibrato) {
    // A turn of 90 to 270 degrees sends each swing well away from the one before it. Doubled for
    // the first angle, the range spans a full circle, so the shake can begin in any direction.
    auto turn = [] { return Random::Common().Range(Pi / 2, Pi * 3 / 2); };
    std::vector<MotionValue> offsets;
    float angle = 2 * turn();
    for (int i = 0, count = SwingCount(seconds, vibrato); i < count; ++i, angle += turn())
        offsets.emplace_back(Vec2{std::cos(angle), std::sin(angle)} * strength * (1 - float(i) / float(count)));
    return ThroughOffsets(anchored.All(part, {}, seconds), std::move(offsets));
}

} // namespace Engine::Tweens
