#pragma once
#include "engine/core/Enum.h"
#include "standins/host/AppPages.h"
#include "standins/host/CallRecord.h"
#include "standins/host/CommonPlugin.h"
#include "standins/host/HostAnswers.h"
#include "standins/host/HostRequests.h"
#include "standins/host/HostScreen.h"
#include "standins/host/MessagePlugin.h"
#include "standins/host/VoicePlugin.h"
#include "standins/servers/PictureServer.h"
#include "standins/servers/Wallet.h"

namespace StandIns {

// Numbered as they travel between host and game.
ENUM(HostLanguage, Chinese, ChineseTaiwan, English, ChineseHongKong, Japanese, Korean)
ENUM(GameLayerState, None, Initialized, StartGame, CloseGame)

// The app that embeds the game layer. It is strict about the names and argument types of its methods, and
// says each thing once. It tells a running game the display area, and when one of its own pages covers it.
class HostApp {
public:
    HostApp(const WorldSettings& settings, GameServer& server, Wallet& wallet, const PictureServer& pictures);
    ~HostApp();

    // What a person does in the host. What is done before the game layer has handed over its listener waits until it
    // has reported that it is initialised.

    // Without JSON: with the game's start parameters.
    void StartGame(const std::string& name, const std::string& extraJson = {});
    // Without a name: the game that was started last.
    void CloseGame(std::string name = {});
    // For a person's own keys: runs what ends the present game, but asks first when that says that the player is in the
    // middle of something.
    void Leave(std::function<void()> leave);
    // Runs `change` at once if that game does not run. Else it closes the game, runs `change` when the game layer has
    // reported that, and starts the game again. A game that is still starting is first left to run.
    void WhileClosed(const std::string& name, std::function<void()> change);
    // The app comes to the front or goes to the background, where it may ask the game to switch its camera off.
    void SetFocus(bool focused, bool closesCamera = false);
    void PressBack();
    // The device loses the network, and so do messages and the voice room.
    void SetOnline(bool online);
    // The game's answer is in the call record, as jumpToOtherRoom.
    void AskToEnterOtherRoom(const std::string& callbackId) { Tell("canEnterOtherRoom", {callbackId}); }
    void TellGold() { Tell("onNotifyGoldChange", {wallet.Gold()}); }
    // Calls any method of the game layer's listener.
    void Tell(std::string method, HostValues arguments = {});

    // The game that was started and not closed since; empty for none.
    const Property<std::string>& Game() const { return _game; }
    // What the game layer has reported last.
    const Property<GameLayerState>& State() const { return _state; }
    const Property<bool>& Focused() const { return _focused; }
    const Property<bool>& Online() const { return _online; }

    // As requests name the language: "zh-CN".
    std::string LanguageCode() const;
    // The one in the host's language; the Chinese is simplified, and is made traditional where it must be.
    std::string Say(std::string_view english, std::string_view chinese) const;

    // Counts from the next start on.
    Property<HostLanguage> language{HostLanguage::Chinese};
    // Whether a start is followed by onOstrelPageCreated, without which the game's requests wait.
    bool announcesPage = true;
    // By game; each gives JSON.
    std::map<std::string, std::function<std::string()>> startParameters;

    const WorldSettings& settings;
    GameServer& server;
    Wallet& wallet;
    const PictureServer& pictures;
    // A game's own plug-in class is added here, and a test may replace a method or remove a class.
    HostRegistry registry;
    CallRecord calls;
    HostAnswers answers;
    HostScreen screen;
    AppPages pages{*this};
    HostRequests requests{*this};
    CommonPlugin common{*this};
    MessagePlugin messages{*this};
    VoicePlugin voice{*this};

private:
    void AddMethods();
    void OnStateChanged(int state, const std::string& game);
    void OnCloseRequested(bool showsDialog, const std::string& message);
    void OnMayLeave(bool mayLeave, const std::string& callbackId);
    void SetGame(const std::string& name);
    void OnGameRuns();
    void Restart();
    void TellDisplayArea();

    Property<std::string> _game;
    Property<GameLayerState> _state;
    Property<bool> _focused{true}, _online{true};
    // Whether the game that was started has reported that it runs.
    bool _gameRuns = false;
    std::vector<std::function<void()>> _changesWhileClosed;
    std::function<void()> _leave;
    std::shared_ptr<HostProxy> _listener;
    std::vector<std::pair<std::string, HostValues>> _untold;
    Subscription _resizing, _covering, _restarting, _recording, _installed;
};

} // namespace StandIns
