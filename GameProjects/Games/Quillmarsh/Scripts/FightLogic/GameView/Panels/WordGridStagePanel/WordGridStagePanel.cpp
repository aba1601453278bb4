/*
 * Lays a level's tiles on the cells of the board and finds them again by place or by word. Init
 * builds the cells and the first tiles once. SetMusicData takes up the old layout, then deals one
 * tile for each lyric from a pool that grows when it runs out. The cells record what lies on them
 * and _words holds the whole deal, so ResetView has to clear both.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordGridStagePanel.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {

void WordGridStagePanel::Init() {
    if (!_wordPointBoxes.empty()) return;
    CreateWordPointBox();
    while (_wordItemPoolList.size() < _wordPointBoxes.size()) CreateWord();
}

void WordGridStagePanel::CreateWordPointBox() {
    // GetPointBox relies on this order, rows outside and columns inside.
    for (int row = 0; row < MusicData::BoardSize; row++) {
        for (int column = 0; column < MusicData::BoardSize; column++) {
            auto cell = Instantiate(WordPointBoxPrefab, WordPointBoxPrefab->Owner()->Parent());
            cell->SetData(column, row);
            cell->Owner()->SetActive(true);
            _wordPointBoxes.push_back(cell);
        }
    }
}

Ref<WordItem> WordGridStagePanel::CreateWord() {
    return _wordItemPoolList.emplace_back(Instantiate(WordItemPrefab, Owner()));
}

Ref<WordItem> WordGridStagePanel::TryGetNewWordItem() {
    auto free = std::ranges::find_if(_wordItemPoolList, [](auto& tile) { return tile->IsInPool(); });
    return free != _wordItemPoolList.end() ? *free : CreateWord();
}

void WordGridStagePanel::SetMusicData(const std::vector<Lyric>& lyrics, Rules rules) {
    ResetView();
    // Checked after the reset, so empty data leaves an empty board that is not ready, and not the
    // previous level.
    if (lyrics.empty()) return Log::Error(this, "设置词牌地图数据异常");
    _rules = std::move(rules);
    for (auto& lyric : lyrics) {
        auto place = lyric.GetPosition();
        auto cell = GetPointBox(place.x, place.y);
        auto tile = _words.emplace_back(TryGetNewWordItem());
        // Takes the cell's height before the tile is added to it, which is why lower layers must
        // come first.
        tile->SetData(lyric, cell->Height());
        cell->AddWordItem(tile);
        // The deal spreads diagonally from cell 0, 0: the tile at column 2, row 3 waits 0.15
        // seconds.
        tile->ShowDealAnimation(0.03 * (place.x + place.y));
    }
}

void WordGridStagePanel::ResetView() {
    // Comes first, so that no clearing left over from the old layout goes on with tiles that are
    // about to be reused.
    _layout.Renew({Token()});
    Tweens::Kill(this);
    for (auto& tile : std::exchange(_words, {})) {
        tile->ClearWithDestroy();
        tile->Owner()->SetParent(Owner());
    }
    for (auto& cell : _wordPointBoxes) cell->ClearItemsRecord();
    _selectWords.clear();
    _tipWords.clear();
    _lastWordItem = nullptr;
    // A cancelled clearing never gets to its own decrement, so the count is set back here.
    _linesClearing = 0;
    _canSelected = IsEnableInputUpdate = true;
}

void WordGridStagePanel::Dispose() {
    ResetView();
    _rules = {};
}

Ref<WordPointBox> WordGridStagePanel::GetPointBox(int x, int y) const {
    constexpr int Size = MusicData::BoardSize;
    // Places off the board give null rather than an error, so callers can ask for the neighbours
    // of an edge tile.
    return x < 0 || y < 0 || x >= Size || y >= Size ? nullptr : _wordPointBoxes.at(y * Size + x);
}

Ref<WordItem> WordGridStagePanel::GetWord(int x, int y) const {
    auto cell = GetPointBox(x, y);
    return cell ? cell->Top() : nullptr;
}

Ref<WordItem> WordGridStagePanel::GetWord(const Lyric& word) const {
    // Cleared tiles stay in _words until the next reset, and must be passed over.
    auto found =
        std::ranges::find_if(_words, [&](auto& tile) { return !tile->IsCleared() && tile->LyricData() == word; });
    return found == _words.end() ? nullptr : *found;
}

WordGridStagePanel::Tiles WordGridStagePanel::GetRangeWord(int x, int y) const {
    Tiles neighbours{GetWord(x - 1, y), GetWord(x + 1, y), GetWord(x, y + 1), GetWord(x, y - 1)};
    // Edges and empty cells leave gaps, so a corner tile has at most two neighbours.
    std::erase_if(neighbours, [](auto& tile) { return !tile; });
    return neighbours;
}

} // namespace Quillmarsh
