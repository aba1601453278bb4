/*
 * Steps through a list of songs, giving each name to the marquee and the fitting frames, and locks
 * the button that does so.
 */
#include "GameProjects/Games/TestGame/Gallery/WidgetsMediator.h"

namespace TestGame {

void WidgetsMediator::OnLoaded() {
    PageMediator::OnLoaded();
    Keep(View()->Next->OnPointerClickEvent.Hold([this](auto) { ShowNextSong(); }));
    Keep(View()->Lock->OnPointerClickEvent.Hold([this](auto) { ToggleLock(); }));
    ShowNextSong();
}

void WidgetsMediator::ShowNextSong() {
    // Three songs come as 0, 1, 2, 0. The list must not be empty.
    auto& song = View()->Songs[_songsShown++ % View()->Songs.size()];
    View()->Marquee->TryPlayLantern(song);
    for (auto fit : View()->Fits) {
        fit->Owner()->GetInChildren<Text>()->SetText(song);
        // The frame is fitted after its text has changed.
        fit->Refresh();
    }
}

void WidgetsMediator::ToggleLock() {
    // The picture itself holds the state.
    bool locked = !View()->Gray->IsGray();
    View()->Gray->SetGray(locked);
    View()->Lock->Owner()->GetInChildren<Text>()->SetText(locked ? "Unlock" : "Lock");
    View()->Next->SetInteractable(!locked, !locked, false);
}

} // namespace TestGame
