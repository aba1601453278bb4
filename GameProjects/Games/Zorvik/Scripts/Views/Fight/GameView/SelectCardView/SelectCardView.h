#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardItem.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class SelectHandPlayer;
class TimerCount;

// The three cards on offer, in the place of the seats.
class SelectCardView : public BaseView {
public:
    // The plate with the prompt and its countdown.
    Ref<SceneObject> Prompt;
    Ref<Text> TextText_SelectCard, TextText_SelectCardTimecount;
    Ref<Zorvik::TimerCount> TimerCount;
    // Left, middle and right.
    std::vector<Ref<SelectCardItem>> SelectCards;
    Ref<CanvasGroup> CardBgCanvasGroup;
    Ref<SelectHandPlayer> SelectHandPlayerFirst, SelectHandPlayerSecond;
    FIELDS(Prompt, TextText_SelectCard, TextText_SelectCardTimecount, TimerCount, SelectCards, CardBgCanvasGroup,
           SelectHandPlayerFirst, SelectHandPlayerSecond)

    // As dealt.
    void ResetShowAll();
    // The cards fan out from the left, where they are put inside the call.
    Sequence PlayShowTweenOnDealCard();
    // That card fades, and the other two close up and follow it. Raises an Error for an index outside 0 to 2.
    Sequence PlayHideTweenOnDealCard(int noSelectIndex);

private:
    void Awake() override;
};

} // namespace Zorvik
