/*
 * Starts, wires up and tears down the one running fight. Begin ends any earlier fight, registers a
 * new one under the game's context and starts it. From then on focus, seat, view and parent
 * subscriptions can resync or end it. End returns at once when no fight runs, so several of these
 * triggers may call it.
 */
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/PreloadFightViews.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "engine/tasks/Frame.h"
#include "framework/mvs/Contexts.h"
#include "framework/view/AllViewsClosing.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {

Held<ZorvikFightContext> ZorvikFightContext::Ins() { return Contexts::Get<ZorvikFightContext>(); }

Held<ZorvikFightContext> ZorvikFightContext::Begin() {
    End();
    // Registered before Start, so that Ins() already finds the fight while it is being set up.
    auto fight = Contexts::Add(Create<ZorvikFightContext>(Game::Context()));
    fight->Start();
    return fight;
}

void ZorvikFightContext::End() {
    auto fight = Ins();
    if (!fight) return;
    // The screens go while they can still reach the fight's models.
    if (auto manager = fight->FightManager()) manager->Dispose();
    Contexts::Remove(fight);
}

TypeList ZorvikFightContext::GetAttributeTypes() const { return ZorvikTypes(); }

void ZorvikFightContext::OnStart() {
    TBS::FightContext::OnStart();
    AutoRegistModelService(ZorvikTypes());
    // The managers come before the subscriptions, because the focus callback uses _fightManager
    // without a check.
    _fightManager = std::make_shared<Zorvik::FightManager>(Parent());
    _newGuideManager = std::make_shared<FightNewGuideManager>();

    Keep(PreloadFightViews());
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().SubscribeChanges([this](bool isFocus) {
        if (isFocus) _fightManager->Resync();
    }));
    // One that has begun still has an end to show.
    Keep(Parent()->GetModel<SeatModel>()->FightToken().Register([] {
        // Only a fight with no play id and outside the new guide ends here.
        auto fight = ZorvikFightModel::Ins();
        if (fight && fight->PlayId().empty() && !fight->IsNewGuide) End();
    }));
    Keep(Orbel::Kit::View::AllViewsClosing().Subscribe(End));
    Keep(Parent()->Token().Register(End));
}

void ZorvikFightContext::OnDestroy() {
    TBS::FightContext::OnDestroy();
    _newGuideManager = nullptr;
    // The field is emptied first, so FightManager() returns nothing during the teardown. After
    // End() this is a second Dispose on the same manager, which must bear it.
    if (auto manager = std::exchange(_fightManager, nullptr)) {
        manager->Dispose();
        manager->ExitIMGroup();
    }
    frame.SetTimeScale(1);

    auto game = Parent();
    game->GetService<TIMTBSProcessService>()->SetCurrentId({}, 0);
    game->GetModel<ZorvHomeModel>()->ReEnterFightRoomId = 0;
    AppBridgeService::CloseAllDialogs();
}

} // namespace Zorvik
