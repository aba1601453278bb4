/*
 * Plays animations on a bound track and passes the track's signals on to callbacks. InitComponent
 * hooks two handlers to the track: one reports completed passes and then brings back the default
 * animation, the other hands rig events to two lists. Callers subscribe to events that belong to
 * the control and not to the track, so their callbacks can be set before binding and outlast a new
 * binding.
 */
#include "kits/skeleton/SkeletonControlBase.h"
#include "foundation/Log.h"

namespace Orbel::Kit::SkeletonExtension {

void SkeletonControlBase::InitComponent(Held<Skeleton> skeleton, Held<SkeletonTrack> state) {
    _skeleton = std::move(skeleton);
    _animationState = std::move(state);
    // Without this, binding twice to the same track would run each callback twice.
    _hooks.Dispose();
    if (!_animationState) return;
    _hooks += _animationState->Completed.Subscribe([this](const TrackEntry& entry) { OnComplete(entry); });
    _hooks += _animationState->Reached.Subscribe([this](const TrackEntry& entry, const RigEvent& event) {
        _allEvents(entry, event);
        _namedEvents(entry, event);
    });
}

void SkeletonControlBase::OnDestroy() {
    _complete.Clear();
    _allEvents.Clear();
    _namedEvents.Clear();
    // Binding to nothing drops the hooks, whose lambdas hold a bare this, while the track can live
    // on with its graphic.
    InitComponent(nullptr, nullptr);
}

std::string SkeletonControlBase::LogTag() const { return IsDestroyed() ? "SkeletonControlBase" : Owner()->Name(); }

void SkeletonControlBase::PlayAnimation(const std::string& name, bool isResetPlay, bool isLoop) {
    if (!IsHaveAnimation(name)) return;
    Guard([&] {
        isResetPlay ? _animationState->Play(name, isLoop) : _animationState->Queue(name, isLoop);
        // The stored scale goes to the whole track, while a new entry has its own scale of 1.
        // After SetTimeScale(2) and a new play, time runs twice as fast though TimeScale() gives
        // 1.
        _animationState->TimeScale = _timeScale;
    });
}

void SkeletonControlBase::PlayDefaultAnimation(bool isResetPlay, bool isLoop) {
    PlayAnimation(_defaultAnimationName.empty() ? DefaultAnimationName : _defaultAnimationName, isResetPlay, isLoop);
}

void SkeletonControlBase::SetDefaultAnimation(const std::string& name) {
    if (name.empty()) return Log::Warning(LogTag(), "SetDefaultAnimation name is null or empty!");
    // The name already set is left alone, so that setting it again does not restart the animation.
    // An unknown name keeps the former default.
    if (name == _defaultAnimationName || !IsHaveAnimation(name)) return;
    _defaultAnimationName = name;
    ReturnToDefault();
}

void SkeletonControlBase::ReturnToDefault() {
    // With no default set nothing happens; the fallback to "default" serves only direct calls of
    // PlayDefaultAnimation.
    if (!_defaultAnimationName.empty()) PlayDefaultAnimation(true, true);
}

void SkeletonControlBase::OnComplete(const TrackEntry& entry) {
    _complete(*this, entry);
    // A callback may have destroyed the control, which leaves no track, so the track is tested
    // again.
    if (!entry.loop && _animationState) ReturnToDefault();
}

void SkeletonControlBase::ResetAndPauseAnimation() {
    TrackEntry* entry = CurrentEntry();
    if (!entry) return;
    // Only the entry is stopped, not the stored scale: SetTimeScale sets it going again, and the
    // next play runs at the stored speed.
    entry->time = entry->timeScale = 0;
    _animationState->Advance(0);
}

void SkeletonControlBase::ClearAnimation() {
    Guard([&] { _animationState->Clear(); });
}

void SkeletonControlBase::SetSkin(const std::string& skinName) {
    Guard([&] {
        _skeleton->SetSkin(skinName);
        // Otherwise slots could go on showing attachments of the former skin. An unknown skin
        // raises before this step, and Guard logs it.
        _skeleton->SetSlotsToSetupPose();
    });
}

float SkeletonControlBase::TimeScale() const { return CurrentEntry() ? float(CurrentEntry()->timeScale) : _timeScale; }

void SkeletonControlBase::SetTimeScale(float scale) {
    _timeScale = scale;
    if (TrackEntry* entry = CurrentEntry()) entry->timeScale = scale;
}

bool SkeletonControlBase::IsLoop() const { return CurrentEntry() && CurrentEntry()->loop; }

bool SkeletonControlBase::IsHaveAnimation(const std::string& animationName) const {
    // An unbound control answers false as well, which stops PlayAnimation before it touches the
    // track.
    if (_skeleton && _skeleton->Data() && _skeleton->Data()->FindAnimation(animationName)) return true;
    Log::Error(LogTag(), "SetDefaultAnimation", LogTag(), " is not have animation:", animationName);
    return false;
}

float SkeletonControlBase::GetAnimationDuration(const std::string& name) const {
    if (name.empty())
        Log::Error(LogTag(), "GetAnimationDuration name is null or empty!");
    else if (!_skeleton || !_skeleton->Data())
        Log::Error(LogTag(), "GetAnimationDuration _skeleton or _skeleton.Data is null!");
    else if (auto* animation = _skeleton->Data()->FindAnimation(name))
        return float(animation->duration);
    else
        Log::Error(LogTag(), "GetAnimationDuration name:", name, "animation is null!");
    return 0;
}

Subscription SkeletonControlBase::SetCompleteCallback(CompleteCallback complete) {
    // An empty function is not registered, since calling one raises an error.
    return complete ? _complete.Subscribe(std::move(complete)) : Subscription();
}

Subscription SkeletonControlBase::SetEventCallback(const std::string& eventName, EventCallback eventDelegate) {
    if (!eventDelegate) return {};
    auto& events = eventName.empty() ? _allEvents : _namedEvents;
    return events.Subscribe([this, eventName, eventDelegate](const TrackEntry& entry, const RigEvent& event) {
        // Caught for each callback by itself, so an error in one does not reach the track that is
        // reporting the event.
        try {
            if (eventName.empty() || eventName == event.name) eventDelegate(*this, entry, event);
        } catch (const std::exception& error) {
            Log::Error(LogTag(), "onEvent()", event.name, "error:", error);
        }
    });
}

} // namespace Orbel::Kit::SkeletonExtension
