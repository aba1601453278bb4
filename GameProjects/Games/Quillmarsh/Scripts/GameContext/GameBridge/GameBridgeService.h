#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "engine/core/Slot.h"
#include "engine/interop/HostObject.h"
#include "kit/bridge/app/HostQuestion.h"

namespace Quillmarsh {

// The host app's plug-in for this game, from the start-up to the close.
class GameBridgeService : public GameService<GameBridgeService> {
public:
    static constexpr auto AndroidClassName = "com.zv.libostrel.plugin.FendrelPluginEntry";

    // The player has tapped that postcard in the host app. The context holds this.
    Slot<int> OnAppOpenPostCardEvent;
    void RegisterAppOpenPostCardListener(std::function<void(int)> handler) {
        OnAppOpenPostCardEvent = std::move(handler);
    }

    // Takes the id of a copy. The host asks whom it is for and sends it; resumes when it says whether it has. That may
    // never be, and is cancelled by the next such question, or when this one is withdrawn.
    Task<bool> SharePostcard(int id);
    void WithdrawPostcard() { _sharing.Withdraw(); }
    void OpenRanking() const;

private:
    void OnStart() override;
    void OnDestroy() override;

    HostObject _plugin;
    std::shared_ptr<HostProxy> _listener;
    HostQuestion _sharing;
};

class SharePostcardCommand : public ServiceCall<&GameBridgeService::SharePostcard> {};
class QuillmarshOpenRankingCommand : public ServiceCall<&GameBridgeService::OpenRanking> {};

} // namespace Quillmarsh
