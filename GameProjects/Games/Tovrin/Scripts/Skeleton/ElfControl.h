#pragma once
#include "Tovrin/Scripts/GameContext/Config/ConfigRows.h"
#include "Tovrin/Scripts/Skeleton/ElfActionVisual.h"
#include "engine/assets/AssetHandle.h"
#include <deque>

namespace Tovrin {

// A sprite on the screen: <ElfControl field="Elf" scale="1.2"/>. Its feet stand on the centre of its rectangle, it
// faces right, and at scale 1 it is about 240 wide and 290 high. Each type of animation is an asset of its own; one
// shows at a time, single plays queue up, and the default loops between them.
class ElfControl : public Component {
public:
    using CompleteCallback = std::function<void(ElfControl&, EElfAnimationType, const TrackEntry&)>;
    using EventCallback = std::function<void(ElfControl&, EElfAnimationType, const TrackEntry&, const RigEvent&)>;
    using ClickCallback = std::function<void(ElfControl&, EElfAnimationType)>;

    // "TKL_idle"
    static std::string GetElfSkeletonAssetName(const std::string& elfCode, EElfAnimationType type);
    static bool IsSpriteSkeletonExist(const std::string& elfCode, EElfAnimationType type);

    // Each Init replaces what was loaded, moves the control under `parent` if there is one, and shows `_idle` standing
    // still. A type without an asset is left out. False, with nothing changed, without a code or a type.
    bool Init(std::string elfCode, const std::vector<EElfAnimationType>& types, Ref<Transform> parent = {});
    bool Init(const std::string& elfCode, EElfAnimationType type, Ref<Transform> parent = {});
    bool Init(const ElfSpriteTable* table, EElfAnimationType type, Ref<Transform> parent = {});
    bool InitAllAnimations(const std::string& elfCode, Ref<Transform> parent = {});

    const std::string& ElfCode() const { return _elfCode; }
    // The row that Init was given, if any.
    const std::optional<ElfSpriteTable>& Data() const { return _data; }

    // Its first pose, standing still. False, and logged, for a type that is not loaded.
    bool Show(EElfAnimationType showType);
    // It starts at once, and loops.
    void SetDefaultAnimation(EElfAnimationType animationType);
    void PlayDefaultAnimation();
    // Once. With isResetPlay it drops all others; else it waits for all but the default.
    void PlayAnimation(EElfAnimationType type, bool isResetPlay) { Play(type, isResetPlay, false); }
    // Back to the default: looping or, with the flag, standing still and no longer the default.
    void ClearAnimation(bool isClearDefault);

    int WaitPlayAnimationQueueCount() const { return int(_waiting.size()); }
    bool IsAllAnimationFinishedExceptDefault() const { return _waiting.empty() && !IsBusy(); }

    // In seconds; 0 for a type that is not loaded.
    float GetAnimationDuration(EElfAnimationType type) const;
    void SetAllAnimationDuration(float duration);
    void SetAlpha(float alpha);

    // Each replaces the one before, unless it is empty. Completion is told after every pass of a loop too.
    void SetCompleteCallback(CompleteCallback complete);
    // The attack has the event "hit".
    void SetEventCallback(EventCallback eventDelegate);
    void SetClickSkeletonEvent(ClickCallback onClickSkeleton);

private:
    void OnDestroy() override;
    void Unload();
    void Load(EElfAnimationType type);
    void Listen(ElfSkeleton& skeleton, EElfAnimationType type);
    void FitToVisuals();
    Ref<ElfActionVisual> Find(EElfAnimationType type) const;
    bool IsBusy() const { return _current && _current->AnimationType() != _defaultType; }
    void Play(EElfAnimationType type, bool isResetPlay, bool isLoop);
    void PlayNext();
    void HideCurrent();
    void OnAnimationComplete(EElfAnimationType type, const TrackEntry& entry);

    std::string _elfCode;
    std::optional<ElfSpriteTable> _data;
    std::vector<Ref<ElfActionVisual>> _visuals;
    std::vector<AssetHandle> _assets;
    Subscriptions _listening;

    Ref<ElfActionVisual> _current;
    EElfAnimationType _defaultType = EElfAnimationType::none;
    std::deque<EElfAnimationType> _waiting;

    Slot<ElfControl&, EElfAnimationType, const TrackEntry&> _onComplete;
    Slot<ElfControl&, EElfAnimationType, const TrackEntry&, const RigEvent&> _onEvent;
    Slot<ElfControl&, EElfAnimationType> _onClick;
};

} // namespace Tovrin
