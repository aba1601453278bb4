#include "GameProjects/Games/Tovrin/Scripts/GameContext/Config/LoadAllTablesCommand.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Service/UserApiService.h"

namespace Tovrin {
namespace {

Task<ConfigTableAddress> AskWhichIsCurrent() {
    auto resources = co_await Quiz::Service<UserApiService>()->RequestReourceInfo();
    co_return {resources.configId, resources.configUrl};
}

} // namespace

Task<ConfigTablesResult> LoadAllTablesCommand::Execute(int configId, std::string downloadConfigUrl) {
    if (downloadConfigUrl.empty()) return LoadServerConfigTablesCommand::Execute(configId, {}, AskWhichIsCurrent());
    Quiz::Model<Tables>()->SetConfigId({});
    return LoadServerConfigTablesCommand::Execute(configId, std::move(downloadConfigUrl), {});
}

} // namespace Tovrin
