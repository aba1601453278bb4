#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"
#include "engine/ui/controls/ScrollView.h"

namespace Zorvik {

class SingingGuideVocalBtn;

class SingingView : public ChallengeViewBase {
public:
    // Only for a challenge card.
    Ref<SceneObject> SingProgressParent;
    std::vector<Ref<ChallengeProgressItem>> SingProgressList;
    Ref<Text> SongInfoText, RuleTip, LyricText;
    Ref<SceneObject> RuleTipBg;
    Ref<ScrollView> LyricScroll;
    // The room for the singer's keys, which the words take without them.
    Ref<SceneObject> SingSingerSpace;
    Ref<SingingGuideVocalBtn> GuideVocalBtn;
    Ref<ZorvUIButton> SubmitBtn;
    Ref<CanvasGroup> RecognizingToast;
    Ref<SceneObject> SingerVoicePrintEffect, NoSingerVoicePrintEffect;
    // The header of the player who listens.
    Ref<SceneObject> NoSingerSpace;
    Ref<CommonUserPortraitView> NoSingerUserPortraitView;
    Ref<Text> NoSingerTitleText;
    Ref<Zorvik::TimerCount> NoSingerCountdown;
    FIELDS_OF(ChallengeViewBase, SingProgressParent, SingProgressList, SongInfoText, RuleTip, LyricText, RuleTipBg,
              LyricScroll, SingSingerSpace, GuideVocalBtn, SubmitBtn, RecognizingToast, SingerVoicePrintEffect,
              NoSingerVoicePrintEffect, NoSingerSpace, NoSingerUserPortraitView, NoSingerTitleText, NoSingerCountdown)

    // The song, its rule, and its words from the top.
    void ShowSnippet(const IM_SingSnippetInfo& snippet);
    // With the word that the take is being scored: a result is about to lie over both.
    void HideLyrics() {
        LyricText->SetAlpha(0);
        RecognizingToast->Owner()->SetActive(false);
    }
    void ShowKeys(bool isShow);
    Tween RecognizingToastFadeIn();
    Tween RecognizingToastFadeOut();

private:
    static constexpr float MaxSongInfoWidth = 530, MaxSongInfoWidthWithRule = 330;
    static constexpr double ToastFadeDuration = 0.5;
};

} // namespace Zorvik
