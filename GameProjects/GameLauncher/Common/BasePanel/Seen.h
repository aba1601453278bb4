#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/view/BaseMediator.h"

// A pop-up belongs to what it was opened for, and opens only where it is seen. LoadSubView takes the first as a token;
// the second is asked here. News waits, and what the player has asked for lapses when they have turned elsewhere:
//     co_await UntilSeen(home, token);         if (!IsSeen(home)) co_return;
//     ViewHelper::LoadSubView<GiftMediator>(home, {.token = home->Token()});
namespace GameLauncher {

// Whether the player sees the screen: it is shown, no other page or pop-up lies over it, neither does a page of the
// host, and the app is in front. The loading overlay and other masks that let it be seen are no cover. Cheap enough for
// every frame. False for an absent one.
bool IsSeen(const Held<BaseMediator>& screen);
// Whether the player sees this part of a screen, which goes when they look at another part.
bool IsSeen(Ref<SceneObject> part);

// Ends in the frame in which it is seen and nothing else is about to open; so of several that wait, one goes on. It is
// cancelled when the screen goes.
Task<> UntilSeen(Held<BaseMediator> screen, CancellationToken token = {});

} // namespace GameLauncher
