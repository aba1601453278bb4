#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"
#include "engine/motion/Tween.h"

namespace Zorvik {

class SongQuizCardView : public ChallengeViewBase {
public:
    // The parents of the ChallengeProgressItems and of the OptionItems.
    Ref<SceneObject> ProgressList, OptionList;
    // The question's number.
    Ref<Text> Text_Progress;
    // A question is one or the other.
    Ref<SceneObject> FillBlank, ListenSong;
    Ref<Text> Text_FirstLine, Text_SecondLine;
    // They are moved to an option's height: the answer under way, the right one, and who has answered.
    Ref<Transform> SubmitLoading, CorrectAnswerTag;
    Ref<GameLauncher::CommonUserPortraitView> CommonUserPortraitView;
    FIELDS_OF(ChallengeViewBase, ProgressList, OptionList, Text_Progress, FillBlank, ListenSong, Text_FirstLine,
              Text_SecondLine, SubmitLoading, CorrectAnswerTag, CommonUserPortraitView)

    void ShowLoading(bool isShow);

private:
    Tween _loadingTween;
};

} // namespace Zorvik
