/*
 * Spells out the current line in slots taken from a fixed pool. Init must fill the pool before
 * SetData, which gives the words their slots in order. Later picks find their slot by its place in
 * the line, and the cursor is then set anew. Slots are given back all together, by ResetView.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/LyricsProblemPanel/LyricsProblemPanel.h"
#include "foundation/Log.h"
#include <algorithm>
#include <cmath>

namespace Quillmarsh {

void LyricsProblemPanel::Init() {
    if (!_problemLyricItemPool.empty()) return;
    // Filled row by row, so with 8 to a row pool index 8 is the second row's first slot.
    for (auto& row : GridLayoutGroups)
        for (int i = 0; i < SlotsInRow; i++) _problemLyricItemPool.push_back(Instantiate(ProblemLyricItemPrefab, row));
}

void LyricsProblemPanel::SetData(int levelId, const SentenceData& line) {
    ResetView();
    // Eight words stay in one row; a ninth opens the last row.
    bool hasTwoRows = line.ALyric.size() > SlotsInRow;
    GridLayoutGroups.back()->SetActive(hasTwoRows);
    for (auto& word : line.ALyric) {
        auto slot = GetProblemLyricItem();
        if (!slot) break;
        size_t index = _problemLyricItemList.size();
        _problemLyricItemList.push_back(slot);
        auto tips = word.Hidden ? LyricGameDataResultTips::Hide : LyricGameDataResultTips::Show;
        // The slots pop up one after another: the fifth word, at index 4, waits 0.1 seconds.
        slot->SetData({.LevelId = levelId, .ResultTips = tips, .Lyric = word}, 0.025 * index);
        // A single row has room to rise and fall like a tune.
        slot->Face->SetAnchoredPosition({0, hasTwoRows ? 0 : 12 * std::sin(0.8f * index)});
    }
    PlaceCursor();
}

Ref<ProblemLyricItem> LyricsProblemPanel::GetProblemLyricItem() const {
    // Slots are taken in pool order and never freed singly, so the number taken is also the index
    // of the next free one.
    size_t taken = _problemLyricItemList.size();
    if (taken < _problemLyricItemPool.size()) return _problemLyricItemPool[taken];
    Log::Error(this, "没有可用的答案Item");
    return nullptr;
}

void LyricsProblemPanel::UpdateQuestionLyricView(const LyricProblemCheckedData& pick) {
    // The count starts at 1: a third pick updates index 2. Zero, or more than the line has, is
    // logged and changes nothing.
    int index = pick.SelectedCount - 1;
    if (index < 0 || index >= std::ssize(_problemLyricItemList))
        return Log::Error(this, "下标越界data.SelectedCount：", pick.SelectedCount,
                          " _problemLyricItemList.Count:", _problemLyricItemList.size());
    _problemLyricItemList[index]->UpdateView(pick.ResultTips, pick.Context());
    PlaceCursor();
}

// Searches from the start each time, so a slot that loses its pick can get the cursor back. When
// all are picked no slot has it, and the test for the end keeps next from being dereferenced.
void LyricsProblemPanel::PlaceCursor() {
    auto next = std::ranges::find_if(_problemLyricItemList, [](auto& slot) { return !slot->IsPicked(); });
    for (auto& slot : _problemLyricItemList)
        slot->Cursor->SetActive(next != _problemLyricItemList.end() && slot == *next);
}

void LyricsProblemPanel::ResetView() {
    for (auto& slot : std::exchange(_problemLyricItemList, {})) slot->ResetView();
}

} // namespace Quillmarsh
