#include "Tovrin/Scripts/GameContext/Config/LoadAllTablesCommand.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Service/UserApiService.h"

namespace Tovrin {
namespace {

Task<ConfigTableAddress> AskWhichIsCurrent() {
    auto resources = co_await Game::Service<UserApiService>()->RequestReourceInfo();
    co_return {resources.configId, resources.configUrl};
}

} // namespace

Task<ConfigTablesResult> LoadAllTablesCommand::Execute(int configId, std::string downloadConfigUrl) {
    if (downloadConfigUrl.empty()) return LoadServerConfigTablesCommand::Execute(configId, {}, AskWhichIsCurrent());
    Game::Model<Tables>()->SetConfigId({});
    return LoadServerConfigTablesCommand::Execute(configId, std::move(downloadConfigUrl), {});
}

} // namespace Tovrin
