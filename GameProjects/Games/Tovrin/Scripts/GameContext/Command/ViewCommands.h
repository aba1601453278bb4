#pragma once
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "Tovrin/Scripts/Views/Common/GuideView/GuideMediator.h"
#include "Tovrin/Scripts/Views/Common/OptionView/OptionMediator.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Tovrin {

// Opens the home screen in the main scene, inside the call, unless the game is closing. An error is logged.
class OpenHomeCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

// Opens a fresh matching screen. With `isFirst` the time in the queue counts from zero; a second try goes on counting.
class OpenMatchViewCommand : public BaseCommand<bool> {
    void ExecuteCore(bool isFirst) override;
};

// Opens the overlay that answers every tap, unless it is open. An error is logged.
class OpenGlobalClickCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

// Opens the settings, with the key to leave or without, and resumes when they close.
class OpenOptionCommand : public BaseCommandResultAsync<OptionMediator::ECloseType, bool, Held<BaseMediator>> {
    Task<OptionMediator::ECloseType> ExecuteCore(bool isShow, Held<BaseMediator> parent) override;
};

struct GuideResult {
    bool shown = false;
    Held<GuideMediator> guide;
};

// Points a new user at the object, and resumes after the tap and `clickEvent`; for anybody else it ends at once.
// An error is logged, and the guide counts as shown.
class ShowGuideCommand : public BaseCommandResultAsync<GuideResult, GuideMediator::EGuideType, Ref<SceneObject>,
                                                       Held<BaseMediator>, std::function<void()>> {
    Task<GuideResult> ExecuteCore(GuideMediator::EGuideType guideType, Ref<SceneObject> highlightObj,
                                  Held<BaseMediator> parent, std::function<void()> clickEvent) override;
};

// Cancels the message boxes of exactly that priority, shown or waiting.
class RemoveTargetPriorityMessageBoxCommand : public BaseCommand<EMessageBoxPriority> {
    void ExecuteCore(EMessageBoxPriority priority) override;
};

} // namespace Tovrin
