#pragma once
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordPointBox.h"

namespace Quillmarsh {

// The board. It follows the finger through neighbouring tiles, and on its release clears the chain or shakes it off.
// What is right it leaves to the rules.
class WordGridStagePanel : public Component {
public:
    using Tiles = std::vector<Ref<WordItem>>;

    // An index is a place in the chain.
    struct Rules {
        // Whether the tile may join.
        std::function<bool(Ref<WordItem>, int index)> OnEnterWord;
        std::function<void(Ref<WordItem>, int index)> OnCancelSelectedWord;
        // Whether the chain spells the line.
        std::function<bool(const Tiles&)> OnSelectSentence;
        // The chain spells the line, and begins to clear.
        std::function<void()> OnSelectSentencesSucceed;
    };

    Ref<WordPointBox> WordPointBoxPrefab;
    Ref<WordItem> WordItemPrefab;
    FIELDS(WordPointBoxPrefab, WordItemPrefab)

    // For the tutorials. Each layout switches it on.
    bool IsEnableInputUpdate = true;

    // Makes the cells and the first tiles; harmless twice.
    void Init();
    // Lays out a level's tiles, which come lowest layer first.
    void SetMusicData(const std::vector<Lyric>& lyrics, Rules rules);
    void Dispose();
    void SetCanSelectedWord(const CanSelectedWordData& data) { _canSelected = data.CanSelected; }

    bool IsReady() const { return !_words.empty(); }
    bool IsEliminating() const { return _linesClearing > 0; }
    // Whether a finger on a tile would pick it now.
    bool TakesPicks() const { return IsReady() && IsEnableInputUpdate && _canSelected; }
    // By column and row; absent off the board, and the tile also for an empty cell.
    Ref<WordPointBox> GetPointBox(int x, int y) const;
    Ref<WordItem> GetWord(int x, int y) const;
    // The tile that carries it, until that is cleared.
    Ref<WordItem> GetWord(const Lyric& word) const;
    // The top tiles of the four neighbours.
    Tiles GetRangeWord(int x, int y) const;
    // Absent when something else lies uppermost at that point.
    static Ref<WordItem> RaycastForTile(Vec2 screenPosition);

private:
    void Update() override;
    // It is dimmed while a prop holds it, as the pen does until it has drawn.
    void ShowReadiness();

    void ResetView();
    void CreateWordPointBox();
    Ref<WordItem> CreateWord();
    Ref<WordItem> TryGetNewWordItem();

    void Reach(Ref<WordItem> tile);
    // The chain's last tile, if the finger has gone back from it to this one.
    Ref<WordItem> GetCancelWord(Ref<WordItem> tile) const;
    void SelectWord(Ref<WordItem> tile);
    void ChangeTipWords(const Tiles& neighbours);
    void Release();
    void CancelSelected(const Tiles& chain);
    Task<> EliminateSentences(Tiles chain, CancellationToken token);

    Rules _rules;
    // Row by row.
    std::vector<Ref<WordPointBox>> _wordPointBoxes;
    Tiles _wordItemPoolList, _words, _selectWords, _tipWords;
    // The one that the finger was last seen on.
    Ref<WordItem> _lastWordItem;
    bool _canSelected = true;
    int _linesClearing = 0;
    // Cancelled when the tiles are taken up.
    CancellationSource _layout;
};

} // namespace Quillmarsh
