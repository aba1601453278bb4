/*
 * Finds tiles on the board and plays a level with a good player's moves. Enter opens the level and
 * waits until a move exists; Move then makes one, and ClearBoard repeats it until the lines are
 * done.
 */
#include "Quillmarsh/Testing/LevelFixture.h"
#include "Quillmarsh/Moves/GoodPlayer.h"
#include "engine/ui/input/Gestures.h"

namespace Quillmarsh {

using LyricsViewDefines::GameState;

// Place 37 is row 3, column 7; the panel takes the column first.
Vec2 LevelFixture::Cell(int place) {
    return Gestures::CenterOf(LevelView()->WordGridStagePanel->GetPointBox(place % 10, place / 10)->Owner());
}

std::vector<int> LevelFixture::CellsIn(WordState state) {
    std::vector<int> cells;
    // Eight rows of ten columns; places without a tile are skipped.
    for (int place = 0; place < 80; place++)
        if (auto tile = Tile(place / 10, place % 10); tile && tile->State() == state) cells.push_back(place);
    return cells;
}

void LevelFixture::Enter() {
    Controller()->InitController();
    WaitForTurn();
}

void LevelFixture::WaitForTurn() {
    hand.WaitUntil([] { return GoodPlayer::NextMove().has_value(); }, "there is no move to make");
}

void LevelFixture::Move() {
    WaitForTurn();
    // Asked again after the wait, which only tells that a move exists.
    GoodPlayer::NextMove()->make(hand);
}

void LevelFixture::ClearBoard() {
    while (LineNumber() <= Rules()->GameViewData.SentenceCount) {
        int line = LineNumber();
        // Read before the move, which may itself end the guide. Guided moves need not finish a
        // line; any other must advance the line by exactly one.
        bool isTaught = Rules()->GameState() != GameState::Playing;
        Move();
        if (!isTaught) ASSERT_EQ(LineNumber(), line + 1);
    }
    hand.See("PassLevelPopupView", 15);
    EXPECT_EQ(CellsIn(WordState::Normal), std::vector<int>{});
}

} // namespace Quillmarsh
