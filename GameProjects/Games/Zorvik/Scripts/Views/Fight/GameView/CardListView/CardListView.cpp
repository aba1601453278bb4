/*
 * Builds the motions of the table: the first deal, the combo banner, the hammer and the eraser.
 * The methods that return a motion mostly put their objects into the starting pose at once, and
 * leave it to the caller to chain or await the rest. Hammer, eraser and banner are switched on for
 * their turn and off again once they have faded. The eraser comes in three pieces, so that the
 * caller can put any number of rubs between its arrival and its exit.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

namespace {

Tween FadeAway(Ref<CanvasGroup> group, double seconds) {
    return Tweens::Fade(group, 0, seconds).OnComplete([group] { group->Owner()->SetActive(false); });
}

void PutUnseenAt(CanvasGroup& tool, Vec3 worldPosition) {
    tool.GetTransform()->SetPosition(worldPosition);
    tool.SetAlpha(0);
    tool.Owner()->SetActive(true);
}

// The start is a world position, the goal the anchored place kept in OriginParam. The pose is set
// here and not when the tween starts, so a card with a late start already waits at the start
// point, small and turned edge-on.
Sequence FlyIn(Ref<GameCard> card, Vec3 from) {
    auto rect = card->GetTransform();
    rect->SetPosition(from);
    rect->SetLocalScale({0.3f, 0.3f, 0.3f});
    rect->SetLocalEulerAngles({0, 90, 0});
    return Sequence::Create(rect)
        .Append(Tweens::Slide(rect, card->OriginParam.AnchorPos, 0.7).SetEase(Ease::OutQuart))
        .Join(Tweens::Scale(rect, 1, 0.7).SetEase(Ease::OutBack, 2.8))
        .Join(Tweens::RotateY(rect, 0, 0.7).SetEase(Ease::OutBack));
}

} // namespace

std::vector<Ref<GameCard>> CardListView::Cards() const {
    return RowParent->GetAllInChildren<GameCard>(Search::IncludeInactive);
}

void CardListView::ResetShowAll() {
    PlayCardGuide->SetActive(false);
    for (auto& group : {Eraser, Hammer, Combo}) {
        group->SetAlpha(0);
        group->Owner()->SetActive(false);
    }
    Group()->SetAlpha(1);
}

void CardListView::ShowGuideTip(const std::string& text) {
    Text_GuideTip->SetText(text);
    PlayCardGuide->SetActive(true);
    Tweens::Scale(PlayCardGuide, 1, 0.25).From(Vec3{0.6f, 0.6f, 1}).SetEase(Ease::OutBack);
}

// They come as a wave from the upper left corner.
Sequence CardListView::ShowCardListTween() {
    auto deal = Sequence::Create(this).InsertCallback(1, [] { PlaySound(ELocalAudioName::FirstDeal); });
    int cell = 0;
    for (auto& card : Cards()) {
        // Cells on one diagonal start together. Cell 5 is row 1, column 2, so its diagonal is 3
        // and it starts at 1.3 s; the last card starts at 1.4 s and lands at 2.1 s.
        int diagonal = cell / 3 + cell % 3;
        deal.Insert(1 + 0.1 * diagonal, FlyIn(card, FlyStartPos->Position()));
        ++cell;
    }
    return deal;
}

Sequence CardListView::ShowComboTween(int combo) {
    Text_Combo->SetText(std::to_string(combo));
    Combo->SetAlpha(1);
    Combo->GetTransform()->SetLocalScale({});
    Combo->Owner()->SetActive(true);
    return Sequence::Create(Combo)
        .Append(Tweens::Scale(Combo, 1.2f, 0.2).SetEase(Ease::OutBack))
        .Append(Tweens::Scale(Combo, 1, 0.2).SetEase(Ease::InQuad))
        .AppendInterval(1)
        .Append(FadeAway(Combo, 0.3));
}

Sequence CardListView::ShowHammerTween(Vec3 worldPosition) {
    constexpr float Raised = 35, Struck = -45;
    _hammerBlow->SetActive(false);
    _hammerArm->SetLocalEulerAngles({0, 0, Raised});
    PutUnseenAt(*Hammer, worldPosition);
    PlaySound(ELocalAudioName::PropHammer);

    auto show = Sequence::Create(Hammer).Insert(0.1, Tweens::Fade(Hammer, 1, 0.1)).Insert(2.1, FadeAway(Hammer, 0.2));
    // The times are those of the impact. For 0.2 the arm falls from 0.1 s, rises from 0.28 s and
    // is up at 0.73 s, just before the next fall at 0.75 s. After the last blow it is up at 2.03
    // s, ahead of the fade at 2.1 s.
    for (double blow : {0.2, 0.85, 1.5})
        show.Insert(blow - 0.1, Tweens::RotateZ(_hammerArm, Struck, 0.1).SetEase(Ease::InQuad))
            .InsertCallback(blow,
                            [this] {
                                // Switching it off first makes the effect start anew, as it is
                                // still on from the blow before.
                                _hammerBlow->SetActive(false);
                                _hammerBlow->SetActive(true);
                            })
            .Insert(blow + 0.08, Tweens::RotateZ(_hammerArm, Raised, 0.45).SetEase(Ease::OutBack));
    return show;
}

Tween CardListView::ShowEraserTween(Vec3 worldPosition) {
    PutUnseenAt(*Eraser, worldPosition);
    return Tweens::Fade(Eraser, 1, 0.1);
}

Tween CardListView::ShowEraserMoveTween(Vec3 worldPosition) {
    return Tweens::Move(Eraser, worldPosition, 0.2).SetEase(Ease::OutCubic);
}

Tween CardListView::HideEraserTween() { return FadeAway(Eraser, 0.2); }

} // namespace Zorvik
