#pragma once
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordItemAnimation.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Quillmarsh {

// One tile. Its own object takes the touches of the whole cell, and never moves.
class WordItem : public Component {
public:
    Ref<CanvasGroup> Content;
    Ref<WordItemAnimation> leState;
    // All that is seen of it.
    Ref<Transform> Body;
    // One shows for each tile beneath.
    std::vector<Ref<SceneObject>> LayerEdges;
    FIELDS(Content, leState, Body, LayerEdges)

    const Lyric& LyricData() const { return _lyric; }
    // Column, row and layer: where it lies now. The word's own position is the map's.
    TilePosition Position() const { return _position; }
    void SetPosition(TilePosition position) { _position = position; }
    WordState State() const { return _state; }
    bool IsCleared() const { return _state == WordState::Destroy || _state == WordState::Destroy_1; }
    bool IsInPool() const { return _state == WordState::None; }
    // The magnifier has found it. It then shows its mark whenever it is at rest.
    bool IsMarked() const { return _isMarked; }

    // `displayLayerNum` tiles lie beneath it.
    void SetData(const Lyric& lyric, int displayLayerNum);
    // Hides it, and frees it for the next board.
    void ClearWithDestroy();
    // A cleared tile stays so.
    void ChangeState(WordState state);
    // The mark is seen in every state: under the finger, too.
    void Mark();
    void EliminateDestroy(bool isLastWord);
    // It pops up with a new board, or fades in when the tile above has gone.
    void ShowDealAnimation(double delay);
    void ShowEnterAnimation();
    void SetEnableRayCasts(bool enable);

private:
    void SetState(WordState state);

    Lyric _lyric;
    TilePosition _position;
    WordState _state = WordState::None;
    bool _isMarked = false;
};

} // namespace Quillmarsh
