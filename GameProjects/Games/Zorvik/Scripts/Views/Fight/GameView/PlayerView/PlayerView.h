#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/StageMotion.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class GameCard;
class PlayerBloodEffect;
class PlayerItem;
class TimerCount;

// The band of the two players, with their hands and their HP. Its tweens run at once, unless put into a sequence.
class PlayerView : public BaseView {
public:
    Ref<PlayerItem> FirstPlayer, SecondPlayer;
    Ref<GameCard> FirstPlayerCard, SecondPlayerCard;
    // Whose turn it is, with the countdown below it. The band of a challenge has none of the three.
    Ref<Text> TextText_PlayCard, TextText_PlayCardTimecount;
    Ref<Zorvik::TimerCount> TimerCount;
    Ref<PlayerBloodEffect> PlayerBlood;
    FIELDS(FirstPlayer, SecondPlayer, FirstPlayerCard, SecondPlayerCard, TextText_PlayCard, TextText_PlayCardTimecount,
           TimerCount, PlayerBlood)

    Ref<PlayerItem> Seat(bool isFirst) const { return isFirst ? FirstPlayer : SecondPlayer; }
    Ref<GameCard> Card(bool isFirst) const { return isFirst ? FirstPlayerCard : SecondPlayerCard; }
    // Fades all of it, the cats too.
    Ref<CanvasGroup> Group() const { return GetOrAdd<CanvasGroup>(); }
    void SetPlayerCatAlpha(float alpha);
    Sequence PlayerCatDOFade(float alpha, double duration, Ease ease);

    // Everything at home, and opaque.
    void ResetShowAll();
    Sequence PlayShowTweenOnShowGameView();
    // It goes for the pick, and comes back 2.5 s after the pick has begun to go.
    Tween PlayHideTweenOnDealCard();
    Sequence PlayShowTweenOnDealCard();
    // The players' hands drop off the screen.
    Sequence PlayDeleteCardTween();
    // The card bobs until it is stopped, which puts both at home.
    void PlayCardFloatTween(bool isFirst);
    void StopCardFloatTween();
    // Flips a hand card into another. The token finishes it at once.
    Task<> ChangeCardTween(bool isFirst, ZorvikCardInfo card, CancellationToken token);

private:
    void Awake() override;

    SlidingPart _firstSeat, _secondSeat, _firstCard, _secondCard, _blood;
    Tween _floatTweener;
};

} // namespace Zorvik
