/*
 * Opens and removes views through ViewHelper and the global view. The home and matching screens go
 * under the main scene's mediator, while the options and the guide go under a parent that the
 * caller passes in. Those last two are tasks, and they hand the command's own Token() to the
 * view's Show.
 */
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Views/Common/GlobalClickView/GlobalClickMediator.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "foundation/Log.h"
#include "framework/mvs/Contexts.h"

namespace Tovrin {

void OpenHomeCommand::ExecuteCore() {
    if (Contexts::Get<TovrinContext>()->IsClosing()) return;
    Guard([] { ViewHelper::LoadSubView<MainSceneViewMediator, HomeMediator>(); });
}

void OpenMatchViewCommand::ExecuteCore(bool isFirst) {
    // Cleared before the screen loads, so that it finds the duration at zero. Without a model the
    // screen opens all the same.
    if (auto match = Game::Model<MatchModel>(); match && isFirst) match->ClearRequestMatchTimestampMs();
    // The old mediator goes first, so that the load below starts a new screen rather than adding
    // to one from an earlier try.
    ViewHelper::Remove<MatchMediator>();
    ViewHelper::LoadSubView<MainSceneViewMediator, MatchMediator>();
}

void OpenGlobalClickCommand::ExecuteCore() {
    if (!ViewHelper::GetMediator<GlobalClickMediator>())
        Guard([] { GameGlobalViewMediator::OpenOverlay<GlobalClickMediator>(); });
}

Task<OptionMediator::ECloseType> OpenOptionCommand::ExecuteCore(bool isShow, Held<BaseMediator> parent) {
    return ViewHelper::LoadSubView<OptionMediator>(parent)->Show(isShow, Token());
}

Task<GuideResult> ShowGuideCommand::ExecuteCore(GuideMediator::EGuideType guideType, Ref<SceneObject> highlightObj,
                                                Held<BaseMediator> parent, std::function<void()> clickEvent) {
    auto user = Game::Model<UserGameModel>();
    // The empty result has `shown` false and no guide, which tells the caller that nothing was put
    // on screen. A missing user model counts as a user who is not new.
    if (!user || !user->IsNewUser()) co_return {};
    // Set before the attempt, so it stays true after an error. `guide` is then empty if the load
    // failed, but filled if only Show did.
    GuideResult result{.shown = true};
    try {
        result.guide = ViewHelper::LoadSubView<GuideMediator>(parent);
        co_await result.guide->Show(guideType, highlightObj, clickEvent, Token());
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return result;
}

void RemoveTargetPriorityMessageBoxCommand::ExecuteCore(EMessageBoxPriority priority) {
    // Guarded box by box, so that an error in one does not keep the rest from being cleared.
    for (auto& boxes : ViewHelper::GetMediators<MessageBoxMediator>())
        Guard([&] { boxes->RemoveTargetPriorityBox(priority); });
}

} // namespace Tovrin
