/*
 * Pops up a streak's count with particles and a sound. The count comes from the player's data or
 * from SetLocalComboNum, and Play shows whichever was set last. Init goes before OnDataReady, as
 * it sets the camp whose data is followed.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/StagePanel/ComboEffectUI.h"
#include "engine/core/Format.h"

namespace Tovrin {

void ComboEffectUI::Init(EnumTeamCamp camp) {
    _enumTeamCamp = camp;
    ResetView();
}

void ComboEffectUI::ResetView() {
    Tweens::Kill(this);
    _comboCount = 0;
    Content->SetAlpha(0);
    Board::Hide({ComboText, TX_Combo3_UI, TX_Combo5_UI});
}

void ComboEffectUI::OnDataReady() {
    Keep(Board::Player(_enumTeamCamp)->ComboEffectUIData->ComboNum.Subscribe([this](int count) {
        _comboCount = count;
    }));
}

void ComboEffectUI::Play() {
    Content->SetAlpha(1);
    Board::PlayEffect(IsHigh() ? TX_Combo5_UI : TX_Combo3_UI);
    Board::PlayLocalSound(IsHigh() ? EAudioName::GamePlayPage_HighStreakCorrectAnswer
                                   : EAudioName::GamePlayPage_LowStreakCorrectAnswer);
    // A digit's sprite is named by letter and digit: a run of 7 uses A7, a run of 5 still B5.
    ComboText->SetText(Board::Spell(_comboCount, [this](char digit) {
        return Format("<sprite name={}>", std::string{IsHigh() ? 'A' : 'B', digit});
    }));
    Board::SetScale(ComboText, 1);
    Board::Show(ComboText);

    auto number = ComboText->Get<CanvasGroup>();
    // An earlier run would hide the number at its end, in the middle of this one.
    Tweens::Kill(this);
    // The last shrink and the fade-out start together at 0.8 seconds; the fade ends at 1.0.
    Sequence::Create(this)
        .AppendInterval(0.15)
        .Append(Tweens::Fade(number, 1, 0.2).From(0))
        .Append(Tweens::Scale(number, 1.2, 0.15))
        .Append(Tweens::Scale(number, 0.9, 0.15).SetEase(Ease::InOutQuad))
        .Append(Tweens::Scale(number, 1.1, 0.15))
        .Append(Tweens::Scale(number, 1, 0.15).SetEase(Ease::InQuad))
        .Join(Tweens::Fade(number, 0, 0.2).SetEase(Ease::InQuad))
        .OnComplete([number] { Board::Show(number, false); });
}

} // namespace Tovrin
