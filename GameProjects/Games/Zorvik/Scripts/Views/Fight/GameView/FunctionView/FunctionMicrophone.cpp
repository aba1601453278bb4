/*
 * Ties the microphone service to the fight's function bar. The icons follow the model's voice flag
 * and not the tap itself, which goes to the service unless that is locked. For a round of singing,
 * ForceSetMicOn takes the microphone and RecoveryMicOff ends the take, and each compares the state
 * before and after to decide on a toast.
 */
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

// Joins play, round and challenger, as in "3 2 17", so repeated calls with the same three values
// give BeginTake the same key.
std::string ChallengeOfRound() {
    auto model = ZorvikFightModel::Ins();
    return Format("{} {} {}", model->PlayId(), model->Round(), model->CurrentChallengePlayerId);
}

// The player is told of what happens to the microphone unasked, but not of what a snapshot repeats.
void TellOfSwitch(bool wasOn, bool isOn, const char* words) {
    // Both halves count: a microphone that was on already has not switched, and one that is still
    // off after BeginTake has not either, so neither brings a toast.
    bool hasSwitched = wasOn != isOn && Game::Service<Microphone>()->IsOn().Value() == isOn;
    if (hasSwitched && !ZorvikFightModel::Ins()->IsOnSnapshot) Game::Toast(words);
}

} // namespace

void FunctionMediator::InitMicrophone() {
    FightManager::Ins()->Connection()->OpenMicrophone();
    Keep(ZorvikFightModel::Ins()->IsSelfPlayerVoiceOpen.Subscribe([this](bool) {
        RefreshMicrophoneState();
        FightScreens::RefreshPlayerState();
    }));
}

void FunctionMediator::RefreshMicrophoneState() {
    bool isOpen = ZorvikFightModel::Ins()->IsSelfPlayerVoiceOpen.Value();
    View()->Open->SetActive(isOpen);
    View()->Close->SetActive(!isOpen);
}

void FunctionMediator::OnClickMicrophoneBtn() {
    auto microphone = Game::Service<Microphone>();
    if (!microphone->IsLocked()) return microphone->Switch();
    Log::Warning(this, "演唱阶段不能点击麦克风按钮");
    Game::Toast(LanguageKey::MicStaysOpen);
}

void FunctionMediator::ForceSetMicOn(bool isEnableClick) {
    auto microphone = Game::Service<Microphone>();
    // Read before BeginTake, which may change it.
    bool wasOn = microphone->IsOn().Value();
    microphone->BeginTake(ChallengeOfRound(), isEnableClick);
    TellOfSwitch(wasOn, true, LanguageKey::MicOpenedToSing);
}

void FunctionMediator::RecoveryMicOff() {
    auto microphone = Game::Service<Microphone>();
    bool wasOn = microphone->IsOn().Value();
    microphone->EndTake();
    TellOfSwitch(wasOn, false, LanguageKey::MicClosedAgain);
}

} // namespace Zorvik
