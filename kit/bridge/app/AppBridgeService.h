#pragma once
#include "engine/core/Property.h"
#include "engine/core/Slot.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/app/AppBridge.h"

namespace Engine {
class HostProxy;
}

namespace Kesto::Kit::AppBridge {

// The host's request to start a game.
struct StartGameRequest {
    std::string gameName;
    // "zh", "en" and so on.
    std::string language;
    std::string environment;
    std::string token;
    std::string commonResFolder, gameResFolder;
    std::string extraJson;
};

// The host app as a service of the launcher: all of AppBridge's calls, and the host's events. These are raised on the
// main thread; a slot is read when the event is handled, and its handler's error is logged.
class AppBridgeService : public BaseService, public AppBridge {
public:
    Slot<const StartGameRequest&> OnStartGameEvent;
    Slot<const std::string& /*gameName*/> OnCloseGameEvent;
    Slot<bool /*isActive*/, bool /*isCloseCamera*/> OnNotifyOstrelActiveEvent;
    Slot<> OnNoticeOstrelPageCreatedEvent;
    Event<int /*x*/, int /*y*/, int /*width*/, int /*height*/> OnChangeOstrelShowAreaEvent;
    Slot<> OnAndroidBackPressedEvent;
    Slot<> OnAndroidAppAreaClickedEvent;
    // Only an iOS host raises this.
    Slot<bool /*isBackground*/> OnIOSEnterBackgroundEvent;

    ~AppBridgeService() override;

    // Hands the host its listener; raises HostError when there is no host.
    void OnStart() override;
    void OnDestroy() override;

    // Each replaces the handler before it; an empty one clears the slot.
    void RegisterLobbyListener(std::function<void(const StartGameRequest&)> onStartGame,
                               std::function<void(const std::string& gameName)> onCloseGame,
                               std::function<void(bool isActive, bool isCloseCamera)> onNotifyOstrelActive);
    void RegisterAppGoldChange(std::function<void(int64_t coin)> handler) { _onNotifyGoldChange = std::move(handler); }
    void RegisterOnAndroidBackPressed(std::function<void()> handler) { OnAndroidBackPressedEvent = std::move(handler); }
    void RegisterOnNoticeOstrelPageCreated(std::function<void()> handler) {
        OnNoticeOstrelPageCreatedEvent = std::move(handler);
    }
    void RegisterOnAndroidAppAreaClicked(std::function<void()> handler) {
        OnAndroidAppAreaClickedEvent = std::move(handler);
    }
    void RegisterOnRefreshHomePage(std::function<void()> handler) { _onRefreshHomePage = std::move(handler); }
    void RegisterOnIOSEnterBackground(std::function<void(bool isBackground)> handler) {
        OnIOSEnterBackgroundEvent = std::move(handler);
    }
    // Whether the user may leave for another room; yes while there is none.
    void RegisterOnIsCanJumpToOtherRoom(std::function<bool()> handler) { _canJumpToOtherRoom = std::move(handler); }

    void SetAppCurrentGame(const std::string& gameName) { CheckCurrentGameResult(gameName); }
    // Also keeps what was asked for.
    void ShowAppOperate(bool isShow, bool isShowAnim);
    const Property<bool>& IsShowAppOperate() const { return _isShowAppOperate; }

private:
    void ListenJumpToOtherRoom(const std::string& callbackId);

    std::shared_ptr<HostProxy> _listener;
    Property<bool> _isShowAppOperate;
    Slot<int64_t> _onNotifyGoldChange;
    Slot<> _onRefreshHomePage;
    std::function<bool()> _canJumpToOtherRoom;
};

} // namespace Kesto::Kit::AppBridge
