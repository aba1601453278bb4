#pragma once
#include "GameLauncher/GameBaseContext.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// The game from its start to its close, and the parent of each fight's context. Its models and services are declared
// in the lists of ZorvikTypes.h, and reached through Game.h; it also has the launcher's RedPointModel, NetStatusModel
// (IM and TRTC), SaveDataService, OptionModel, NoticeModel, DownloadCollectionService, and those of room messages and
// of the voice room.
class ZorvikContext : public GameBase::GameBaseContext {
public:
    static bool IsInFight();
    // The roots to which the back key is offered, in that order.
    static std::vector<Held<BaseMediator>> TopMediators();

private:
    // In the order in which they come.
    void OnLauncher() override;
    Task<> OnResUpdateDone(CancellationToken token);
    Task<> InitializeGame(CancellationToken token);
    Task<> UntilBackInFight(CancellationToken token);
    void OnClose() override;
    void OnDestroy() override;

    void AddKitServices();
    void AddRoomServices();
    void ListenToRooms();
    void ListenToHost();
    void GetGameStartParams();
    // Does what the host asks for once there is a lobby; in a fight the user is told that it cannot be done.
    Task<> InLobby(std::function<void()> wish);

    TaskSource<> _homeOpened;
};

} // namespace Zorvik
