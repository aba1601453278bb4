#include "GameProjects/Games/TestGame/Gallery/ToolShowcases.h"
#include "GameProjects/GameLauncher/Common/Toast/ToastCommand.h"
#include "GameProjects/GameLauncher/DevTools/TestIgnoreIMMediator.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/im/TIMService.h"

namespace TestGame {

using namespace Kesto::Kit::TIM;

namespace {

class ToastActionCommand : public TIMCommand<> {
    void ExecuteCore(const TIMServerMessage& message) override {
        Context()->GetCommand<ToastCommand>()->Execute(message.action);
    }
};

// The tools only hide themselves, and go with the home screen.
void ShowTool(const std::string& name, const BaseMediator& home) {
    auto tool = home.ViewObject()->Find(name);
    if (!tool) tool = Assets::LoadBuiltin<Template>("Prefab/" + name)->Instantiate(home.ViewObject());
    tool->SetName(name);
    tool->SetActive(true);
    tool->SetAsLastSibling();
}

} // namespace

Task<> ShowQualityPanel(Held<BaseContext>, Held<BaseMediator> home) { co_return ShowTool("QualityPanel", *home); }

Task<> ShowTextureTool(Held<BaseContext>, Held<BaseMediator> home) { co_return ShowTool("ReplaceAllTexture", *home); }

Task<> ShowIgnoreList(Held<BaseContext> game, Held<BaseMediator> home) {
    TypeList commands;
    for (auto action : {"OSTREL_TEST_ROUND_START", "OSTREL_TEST_ROUND_END", "OSTREL_TEST_GAME_OVER"})
        commands.push_back(Declare<ToastActionCommand>(TIMCommandAttribute{action}));
    game->AddService<TIMService>();
    game->GetService<TIMService>()->InjectCommands(commands);
    ViewHelper::LoadSubView<TestIgnoreIMMediator>(home, false)->Show(commands);
    co_await game->GetService<TIMService>()->GroupJoin("gallery");
}

} // namespace TestGame
