#pragma once
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"

namespace Engine {

class AudioSource;
class CanvasGroup;
class Graphic;
class Image;
class Material;
class Slider;
class Text;

// A transform, or any component or object, which stands for its transform.
struct TransformOf : Ref<Transform> {
    template <class T> TransformOf(const Ref<T>& part) : Ref<Transform>(part ? part->GetTransform() : nullptr) {}
    TransformOf(Component* part) : Ref<Transform>(part->GetTransform()) {}
};

namespace Detail {
Tween MakeTween(TweenKey moved, std::function<MotionValue()> get, std::function<void(const MotionValue&)> set,
                MotionValue end, double seconds);
}

} // namespace Engine

// Makes tweens, and finds the running ones.
//
//     co_await Sequence::Create(this)
//         .Append(Tweens::Scale(panel, 1, 0.3).From(0.8).SetEase(Ease::OutBack))
//         .Join(Tweens::Fade(group, 1, 0.12))
//         .Wait(Token(), OnCancel::Finish);
//
// No tween replaces another: of two on one value, the later is applied last. Negative seconds count as 0.
namespace Engine::Tweens {

// Any number, vector or colour, through a getter and a setter. `owner` is what they belong to.
template <class Get, class Set, class T = std::decay_t<std::invoke_result_t<Get>>>
Tween To(TweenKey owner, Get get, Set set, std::type_identity_t<T> end, double seconds) {
    auto setAny = [set = std::move(set)](const MotionValue& value) mutable { set(value.As<T>()); };
    return Detail::MakeTween(std::move(owner), std::move(get), std::move(setAny), end, seconds);
}

// Hands `set` the values from `start` to `end`.
template <class T, class Set>
Tween Value(TweenKey owner, T start, std::type_identity_t<T> end, double seconds, Set set) {
    return To(std::move(owner), [start] { return start; }, std::move(set), end, seconds);
}

// A delayed call, as the completion callback of a tween that moves nothing.
Tween After(TweenKey owner, double seconds, Tween::Callback callback);

// In the world.
Tween Move(TransformOf part, Vec3 end, double seconds);
Tween MoveX(TransformOf part, float end, double seconds);
Tween MoveY(TransformOf part, float end, double seconds);
// From where it is through the points, along straight lines at an even speed.
Tween Path(TransformOf part, std::vector<Vec3> points, double seconds);

Tween LocalMove(TransformOf part, Vec3 end, double seconds);
Tween LocalMoveX(TransformOf part, float end, double seconds);
Tween LocalMoveY(TransformOf part, float end, double seconds);
Tween LocalPath(TransformOf part, std::vector<Vec3> points, double seconds);

// The anchored position and the size delta.
Tween Slide(TransformOf part, Vec2 end, double seconds);
Tween SlideX(TransformOf part, float end, double seconds);
Tween SlideY(TransformOf part, float end, double seconds);
Tween Resize(TransformOf part, Vec2 end, double seconds);

Tween Scale(TransformOf part, Vec3 end, double seconds);
Tween Scale(TransformOf part, float end, double seconds);
Tween ScaleX(TransformOf part, float end, double seconds);
Tween ScaleY(TransformOf part, float end, double seconds);

// Local angles, by the shortest way; with SetRelative by the whole angle, so that -360 is a clockwise turn.
Tween Rotate(TransformOf part, Vec3 degrees, double seconds);
Tween RotateX(TransformOf part, float degrees, double seconds);
Tween RotateY(TransformOf part, float degrees, double seconds);
Tween RotateZ(TransformOf part, float degrees, double seconds);

// Swings out by `amount` and dies down at the start value: `vibrato` swings a second, of which those to the other side
// reach the share `elasticity`.
Tween PunchScale(TransformOf part, Vec3 amount, double seconds, int vibrato = 10, float elasticity = 1);
// Jerks the anchored position about by up to `strength`, `vibrato` times a second, and dies down where it began.
Tween Shake(TransformOf part, Vec2 strength, double seconds, int vibrato = 10);

Tween Fade(Ref<CanvasGroup> group, float alpha, double seconds);
// Keeps red, green and blue.
Tween Fade(Ref<Graphic> graphic, float alpha, double seconds);
Tween Tint(Ref<Graphic> graphic, Color end, double seconds);
Tween Fill(Ref<Image> image, float amount, double seconds);
Tween FontSize(Ref<Text> text, float end, double seconds);
Tween SliderValue(Ref<Slider> slider, float end, double seconds);
Tween MaterialFloat(Held<Material> material, std::string property, float end, double seconds);
Tween Volume(Ref<AudioSource> source, float end, double seconds);

// A key reaches the tweens whose target or id it is, but none inside a sequence and none that their callbacks start.
void Kill(const TweenKey& key);
// Completes and kills them.
void Complete(const TweenKey& key, TimedCallbacks timed = TimedCallbacks::Skip);
bool IsPlaying(const TweenKey& key);

void KillAll();
// How many are active, counting a sequence as one.
size_t Count();

} // namespace Engine::Tweens
