#pragma once
#include "GameLauncher/GameBaseContext.h"
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/assets/AssetHandle.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

class HomeMediator;

// The game from its start to its close. Its models and services are listed in ContextTypes.cpp, and reached through
// Game.h; it also has the launcher's RedPointModel, NetStatusModel (Http and IM), SaveDataService, OptionModel,
// NoticeModel, TIMService and TRTCService.
class TovrinContext : public GameBase::GameBaseContext {
public:
    // A closing game leaves and reports, but opens no screen: a home would fetch news that nobody sees.
    bool IsClosing() const { return _isClosing; }
    // The roots to which the back key is offered, in that order.
    static std::vector<Held<BaseMediator>> TopMediators();

private:
    // In the order in which they come.
    void OnLauncher() override;
    Task<> OnResUpdateDone(CancellationToken token);
    Task<> InitializeGame(CancellationToken token);
    static Task<> ShowWhatNeedsThePage(Held<HomeMediator> home, CancellationToken token);
    void OnClose() override;
    void OnDestroy() override;

    void AddKitServices();
    void ListenToHost();

    Ref<SceneObject> _sceneGlobalObject;
    bool _isClosing = false;
};

} // namespace Tovrin
