#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/SwitchVoiceCommand.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

namespace {

bool GetSelfVoiceOpen() {
    auto self = ZorvikFightModel::Ins()->SelfPlayerInfo;
    return self && self->IsVoiceOpen;
}

} // namespace

void FunctionMediator::InitMicrophone() {
    // What opens it unasked says so first, so the server's messages may only close it.
    Keep(ZorvikFightModel::Ins()->IsSelfPlayerVoiceOpen.SubscribeChanges([this](bool isOpen) {
        if (!isOpen) Forget(SwitchMic(false));
    }));
    _lastControlMicOn = GetSelfVoiceOpen();
    RefreshMicrophoneState();
}

void FunctionMediator::RefreshMicrophoneState() { Forget(SwitchMic(GetSelfVoiceOpen())); }

Task<bool> FunctionMediator::SwitchMic(bool isOpen) {
    auto token = Token();
    _isMicOn = isOpen;
    bool isSwitched = co_await Game::Command<SetTRTCOpenCommand>(token)->Execute(isOpen, 0);
    token.ThrowIfCancelled();
    // The last switch counts, whichever the host answers last.
    if (_isMicOn != isOpen) throw CancelledError();
    // One that cannot be opened is closed. Without an answer it may yet be open.
    if (isOpen && !isSwitched) Forget(Game::Command<SetTRTCOpenCommand>()->Execute(false, 0));
    _isMicOn = isSwitched ? isOpen : !isOpen && View()->Open->ActiveSelf();
    View()->Open->SetActive(_isMicOn);
    View()->Close->SetActive(!_isMicOn);
    co_return isSwitched;
}

Task<> FunctionMediator::OnClickMicrophoneBtn() {
    if (!_isEnableClickMic) {
        Log::Warning(this, "演唱阶段不能点击麦克风按钮");
        co_return Game::Toast(LanguageKey::MicStaysOpen);
    }
    auto model = ZorvikFightModel::Ins();
    if (!model->SelfPlayerInfo) co_return Log::Error(this, "获取语音开启状态失败，获取用户信息失败");

    bool isOpen = !_isMicOn, wasForced = _isForceSetMic;
    if (!(co_await Fight::Command<SwitchVoiceCommand>(Token())->Execute(isOpen)).IsSuccess()) co_return;
    FightMessageModel::Ins()->NoteVoiceSwitch();
    // A challenge that has taken it meanwhile will hand it back like that.
    if (_isForceSetMic && !wasForced) {
        _beforeMicOpen = _lastControlMicOn = isOpen;
        co_return;
    }
    model->SelfPlayerInfo->IsVoiceOpen = isOpen;
    if (!co_await SwitchMic(isOpen)) co_return TellOfRefusal();
    _lastControlMicOn = isOpen;
    _lastControlMicTimestampMs = TimeHelper::TimestampMs();
}

void FunctionMediator::TellOfRefusal() {
    bool isInRoom = Game::Command<GetTRTCStatusCommand>()->Execute() == TRTCStatus::Connected;
    Game::ToastText(isInRoom ? CommonLanguages::Get(ELanguageKey::MicrophoneNeeded)
                             : Game::Text(LanguageKey::VoiceRoomRefused));
    _lastControlMicOn = _isMicOn;
    Forget(TellOthers(_isMicOn));
}

void FunctionMediator::ForceSetMicOn(bool isEnableClick) {
    if (std::exchange(_isForceSetMic, true)) return;
    _isEnableClickMic = isEnableClick;
    _beforeMicOpen = _lastControlMicOn;
    Forget(OpenMicToSing());
}

Task<> FunctionMediator::OpenMicToSing() {
    auto token = Token();
    bool isOnSnapshot = ZorvikFightModel::Ins()->IsOnSnapshot, isNews = !_beforeMicOpen && !isOnSnapshot;
    // Before the host opens it, which may answer late.
    if (isNews) Game::Toast(LanguageKey::MicOpenedToSing);
    auto told = isNews || isOnSnapshot ? TellOthers(true) : CompletedTask();
    if (co_await SwitchMic(true)) co_return;
    co_await Attach(told, token);
    TellOfRefusal();
}

void FunctionMediator::RecoveryMicOff() {
    if (!std::exchange(_isForceSetMic, false)) return;
    _isEnableClickMic = true;
    auto model = ZorvikFightModel::Ins();
    if (_beforeMicOpen || !model) return;

    if (GetSelfVoiceOpen() && !model->IsOnSnapshot) Game::Toast(LanguageKey::MicClosedAgain);
    // The player may have switched it off and on meanwhile. The next challenge must not take it for open.
    _lastControlMicOn = false;
    Forget(SwitchMic(false));
    Forget(TellOthers(false));
}

// The seat shows the flag, which goes ahead of the server's.
Task<> FunctionMediator::TellOthers(bool isOpen) {
    if (auto self = ZorvikFightModel::Ins()->SelfPlayerInfo) self->IsVoiceOpen = isOpen;
    co_await Fight::Command<SwitchVoiceCommand>()->Execute(isOpen);
}

} // namespace Zorvik
