/*
 * Stores the new focus, tells the running game, and starts a short memory clean-up when the focus
 * is lost.
 */
#include "GameLauncher/Command/CommonGameCommand/SendApplicationFocus.h"
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "GameLauncher/Model/RunningGameModel.h"

namespace GameLauncher {
namespace {

// Three releases at this distance take about 0.3 seconds.
constexpr int MemoryReleases = 3;
constexpr float SecondsBetweenReleases = 0.1f;

} // namespace

void SendApplicationFocus::ExecuteCore(bool hasFocus, bool isCloseCamera) {
    // Must come before the clean-up: ForceGCCommand reads this model and would end at once if it
    // still had the focus.
    if (auto focus = Context()->GetModel<ApplicationFocusModel>()) focus->SetFocus(hasFocus, isCloseCamera);
    Context()->GetModel<RunningGameModel>()->OnApplicationFocus(hasFocus);
    if (!hasFocus) Forget(Context()->GetCommand<ForceGCCommand>()->Execute(MemoryReleases, SecondsBetweenReleases));
}

} // namespace GameLauncher
