/*
 * Settles where the address of the configuration comes from, and leaves the rest to
 * LoadServerConfigTablesCommand. Without a URL it hands over a task that asks the server which
 * configuration is current; with one it passes on the caller's own address.
 */
#include "Tovrin/Scripts/GameContext/Config/LoadAllTablesCommand.h"
#include "GameLauncher/Command/ServiceCall.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Service/UserApiService.h"

namespace Tovrin {
namespace {

// Without an overlay, for the loading screen shows.
class AskForResourcesCommand : public ServerCall<&UserApiService::RequestReourceInfo, Manners::Asks> {};

Task<ConfigTableAddress> AskWhichIsCurrent() {
    auto reply = co_await Game::Command<AskForResourcesCommand>()->Execute();
    auto& resources = reply.Value();
    co_return {resources.configId, resources.configUrl};
}

} // namespace

Task<ConfigTablesResult> LoadAllTablesCommand::Execute(int configId, std::string downloadConfigUrl) {
    if (downloadConfigUrl.empty()) return LoadServerConfigTablesCommand::Execute(configId, {}, AskWhichIsCurrent());
    // Forgets the stored id before the download, so that it cannot match the new one and cause the
    // download to be skipped.
    Game::Model<Tables>()->SetConfigId({});
    return LoadServerConfigTablesCommand::Execute(configId, std::move(downloadConfigUrl), {});
}

} // namespace Tovrin
