/*
 * Starts, closes and restarts games by sending messages to the game layer's listener and following
 * the states it reports back. Tell is the way out, and holds messages until the game layer is
 * ready. OnStateChanged is the way in, and releases them. SetGame clears what belonged to the game
 * before, while `_gameRuns` turns true only when the present game reports that it has started.
 */
#include "standins/host/HostApp.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Timer.h"
#include "standins/TraditionalCharacters.h"
#include "standins/host/GameObject.h"

namespace StandIns {
namespace {

using AppListener = GameObject<"IAppToOstrelMessage">;

constexpr auto LeaveCallback = "leave";

} // namespace

HostApp::HostApp(const WorldSettings& settings, GameServer& server, Wallet& wallet, const PictureServer& pictures)
    : settings(settings), server(server), wallet(wallet), pictures(pictures) {
    AddMethods();
    _covering = screen.Covered().SubscribeChanges([this](bool covered) {
        // In the background the game already counts as inactive. SetFocus looks at the covering
        // pages again on return.
        if (_focused.Value()) Tell("onNotifyOstrelActive", {!covered, false});
    });
    _recording = registry.Calling().Subscribe([this](const HostCall& call) { calls.Add(call); });
    _installed = registry.Install();
}

// The classes go first: a callback that is let go below may wake code that calls the host once more.
HostApp::~HostApp() { registry = HostRegistry(); }

void HostApp::AddMethods() {
    auto& methods = registry.Statics(CommonPlugin::ClassName);
    methods.Add("initialize", [this](AppListener listener) { _listener = listener.proxy; });
    methods.Add("changeState", this, &HostApp::OnStateChanged);
    methods.Add("closeGame", this, &HostApp::OnCloseRequested);
    methods.Add("jumpToOtherRoom", this, &HostApp::OnMayLeave);
    methods.Add("checkCurrentGameResult", [](std::string) {});
}

void HostApp::StartGame(const std::string& name, const std::string& extraJson) {
    // Given JSON wins. Otherwise the game's function is run at each start, so its values are
    // fresh.
    auto json = extraJson.empty() && startParameters.contains(name) ? startParameters[name]() : extraJson;
    // A page that a game's link has opened stays when that game closes, but nobody plays the next one below it.
    screen.ClosePages(HostPage::Kind::Page);
    SetGame(name);
    Tell("onStartGame", {name, int(language.Value()), settings.environment, requests.Token(), settings.contentFolder,
                         settings.contentFolder, json});
    if (announcesPage) Tell("onOstrelPageCreated");
}

void HostApp::CloseGame(std::string name) {
    if (name.empty()) name = _game.Value();
    // Another name leaves the present game alone, but the message is still sent.
    if (name == _game.Value()) SetGame("");
    Tell("onCloseGame", {name});
}

void HostApp::SetGame(const std::string& name) {
    // Starting the present game again keeps its state, dialogs and pages.
    if (name == _game.Value()) return;
    _gameRuns = false;
    // A late answer to the old game's question then finds nothing to run.
    _leave = nullptr;
    // Restart closes the game through here and still needs its changes.
    if (!_restarting) _changesWhileClosed.clear();
    _game.Set(name);
    screen.loading.Set(false);
    screen.tabBarMask.Set({0, 0, 0, 0});
    screen.ClosePages([](auto& page) { return page.kind != HostPage::Kind::Page; });
}

// The game's reply comes back through jumpToOtherRoom to OnMayLeave, marked with the callback id
// given here. What is to be run waits in `_leave` until then.
void HostApp::Leave(std::function<void()> leave) {
    if (!_gameRuns) return leave();
    _leave = std::move(leave);
    AskToEnterOtherRoom(LeaveCallback);
}

void HostApp::OnMayLeave(bool mayLeave, const std::string& callbackId) {
    auto answer = [this](bool sure) {
        // Taken out before it runs, because leaving may reach SetGame, which clears `_leave`. It
        // also cannot run twice.
        auto leave = std::exchange(_leave, nullptr);
        if (leave && sure) leave();
    };
    if (callbackId != LeaveCallback) {
        if (mayLeave) CloseGame();
    } else if (mayLeave) {
        answer(true);
    } else {
        HostDialog dialog{Say("This round is not over yet. Leave all the same?", "这一局还没结束，确定离开吗？"),
                          Say("Leave", "离开"), Say("Stay", "留下"), true};
        // A second request while the question is open adds no dialog. The open one runs whatever
        // `_leave` holds by then.
        if (!screen.Asks(dialog)) screen.ShowDialog(dialog, answer);
        // In the background nobody would see it.
        if (!_focused.Value()) SetFocus(true);
    }
}

void HostApp::WhileClosed(const std::string& name, std::function<void()> change) {
    // During a restart `_game` is empty or about to change, so changes for any name join the
    // queue.
    if (_game.Value() != name && !_restarting) return change();
    _changesWhileClosed.push_back(std::move(change));
    // If the game is still starting, OnGameRuns finds the change and restarts then.
    if (_gameRuns) Restart();
}

// Closes the game, waits for the next state report, then lets a timer run the changes and start
// the game again. `_restarting` holds first the subscription and then the timer, and so marks the
// whole time in between.
void HostApp::Restart() {
    auto changeAndStart = [this, name = _game.Value()] {
        auto timer = std::move(_restarting);
        for (auto& change : std::exchange(_changesWhileClosed, {})) Guard(change);
        // A change or a person may have started a game meanwhile, which then stays. The restart
        // uses the start parameters, not any JSON given to the first start.
        if (_game.Value().empty()) StartGame(name);
    };
    // The report comes while the game is still ending, and may yet save.
    _restarting = _state.SubscribeChanges(
        [this, changeAndStart](GameLayerState) { _restarting = Timer::After(0, changeAndStart, Clock::Real); });
    // Must come after `_restarting` is set, or SetGame would drop the changes.
    CloseGame();
}

void HostApp::TellDisplayArea() {
    if (!_gameRuns) return;
    auto area = Screen::SafeArea();
    // The safe area is measured from the bottom, the message from the top. On a screen 2000 high,
    // y 50 and height 1850 give a top of 100.
    int top = Screen::Height() - int(area.y + area.height);
    Tell("onChangeOstrelShowArea", {int(area.x), top, int(area.width), int(area.height)});
}

void HostApp::SetFocus(bool focused, bool closesCamera) {
    _focused.Set(focused);
    Application::Focused().Set(focused);
    Application::Paused().Set(!focused);
    voice.OnFocusChanged(focused);
    Tell("onNotifyOstrelActive", {focused && !screen.Covered().Value(), closesCamera});
}

void HostApp::PressBack() {
    if (screen.Back()) return;
    // Where the way out is the host's own, the game takes no key.
    if (screen.showsExit.Value()) return CloseGame();
    Tell("onBackPressed");
}

void HostApp::SetOnline(bool online) {
    Device::SetNetwork(online ? Reachability::LocalNetwork : Reachability::NotReachable);
    // The device's network is set even without a change, but messages and voice hear only of
    // changes.
    if (online == _online.Value()) return;
    _online.Set(online);
    messages.OnNetworkChanged(online);
    voice.OnNetworkChanged(online);
}

void HostApp::Tell(std::string method, HostValues arguments) {
    // While older messages wait, new ones queue behind them, so the order is kept even once the
    // listener is there.
    if (_listener && _untold.empty())
        answers.Answer("", _listener, std::move(method), std::move(arguments));
    else
        _untold.emplace_back(std::move(method), std::move(arguments));
}

std::string HostApp::LanguageCode() const {
    switch (language.Value()) {
    case HostLanguage::Chinese: return "zh-CN";
    case HostLanguage::ChineseTaiwan: return "zh-TW";
    case HostLanguage::ChineseHongKong: return "zh-HK";
    case HostLanguage::Japanese: return "ja-JP";
    case HostLanguage::Korean: return "ko-KR";
    default: return "en-US";
    }
}

std::string HostApp::Say(std::string_view english, std::string_view chinese) const {
    return InLanguage(LanguageCode(), english, chinese);
}

void HostApp::OnStateChanged(int state, const std::string& game) {
    if (state < int(GameLayerState::None) || state > int(GameLayerState::CloseGame))
        throw Error(Format("{} is no state", state));
    _state.Set(GameLayerState(state));

    // The queue is emptied before the loop, otherwise Tell would put each message back into it.
    if (GameLayerState(state) == GameLayerState::Initialized)
        for (auto& [method, arguments] : std::exchange(_untold, {})) Tell(method, arguments);
    // A late report from a game that has since been replaced is ignored.
    if (GameLayerState(state) == GameLayerState::StartGame && game == _game.Value()) OnGameRuns();
    // What a game has asked must not be answered into the next.
    if (GameLayerState(state) == GameLayerState::CloseGame) screen.CloseDialogs();
}

void HostApp::OnGameRuns() {
    _gameRuns = true;
    // Changes that came during the start are handled first. The display area is told after the
    // second start.
    if (!_changesWhileClosed.empty()) return Restart();
    TellDisplayArea();
    _resizing = Screen::Changed().Subscribe([this] { TellDisplayArea(); });
}

void HostApp::OnCloseRequested(bool showsDialog, const std::string& message) {
    if (!showsDialog) return CloseGame();
    // Either answer closes the game, but only the one that asked: another may have started while
    // the dialog was open.
    screen.ShowDialog({.message = message, .sureText = Say("OK", "确定")}, [this, asking = _game.Value()](bool) {
        if (_game.Value() == asking) CloseGame();
    });
}

} // namespace StandIns
