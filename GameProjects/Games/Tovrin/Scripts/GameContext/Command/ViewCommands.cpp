#include "GameProjects/Games/Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "GameProjects/GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameProjects/GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/TovrinContext.h"
#include "GameProjects/Games/Tovrin/Scripts/Scene/MainSceneView.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/Common/GlobalClickView/GlobalClickMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "foundation/Log.h"
#include "framework/mvs/Contexts.h"

namespace Tovrin {

void OpenHomeCommand::ExecuteCore() {
    if (Contexts::Get<TovrinContext>()->IsClosing()) return;
    Guard([] { ViewHelper::LoadSubView<MainSceneViewMediator, HomeMediator>(false); });
}

void OpenMatchViewCommand::ExecuteCore(bool isFirst) {
    if (auto match = Quiz::Model<MatchModel>(); match && isFirst) match->ClearRequestMatchTimestampMs();
    ViewHelper::Remove<MatchMediator>();
    ViewHelper::LoadSubView<MainSceneViewMediator, MatchMediator>(false);
}

void OpenGlobalClickCommand::ExecuteCore() {
    if (!ViewHelper::GetMediator<GlobalClickMediator>())
        Guard([] { GameGlobalViewMediator::OpenOverlay<GlobalClickMediator>(); });
}

Task<OptionMediator::ECloseType> OpenOptionCommand::ExecuteCore(bool isShow, Held<BaseMediator> parent) {
    return ViewHelper::LoadSubView<OptionMediator>(parent, false)->Show(isShow, Token());
}

Task<GuideResult> ShowGuideCommand::ExecuteCore(GuideMediator::EGuideType guideType, Ref<SceneObject> highlightObj,
                                                Held<BaseMediator> parent, std::function<void()> clickEvent) {
    auto user = Quiz::Model<UserGameModel>();
    if (!user || !user->IsNewUser()) co_return {};
    GuideResult result{.shown = true};
    try {
        result.guide = ViewHelper::LoadSubView<GuideMediator>(parent, false);
        co_await result.guide->Show(guideType, highlightObj, clickEvent, Token());
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return result;
}

void RemoveTargetPriorityMessageBoxCommand::ExecuteCore(EMessageBoxPriority priority) {
    for (auto& boxes : ViewHelper::GetMediators<MessageBoxMediator>())
        Guard([&] { boxes->RemoveTargetPriorityBox(priority); });
}

} // namespace Tovrin
