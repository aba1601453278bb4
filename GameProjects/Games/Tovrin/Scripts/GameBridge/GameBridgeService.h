#pragma once
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "engine/core/Enum.h"
#include "engine/core/Slot.h"
#include "engine/interop/HostObject.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/app/AnswerLimit.h"
#include "kit/bridge/app/HostQuestion.h"

namespace Tovrin {

ENUM(ECheckVersionResult, Latest, AppBelowMinVersion, ResVersionTooLow)

// The host app's plug-in for this game, from the start-up to the close; outside that time its calls do nothing.
// The host's errors are raised; BridgeCommands.h has the calls with their errors logged. Handlers run on the main
// thread.
class GameBridgeService : public BaseService {
public:
    static constexpr auto AndroidClassName = "com.zv.libostrel.plugin.TovrinPluginEntry";

    // With false while the host covers the game. The context holds this one, for AppMsgListenerModel.
    Slot<bool> OnGameMainContrlChangedEvent;
    Slot<> OnNotifyTabToHomeEvent;
    // This plug-in never raises it: such taps reach AppBridgeService.
    Slot<> OnAppAreaClickedEvent;
    void RegisterIOSAppAreaClickedListener(std::function<void()> handler) {
        OnAppAreaClickedEvent = std::move(handler);
    }
    void RegisterListener(std::function<void(bool)> handler) {
        RegisterGameMainContrlChangedListener(std::move(handler));
    }
    void RegisterGameMainContrlChangedListener(std::function<void(bool)> handler) {
        OnGameMainContrlChangedEvent = std::move(handler);
    }

    // The host's pages above the game's tab bar, and how many pixels they leave free for it.
    void SwitchToHome() const { Call("switchToHome"); }
    void SwitchToRank() const { Call("switchToRank"); }
    void SwitchToRecord() const { Call("switchToRecord"); }
    void NotifyTabHeight(int tabHeight) const { Call("notifyTabHeight", tabHeight); }
    // Dims the tab bar in a colour of bytes.
    void ShowTabMask(bool isShow, int r, int g, int b, int a) const { Call("showTabMask", isShow, a, r, g, b); }

    void OpenSeasonSchedule() const { Call("openSeasonSchedule"); }
    void OpenDailyTaskPanel() const { Call("openDailyTaskPanel"); }
    void OpenSeasonRewardPanel(int seasonId) const { Call("openSeasonRewardPanel", seasonId); }
    // A panel that is dismissed answers nothing. The next one takes its place.
    void OpenEmotionPanel(std::function<void(std::string emotionJson)> callback);
    void OpenShortcutPanel(std::function<void(std::string text, std::string groupName)> callback);

    // The callback is let go of unanswered when the host is silent.
    void GetSeasonLevelResource(int levelId, std::function<void(std::string json)> callback) const;
    ECheckVersionResult CheckResVersion(const ResVersionStruct& versions) const;

    void PlayHomePageAudio(const std::string& filePath) const { Call("playHomePageAudio", filePath); }
    void PauseHomePageAudio() const { Call("pauseHomePageAudio"); }
    void ResumeHomePageAudio() const { Call("resumeHomePageAudio"); }

private:
    void OnStart() override;
    void OnDestroy() override;

    template <class... A> void Call(std::string_view method, const A&... arguments) const {
        if (_plugin) _plugin.Call(method, arguments...);
    }
    // The result interface for one call. Only its first answer counts, and none once the game has closed.
    template <class... A>
    std::shared_ptr<HostProxy> Answering(const char* method, std::function<void(A...)> callback) const;

    HostObject _plugin;
    std::shared_ptr<HostProxy> _listener;
    HostQuestion _panel;
};

} // namespace Tovrin
