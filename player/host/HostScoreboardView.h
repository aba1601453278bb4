#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "player/PlayerModule.h"
#include "standins/host/HostScreen.h"

namespace Player {

// Draws the host's scoreboard, and hides while there is none.
class HostScoreboardView : public Component {
public:
    struct Seat {
        Ref<Image> Plate, Disc;
        Ref<Text> Name, Points;
        FIELDS(Plate, Disc, Name, Points)
    };

    void Show(const std::optional<StandIns::HostScoreboard>& board);

    Ref<SceneObject> SeatRow;
    std::vector<Seat> Seats;
    Ref<Text> Line, Note;
    FIELDS(SeatRow, Seats, Line, Note)
};

} // namespace Player
