/*
 * Gives a game its screen settings, texts, saves and downloads. Settings that outlive the context,
 * such as frame rate, render scale, multi-touch and texts, are paired with a Subscription given to
 * Keep, whose function undoes the change. The frame rate depends on the focus flag and two stored
 * rates: the setters store their values and then go through UpdateFrameRate, which applies the
 * rate for the present focus.
 */
#include "GameLauncher/GameBaseContext.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/ConfigTable/LanguageProvider.h"
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"
#include "GameLauncher/Common/GameScope.h"
#include "GameLauncher/Common/Storage.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/core/Numbers.h"
#include "engine/io/Application.h"
#include "engine/io/Paths.h"
#include "engine/render/Screen.h"
#include "engine/ui/input/Input.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/net/DownloadFileProvider.h"
#include "kits/downloads/DownloadCollectionService.h"
#include "kits/savedata/SaveDataService.h"

namespace GameBase {
namespace {
constexpr float DefaultRenderScale = 0.76f;
constexpr int PlatformDefaultRate = -1;
} // namespace

void GameBaseContext::OnLauncher() {
    // A source that has been set earlier is kept. Until there is one, IsCancel() answers true, so
    // this comes before all else.
    if (!Cancellation()) SetCancellation(CancellationSource());
    Keep(Launcher::Service<AppBridgeService>()->OnIOSEnterBackgroundEvent.Hold(
        [this](bool isBackground) { IsIOSBackground.Set(isBackground); }));
    // Between games the host has the screen, at its own rate and sharpness.
    Keep(Subscription([rate = Application::TargetFrameRate(), scale = Screen::RenderScale()] {
        Application::SetTargetFrameRate(rate);
        Screen::SetRenderScale(scale);
    }));
    // Must stay below the Subscription above: its captures read the host's rate and scale, and
    // after these two calls they would read the game's.
    UpdateFrameRate(_isFocus);
    SetRenderScale(DefaultRenderScale);
}

void GameBaseContext::ShowErrorExitGame() {
    using namespace GameLauncher;
    // The exchange returns the old flag, so the first call goes on and later ones stop here.
    // Nothing clears the flag, so this holds for the life of the context.
    if (std::exchange(_isShowErrorExitGame, true)) return;
    // Whatever else made the start fail is shown as a connection error.
    auto reason = IsStorageFull() ? ELanguageKey::StorageFull : ELanguageKey::ConnectionError;
    Forget(Launcher::Command<AppErrorShowDialogCommand>()->Execute(CommonLanguages::Get(reason),
                                                                   CommonLanguages::Get(ELanguageKey::Confirm)));
}

void GameBaseContext::OnApplicationFocus(bool hasFocus) {
    _isFocus = hasFocus;
    UpdateFrameRate(hasFocus);
}

void GameBaseContext::SetAllFrameRate(int activeFrameRate, int inactiveFrameRate) {
    _activeFrameRate = activeFrameRate;
    _inactiveFrameRate = inactiveFrameRate;
    UpdateFrameRate(_isFocus);
}

void GameBaseContext::SetFrameRate(bool isFocus, int frameRate) {
    (isFocus ? _activeFrameRate : _inactiveFrameRate) = frameRate;
    // Applies the rate for the present focus, not for the argument. A new rate for the unfocused
    // state, set while the game has focus, is stored now and takes effect when the focus goes.
    UpdateFrameRate(_isFocus);
}

void GameBaseContext::UpdateFrameRate(bool hasFocus) {
    Application::SetTargetFrameRate(GetEffectiveFPS(hasFocus ? _activeFrameRate : _inactiveFrameRate));
}

int GameBaseContext::GetEffectiveFPS(int targetFPS) {
    int rate = GetScreenRefreshRate();
    // Whole-number division does the work: at 120 Hz a target of 50 gives 120 / 50 = 2, then 120 /
    // 2 = 60. At 90 Hz a target of 60 gives 90 / 1 = 90. The checks in front keep the target
    // between 1 and the display's rate, so neither division is by zero.
    return targetFPS <= 0 || targetFPS > rate ? PlatformDefaultRate : rate / (rate / targetFPS);
}

// Rounded, not cut off: a display at 59.94 Hz counts as 60. As 59 it would be below a target of
// 60, and GetEffectiveFPS would fall back to the platform's default.
int GameBaseContext::GetScreenRefreshRate() { return int(RoundToEven(Screen::RefreshRate())); }

void GameBaseContext::SetRenderScale(float renderScale) { Screen::SetRenderScale(renderScale); }

void GameBaseContext::UseSingleTouch() {
    // The former setting is captured before the next line changes it; in the other order, false
    // would be restored.
    Keep(Subscription([before = Input::MultiTouchEnabled()] { Input::SetMultiTouchEnabled(before); }));
    Input::SetMultiTouchEnabled(false);
}

bool GameBaseContext::CheckResourceFolders() {
    auto start = Launcher::Model<GameStartParamsModel>();
    if (!start->CommonDirectoryPath().empty() && !start->GameDirectoryPath().empty()) return true;
    Log::Error("资源存在空路径，CommonDirectoryPath：", start->CommonDirectoryPath(), "\tGameDirectoryPath：",
               start->GameDirectoryPath());
    return false;
}

void GameBaseContext::AddTexts(Held<const GameLauncher::LanguageTable> texts) {
    using Provider = GameLauncher::LanguageProvider<GameLauncher::LanguageTable>;
    Languages::Instance()->AddProvider(std::make_shared<Provider>(std::move(texts)));
    // Languages is one instance for the whole process, so a game's texts would otherwise stay in
    // it after the game.
    Keep(Subscription([] { Languages::Instance()->ClearAll(); }));
}

void GameBaseContext::AddSaveData(const std::string& folder, const std::string& gameName) {
    auto user = std::to_string(Launcher::Model<GameStartParamsModel>()->UserId());
    auto saves = std::make_shared<Kesto::Kit::SaveData::SaveDataService>();
    saves->SetSaveDataConfig(folder, gameName, true, true, user);
    // The user is told only of full storage; a save that fails for another reason shows no toast
    // here.
    Keep(saves->OnSaveFailed.Subscribe([] {
        using namespace GameLauncher;
        if (IsStorageFull()) ShowToast(CommonLanguages::Get(ELanguageKey::StorageFull));
    }));
    AddService(saves);
}

// Call it after OnLauncher, since the provider takes Token().
void GameBaseContext::AddDownloads(const std::string& folder, const std::string& gameName,
                                   const std::string& usedFile) {
    auto provider = std::make_shared<DownloadFileProvider>(Token(), Launcher::Service<AppBridgeService>(),
                                                           Paths::Join(folder, gameName));
    // Done before the service gets the provider, so no new download can be among the files that
    // are deleted.
    provider->DeleteLeftovers(usedFile);
    auto downloads = std::make_shared<Orbel::Kit::DownloadCollection::DownloadCollectionService>();
    downloads->SetDownloadProvider(provider);
    AddService(downloads);
}

} // namespace GameBase
