#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class PlayerView;
class SingCardView;
class ChallengeCardView;
class SongQuizCardView;
class SingerCardView;
class SingingView;

// PENDING
class GameChallengeView : public BaseView {
public:
    Sequence ShowViewTween(double /*startTime*/) { return {}; }
    Sequence HideViewTween() { return {}; }
    Ref<Zorvik::PlayerView> PlayerView;
    Ref<Zorvik::SingCardView> SingCardView;
    Ref<Zorvik::ChallengeCardView> ChallengeCardView;
    Ref<Zorvik::SongQuizCardView> SongQuizCardView;
    Ref<Zorvik::SingerCardView> SingerCardView;
    Ref<Zorvik::SingingView> SingingView;
    FIELDS(PlayerView, SingCardView, ChallengeCardView, SongQuizCardView, SingerCardView, SingingView)
};

} // namespace Zorvik
