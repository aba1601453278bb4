#pragma once
#include "engine/motion/skeleton/SkeletonTrack.h"
#include "engine/scene/Component.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::SkeletonExtension {

// Plays a figure's animations by name, with a default one that comes back after each single play and whenever the
// element is enabled. What is missing is logged; no error reaches the caller.
class SkeletonControlBase : public Component {
public:
    using CompleteCallback = std::function<void(SkeletonControlBase&, const TrackEntry&)>;
    using EventCallback = std::function<void(SkeletonControlBase&, const TrackEntry&, const RigEvent&)>;

    void InitComponent(Held<Skeleton> skeleton, Held<SkeletonTrack> state);

    // Without isResetPlay it waits for the present animation's end.
    void PlayAnimation(const std::string& name, bool isResetPlay = true, bool isLoop = false);
    // The animation named "default" while none is set.
    void PlayDefaultAnimation(bool isResetPlay = true, bool isLoop = false);
    // A new one starts at once, looping.
    void SetDefaultAnimation(const std::string& name);
    // Freezes the present animation at its first pose.
    virtual void ResetAndPauseAnimation();
    void ClearAnimation();
    void SetSkin(const std::string& skinName);

    // Of the present animation. From the next PlayAnimation on, the value last set is the speed of all.
    float TimeScale() const;
    void SetTimeScale(float scale);
    bool IsLoop() const;

    // Logs an error when it answers false.
    bool IsHaveAnimation(const std::string& animationName) const;
    // In seconds, and 0 for one that is missing.
    float GetAnimationDuration(const std::string& name) const;
    // Of the animation named "default", whatever SetDefaultAnimation was given.
    float DefaultDuration() const { return GetAnimationDuration(DefaultAnimationName); }

    // Keep each subscription in a field: setting the callback again then leaves it registered once.
    // After every pass, and before the default animation comes back.
    Subscription SetCompleteCallback(CompleteCallback complete);
    // A callback for all events runs before one for a single name.
    Subscription SetEventCallback(EventCallback eventDelegate) {
        return SetEventCallback("", std::move(eventDelegate));
    }
    Subscription SetEventCallback(const std::string& eventName, EventCallback eventDelegate);

protected:
    void OnEnable() override { ReturnToDefault(); }
    void OnDestroy() override;

private:
    static inline const std::string DefaultAnimationName = "default";

    std::string LogTag() const;
    TrackEntry* CurrentEntry() const { return _animationState ? _animationState->Current().get() : nullptr; }
    void ReturnToDefault();
    void OnComplete(const TrackEntry& entry);

    Held<Skeleton> _skeleton;
    Held<SkeletonTrack> _animationState;
    Subscriptions _hooks;
    std::string _defaultAnimationName;
    float _timeScale = 1;
    Event<SkeletonControlBase&, const TrackEntry&> _complete;
    Event<const TrackEntry&, const RigEvent&> _allEvents, _namedEvents;
};

} // namespace Orbel::Kit::SkeletonExtension
