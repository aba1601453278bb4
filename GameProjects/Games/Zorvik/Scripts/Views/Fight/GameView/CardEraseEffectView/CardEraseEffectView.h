#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/EraseEffects.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// The layer over the table in which completed lines burst.
class CardEraseEffectView : public BaseView {
public:
    // The cells of each line, in the order in which they burst.
    static constexpr std::array<std::array<int, 3>, 8> EliminateTypeToCardIndices{
        {{1, 2, 3}, {4, 5, 6}, {7, 8, 9}, {1, 4, 7}, {2, 5, 8}, {3, 6, 9}, {1, 5, 9}, {7, 5, 3}}};

    Ref<CanvasGroup> Content;
    // Row by row.
    std::vector<Ref<EraseCardEffect>> Cards;
    std::vector<Ref<EraseLineEffect>> Lines;
    // May be absent. It shakes the harder, the more lines there are.
    Ref<Transform> ShakeTarget;
    FIELDS(Content, Cards, Lines, ShakeTarget)

    // Answers the seconds until the cards are gone. Unknown lines are left out; a card of several lines bursts with
    // the first.
    double PlayEraseEffect(const std::vector<int>& eliminateTypes);
    void StopAndResetEffect();

private:
    void AddLine(int type, std::vector<Ref<EraseCardEffect>>& waiting);
    void PlayScreenShake(float strength);

    Sequence _mainSequence, _shake;
};

} // namespace Zorvik
