/*
 * Fills in the parts of the blackboard that need more than a setter. While it runs, it also
 * reports a pause whenever the app goes to the background.
 */
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "engine/core/Format.h"
#include "engine/io/Random.h"

namespace Quillmarsh {

void EventBlackboard::OnStart() {
    Keep(Context().As<QuillmarshContext>()->IsIOSBackground.SubscribeChanges([](bool isBackground) {
        if (isBackground)
            EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::OpenPausePanel, "应用切换到后台");
    }));
}

// Call it once for each try, since events with the same gameId count as one.
void EventBlackboard::GenerateGameID() { gameId = NewUuid(); }

std::string EventBlackboard::GetElimanateProgress() const {
    // The test avoids a division by zero before the lines are known, and 100.f keeps the fraction:
    // 3 of 12 give 25.
    return Format("{}%", totalLyrics > 0 ? eliminateLyrics * 100.f / totalLyrics : 0.f);
}

} // namespace Quillmarsh
