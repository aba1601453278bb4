/*
 * Carries out one layout change either as a sequence or at once, so that callers describe the end
 * state a single time for both. The constructor stops the previous move, then each call inserts
 * its tween at its own start time or sets the value directly. BossLabel uses Slide to move the
 * name along with the boss.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/PageMove.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

PageMove::PageMove(Sequence& current, Component* owner, bool isAnimated) : _isAnimated(isAnimated) {
    // Also for a move without animation, or the old sequence would go on and overwrite the values
    // set at once.
    current.Kill();
    // Both handles mean the same sequence: this object fills it, and the caller's lets the next
    // move stop it.
    if (isAnimated) current = _sequence = Sequence::Create(owner);
}

void PageMove::Fade(const std::vector<Ref<Transform>>& list, float alpha, double seconds, Ease ease, double start) {
    for (auto& item : list) {
        if (!item) continue;
        auto group = item->GetOrAdd<CanvasGroup>();
        if (_isAnimated)
            _sequence.Insert(start, Tweens::Fade(group, alpha, seconds).SetEase(ease));
        else
            group->SetAlpha(alpha);
    }
}

void PageMove::Switch(const std::vector<Ref<Transform>>& list, bool isShown, double seconds, Ease ease, double start) {
    Fade(list, isShown, seconds, ease, start);
    // The list is captured by copy, because the callback can run long after the caller's list has
    // gone.
    auto activate = [list, isShown] {
        for (auto& item : list)
            if (item) item->Owner()->SetActive(isShown);
    };
    // Hiding waits for the end of the fade: a start of 0.1 and 0.28 seconds give 0.38. Showing
    // activates at once, or the fade in would not be seen.
    if (_isAnimated && !isShown)
        _sequence.InsertCallback(start + seconds, activate);
    else
        activate();
}

void PageMove::Slide(Ref<Transform> item, Vec2 place, double seconds, Ease ease, double start) {
    if (!item) return;
    if (_isAnimated)
        _sequence.Insert(start, Tweens::Slide(item, place, seconds).SetEase(ease));
    else
        item->SetAnchoredPosition(place);
}

void PageMove::Pose(Ref<Transform> boss, BossPose pose, double seconds, Ease ease) {
    if (!boss) return;
    // The boss is put at x 0, whatever x it had.
    Slide(boss, {0, pose.y}, seconds, ease);
    if (_isAnimated)
        _sequence.Insert(0, Tweens::Scale(boss, pose.scale, seconds).SetEase(ease));
    else
        boss->SetLocalScale({pose.scale, pose.scale, pose.scale});
}

BossLabel::BossLabel(Ref<Transform> name, Ref<Transform> boss) {
    // An empty name makes Follow do nothing, since Slide skips empty items.
    if (!name || !boss) return;
    _name = name;
    // With the name at y 250 and the boss at 100 the offset is 150, so a pose at y 40 puts the
    // name at 190. The pose's scale doesn't change this distance.
    _nameToBossOffset = name->AnchoredPosition() - boss->AnchoredPosition();
}

void BossLabel::Follow(PageMove& move, BossPose pose, double seconds, Ease ease) const {
    move.Slide(_name, _nameToBossOffset + Vec2{0, pose.y}, seconds, ease);
}

} // namespace Zorvik
