/*
 * Poses the model from the host's matrices, from drags and from timed turns, and reports the pose
 * back. All three write the same transform, so a new matrix, a new turn or a drag that changes an
 * angle first ends the running turn through CancelRotateTo. Ending it can call the host, which is
 * why IsDestroyed is checked after it. Matrices pass through ChangeMatrix both ways, so a reported
 * one can be sent back as it is.
 */
#include "VoskarApp/Scripts/Matrix4x4Extension.h"
#include "VoskarApp/Scripts/VoskarClick.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Frame.h"
#include "foundation/Common/TransformExtension.h"
#include "kits/json/JsonExtension.h"
#include <algorithm>
#include <cmath>

namespace Voskar {
namespace {

constexpr float DragThresholdPixels = 5, DegreesPerPixelSecond = 15;
// Beyond this a number's square, and with it the matrix's scale, is not finite.
constexpr float LargestEntry = 1e18f;

// In whole degrees.
float AngleClamp0And359(float angle) { return std::fmod(RoundToEven(angle + 1080), 360); }

// Gives -179 to 180: 270 becomes -90, while 180 stays.
float ClampAngleIn180(float angle) {
    float whole = AngleClamp0And359(angle);
    return whole > 180 ? whole - 360 : whole;
}

// From 350 to 10 the difference of -340 wraps to 20; from 0 to 190 it is 190 and becomes -170. The
// target is wrapped first because a huge float would swallow the current angle in the subtraction.
float ShortestTurn(float current, float target) {
    float turn = WrapDegrees(WrapDegrees(target) - current);
    return turn > 180 ? turn - 360 : turn;
}

// With a limit of 50, the angles between 50 and 310 are beyond it. From a limit of 180 on, none
// are.
bool IsBeyond(float angle, float limit) { return angle > limit && angle < 360 - limit; }

// One angle through one frame of a drag, in whole degrees if it moved.
struct DraggedAngle {
    float before, after;

    DraggedAngle(float angle, float move, float limit) : before(angle), after(angle) {
        if (move == 0) return;
        before = AngleClamp0And359(angle);
        after = AngleClamp0And359(WrapDegrees(angle - move));
        // A negative move raises the angle and so stops at the limit, a positive one at 360 -
        // limit: with 50, at 50 or at 310.
        if (IsBeyond(after, limit)) after = move < 0 ? limit : 360 - limit;
    }

    // Clamped again because a limit of 0 can leave after at 360, which is the same angle as 0.
    bool Changed() const { return !Approximately(AngleClamp0And359(after), before); }
};

// Between our matrix and the host's, either way.
Matrix ChangeMatrix(Matrix matrix) {
    // Subtracting leaves no negative zero to be written.
    for (int k : {1, 2, 4, 8}) matrix.m[k] = 0 - matrix.m[k];
    // Changing twice gives the first matrix back, so one function serves both directions. The four
    // entries link x with y and z; the translation is not among them.
    return matrix;
}

} // namespace

std::string VoskarClick::MatrixText() const {
    auto numbers = Matrix4x4Extension::ToArray(ChangeMatrix(GetTransform()->LocalToWorld()));
    return WriteJson(std::vector(numbers.begin(), numbers.end()));
}

void VoskarClick::updateMatrix(std::string json) {
    auto numbers = Orbel::Kit::JsonExtension::ToObject<std::optional<std::vector<float>>>(json);
    // Entries after the sixteenth are ignored.
    if (!numbers || numbers->size() < 16) return;
    auto entries = std::span(*numbers).first<16>();
    // A NaN fails the comparison too. The check comes before the cancel, so an unusable matrix
    // leaves a running turn alone.
    if (!std::ranges::all_of(entries, [](float entry) { return std::abs(entry) <= LargestEntry; })) return;

    // Must precede the new pose, because a cancelled turn with a callback id still writes its
    // target angles.
    CancelRotateTo();
    if (IsDestroyed()) return;
    Matrix matrix = ChangeMatrix(Matrix4x4Extension::SetArray(entries));
    auto transform = GetTransform();
    transform->SetLocalPosition(matrix.Translation());
    transform->SetLocalRotation(matrix.Rotation());
    transform->SetLocalScale(matrix.Scale());
}

// The limits follow the finger: x bounds the turn about the y axis, y the one about the x axis. A
// negative limit becomes 0, which holds that angle at 0 when dragged.
void VoskarClick::updateMaximumRotateDegreeRange(float x, float y) {
    maxAngleX = std::max(x, 0.f);
    maxAngleY = std::max(y, 0.f);
}

void VoskarClick::OnModelRotate(Vec2 touchPos) {
    if (!isControl || !_isOnModel || IsDestroyed()) return;
    Vec2 pixels = touchPos - touchPosBefore;
    // Below the threshold touchPosBefore stays where it is, so small moves add up until they make
    // a drag.
    isDrag = isDrag || std::max(std::abs(pixels.x), std::abs(pixels.y)) >= DragThresholdPixels;
    if (!isDrag) return;
    touchPosBefore = touchPos;

    auto transform = GetTransform();
    // At 60 frames a second, 40 pixels in one frame turn the model by 40 / 60 * 15 = 10 degrees.
    Vec2 move = pixels * frame.DeltaTime() * DegreesPerPixelSecond;
    DraggedAngle yaw(transform->LocalEulerAngles().y, move.x, maxAngleX);
    DraggedAngle pitch(transform->LocalEulerAngles().x, move.y, maxAngleY);
    transform->SetLocalEulerAngles({pitch.after, yaw.after, 0});
    if (move == Vec2{}) return;

    if (IsBeyond(AngleClamp0And359(pitch.after), maxAngleY) || IsBeyond(AngleClamp0And359(yaw.after), maxAngleX))
        ReportLog(Format("OnModelRotate() localAngle:({},{}) move:({},{})", pitch.after, yaw.after, move.x, move.y));
    // Moves that round away, such as 0.2 degrees from 10, or that push against a limit are not
    // reported and do not end a turn.
    if (!pitch.Changed() && !yaw.Changed()) return;
    CancelRotateTo();
    if (!IsDestroyed()) Bridge().onTouchModelTransformChanged(MatrixText());
}

void VoskarClick::rotateTo(float rx, float ry, float degreePerMilliseconds, std::string callbackId) {
    if (!std::isfinite(rx) || !std::isfinite(ry)) {
        if (!callbackId.empty()) Bridge().onRotateCanceled(callbackId);
        return;
    }
    CancelRotateTo();
    if (IsDestroyed()) return;

    auto transform = GetTransform();
    auto turn = [&](float Vec3::* axis, float target, auto setAngle) {
        auto angle = [transform, axis] { return transform->LocalEulerAngles().*axis; };
        float way = ShortestTurn(angle(), target);
        // 170 degrees at 0.17 per millisecond take one second. A speed that is zero, negative or
        // NaN fails the comparison and gives 0, a jump.
        double seconds = degreePerMilliseconds > 0 ? std::abs(way) / (degreePerMilliseconds * 1000.0) : 0;
        return Tweens::To(this, angle, std::bind_front(setAngle, transform), angle() + way, seconds)
            .SetEase(Ease::Linear);
    };
    Tween yaw = turn(&Vec3::y, -rx, SetLocalAngleY), pitch = turn(&Vec3::x, ry, SetLocalAngleX);
    if (callbackId.empty()) return;

    // Tells a kill after completion from a cancel. The longer of the two turns carries the
    // callbacks, so the finish is reported when both are done.
    auto isFinish = std::make_shared<bool>(false);
    (yaw.Duration() > pitch.Duration() ? yaw : pitch)
        .OnUpdate([=, this] { Bridge().onRotating(MatrixText(), callbackId); })
        .OnComplete([=, this] {
            *isFinish = true;
            // The flag is set before this report, since the host may end the turn from inside it
            // and would then hear of a cancel as well.
            Bridge().onRotateFinished(callbackId);
        })
        .OnKill([=, this] {
            if (!*isFinish) Bridge().onRotateCanceled(callbackId);
            if (transform) transform->SetLocalEulerAngles({ry, -rx, 0});
        });
    // Sent after the callbacks are attached, so a host that cancels the turn in its answer is told
    // so.
    Bridge().onRotateStarted(callbackId);
}

void VoskarClick::CancelRotateTo() { Tweens::Kill(this); }

void VoskarClick::provideModelRotateXY(std::string callbackId) {
    Vec3 angles = GetTransform()->LocalEulerAngles();
    // The signs match rotateTo, so both values can be given back to it: a y angle of 30 is
    // reported as -30.
    Bridge().provideModelRotateXY(ClampAngleIn180(-angles.y), ClampAngleIn180(angles.x), callbackId);
}

} // namespace Voskar
