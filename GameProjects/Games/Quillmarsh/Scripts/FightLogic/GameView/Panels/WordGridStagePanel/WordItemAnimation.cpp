/*
 * Turns each tile state into a look: which image shows, what colour the texts take, and which
 * tweens run. Normal, Tip, Selected and Tip_Magnifier set the still look afresh and animate from
 * it, while the shake and the clearing run over whatever images show.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordItemAnimation.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "foundation/Common/TransformExtension.h"

namespace Quillmarsh {

void WordItemAnimation::PlayLevelWordAnim(WordState state) {
    // The fade of Tip loops for ever, so it has to be killed before another state takes over.
    Tweens::Kill(this);
    switch (state) {
    case WordState::None: break;
    case WordState::Normal: UpdateBlockImageView(state); break;
    case WordState::Tip: PlayTip(); break;
    case WordState::Selected: PlaySelected(); break;
    case WordState::Tip_Magnifier: PlayMagnifier(); break;
    case WordState::WordUnSelected: PlayUnSelected(); break;
    case WordState::Destroy:
    case WordState::Destroy_1: PlayDestroy(); break;
    }
}

void WordItemAnimation::OnDisable() { Tweens::Kill(this); }

void WordItemAnimation::UpdateBlockImageView(WordState state) {
    // Takes back what the last state did to the node, such as the rise of 4 in PlaySelected.
    Reset(*BlockImageNode);
    EffectNode->SetActive(false);
    // The normal image stays on under the tip image, which fades in from 0 and could not fill the
    // tile alone.
    NormalImage->Owner()->SetActive(state == WordState::Normal || state == WordState::Tip);
    TipImage->Owner()->SetActive(state == WordState::Tip);
    SelectImage->Owner()->SetActive(state == WordState::Selected);
    MagnifierImage->Owner()->SetActive(state == WordState::Tip_Magnifier);
    for (auto& text : {WordText, WordLevelText}) text->SetColor(state == WordState::Selected ? whiteColor : baseColor);
}

void WordItemAnimation::PlayTip() {
    UpdateBlockImageView(WordState::Tip);
    Tweens::Fade(TipImage, 1, 0.5).From(0.f).SetEase(Ease::Linear).SetLoops(Tween::Forever, LoopType::Yoyo).SetId(this);
}

void WordItemAnimation::PlaySelected() {
    UpdateBlockImageView(WordState::Selected);
    Tweens::Scale(BlockImageNode, 1, 0.25).From(1.2f).SetEase(Ease::OutBack).SetId(this);
    // Nothing lowers the node at the end: a selected tile stays raised until another state resets
    // it.
    Tweens::LocalMoveY(BlockImageNode, 4, 0.1).SetId(this);
}

void WordItemAnimation::PlayMagnifier() {
    // Starts from the normal look, and swaps the images only at the peak of 1.4.
    UpdateBlockImageView(WordState::Normal);
    Sequence::Create(this)
        .Append(Tweens::Scale(BlockImageNode, 1.4f, 0.25).SetEase(Ease::Linear))
        .AppendCallback([this] {
            NormalImage->Owner()->SetActive(false);
            MagnifierImage->Owner()->SetActive(true);
        })
        .Append(Tweens::Scale(BlockImageNode, 1, 0.16));
}

void WordItemAnimation::PlayUnSelected() {
    Reset(*BlockImageNode);
    // Carries no id, so the next state does not kill it. Its two loops of 0.06 seconds go to -20
    // degrees and back to 0.
    Tweens::RotateZ(BlockImageNode, -20, 0.06).From(0.f).SetEase(Ease::Linear).SetLoops(2, LoopType::Yoyo);
}

void WordItemAnimation::PlayDestroy() {
    WordLevelText->Owner()->SetActive(false);
    // The 0.75 seconds after the shrink give the particles time to play before the object is
    // switched off.
    Sequence::Create(this)
        .Append(Tweens::Scale(BlockImageNode, 1.16f, 0.16))
        .AppendCallback([this] {
            EffectNode->SetActive(true);
            DestroyEffect->Play();
        })
        .Append(Tweens::Scale(BlockImageNode, 0, 0.25).SetEase(Ease::Linear))
        .AppendInterval(0.75)
        .AppendCallback([this] { Owner()->SetActive(false); });
}

} // namespace Quillmarsh
