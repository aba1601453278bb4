#pragma once
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"

namespace Quillmarsh {

// For tests inside a level. A cell is its row and column as two digits.
class LevelFixture : public QuillmarshFixture {
protected:
    static Ref<LyricsFightController> Controller() { return LyricsFightController::Instance(); }
    static Ref<LyricsFightManager> Rules() { return LyricsFightManager::Instance(); }
    static Ref<LyricsView> LevelView() { return LyricsFightController::LevelScreen()->View(); }
    static int LineNumber() { return Rules()->GameViewData.CurSentenceIndex; }
    static int64_t Owned(ItemTypeEnum type) { return GameDataEx::GetItemsCountByType(Data().GameData(), type); }

    static Ref<WordItem> Tile(int row, int column) { return LevelView()->WordGridStagePanel->GetWord(column, row); }
    // Its middle on the screen.
    static Vec2 Cell(int place);
    // The cells whose top tiles are in that state, row by row.
    static std::vector<int> CellsIn(WordState state);

    // Starts the current level, past the home and its price.
    void Enter();
    void WaitForTurn();
    // A good player's next.
    void Move();
    // Plays until the pass pop-up shows.
    void ClearBoard();
    void UseProp(ItemTypeEnum type) { hand.Tap(LevelView()->BottomPropsPanel->GetPropItem(type)->Owner()); }
};

} // namespace Quillmarsh
