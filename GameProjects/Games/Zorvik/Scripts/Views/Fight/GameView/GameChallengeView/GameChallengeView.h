#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class PlayerView;
class SingCardView;
class ChallengeCardView;
class SongQuizCardView;
class SingerCardView;
class SingingView;

class GameChallengeView : public BaseView {
public:
    Ref<CanvasGroup> HostCanvasGroup;
    // The panel that the cards lie on, and its group.
    Ref<Image> ChallengeBg;
    Ref<CanvasGroup> ChallengeViewCanvasGroup;
    Ref<Zorvik::PlayerView> PlayerView;
    Ref<Zorvik::SingCardView> SingCardView;
    Ref<Zorvik::ChallengeCardView> ChallengeCardView;
    Ref<Zorvik::SongQuizCardView> SongQuizCardView;
    Ref<Zorvik::SingerCardView> SingerCardView;
    Ref<Zorvik::SingingView> SingingView;
    FIELDS(HostCanvasGroup, ChallengeBg, ChallengeViewCanvasGroup, PlayerView, SingCardView, ChallengeCardView,
           SongQuizCardView, SingerCardView, SingingView)

    // The panel unfolds at that time; a negative one is the usual time in a challenge's opening show.
    Sequence ShowViewTween(float startTime = -1);
    Sequence HideViewTween();
    void ResetShowAll();

private:
    void SetOpen(bool isOpen);
};

} // namespace Zorvik
