/*
 * Shows an emote in a bubble, waits until it has ended and then lets the bubble close. The emote
 * is started before the bubble's own animation, so that files which fail at once end the call
 * before anything opens. The inner mediator does the playing, and all the waits share the one
 * token from BeginShow.
 */
#include "GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {

Task<> EmojiBubbleMediator::Show(IM_EMOTE emote, std::string svgaDirectory, std::string resultPath, double showSecond,
                                 CancellationToken token, bool isPlayAnimate) {
    auto show = BeginShow(token);
    // This local lives until the coroutine ends, so it covers the early returns as well.
    auto hiding = HideAfter(show);
    if (!GameLauncher::EmojiMediator::CheckValid(emote, svgaDirectory, resultPath)) co_return;

    SetVisible(true);
    auto playing = EmojiMediator()->Show(emote, svgaDirectory, resultPath, showSecond, show);
    // Damaged files have ended it already, and an empty bubble says nothing.
    if (playing.Finished()) co_return co_await playing;

    auto anim = View()->Anim;
    if (isPlayAnimate)
        co_await anim->Show(show);
    else if (anim)
        anim->Settle();
    co_await playing;
    if (isPlayAnimate) co_await anim->Hide(show);
}

Held<EmojiMediator> EmojiBubbleMediator::EmojiMediator() {
    // The class needs its namespace here, because this method has the same name and hides it.
    auto inner = GetSubView<GameLauncher::EmojiMediator>();
    return inner ? inner : ViewHelper::ConnectMediator<GameLauncher::EmojiMediator>(Self(), View()->EmojiView);
}

} // namespace GameLauncher
