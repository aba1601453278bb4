/*
 * Builds the opening of the pick screen as one sequence. Init hides the parts, then
 * PlayTransitionAnimation adds the headings, the tiles and the confirm key, and last the preview
 * of the first tile. The order of the Add calls matters, because the preview's time is read from
 * the length that the sequence has reached. Parts are hidden and locked through their canvas
 * groups, so each one has to be made visible and touchable again separately.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/SpiritPageTransitionAnim.h"
#include "engine/motion/Tweens.h"

namespace Tovrin {
namespace {

constexpr float OpeningStepSeconds = 0.3;

Ref<CanvasGroup> FadeGroupOf(TransformOf part) { return part->GetOrAdd<CanvasGroup>(); }

void SetTouchable(TransformOf part, bool isTouchable) { FadeGroupOf(part)->SetBlocksRaycasts(isTouchable); }

void Conceal(TransformOf part) {
    FadeGroupOf(part)->SetAlpha(0);
    // Alpha 0 alone does not keep a group from taking touches.
    SetTouchable(part, false);
}

} // namespace

void SpiritPageTransitionAnim::Start() {
    if (playButton) Keep(playButton->Clicked.Subscribe([this] { PlayTransitionAnimation(); }));
}

void SpiritPageTransitionAnim::Init() {
    Conceal(background);
    for (auto& part : selectSpiritElements) Conceal(part);
    for (auto& part : skillInfoGroups) Conceal(part);
    // The holders are hidden by scale 0, from which the preview grows them to 0.5.
    for (auto& part : skeletonElements) part->SetLocalScale({});
    if (specialEffect) Conceal(specialEffect);
    if (selectionFrame) Conceal(selectionFrame);
}

void SpiritPageTransitionAnim::PlayTransitionAnimation() {
    // The timed callbacks must run so that the jump skips no step. The parts also have to reach
    // their resting places, because SlideIn takes the current position as its goal. Init comes
    // after this, or the completed tweens would show the parts again.
    _currentSequence.Complete(TimedCallbacks::Run);
    Init();
    _currentSequence = Sequence::Create(this);
    _currentSequence.AppendInterval(backgroundStayDuration);
    AddHeadings();
    AddKeys();
    // By default the confirm key's slide ends at 0.4 + 0.3 = 0.7, so the preview starts at 0.8.
    // Without that key the length is 0.6 and the preview starts at 0.7.
    double previewTime = _currentSequence.AppendInterval(0.1).Duration();
    // Added after the time is taken, so a longer background scaling does not delay the preview.
    AddBackground();
    if (!bottomElements.optionButtons.empty() && selectionFrame) AddPreview(previewTime);
    // Not before the first has grown: it would go on growing after a tap on another.
    _currentSequence.InsertCallback(previewTime, [this] {
        for (auto& option : bottomElements.optionButtons) SetTouchable(option, true);
    });
}

void SpiritPageTransitionAnim::AddBackground() {
    // With scaling off, start and target are equal and the tween holds the size still.
    auto start = enableBackgroundScale ? backgroundStartScale : backgroundTargetScale;
    SetTouchable(background, true);
    _currentSequence.Insert(0, Tweens::Fade(background, 1, fadeDuration))
        .Insert(0, Tweens::Scale(background, backgroundTargetScale, backgroundScaleDuration).From(start));
}

void SpiritPageTransitionAnim::AddHeadings() {
    auto& parts = selectSpiritElements;
    if (parts.size() > 0) SlideIn(0, parts[0], 60);
    if (parts.size() > 1) SlideIn(0.2, parts[1], 40);
    if (parts.size() > 2) _currentSequence.Insert(0.2, Tweens::Fade(FadeGroupOf(parts[2]), 1, OpeningStepSeconds));
    _currentSequence.InsertCallback(fadeDuration, [this] {
        for (size_t i = 0; i < 2 && i < selectSpiritElements.size(); ++i) SetTouchable(selectSpiritElements[i], true);
    });
}

void SpiritPageTransitionAnim::AddKeys() {
    for (auto& option : bottomElements.optionButtons) {
        // Stops tweens of this tile alone; those of other targets go on.
        Tweens::Kill(option);
        SetTouchable(option, false);
        SlideIn(0.3, option, -60);
    }
    auto key = bottomElements.confirmButton;
    if (!key) return;
    // The matching screen's key was in the same place: a late tap for that must not settle the pick unseen.
    SetTouchable(key, false);
    SlideIn(0.4, key, -60);
    // Appended, so it runs when everything added so far has ended, which includes the key's own
    // slide.
    _currentSequence.AppendCallback([key] { SetTouchable(key, true); });
}

void SpiritPageTransitionAnim::AddPreview(double time) {
    auto add = [&](const Tween& tween) { _currentSequence.Insert(time, tween); };
    add(Tweens::Scale(bottomElements.optionButtons.front(), 1.15f, OpeningStepSeconds).SetEase(Ease::OutBack));
    add(Tweens::Scale(selectionFrame, 1, 0.5).From(0.f).SetEase(Ease::OutBack));
    add(Tweens::Fade(FadeGroupOf(selectionFrame), 1, OpeningStepSeconds));
    for (auto& part : skeletonElements) {
        add(Tweens::Scale(part, 0.5f, spiritSelectDuration).SetEase(Ease::OutBack));
        add(Tweens::Fade(FadeGroupOf(part), 1, spiritSelectDuration).From(0.3f));
    }
    for (auto& part : skillInfoGroups) {
        add(Tweens::Scale(part, 1, spiritSelectDuration).From(0.8f).SetEase(Ease::OutElastic));
        add(Tweens::Fade(FadeGroupOf(part), 1, spiritSelectDuration));
    }
    if (!specialEffect) return;
    // Halfway through the holders' growth: at 0.95 seconds by default.
    _currentSequence.InsertCallback(time + spiritSelectDuration / 2, [this] {
        specialEffect->Simulate(0);
        FadeGroupOf(specialEffect)->SetAlpha(1);
    });
}

void SpiritPageTransitionAnim::SlideIn(double time, Ref<Transform> part, float fromAbove) {
    // For a part resting at 100, 60 makes it drop from 160, and -60 makes it rise from 40.
    float y = part->AnchoredPosition().y;
    _currentSequence
        .Insert(time, Tweens::SlideY(part, y, OpeningStepSeconds).From(y + fromAbove).SetEase(Ease::OutBack))
        .Insert(time, Tweens::Fade(FadeGroupOf(part), 1, OpeningStepSeconds).From(0.f));
}

} // namespace Tovrin
