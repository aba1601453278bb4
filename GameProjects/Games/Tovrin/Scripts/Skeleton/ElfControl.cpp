/*
 * Loads one visual for each animation type and shows one at a time. Init creates the visuals
 * hidden, listens to their skeletons and sizes the control to hold them. Play shows a type at once
 * or puts it in the waiting queue; when a single play completes, its visual is hidden and the next
 * in the queue starts, or the default loop if nothing waits. The control counts as busy while it
 * shows a type other than the default, and only then do plays queue.
 */
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "engine/scene/Transform.h"
#include "foundation/Log.h"

namespace Tovrin {

std::string ElfControl::GetElfSkeletonAssetName(const std::string& elfCode, EElfAnimationType type) {
    // The type's text brings its own underscore, so no separator stands between the two.
    return Format("{}{}", elfCode, type);
}

bool ElfControl::IsSpriteSkeletonExist(const std::string& elfCode, EElfAnimationType type) {
    return Assets::Contains(GetElfSkeletonAssetName(elfCode, type));
}

bool ElfControl::Init(std::string elfCode, const std::vector<EElfAnimationType>& types, Ref<Transform> parent) {
    if (elfCode.empty() || types.empty()) {
        Log::Error(this,
                   elfCode.empty() ? "elfCode为空，无法创建ElfControl！" : "animtionList为空，无法创建ElfControl！");
        return false;
    }
    Unload();
    _elfCode = std::move(elfCode);
    Owner()->SetName(Owner()->Name() + "_" + _elfCode);
    if (parent) Owner()->SetParent(parent->Owner(), Placement::KeepWorld);
    // Find skips a type that is listed twice, so each is loaded once.
    for (auto type : types)
        if (!Find(type) && IsSpriteSkeletonExist(_elfCode, type)) Load(type);
    FitToVisuals();
    if (Find(EElfAnimationType::_idle)) Show(EElfAnimationType::_idle);
    return true;
}

bool ElfControl::Init(const std::string& elfCode, EElfAnimationType type, Ref<Transform> parent) {
    return Init(elfCode, std::vector{type}, parent);
}

bool ElfControl::Init(const ElfSpriteTable* table, EElfAnimationType type, Ref<Transform> parent) {
    if (!table) return false;
    _data = *table;
    return Init(table->Code, type, parent);
}

bool ElfControl::InitAllAnimations(const std::string& elfCode, Ref<Transform> parent) {
    using enum EElfAnimationType;
    return Init(elfCode,
                {_idle, _walk, _trycast, _selected_skill, _castfail, _hitted, _correct_victory, _wrong_fail, _attack},
                parent);
}

void ElfControl::OnDestroy() {
    Unload();
    _onComplete.Clear();
    _onEvent.Clear();
    _onClick.Clear();
}

void ElfControl::Unload() {
    // Listening ends first, so that no skeleton reports to the control while its visual is being
    // destroyed.
    _listening.Dispose();
    // The list is emptied before the loop, so whatever runs during Destroy finds no visuals in it.
    for (auto& visual : std::exchange(_visuals, {}))
        if (visual) Destroy(visual->Owner());
    _assets.clear();
}

void ElfControl::Load(EElfAnimationType type) {
    std::string name = GetElfSkeletonAssetName(_elfCode, type);
    auto handle = Assets::Load<Template>(name);
    auto asset = handle.Get<Template>();
    if (!asset) return Log::Warning(this, "加载", name, "失败！");
    auto original = asset->Root()->Get<ElfActionVisual>();
    if (!original) return Log::Error(this, "加载", name, "失败：读取预制体无ElfSkeleton组件！");

    auto visual = Instantiate(original, Owner());
    // Hidden until Show picks it, so that loading several types does not put them on the screen
    // together.
    visual->Owner()->SetActive(false);
    visual->GetTransform()->SetAnchoredPosition({});
    visual->Init();
    visual->SetData(_elfCode, type);
    if (auto skeleton = visual->Skeleton()) Listen(*skeleton, type);
    _visuals.push_back(visual);
    _assets.push_back(handle);
}

void ElfControl::Listen(ElfSkeleton& skeleton, EElfAnimationType type) {
    // Completion goes through OnAnimationComplete, which moves the queue on; events and clicks go
    // straight to their slots with the type added.
    _listening += skeleton.SetCompleteCallback(
        [this, type](auto&, const TrackEntry& entry) { OnAnimationComplete(type, entry); });
    _listening += skeleton.SetEventCallback(
        [this, type](auto&, const TrackEntry& entry, const RigEvent& event) { _onEvent(*this, type, entry, event); });
    skeleton.OnPointerClickEvent = [this, type](ElfSkeleton&) { _onClick(*this, type); };
}

void ElfControl::FitToVisuals() {
    Vec2 size;
    for (auto& visual : _visuals) {
        auto rectangle = visual->GetTransform();
        Vec2 pivot = rectangle->Pivot(), min = rectangle->LocalRect().Min(), max = rectangle->LocalRect().Max();
        // The axes differ on purpose: the screens are laid out for this size.
        Vec2 centre = rectangle->SizeDelta() * Vec2{0.5f - pivot.x, pivot.y + 0.5f};
        float halfX = std::max(std::abs(centre.x - min.x), std::abs(max.x - centre.x));
        float halfY = std::max(std::abs(centre.y - min.y), std::abs(max.y - centre.y));
        // An unstretched rectangle of 100 by 200 with pivot (0.5, 0) has its centre at (0, 100)
        // and halves of 50 and 100, which gives 100 by 200. With pivot (0, 0) the centre's x is
        // 50, and the width becomes 2 * (50 + 50) = 200. The largest width and height of all
        // visuals win, each by itself.
        size = {std::max(size.x, 2 * (std::abs(centre.x) + halfX)), std::max(size.y, 2 * halfY)};
    }
    GetTransform()->SetSizeDelta(size);
}

Ref<ElfActionVisual> ElfControl::Find(EElfAnimationType type) const {
    for (auto& visual : _visuals)
        if (visual && visual->AnimationType() == type) return visual;
    return {};
}

bool ElfControl::Show(EElfAnimationType showType) {
    auto visual = Find(showType);
    // Tested before anything is hidden, so a type that is not loaded leaves the current visual
    // showing.
    if (!visual) {
        Log::Error(this, Owner()->Name(), "Show() ", showType, " error:没有加载该动作或改动做加载失败！");
        return false;
    }
    HideCurrent();
    _current = visual;
    visual->Owner()->SetActive(true);
    if (auto skeleton = visual->Skeleton()) skeleton->ResetAndPauseAnimation();
    return true;
}

void ElfControl::HideCurrent() {
    auto visual = std::exchange(_current, {});
    if (!visual) return;
    if (auto skeleton = visual->Skeleton()) skeleton->ClearAnimation();
    visual->Owner()->SetActive(false);
}

void ElfControl::SetDefaultAnimation(EElfAnimationType animationType) {
    _defaultType = animationType;
    PlayDefaultAnimation();
}

void ElfControl::PlayDefaultAnimation() {
    // With no default, nothing shows once the last single play has ended.
    if (_defaultType != EElfAnimationType::none) Play(_defaultType, true, true);
}

void ElfControl::Play(EElfAnimationType type, bool isResetPlay, bool isLoop) {
    // With `_idle` as the default and showing, `_attack` starts at once; a `_walk` asked for
    // meanwhile waits, follows the attack, and then `_idle` loops again.
    if (!isResetPlay && IsBusy()) return _waiting.push_back(type);
    if (!Show(type)) {
        // A type that cannot show gives way to the next. A default that cannot show while nothing
        // waits must stop here, or PlayNext would ask for it again without end.
        if (!_waiting.empty() || type != _defaultType) PlayNext();
        return;
    }
    // Cleared only after the type has shown, so a failed reset keeps the queue.
    if (isResetPlay) _waiting.clear();
    if (auto skeleton = _current->Skeleton()) skeleton->Play(isLoop);
}

void ElfControl::PlayNext() {
    if (_waiting.empty()) return PlayDefaultAnimation();
    auto next = _waiting.front();
    // Removed before it plays, because Play comes back here if the type is not loaded.
    _waiting.pop_front();
    Play(next, false, false);
}

void ElfControl::OnAnimationComplete(EElfAnimationType type, const TrackEntry& entry) {
    // A pass of a loop is only reported; the visual stays and the queue does not move.
    if (entry.loop) return _onComplete(*this, type, entry);
    // Hiding clears the track that owns the entry.
    TrackEntry ended = entry;
    HideCurrent();
    Guard([&] { _onComplete(*this, type, ended); });
    // The callback may have destroyed the control, which must then start nothing more.
    if (!IsDestroyed()) PlayNext();
}

void ElfControl::ClearAnimation(bool isClearDefault) {
    if (_current) _waiting.clear();
    HideCurrent();
    if (!isClearDefault) return PlayDefaultAnimation();
    // The default is already `none` when Show runs, so no later completion brings the loop back.
    if (_defaultType != EElfAnimationType::none) Show(std::exchange(_defaultType, EElfAnimationType::none));
}

float ElfControl::GetAnimationDuration(EElfAnimationType type) const {
    auto visual = Find(type);
    if (!visual) Log::Warning(this, "GetAnimationDuration not contains type:", type);
    // A loaded visual without a skeleton also gives 0, but without the warning.
    return visual && visual->Skeleton() ? visual->Skeleton()->Duration() : 0;
}

void ElfControl::SetAllAnimationDuration(float duration) {
    // Zero or less is ignored and leaves the durations as they were.
    if (duration <= 0) return;
    for (auto& visual : _visuals)
        if (visual && visual->Skeleton()) visual->Skeleton()->SetDuration(duration);
}

// Reaches only the visuals loaded now, so it has to be set again after another Init.
void ElfControl::SetAlpha(float alpha) {
    for (auto& visual : _visuals)
        if (visual && visual->Skeleton()) visual->Skeleton()->SetAlpha(alpha);
}

void ElfControl::SetCompleteCallback(CompleteCallback complete) {
    if (complete) _onComplete = std::move(complete);
}

void ElfControl::SetEventCallback(EventCallback eventDelegate) {
    if (eventDelegate) _onEvent = std::move(eventDelegate);
}

void ElfControl::SetClickSkeletonEvent(ClickCallback onClickSkeleton) {
    if (onClickSkeleton) _onClick = std::move(onClickSkeleton);
}

} // namespace Tovrin
