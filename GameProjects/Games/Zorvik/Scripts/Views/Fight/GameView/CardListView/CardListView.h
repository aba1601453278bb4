#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCardPool.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class CardEraseEffectView;

// The table with its nine cards, its hint, and what acts on it: the hammer, the eraser and the combo's banner.
class CardListView : public BaseView {
public:
    Ref<Zorvik::GameCardPool> GameCardPool;
    // Its children are the rows, and theirs the cards.
    Ref<SceneObject> RowParent;
    Ref<Zorvik::CardEraseEffectView> CardEraseEffectView;
    // Where the first deal comes from.
    Ref<Transform> FlyStartPos;
    Ref<CanvasGroup> Combo, Hammer, Eraser;
    Ref<Text> Text_Combo, Text_GuideTip;
    Ref<SceneObject> PlayCardGuide;
    FIELDS(GameCardPool, RowParent, CardEraseEffectView, FlyStartPos, Combo, Hammer, Eraser, Text_Combo, Text_GuideTip,
           PlayCardGuide, _hammerArm, _hammerBlow)

    // Row by row.
    std::vector<Ref<GameCard>> Cards() const;
    Ref<CanvasGroup> Group() const { return GetOrAdd<CanvasGroup>(); }
    // Opaque, and with nothing over it.
    void ResetShowAll();
    void ShowGuideTip(const std::string& text);

    // The first deal. The cards leave their places inside the call.
    Sequence ShowCardListTween();
    Sequence ShowComboTween(int combo);
    // Strikes 0.2 s from its start.
    Sequence ShowHammerTween(Vec3 worldPosition);
    Tween ShowEraserTween(Vec3 worldPosition);
    Tween ShowEraserMoveTween(Vec3 worldPosition);
    Tween HideEraserTween();

private:
    Ref<Transform> _hammerArm;
    Ref<SceneObject> _hammerBlow;
};

} // namespace Zorvik
