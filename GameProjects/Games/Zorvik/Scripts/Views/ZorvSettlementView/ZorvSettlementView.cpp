/*
 * Moves the parts of the settlement screen and takes its long picture. FadeIn lays the whole
 * entrance on one sequence tied to the view, with the layout of the list switched off until it
 * completes; the score and the stamp then keep moving in loops of their own. CaptureScreen
 * rearranges the view through SetCaptureObj, takes the picture and puts everything back.
 */
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementView.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "engine/media/Pictures.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Texture.h"
#include "engine/ui/graphics/Canvas.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/LongScreenshotWithList.h"
#include <cmath>

namespace Zorvik {

namespace {

// The offset is added to a part's resting place to give its start. The times are in seconds, and
// each fade below is shorter than its move, so a part is opaque before it stops.
struct Arrival {
    Vec2 offset;
    double move, fade;
};

constexpr Arrival TopArrival{{0, 80}, 0.45, 0.32}, LeftArrival{{-120, 0}, 0.45, 0.32},
    RightArrival{{120, 0}, 0.45, 0.32}, TableArrival{{0, -120}, 0.42, 0.3}, BackArrival{{0, -80}, 0.42, 0.3};
constexpr double TableItemStagger = 0.1, StampStart = 0.75, StampDuration = 0.6, BackButtonStart = 2;

// Puts it aside and hides it now; the result brings it back to its place.
Sequence Arrive(Ref<CanvasGroup> group, const Arrival& how, std::function<void()> onShown = {}) {
    // The resting place is read at the time of the call, so the layout must be settled by then.
    // onShown hangs on the fade, not the slide: a player's animation starts after 0.32 seconds,
    // while its panel moves until 0.45.
    Vec2 place = group->GetTransform()->AnchoredPosition();
    return Sequence::Create()
        .Append(Tweens::Slide(group, place, how.move).From(place + how.offset).SetEase(Ease::OutQuart))
        .Join(Tweens::Fade(group, 1, how.fade).From(0).OnComplete(std::move(onShown)));
}

} // namespace

void ZorvSettlementView::FadeIn(Ref<CanvasGroup> score, Ref<CanvasGroup> newRecord, std::function<void()> onComplete) {
    // Brings an entrance still under way to its end, so that Arrive does not take a halfway
    // position for the resting place.
    Tweens::Complete(this);
    // The panels must keep their places while they move.
    ListContent->SetEnabled(false);
    StatusPanel->ShowSprite();
    auto left = StatusPanel->GetPlayer(true), right = StatusPanel->GetPlayer(false);

    // The stamp lands at 0.75 + 0.6 = 1.35 seconds, so with a new record the score starts to
    // breathe at 1.45, otherwise at 1.15. The back key ends the sequence at 2 + 0.42 = 2.42
    // seconds.
    auto entrance = Sequence::Create(this)
                        .Insert(0, Tweens::Fade(BackgroundDarkBottom, 1, 0.35).From(0))
                        .Insert(0, Arrive(TopPanel, TopArrival))
                        .Insert(0, Tweens::Scale(score, 1, 0.45).From(0.4).SetEase(Ease::OutBack))
                        .Insert(0, Tweens::Fade(score, 1, 0.32).From(0))
                        .Insert(0, Arrive(left->CanvasGroup, LeftArrival, [left] { left->PlayAnimation(); }))
                        .Insert(0, Arrive(right->CanvasGroup, RightArrival, [right] { right->PlayAnimation(); }))
                        .InsertCallback(newRecord ? 1.45 : 1.15, [this, score] { Breathe(score); })
                        .Insert(BackButtonStart, Arrive(BackBtnGroup, BackArrival));
    int shown = 0;
    // Only active tables are counted. Two of them start at 0 and 0.1 seconds, but if the team's
    // table is hidden, the other one starts at 0.
    for (auto table : {TeamStatusPanel->CanvasGroup, ClearStatusPanel->CanvasGroup})
        if (table->Owner()->ActiveSelf()) entrance.Insert(shown++ * TableItemStagger, Arrive(table, TableArrival));
    if (newRecord)
        entrance.Insert(StampStart, Tweens::Scale(newRecord, 1, StampDuration).From(10).SetEase(Ease::OutQuint))
            .Join(Tweens::Fade(newRecord, 1, StampDuration).From(0).SetEase(Ease::OutQuint));

    // The layout takes over again only when the panels are at rest. The caller is told last.
    entrance.OnComplete([this, newRecord, onComplete = std::move(onComplete)] {
        ListContent->SetEnabled(true);
        if (newRecord) Wobble(newRecord);
        onComplete();
    });
}

void ZorvSettlementView::Breathe(Ref<CanvasGroup> score) {
    Sequence::Create(this)
        .Append(Tweens::Scale(score, 1.08f, 2))
        .Append(Tweens::Scale(score, 1, 2))
        .SetLoops(Tween::Forever);
}

// One round takes 3.5 + 0.22 + 0.44 + 0.22 = 4.38 seconds. The middle swing covers twice the angle
// in twice the time, and the round ends upright, so the loop does not jump.
void ZorvSettlementView::Wobble(Ref<CanvasGroup> stamp) {
    Sequence::Create(this)
        .AppendInterval(3.5)
        .Append(Tweens::RotateZ(stamp, 10, 0.22).SetEase(Ease::InOutSine))
        .Append(Tweens::RotateZ(stamp, -10, 0.44).SetEase(Ease::InOutSine))
        .Append(Tweens::RotateZ(stamp, 0, 0.22))
        .SetLoops(Tween::Forever);
}

std::string ZorvSettlementView::CaptureScreen() {
    auto scene = ViewHelper::GetMediator<FightSceneViewMediator>()->GetView<FightSceneView>();
    SetCaptureObj(true);
    // Puts the view back at the end of the scope, whether or not a picture came.
    Subscription restore([this] { SetCaptureObj(false); });

    // The list's top edge lies below the screen's top by the negated offset. With that distance at
    // 300 and content 1500 high, the end is at 1800, which wins over a screen 1200 high; content
    // of 500 would end at 800, and the screen's 1200 would be used.
    float listEnd = -List->GetTransform()->OffsetMax().y + ListContent->GetTransform()->Size().y;
    int height = int(std::lrint(std::max(listEnd, scene->GetTransform()->Size().y)));
    std::string png;
    // The callback writes to a local variable by reference, so it has to run before Capture
    // returns.
    LongScreenshotWithList::Capture(scene->Get<Canvas>(), scene->MainCamera, List, height, [&](Held<Texture> picture) {
        if (picture)
            png = EncodePng(picture->ToBitmap());
        else
            Log::Error("ZorvSettlementMediator", "截图失败 ！");
    });
    return png;
}

void ZorvSettlementView::SetCaptureObj(bool isCapture) {
    BackBtn->Owner()->SetActive(!isCapture);
    ShareBtn->Owner()->SetActive(!isCapture);
    ShareGameNameParent->Owner()->SetActive(isCapture);
    isCapture ? StatusPanel->ShowSprite() : StatusPanel->PlaySkeletonAnimation();

    auto top = TopPanel->GetTransform(), list = List->GetTransform();
    // With a name 100 high and a top panel 200 high, the capture puts the panel at -100 and the
    // list's top at -300. Afterwards they return to 0 and -200, so the panel's resting place must
    // be 0.
    float y = isCapture ? -ShareGameNameParent->Size().y : 0;
    top->SetAnchoredPosition({0, y});
    list->SetOffsets(list->OffsetMin(), {list->OffsetMax().x, y - top->Size().y});
}

} // namespace Zorvik
