/*
 * Opens a tutorial step below a parent mediator and takes the newest overlay down again. Opening
 * runs straight through, while removal is a task that can wait for the exit animation;
 * FadeOutTutorial starts that task and does not wait for it.
 */
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

void OpenTutorialCommand::ExecuteCore(TutorialMediator::Data step, std::vector<Ref<Transform>> moveTops,
                                      Held<BaseMediator> parent) {
    try {
        ViewHelper::LoadSubView<TutorialMediator>(parent)->Show(std::move(step), moveTops);
    } catch (const std::exception& error) {
        Log::Exception(error);
        // Half a step would leave a mask that nothing takes down.
        ViewHelper::RemoveSubView<TutorialMediator>(parent);
    }
}

Task<> RemoveTutorialCommand::ExecuteCore(TutorialExit how) {
    // Another may still be on its way out.
    auto tutorials = ViewHelper::GetMediators<TutorialMediator>();
    if (tutorials.empty()) co_return;
    auto tutorial = tutorials.back();
    // Leaving the coroutine runs this removal, after an error too, unless it is detached below.
    Subscription removal([tutorial] { ViewHelper::Remove(tutorial); });
    try {
        // Hide gives false when something has taken over the overlay, which then has to stay.
        if (how.isPlayHideAnimte && !co_await tutorial->Hide(Token())) removal.Detach();
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

void FadeOutTutorial(CancellationToken token) {
    Forget(Game::Command<RemoveTutorialCommand>(token)->Execute({.isPlayHideAnimte = true}));
}

} // namespace Quillmarsh
