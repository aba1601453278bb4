/*
 * Runs one tile through its life: it is filled with a word, passes between states, is cleared, and
 * is hidden for the next use. SetState stores each state and hands it to the animation component,
 * which draws it. SetData restores what the tweens and a clearing have altered, so the same tile
 * can serve again.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordItem.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordLabel.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"
#include <algorithm>

namespace Quillmarsh {

void WordItem::SetData(const Lyric& lyric, int displayLayerNum) {
    // Half of an edge's height, so that a stack stays in the middle of its cell.
    constexpr float RiseOfALayer = 2.5f;
    _lyric = lyric;
    ShowWord(leState->WordText, lyric.Context);
    leState->WordLevelText->SetText(std::to_string(displayLayerNum));
    leState->WordLevelText->Owner()->SetActive(displayLayerNum > 0);
    // With 3 tiles beneath and only 2 edge objects, both show and the body rises by 5, while the
    // text still reads 3.
    int edges = std::min<int>(displayLayerNum, LayerEdges.size());
    for (int i = 0; i < std::ssize(LayerEdges); i++) LayerEdges[i]->SetActive(i < edges);
    Body->SetAnchoredPosition({0, edges * RiseOfALayer});
    Body->SetLocalScale({1, 1, 1});
    Content->SetAlpha(1);
    _isMarked = false;
    // Goes past ChangeState, which would turn away a tile that is still in a cleared state.
    SetState(WordState::Normal);
    SetEnableRayCasts(true);
    auto [x, y, z] = lyric.GetPosition();
    Owner()->SetName(Format("Word_{}({},{},{})", lyric.Context, x, y, z));
}

void WordItem::ClearWithDestroy() {
    // Ends the deal and enter tweens, which carry this tile as their id. Those of the animation
    // component end in SetState.
    Tweens::Kill(this);
    SetState(WordState::None);
    Owner()->SetName("(Pool)");
    Owner()->SetActive(false);
}

void WordItem::SetState(WordState state) {
    _state = state;
    leState->PlayLevelWordAnim(state);
}

void WordItem::ChangeState(WordState state) {
    // A marked tile does not go back to Normal: after a drag it returns to Tip_Magnifier instead.
    if (state == WordState::Normal && _isMarked) state = WordState::Tip_Magnifier;
    if (!IsCleared() && state != _state) SetState(state);
}

void WordItem::Mark() {
    _isMarked = true;
    if (_state == WordState::Normal) SetState(WordState::Tip_Magnifier);
}

void WordItem::EliminateDestroy(bool isLastWord) {
    // The clearing plays on for 1.16 seconds, in which the tile must no longer block touches.
    SetEnableRayCasts(false);
    SetState(isLastWord ? WordState::Destroy : WordState::Destroy_1);
    Owner()->SetName("(Clear)" + Owner()->Name());
}

void WordItem::ShowDealAnimation(double delay) {
    Tweens::Scale(Body, 1, 0.3).From(0.f).SetDelay(delay).SetEase(Ease::OutBack).SetId(this);
}

void WordItem::ShowEnterAnimation() {
    Owner()->SetActive(true);
    Tweens::Fade(Content, 1, 0.3).From(0.f).SetDelay(0.3).SetId(this);
}

void WordItem::SetEnableRayCasts(bool enable) { Content->SetBlocksRaycasts(enable); }

} // namespace Quillmarsh
