/*
 * Asks for 60 frames a second while smooth scrolling is on and 30 otherwise, provided there is a
 * game context.
 */
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/ScreenMediator.h"
#include "GameProjects/GameLauncher/GameBaseContext.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Puzzle.h"

namespace Quillmarsh {

void ScreenMediator::SetSmoothScrolling(bool isOn) {
    if (auto game = Puzzle::Context().As<GameBase::GameBaseContext>()) game->SetFrameRate(true, isOn ? 60 : 30);
}

} // namespace Quillmarsh
