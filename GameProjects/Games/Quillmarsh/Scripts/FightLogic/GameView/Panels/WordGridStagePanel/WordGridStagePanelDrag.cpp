/*
 * Turns the path of the finger into a chain of tiles. Update looks for the tile under the pointer,
 * Reach fills in those that were jumped over, and SelectWord adds or takes back one at a time,
 * asking the rules before a tile joins. On release the rules judge the chain, which then clears
 * tile by tile or falls back. A tile's state tells whether it is chosen, hinted at or falling
 * back, and later steps check it before they change it.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordGridStagePanel.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Input.h"
#include <algorithm>

namespace Quillmarsh {

namespace {
// Seconds from one tile of a chain to the next, as it clears or falls back.
constexpr double ChainStep = 0.05;
} // namespace

Ref<WordItem> WordGridStagePanel::RaycastForTile(Vec2 screenPosition) {
    auto hits = HitTest::All(screenPosition);
    return hits.empty() ? nullptr : hits.front()->Get<WordItem>();
}

void WordGridStagePanel::ShowReadiness() {
    constexpr float Dimmed = 0.55f, ChangePerSecond = 2;
    auto look = Get<CanvasGroup>();
    // Alpha moves by at most one step a frame and cannot overshoot; from 1 to 0.55 takes about
    // 0.225 seconds.
    float aim = _canSelected ? 1 : Dimmed, step = ChangePerSecond * float(frame.DeltaTime());
    look->SetAlpha(std::clamp(aim, look->Alpha() - step, look->Alpha() + step));
}

void WordGridStagePanel::Update() {
    ShowReadiness();
    // This also skips the release, so a chain begun before the switch-off is kept until input is
    // on again.
    if (!IsEnableInputUpdate) return;
    bool isHeld = Input::MouseHeld(0);
    // A quick finger reaches its last tile in the frame in which it lifts. But a lift begins no chain: it may have
    // just closed a pop-up.
    if (_canSelected && (isHeld || (Input::MouseWentUp(0) && !_selectWords.empty()))) {
        auto tile = RaycastForTile(Input::MousePosition());
        // Passes on only a change of tile. Empty space does not count as one, so leaving a tile
        // and coming straight back does nothing.
        if (tile && std::exchange(_lastWordItem, tile) != tile) Reach(tile);
    }
    // Comes after the pick, so that a tile reached in the lifting frame is in the chain when it is
    // judged.
    if (!isHeld) Release();
}

void WordGridStagePanel::Reach(Ref<WordItem> tile) {
    if (_selectWords.empty()) return SelectWord(tile);
    auto at = _selectWords.back()->Position(), to = tile->Position();
    // A tile in neither the row nor the column of the chain's end is ignored.
    if (at.x != to.x && at.y != to.y) return;
    // The tiles that the finger has jumped over in a straight line come first; a gap ends the jump.
    while (at.x != to.x || at.y != to.y) {
        // Steps one cell at a time: from column 1 to column 4 it visits 2, 3 and 4.
        at.x += std::clamp(to.x - at.x, -1, 1);
        at.y += std::clamp(to.y - at.y, -1, 1);
        auto next = GetWord(at.x, at.y);
        if (!next) return;
        SelectWord(next);
    }
}

// With A, B, C chosen, going back to B returns C. A tile further back returns null, so the chain
// shortens by one tile at a time.
Ref<WordItem> WordGridStagePanel::GetCancelWord(Ref<WordItem> tile) const {
    size_t length = _selectWords.size();
    return length >= 2 && tile == _selectWords[length - 2] ? _selectWords.back() : nullptr;
}

void WordGridStagePanel::SelectWord(Ref<WordItem> tile) {
    // Taken before the chain changes: it is the index of a joining tile, and length - 1 is that of
    // a dropped one.
    int length = int(_selectWords.size());
    if (auto dropped = GetCancelWord(tile)) {
        _selectWords.pop_back();
        dropped->ChangeState(WordState::Normal);
        _rules.OnCancelSelectedWord(dropped, length - 1);
    } else if (tile->State() != WordState::Selected && _rules.OnEnterWord(tile, length)) {
        tile->ChangeState(WordState::Selected);
        _selectWords.push_back(tile);
    } else {
        return;
    }
    // The tile is now the chain's end in both cases, so the hints surround the place where the
    // finger can go on.
    ChangeTipWords(GetRangeWord(tile->Position().x, tile->Position().y));
}

void WordGridStagePanel::ChangeTipWords(const Tiles& neighbours) {
    // A hinted tile may have been picked since, and then keeps its new state.
    for (auto& tile : std::exchange(_tipWords, {}))
        if (tile->State() == WordState::Tip) tile->ChangeState(WordState::Normal);
    for (auto& tile : neighbours) {
        if (tile->State() != WordState::Normal) continue;
        tile->ChangeState(WordState::Tip);
        _tipWords.push_back(tile);
    }
}

void WordGridStagePanel::Release() {
    _lastWordItem = nullptr;
    // Empties the chain before the rules are called. Release runs in each frame without a touch,
    // and then mostly finds nothing to do.
    auto chain = std::exchange(_selectWords, {});
    if (chain.empty()) return;
    ChangeTipWords({});
    // The clearing runs on its own, so a new chain can start meanwhile; _linesClearing is
    // therefore a count and not a flag. The layout's token stops it when the tiles are taken up.
    if (_rules.OnSelectSentence(chain))
        Forget(EliminateSentences(chain, _layout.Token()));
    else
        CancelSelected(chain);
}

void WordGridStagePanel::CancelSelected(const Tiles& chain) {
    int length = int(chain.size());
    for (int i = 0; i < length; i++) {
        chain[i]->ChangeState(WordState::WordUnSelected);
        _rules.OnCancelSelectedWord(chain[i], i);
        // The last tile recovers first: in a chain of three the waits are 0.15, 0.1 and 0.05
        // seconds. The finger may pick a tile again before that, so its state is checked.
        Tweens::After(this, (length - i) * ChainStep, [tile = chain[i]] {
            if (tile->State() == WordState::WordUnSelected) tile->ChangeState(WordState::Normal);
        });
    }
}

Task<> WordGridStagePanel::EliminateSentences(Tiles chain, CancellationToken token) {
    _linesClearing++;
    // Switched off for the whole chain at once, as tiles still waiting their turn could otherwise
    // be picked again.
    for (auto& tile : chain) tile->SetEnableRayCasts(false);
    _rules.OnSelectSentencesSucceed();
    for (auto& tile : chain) {
        co_await Wait::Seconds(ChainStep, token);
        tile->EliminateDestroy(tile == chain.back());
        // Follows each removal, so that the cell is brought up to date tile by tile and not at the
        // end of the line.
        GetPointBox(tile->Position().x, tile->Position().y)->UpdateEliminateItemView();
    }
    _linesClearing--;
}

} // namespace Quillmarsh
