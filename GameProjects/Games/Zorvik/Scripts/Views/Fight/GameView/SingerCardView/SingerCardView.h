#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"
#include "engine/motion/Tween.h"

namespace Zorvik {

class ChallengeProgressItem;
class ScrollRouletteAnim;
class SingerCardPlayer;

class SingerCardView : public ChallengeViewBase {
public:
    // The two pages.
    Ref<SceneObject> RandomSinger, Singing;
    Ref<Zorvik::ScrollRouletteAnim> ScrollRouletteAnim;
    std::vector<Ref<ChallengeProgressItem>> ProgressList;
    Ref<SingerCardPlayer> FirstPlayer, SecondPlayer;
    // The second line lies out of sight below the first, until their parent scrolls up by its own height.
    Ref<Text> SingingTip1, SingingTip2;
    Ref<Transform> SingingTipParent;
    Ref<CanvasGroup> ToastBg;
    Ref<Text> ToastText;
    FIELDS_OF(ChallengeViewBase, RandomSinger, Singing, ScrollRouletteAnim, ProgressList, FirstPlayer, SecondPlayer,
              SingingTip1, SingingTip2, SingingTipParent, ToastBg, ToastText)

    void ShowToast(const std::string& text);
    // It pushes out the tip that stands.
    void ShowTip(const std::string& tip);
    // Clears toast, tips and roulette.
    void StopAnimate();

private:
    Tween _toastTween, _tipTween;
};

} // namespace Zorvik
