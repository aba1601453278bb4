/*
 * Copies the host's scoreboard into the views of the layout, or hides the whole object when there
 * is no board.
 */
#include "player/host/HostScoreboardView.h"

namespace Player {

void HostScoreboardView::Show(const std::optional<StandIns::HostScoreboard>& board) {
    constexpr Color Waiting = Color::Rgb(0xEEF2F8);
    Owner()->SetActive(board.has_value());
    if (!board) return;
    Line->SetText(board->line);
    Note->SetText(board->note);
    SeatRow->SetActive(!board->seats.empty());
    for (size_t index = 0; index < board->seats.size(); ++index) {
        auto& seat = board->seats[index];
        // The layout must hold at least as many Seats as the board, for at throws past the end.
        auto& view = Seats.at(index);
        view.Plate->SetColor(seat.hasTurn ? seat.color : Waiting);
        view.Disc->SetColor(seat.hasTurn ? Color::Rgb(0xFFFFFF) : seat.color);
        view.Name->SetText(seat.name);
        view.Points->SetText(std::to_string(seat.points));
    }
}

} // namespace Player
