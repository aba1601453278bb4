/*
 * Joins the app's focus, the mediator's visibility and a hit test on its scene object into one
 * answer, which UntilSeen polls together with the loading state.
 */
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/graphics/HitTest.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {

bool IsSeen(Ref<SceneObject> part) {
    // Without a focus model the app counts as in front.
    auto focus = Launcher::Model<ApplicationFocusModel>();
    return part && (!focus || focus->HasFocus()) && HitTest::IsUncovered(*part);
}

bool IsSeen(const Held<BaseMediator>& screen) { return screen && screen->Visible() && IsSeen(screen->ViewObject()); }

Task<> UntilSeen(Held<BaseMediator> screen, CancellationToken token) {
    // Reads the screen's token at once, so the screen must not be null here, unlike in IsSeen.
    auto either = CancellationSource::Linked({token, screen->Token()}).Token();
    return Wait::Until([screen] { return IsSeen(screen) && !ViewHelper::IsLoading(); }, either);
}

} // namespace GameLauncher
