#include "standins/host/HostApp.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/tasks/Timer.h"

namespace StandIns {
namespace {

constexpr double AnnounceEverySeconds = 0.25;

struct AppListener {
    static constexpr auto Interface = "com.zv.libostrel.callback.IAppToOstrelMessage";
    std::shared_ptr<HostProxy> proxy;
};

} // namespace

HostApp::HostApp(const WorldSettings& settings, GameServer& server) : settings(settings), server(server) {
    AddMethods();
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
    methods.Add("jumpToOtherRoom", [this](bool canJump, std::string) {
        if (canJump) CloseGame();
    });
    methods.Add("checkCurrentGameResult", [](std::string) {});
}

void HostApp::StartGame(const std::string& name, const std::string& extraJson) {
    _extraJson = extraJson;
    _game.Set(name);
    Tell("onStartGame", {name, int(language.Value()), settings.environment, requests.Token(), settings.contentFolder,
                         settings.contentFolder, extraJson});
    AnnouncePage();
    // A game that is still being unloaded takes the news of the page with it, so it is repeated until the new one runs.
    auto announce = [this] {
        if (_listener) AnnouncePage();
    };
    _announcing = Timer::Every(AnnounceEverySeconds, announce, Clock::Real);
}

void HostApp::AnnouncePage() {
    if (announcesPage && !_game.Value().empty()) Tell("onOstrelPageCreated");
}

void HostApp::CloseGame(std::string name) {
    if (name.empty()) name = _game.Value();
    if (name == _game.Value()) {
        _announcing.Dispose();
        _closesUnreported += !name.empty();
        _game.Set("");
        screen.loading.Set(false);
    }
    Tell("onCloseGame", {name});
}

void HostApp::SetFocus(bool focused) {
    _focused.Set(focused);
    Application::Focused().Set(focused);
    Application::Paused().Set(!focused);
    Tell("onNotifyOstrelActive", {focused, false});
}

void HostApp::PressBack() {
    if (!screen.Back()) Tell("onBackPressed");
}

void HostApp::SetOnline(bool online) {
    Device::SetNetwork(online ? Reachability::LocalNetwork : Reachability::NotReachable);
    if (online == _online.Value()) return;
    _online.Set(online);
    messages.OnNetworkChanged(online);
    voice.OnNetworkChanged(online);
}

void HostApp::Tell(std::string method, HostValues arguments) {
    if (_listener && _untold.empty())
        answers.Answer("", _listener, std::move(method), std::move(arguments));
    else
        _untold.emplace_back(std::move(method), std::move(arguments));
}

void HostApp::OnStateChanged(int state, const std::string& game) {
    if (state < int(GameLayerState::None) || state > int(GameLayerState::CloseGame))
        throw Error(Format("{} is no state", state));
    _state.Set(GameLayerState(state));

    if (GameLayerState(state) == GameLayerState::Initialized)
        for (auto& [method, arguments] : std::exchange(_untold, {})) Tell(method, arguments);
    if (GameLayerState(state) == GameLayerState::StartGame && game == _game.Value()) {
        _announcing.Dispose();
        AnnouncePage();
    }
    // The launcher drops the start of a game that still runs, as one does whose close is waiting in the queue.
    if (GameLayerState(state) == GameLayerState::CloseGame && _closesUnreported > 0) {
        --_closesUnreported;
        if (game == _game.Value()) StartGame(game, _extraJson);
    }
}

void HostApp::OnCloseRequested(bool showsDialog, const std::string& message) {
    if (!showsDialog) return CloseGame();
    screen.ShowDialog({.message = message, .sureText = "OK"}, [this, asking = _game.Value()](bool) {
        if (_game.Value() == asking) CloseGame();
    });
}

} // namespace StandIns
