/*
 * Passes the host's events on to the service's slots and remembers what was last asked of the
 * operation bar. OnStart builds one listener, gives it a handler for each event and only then
 * hands it to the host. The handlers capture the service itself, so the listener is disconnected
 * before the service goes away.
 */
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/bridge/app/AndroidBridge.h"

namespace Kesto::Kit::AppBridge {

using std::string;

AppBridgeService::~AppBridgeService() {
    if (_listener) _listener->Disconnect();
}

void AppBridgeService::OnStart() {
    _isShowAppOperate.Set(false);
    // After a second start the old listener must fall silent, or one event could be handled twice.
    if (_listener) _listener->Disconnect();
    _listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelMessage");
    _listener->On("onStartGame", [this](string gameName, int language, string environment, string token,
                                        string commonResFolder, string gameResFolder, string extraJson) {
        // Filled by position: the order has to match the fields of StartGameRequest.
        OnStartGameEvent({gameName, AppBridgeConvert::ConvertLanguageCodeToStr(language), environment, token,
                          commonResFolder, gameResFolder, extraJson});
    });
    _listener->On("onCloseGame", [this](string gameName) { OnCloseGameEvent(gameName); });
    _listener->On("onNotifyOstrelActive",
                  [this](bool isActive, bool isCloseCamera) { OnNotifyOstrelActiveEvent(isActive, isCloseCamera); });
    _listener->On("onOstrelPageCreated", [this] { OnNoticeOstrelPageCreatedEvent(); });
    _listener->On("onChangeOstrelShowArea",
                  [this](int x, int y, int width, int height) { OnChangeOstrelShowAreaEvent(x, y, width, height); });
    _listener->On("onNotifyGoldChange", [this](int64_t coin) { _onNotifyGoldChange(coin); });
    _listener->On("onBackPressed", [this] { OnAndroidBackPressedEvent(); });
    _listener->On("onAppAreaClicked", [this] { OnAndroidAppAreaClickedEvent(); });
    _listener->On("refreshHomePage", [this] { _onRefreshHomePage(); });
    _listener->On("canEnterOtherRoom", this, &AppBridgeService::ListenJumpToOtherRoom);
    // Comes last, because events may arrive as soon as the host has the listener.
    AndroidBridge::Call("initialize", _listener);
}

void AppBridgeService::OnDestroy() { _isShowAppOperate.Dispose(); }

void AppBridgeService::RegisterLobbyListener(std::function<void(const StartGameRequest&)> onStartGame,
                                             std::function<void(const string&)> onCloseGame,
                                             std::function<void(bool, bool)> onNotifyOstrelActive) {
    OnStartGameEvent = std::move(onStartGame);
    OnCloseGameEvent = std::move(onCloseGame);
    OnNotifyOstrelActiveEvent = std::move(onNotifyOstrelActive);
}

void AppBridgeService::ShowAppOperate(bool isShow, bool isShowAnim) {
    // Called first, since it raises HostError when there is no host; the property then keeps its
    // old value.
    AppBridge::ShowAppOperate(isShow, isShowAnim);
    _isShowAppOperate.Set(isShow);
}

void AppBridgeService::ListenJumpToOtherRoom(const string& callbackId) {
    // A copy, for the predicate may replace itself.
    auto canJump = _canJumpToOtherRoom;
    // Without a predicate the answer is yes. The id goes back unchanged, so the host can match the
    // answer to its question.
    AndroidBridge::Call("jumpToOtherRoom", !canJump || canJump(), callbackId);
}

} // namespace Kesto::Kit::AppBridge
