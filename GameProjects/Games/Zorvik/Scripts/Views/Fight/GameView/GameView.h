#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/Common/StageMotion.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class BossBloodEffect;
class CardDetailsInfo;
class CardListView;
class FightBossUI;
class FunctionView;
class GameStageState;
class PlayerView;
class RankShowView;
class SelectCardView;
class TotalDamageUI;
class ZorvUIButton;

// The fight's screen. Its tweens run at once, unless the caller puts them into a sequence.
class GameView : public BaseView {
public:
    Ref<Image> Bg;
    // The background's mirror images, which a wide screen shows beside it.
    std::vector<Ref<Image>> BgWings;
    Ref<CanvasGroup> SafeAreaCanvasGroup;
    // Its parent is the round's badge.
    Ref<Text> TextText_Round;
    // The name plates of a level that can be won, and of an endless one.
    Ref<SceneObject> BossName, BossEndlessName;
    Ref<Text> TextText_BossChallengeName, TextText_BossChallengeBlood, TextText_BossEndlessName, TextText_Stage;
    Ref<BossBloodEffect> BossBlood;
    Ref<Zorvik::GameStageState> GameStageState;
    Ref<Zorvik::TotalDamageUI> TotalDamageUI;
    Ref<Zorvik::CardDetailsInfo> CardDetailsInfo;
    Ref<FightBossUI> Boss;
    Ref<ZorvUIButton> Btn_OpenExplain;
    Ref<Transform> TopView;
    Ref<Zorvik::RankShowView> RankShowView;
    Ref<Zorvik::CardListView> CardListView;
    Ref<Zorvik::PlayerView> PlayerView;
    Ref<Zorvik::SelectCardView> SelectCardView;
    Ref<Zorvik::FunctionView> FunctionView;
    // Where the copies of cards fly.
    Ref<SceneObject> AnimateCardParent;
    // They take the touches of the table and the hands while the bottom mask is up.
    Ref<SceneObject> OperationMask, FirstPlayerCardOperationMask, SecondPlayerCardOperationMask;
    FIELDS(Bg, BgWings, SafeAreaCanvasGroup, TextText_Round, BossName, BossEndlessName, TextText_BossChallengeName,
           TextText_BossChallengeBlood, TextText_BossEndlessName, TextText_Stage, BossBlood, GameStageState,
           TotalDamageUI, CardDetailsInfo, Boss, Btn_OpenExplain, TopView, RankShowView, CardListView, PlayerView,
           SelectCardView, FunctionView, AnimateCardParent, OperationMask, FirstPlayerCardOperationMask,
           SecondPlayerCardOperationMask)

    void SetBackground(Held<Sprite> sprite);

    // Boss, bars and players come in.
    Sequence ShowGameViewTween();
    // The table gives way to the played card's details; later these and the players go. A negative start is 2.75 s.
    Sequence ShowCardDetailsShowTween();
    Sequence ShowCardDetailsHideTween(double startTime);
    // Table and players come back after a challenge.
    Sequence ShowPlayerAndTableTween();
    Sequence PlayScreenShakeTween() { return Jolt(GetTransform(), _rest, 38); }

private:
    void Awake() override;

    Vec2 _rest;
    SlidingPart _topArea, _bottomArea;
    Ref<CanvasGroup> _table, _players, _details;
};

} // namespace Zorvik
