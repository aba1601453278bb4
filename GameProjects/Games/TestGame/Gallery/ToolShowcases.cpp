/*
 * Puts the developers' tools under the home screen as sub views. The two plain tools are built
 * from their prefabs and given a small view and mediator, so that hiding one removes it. The
 * ignore list instead works on commands declared here, which it shares with the message service.
 */
#include "TestGame/Gallery/ToolShowcases.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/DevTools/TestIgnoreIMMediator.h"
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

// The tools are plain components that close by hiding. These two make a sub view of one, for the back key.
class ToolView : public BaseView {
    // Hiding is how a tool closes, so this turns it into the removal of its mediator.
    void OnDisable() override { ViewHelper::Remove(Mediator()); }
};

class ToolMediator : public BaseMediator {
    void OnDestroy() override { Destroy(ViewObject()); }
};

void ShowTool(const std::string& name, Held<BaseMediator> home) {
    // A second press replaces the open tool instead of stacking another on it.
    ViewHelper::RemoveSubView<ToolMediator>(home);
    auto tool = Assets::LoadBuiltin<Template>("Prefab/" + name)->Instantiate(home->ViewObject());
    // A tool that has hidden itself while waking is dropped here, as the view added below would
    // come too late to see it.
    if (!tool->ActiveSelf()) return Destroy(tool);
    ViewHelper::ConnectMediator<ToolMediator>(home, tool->Add<ToolView>(), true);
}

} // namespace

Task<> ShowQualityPanel(Held<BaseContext>, Held<BaseMediator> home) { co_return ShowTool("QualityPanel", home); }

Task<> ShowTextureTool(Held<BaseContext>, Held<BaseMediator> home) { co_return ShowTool("ReplaceAllTexture", home); }

Task<> ShowIgnoreList(Held<BaseContext> game, Held<BaseMediator> home) {
    TypeList commands;
    for (auto action : {"OSTREL_TEST_ROUND_START", "OSTREL_TEST_ROUND_END", "OSTREL_TEST_GAME_OVER"})
        commands.push_back(Declare<ToastActionCommand>(TIMCommandAttribute{action}));
    game->AddService<TIMService>();
    // The commands are in place before the group is joined, so that its first messages find them.
    game->GetService<TIMService>()->InjectCommands(commands);
    ViewHelper::LoadSubView<TestIgnoreIMMediator>(home)->Show(commands);
    co_await game->GetService<TIMService>()->GroupJoin("gallery");
}

} // namespace TestGame
