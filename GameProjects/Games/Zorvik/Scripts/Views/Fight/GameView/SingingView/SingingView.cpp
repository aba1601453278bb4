/*
 * Fills the singing card with a snippet, switches the singer's keys and builds the fades of the
 * scoring toast. ShowSnippet also undoes HideLyrics, so a reused card shows its words again.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingGuideVocalBtn.h"
#include "engine/core/Strings.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void SingingView::ShowSnippet(const IM_SingSnippetInfo& snippet) {
    auto tip = snippet.GetRuleTipText();
    RuleTipBg->SetActive(!tip.empty());
    RuleTip->SetText(tip);

    SongInfoText->SetText(snippet.snippet.GetSongInfoText());
    auto line = SongInfoText->GetTransform();
    float room = tip.empty() ? MaxSongInfoWidth : MaxSongInfoWidthWithRule;
    // The line shrinks to its text but not beyond the room: a preferred width of 400 stays 400
    // alone and becomes 330 beside a rule.
    line->SetSize({std::min(SongInfoText->PreferredWidth(), room), line->Size().y});

    // A coloured lyric ends with a line break, which would count as one more line.
    LyricText->SetText(std::string(Trim(snippet.GetRuleLyricText())));
    LyricText->SetAlpha(1);
    LyricScroll->SetVerticalNormalizedPosition(1);
}

void SingingView::ShowKeys(bool isShow) {
    GuideVocalBtn->Owner()->SetActive(isShow);
    SubmitBtn->Owner()->SetActive(isShow);
}

Tween SingingView::RecognizingToastFadeIn() {
    return Tweens::Fade(RecognizingToast, 1, ToastFadeDuration).From(0).SetEase(Ease::Linear);
}

// Starts from the present alpha, unlike the fade in, which begins at 0.
Tween SingingView::RecognizingToastFadeOut() {
    return Tweens::Fade(RecognizingToast, 0, ToastFadeDuration).SetEase(Ease::Linear);
}

} // namespace Zorvik
