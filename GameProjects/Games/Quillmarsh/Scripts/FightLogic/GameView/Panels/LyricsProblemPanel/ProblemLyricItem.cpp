/*
 * Draws one slot from its flags, the picked word and whether it has been swept. Changes to these
 * go through Draw, which sets all the images anew, so no earlier look is left over. The pop of the
 * face and the lifting of the cover have separate tween targets, so one can be stopped without the
 * other.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/LyricsProblemPanel/ProblemLyricItem.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordLabel.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

// Does not clear the sweep: a reused slot needs ResetView first, or a hidden word would come up
// unmasked.
void ProblemLyricItem::SetData(const LyricGameData& word, double delay) {
    _lyricGameData = word;
    UpdateView(word.ResultTips, {});
    Owner()->SetName("ProblemLyricItem_" + word.Context());
    SetDisplay(true);
    Tweens::Scale(Face, 1, 0.22).From(0.f).SetDelay(delay).SetEase(Ease::OutBack);
}

bool ProblemLyricItem::IsPicked() const {
    return HasFlag(_tips, LyricGameDataResultTips::Selected | LyricGameDataResultTips::SelectedError);
}

void ProblemLyricItem::UpdateView(LyricGameDataResultTips tips, const std::string& pickedWord) {
    _tips = tips;
    _pickedWord = pickedWord;
    Draw();
    if (!IsPicked()) return;
    // The first pop may still be waiting out its delay, and would shrink the face to nothing after
    // the pick.
    Tweens::Kill(Face);
    Tweens::Scale(Face, 1, 0.25).From(1.22f).SetEase(Ease::OutBack);
}

void ProblemLyricItem::Draw() {
    bool isWrong = HasFlag(_tips, LyricGameDataResultTips::SelectedError) && !IsMasked();
    bool isCovered = IsMasked() && !IsPicked();
    NoSelectedImage->Owner()->SetActive(!IsPicked());
    SelectedImage->Owner()->SetActive(IsPicked() && !IsMasked() && !isWrong);
    GuessedImage->Owner()->SetActive(IsPicked() && IsMasked());
    SelectedErrorImage->Owner()->SetActive(isWrong);

    // A sweep may have left the cover raised and faded, so it is stopped and undone before the
    // cover is used again.
    Tweens::Kill(this);
    HideMaskImage->SetAlpha(1);
    HideMaskImage->GetTransform()->SetLocalPosition({});
    HideMaskImage->Owner()->SetActive(isCovered);

    // While masked, the slot shows what was picked; otherwise it shows the line's own word, even
    // after a wrong pick.
    ShowWord(LyricText, IsMasked() ? _pickedWord : _lyricGameData.Context());
    LyricText->SetColor(isWrong ? _white : IsPicked() ? _brown : _normal);
    LyricText->Owner()->SetActive(!isCovered);
}

void ProblemLyricItem::SetSweepState(bool swept) {
    if (_isSweep == swept) return;
    // Read before Draw, which switches the cover off once the slot is swept.
    bool wasCovered = HideMaskImage->Owner()->ActiveSelf();
    _isSweep = swept;
    Draw();
    if (!swept || !wasCovered) return;
    // Brought back just to float up and fade. It then stays on at alpha 0 until the next Draw.
    HideMaskImage->Owner()->SetActive(true);
    Tweens::Fade(HideMaskImage, 0, 0.6).SetId(this);
    Tweens::LocalMoveY(HideMaskImage, 80, 0.6).SetId(this);
}

void ProblemLyricItem::ResetView() {
    Tweens::Kill(Face);
    _isSweep = false;
    SetDisplay(false);
}

} // namespace Quillmarsh
