#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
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
    auto tutorial = ViewHelper::GetMediator<TutorialMediator>();
    if (!tutorial) co_return;
    Subscription removal([tutorial] { ViewHelper::Remove(tutorial); });
    try {
        if (how.isPlayHideAnimte && !co_await tutorial->Hide(Token())) removal.Detach();
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

} // namespace Quillmarsh
