#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/LauncherSettings.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Numbers.h"
#include "engine/io/Application.h"
#include "engine/io/Preferences.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {

constexpr auto ProjectKey = "EProjectName", GameKey = "EGameName", EnvironmentKey = "EnvType";
constexpr auto LanguageKey = "ELanguage", UserIdKey = "If_InputUserId", TokenKey = "If_InputToken";

template <class E> void OfferNames(Dropdown& dropdown, int chosen) {
    std::vector<std::string> names;
    for (auto value : EnumValues<E>()) names.push_back(EnumName(value));
    dropdown.SetOptions(std::move(names));
    dropdown.SetValueWithoutNotify(chosen);
}

std::string Chosen(const Dropdown& dropdown) {
    return dropdown.Options().empty() ? "" : dropdown.Options()[dropdown.Value()];
}

} // namespace

void SimulateStartGame::Awake() {
    TopView::Instance()->ShowView<SimulateStartGameView>(SimulateStartGameView::ViewName)->Show();
    EngineLog::Info("SimulateStartGame Show");
}

void SimulateStartGameView::Awake() { EngineLog::Info("<color=red>模拟登录启动</color>"); }

void SimulateStartGameView::OnEnable() {
    _whileEnabled +=
        Dd_InputUserId->ValueChanged.Subscribe([this](int) { If_InputUserId->SetText(Chosen(*Dd_InputUserId)); });
    // The project too: one project's token must not be stored for another, nor sent to its servers.
    _whileEnabled += Dd_ChooseProject->ValueChanged.Subscribe([this](int) { SwitchEnvironment(); });
    _whileEnabled += Dd_ChooseEnv->ValueChanged.Subscribe([this](int) { SwitchEnvironment(); });
    _whileEnabled += Btn_CopyToken->Clicked.Subscribe([this] { _copiedToken = If_InputToken->GetText(); });
    _whileEnabled += Btn_PasteToken->Clicked.Subscribe([this] {
        if (!_copiedToken.empty()) If_InputToken->SetText(_copiedToken);
    });
    _whileEnabled += Btn_EnterGame->Clicked.Subscribe([this] { EnterGame(); });
}

void SimulateStartGameView::Show() {
    OfferNames<KestoEnv::EProjectName>(*Dd_ChooseProject, Preferences::GetInt(ProjectKey));
    OfferNames<EGameName>(*Dd_ChooseGame, Preferences::GetInt(GameKey));
    OfferNames<KestoEnv::EnvType>(*Dd_ChooseEnv, Preferences::GetInt(EnvironmentKey));
    SwitchEnvironment();
}

void SimulateStartGameView::SwitchEnvironment() {
    OfferNames<ELanguage>(*Dd_ChooseLanguage, Preferences::GetInt(Key(LanguageKey)));
    If_InputToken->SetText(Preferences::GetSecret(Key(TokenKey)));
    If_InputUserId->SetText(Preferences::GetText(Key(UserIdKey)));
    SwitchUserIdDropdown();
}

void SimulateStartGameView::SwitchUserIdDropdown() {
    auto accounts = LauncherSettings::Current().projectToEnvToUserIdList;
    Dd_InputUserId->SetOptions(accounts[Chosen(*Dd_ChooseProject)][Chosen(*Dd_ChooseEnv)]);
    Dd_InputUserId->SetValueWithoutNotify(0);
}

void SimulateStartGameView::EnterGame() {
    StoreChoices();
    auto token = If_InputToken->GetText(), userId = If_InputUserId->GetText();
    if (token.empty() && userId.empty()) return Log::Error("请检查Token或者UserId的输入，至少填写一个用户数据  ！！！");
    if (Launcher::Model<GameConfigModel>()->IsBridge()) return Log::Error("模拟登录勾选桥无法进入！");

    auto game = Chosen(*Dd_ChooseGame), packages = Application::PackagedFolder();
    auto language = Languages::GetLanguage(ELanguage(Dd_ChooseLanguage->Value()));
    Launcher::Model<GameManagerModel>()->PushGameStartMsg(
        {{game, language, Chosen(*Dd_ChooseEnv), token, packages, packages},
         ParseInt64(userId).value_or(0),
         Chosen(*Dd_ChooseProject)});
}

void SimulateStartGameView::StoreChoices() {
    Preferences::SetInt(ProjectKey, Dd_ChooseProject->Value());
    Preferences::SetInt(GameKey, Dd_ChooseGame->Value());
    Preferences::SetInt(EnvironmentKey, Dd_ChooseEnv->Value());
    Preferences::SetInt(Key(LanguageKey), Dd_ChooseLanguage->Value());
    Preferences::SetText(Key(UserIdKey), If_InputUserId->GetText());
    Preferences::SetSecret(Key(TokenKey), If_InputToken->GetText());
    Preferences::Save();
}

std::string SimulateStartGameView::Key(const std::string& name) const {
    return Chosen(*Dd_ChooseProject) + "_" + Chosen(*Dd_ChooseEnv) + "_" + name;
}

} // namespace GameLauncher
