/*
 * Runs the settings panel: switches for music, sound and vibration and, in a fight, the keys to
 * leave or save. OnLoaded wires the controls, then Show lays the panel out and, with the fight
 * keys, asks the server how many saves are left. The answer lives in _saveCount, where empty means
 * not known, and it decides what a tap on the save key does. The panel's own ways out all go
 * through FadeOutAndDestroy.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingMediator.h"
#include "GameLauncher/Command/RequestCommand.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/QuitCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "framework/view/ViewHelper.h"
#include <cmath>

namespace Zorvik {

namespace {

class GetGameSettingRequestCommand : public RequestCommand<SettingResponseData> {
public:
    GetGameSettingRequestCommand() : RequestCommand({.kind = RequestKind::Asks, .toast = true}) {}

private:
    Task<CommonResult<SettingResponseData>> Request() override {
        auto model = ZorvikFightModel::Ins();
        co_return Success(co_await Fight::Service<FightApiService>()->PlayerSetting(model->RoomId(), model->PlayId()));
    }
};

// The toggles call this on a change but not for their first state, so opening the panel does not
// set off the vibration.
void StoreOption(OptionType type, bool isOn) {
    Game::Command<SetOptionCommand>()->Execute(type, isOn);
    if (type == OptionType::Vibrate && isOn) Vibrate();
}

} // namespace

void GameSettingMediator::OnLoaded() {
    auto view = View();
    Keep(view->MaskBtn->Clicked.Subscribe([this] { FadeOutAndDestroy(); }));
    view->CloseBtn->OnClick([this] { FadeOutAndDestroy(); });
    view->ExitGameBtn->OnClick([this] { Forget(OnClickExitGameBtn()); });
    view->SaveAndExitBtn->OnClick([this] { OnClickSaveBtn(); });
    auto init = [](Ref<GameSettingToggleUI> toggle, OptionType type) {
        toggle->Init(type, StoreOption, Game::Command<GetOptionCommand>()->Execute(type));
    };
    init(view->MusicToggle, OptionType::Music);
    init(view->SoundToggle, OptionType::Sound);
    init(view->ShakeToggle, OptionType::Vibrate);
    view->PopupAnim->Init();
}

void GameSettingMediator::Show(bool isShowBtn) {
    auto view = View();
    view->FightKeys->SetActive(isShowBtn);
    view->Panel->SetSize({view->Panel->Size().x, isShowBtn ? _SHOW_BTN_PANEL_HEIGHT : _HIDE_BTN_PANEL_HEIGHT});
    view->ToggleParent->SetAnchoredPosition({0, isShowBtn ? _SHOW_BTN_TOGGLE_POS_Y : _HIDE_BTN_TOGGLE_POS_Y});
    _isLeaving = false;
    view->PopupAnim->PlayShow();
    // Without the fight keys there is nothing to save, so no request goes out and the room id
    // below stays as it is.
    if (!isShowBtn) return;
    AskForSaves();
    Game::Model<ZorvHomeModel>()->ReEnterFightRoomId = 0;
}

void GameSettingMediator::AskForSaves() {
    // A request still under way is left to finish, so repeated taps on the save key do not send
    // another.
    if (_asking && !_asking.Finished()) return;
    _asking = RequestSetting();
    Forget(_asking);
}

Task<> GameSettingMediator::RequestSetting() {
    auto token = Token();
    // The old count is dropped before asking. If the request fails the count stays empty, and the
    // next tap on the save key asks again.
    UpdateSaveAndExitBtn(std::nullopt);
    auto setting = co_await Attach(Fight::Command<GetGameSettingRequestCommand>(token)->Execute(), token);
    if (setting.IsSuccess()) UpdateSaveAndExitBtn(setting.Value().saveGameAvailable);
}

void GameSettingMediator::UpdateSaveAndExitBtn(std::optional<int> saveCount) {
    _saveCount = saveCount;
    // An empty optional compares less than any number, so an unknown count and 0 both grey the
    // key, while 1 or more does not.
    View()->SaveAndExitBtn->SetGreyed(saveCount < 1);
    View()->LeftSaveCountText->SetText(Game::Text(LanguageKey::SavesLeft, saveCount.value_or(0)));
}

void GameSettingMediator::OnClickSaveBtn() {
    // With the count unknown, a tap serves as a retry.
    if (!_saveCount) return AskForSaves();
    if (_saveCount < 1) {
        // A missing key gives 0. The float is rounded, not cut: 2.9999 becomes 3, where a plain
        // cast would give 2.
        float most = Game::Model<Tables>()->TbGlobalConfig.ValueOr(_MAX_SAVE_COUNT_KEY, 0);
        return Game::Toast(LanguageKey::SavesAreFull, int(std::lrint(most)));
    }
    // Opened under the parent, because this panel removes itself right after.
    Fight::Command<OpenPopupSaveViewCommand>()->Execute(PopupSaveMediator::EType::InviteSave, Parent(),
                                                        EPauseReason::none, 0);
    FadeOutAndDestroy();
}

// The panel is gone long before this ends.
Task<> GameSettingMediator::OnClickExitGameBtn() {
    // Both are taken while the panel still exists. After the first wait only locals and static
    // calls are used, no member of this mediator.
    auto parent = Parent();
    auto token = FightScreens::Game()->Token();
    FadeOutAndDestroy();
    if (co_await Fight::Command<OpenForceGameExitPanelCommand>(token)->Execute(parent) != EnumPopupOptionType::Left)
        co_return;
    // Kept as a local so that it lasts through the quit request and the handling of its result.
    auto unheard = Game::Service<Microphone>()->KeepOff();
    auto quit = co_await Attach(Fight::Command<QuitGameCommand>()->Execute(EDeletePlayReason::runaway), token);
    // Only a success closes the fight; an error is shown and the fight stays open.
    if (quit.IsSuccess())
        Forget(Game::Command<CloseZorvikFightCommand>()->Execute({}));
    else
        Game::ToastText(quit.Error());
}

void GameSettingMediator::FadeOutAndDestroy() {
    // The exchange returns the old flag: the first call gets false and starts the fade, later ones
    // get true and do nothing. A tap on the mask followed by the back key thus removes the panel
    // once.
    if (!std::exchange(_isLeaving, true)) View()->PopupAnim->PlayHide([this] { ViewHelper::Remove(Self()); });
}

bool GameSettingMediator::OnAndroidBackPressed() {
    FadeOutAndDestroy();
    return true;
}

} // namespace Zorvik
