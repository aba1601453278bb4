/*
 * Turns requests for the loading overlay into tags in the LoadingModel, and has the mediator show
 * the overlay once a tag is in. A LoadingHold ties a tag to a scope, and the command keeps such a
 * hold under its own address. Tags are not counted, so one removal ends a tag however often it was
 * added.
 */
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Views/Loading/LoadingMediator.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"

namespace GameLauncher {

LoadingHold::LoadingHold(LoadingTag tag, double delayShowRotate, std::string tips) : _tag(std::move(tag)) {
    // A constructor that fails would leave the tag held for ever.
    Guard([&] { LoadingCommand::AddRef(_tag, delayShowRotate, std::move(tips)); });
}

LoadingHold::~LoadingHold() { LoadingCommand::RemoveRef(_tag); }

void LoadingCommand::AddRef(const LoadingTag& tag, double delayShowRotate, std::string tips) {
    auto model = Launcher::Model<LoadingModel>();
    if (!model || !model->AddTag(tag, delayShowRotate, std::move(tips)))
        return Log::Error("LoadingCommand", "AddRef Model LoadingModel is Nil");
    LoadingMediator::ShowIfHeld();
}

void LoadingCommand::RemoveRef(const LoadingTag& tag) {
    // Holds may outlive the model when the application ends, so its absence is reported only
    // before shutdown.
    if (auto model = Launcher::Model<LoadingModel>())
        model->RemoveTag(tag);
    else if (!frame.ShuttingDown())
        Log::Error("LoadingCommand", "Remove Model LoadingModel is Nil");
}

void LoadingCommand::ExecuteCore(std::string tag, double delayShowRotate, std::string tips) {
    // Disposing drops the hold but leaves this name set, so a command holds the overlay once in
    // its life and later runs do nothing.
    if (_loadingTag) return;
    _loadingTag = std::move(tag);
    _hold.emplace(this, delayShowRotate, std::move(tips));
}

} // namespace GameLauncher
