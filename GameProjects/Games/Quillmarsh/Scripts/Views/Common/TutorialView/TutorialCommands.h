#pragma once
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialMediator.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Quillmarsh {

// Shows a step under the parent, with these elements lifted above the mask. Errors are logged.
class OpenTutorialCommand
    : public BaseCommand<TutorialMediator::Data, std::vector<Ref<Transform>>, Held<BaseMediator>> {
    void ExecuteCore(TutorialMediator::Data step, std::vector<Ref<Transform>> moveTops,
                     Held<BaseMediator> parent) override;
};

struct TutorialExit {
    bool isPlayHideAnimte = false;
};

// Takes the overlay down, if there is one, with or without its exit; also when it is cancelled. A step that is opened
// during the exit stays.
class RemoveTutorialCommand : public BaseCommandAsync<TutorialExit> {
    Task<> ExecuteCore(TutorialExit how) override;
};

// The overlay leaves in its own way, while the game goes on.
void FadeOutTutorial(CancellationToken token);

} // namespace Quillmarsh
