/*
 * Init records where each edge item rests and when it starts; Pose then puts the whole screen in
 * or out at once, and PlayAnimation tweens from the out pose to the in pose. PlayBackwards runs
 * that same sequence in reverse, so it depends on the sequence being kept after it ends. Init has
 * to come first, as the other methods work on the lists that it prepares.
 */
#include "Zorvik/Scripts/Views/Common/Animations/UITransitionAnim.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void UITransitionAnim::Init() {
    constexpr float SlideOffset = 200;
    // The loops over the groups use them without a check, so empty places have to go here.
    std::erase_if(_animMainCanvasGroup, [](auto& group) { return !group; });
    _edgeItems.clear();
    AddEdge(bottomGroup, {0, -SlideOffset});
    AddEdge(topGroup, {0, SlideOffset});
    AddEdge(leftGroup, {-SlideOffset, 0});
    AddEdge(rightGroup, {SlideOffset, 0});
    ResetToInitialState();
}

void UITransitionAnim::AddEdge(const std::vector<Ref<Transform>>& edge, Vec2 offset) {
    constexpr double ItemStagger = 0.1;
    // The delay comes from the place in the list, empty ones included: the third item starts at
    // 0.2 s even if the second is absent. Each edge counts from 0, so all four come in side by
    // side.
    for (size_t i = 0; i < edge.size(); i++)
        if (auto& item = edge[i])
            _edgeItems.push_back({item->GetOrAdd<CanvasGroup>(), item->AnchoredPosition(), offset, i * ItemStagger});
}

void UITransitionAnim::SetCanvasGroupActivate(bool activate) {
    for (auto& group : _animMainCanvasGroup) group->SetAlpha(activate);
}

void UITransitionAnim::ResetToInitialState() {
    ShowCover(true);
    Pose(false);
}

void UITransitionAnim::PlayAnimation(bool playAnimation, std::function<void()> onComplete) {
    _currentSequence.Kill();
    ShowCover(false);
    for (auto& group : _animMainCanvasGroup) group->SetBlocksRaycasts(true);
    // The tweens give only their end values, so the out pose set here is where they start. Without
    // animation this is already the final pose.
    Pose(!playAnimation);
    if (!playAnimation) {
        if (onComplete) onComplete();
        return;
    }

    // A finished sequence would otherwise be discarded, and PlayBackwards would have nothing to
    // rewind.
    _currentSequence = Sequence::Create(this).SetAutoKill(false);
    // Each group is inserted at 0, so that they all move together; Join ties the fade to the scale
    // just inserted.
    for (auto& group : _animMainCanvasGroup)
        _currentSequence.Insert(0, Tweens::Scale(group, 1, 0.38).SetEase(StagesPanelScaleEase))
            .Join(Tweens::Fade(group, 1, 0.38).SetEase(StagesPanelFadeEase));
    for (auto& item : _edgeItems)
        _currentSequence.Insert(item.start, Tweens::Slide(item.group, item.place, 0.48).SetEase(MoveEase))
            .Join(Tweens::Fade(item.group, 1, 0.35).SetEase(FadeEase));
    if (onComplete) _currentSequence.OnComplete(std::move(onComplete));
}

void UITransitionAnim::PlayBackwards() {
    // After PlayAnimation(false) there is no live sequence, and the screen stays as it is.
    if (!_currentSequence.IsActive()) return;
    for (auto& group : _animMainCanvasGroup) group->SetBlocksRaycasts(false);
    // The cover returns only when the rewind has reached the start, so the way out can be seen.
    _currentSequence.OnRewind([this] { ResetToInitialState(); }).PlayBackwards();
}

void UITransitionAnim::Pose(bool isIn) {
    // Out, the middle stands 6% too large, and it settles to 1 on its way in.
    float scale = isIn ? 1 : 1.06f;
    for (auto& group : _animMainCanvasGroup) group->GetTransform()->SetLocalScale({scale, scale, 1});
    SetCanvasGroupActivate(isIn);
    for (auto& item : _edgeItems) {
        item.group->GetTransform()->SetAnchoredPosition(isIn ? item.place : item.place + item.offset);
        item.group->SetAlpha(isIn);
    }
}

void UITransitionAnim::ShowCover(bool show) {
    if (_blackFullSceneImage) _blackFullSceneImage->SetActive(show);
}

} // namespace Zorvik
