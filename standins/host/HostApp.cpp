#include "standins/host/HostApp.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/tasks/Timer.h"
#include "standins/TraditionalCharacters.h"

namespace StandIns {
namespace {

constexpr double AnnounceEverySeconds = 0.25;

struct AppListener {
    static constexpr auto Interface = "com.zv.libostrel.callback.IAppToOstrelMessage";
    std::shared_ptr<HostProxy> proxy;
};

} // namespace

HostApp::HostApp(const WorldSettings& settings, GameServer& server, Wallet& wallet, const PictureServer& pictures)
    : settings(settings), server(server), wallet(wallet), pictures(pictures) {
    AddMethods();
    _covering = screen.Covered().SubscribeChanges([this](bool covered) {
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
    methods.Add("jumpToOtherRoom", [this](bool canJump, std::string) {
        if (canJump) CloseGame();
    });
    methods.Add("checkCurrentGameResult", [](std::string) {});
}

void HostApp::StartGame(const std::string& name, const std::string& extraJson) {
    _extraJson = extraJson.empty() && startParameters.contains(name) ? startParameters[name]() : extraJson;
    _game.Set(name);
    Tell("onStartGame", {name, int(language.Value()), settings.environment, requests.Token(), settings.contentFolder,
                         settings.contentFolder, _extraJson});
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
        screen.ClosePages([](auto& page) { return page.kind != HostPage::Kind::Page; });
    }
    Tell("onCloseGame", {name});
}

void HostApp::WhileClosed(const std::string& name, std::function<void()> change) {
    if (_game.Value() != name) return change();
    auto changeAndStart = [this, name, change = std::move(change)] {
        Guard(change);
        if (_game.Value().empty()) StartGame(name);
    };
    CloseGame();
    // A game that has not begun to run may never be reported as closed.
    if (_state.Value() != GameLayerState::StartGame) return changeAndStart();
    _restarting = _state.SubscribeChanges([this, changeAndStart](GameLayerState) {
        // The report comes while the game is still ending, and may yet save.
        _restarting = Timer::After(0, changeAndStart, Clock::Real);
    });
}

void HostApp::SetFocus(bool focused, bool closesCamera) {
    _focused.Set(focused);
    Application::Focused().Set(focused);
    Application::Paused().Set(!focused);
    Tell("onNotifyOstrelActive", {focused && !screen.Covered().Value(), closesCamera});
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

std::string HostApp::LanguageCode() const {
    switch (language.Value()) {
    case HostLanguage::Chinese: return "zh-CN";
    case HostLanguage::ChineseTaiwan: return "zh-TW";
    case HostLanguage::ChineseHongKong: return "zh-HK";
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
