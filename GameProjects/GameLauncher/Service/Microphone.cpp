#include "GameLauncher/Service/Microphone.h"
#include "GameLauncher/Command/RequestCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/GameScope.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Patience.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"

// Every call to the host, and every subscriber of the property, may switch it again, leave the place or end the game.

namespace GameLauncher {

void Microphone::OnStart() {
    _voice = Context()->GetService<TRTCService>();
    Keep(_voice->Status().SubscribeChanges([this](ERoomStatus) { Update(); }));
    Keep(Application::Paused().Subscribe([this](bool isPaused) { OnPaused(isPaused); }));
}

void Microphone::OnDestroy() {
    _isOn.Dispose();
    Leave();
}

Subscription Microphone::Enter(MicrophonePlace place) {
    Leave();
    if (!_place || _place->party != place.party) _isChosen = false;
    _place = std::move(place);
    auto stay = _stay.Renew({Token()});
    Update();
    return Subscription([self = Self(), stay] {
        if (!stay.IsCancelled()) self->Leave();
    });
}

Subscription Microphone::KeepOff() {
    if (!IsInPlace()) return {};
    ++_leavings;
    Update();
    return Subscription([self = Self(), stay = _stay.Token()] {
        if (stay.IsCancelled()) return;
        --self->_leavings;
        self->Update();
    });
}

void Microphone::Leave() {
    _stay.Cancel();
    _leavings = 0;
    _isAsking = _isDue = false;
    LeaveTake();
    Update();
}

bool Microphone::IsInVoiceRoom() const {
    return _voice->Status().Value() == ERoomStatus::InRoom && _voice->InRoomId() == _place->voiceRoomId;
}

void Microphone::Switch() {
    if (!IsInPlace() || _voice->Status().Value() != ERoomStatus::Idle) return Set(!IsAnnounced());
    // Nobody is to be heard later for a tap that has shown nothing.
    _isChosen = _isAsking = false;
    Update();
    ShowToast(_place->noVoiceRoom);
}

void Microphone::Set(bool isOn) {
    if (!IsInPlace() || isOn == IsAnnounced()) return;
    if (isOn)
        _isAsking = true;
    else
        Want(false);
    Update();
}

void Microphone::Want(bool isOn) {
    _isAsking = false;
    _isDue = isOn && (_isDue || !_isOn.Value());
    // A consent that comes during a take was asked for before it, unless the take is muted.
    if (_isInTake && (_isMuted || !isOn))
        _isMuted = !isOn && _mayMute;
    else
        _isChosen = isOn;
}

void Microphone::BeginTake(const std::string& turn, bool mayMute) {
    if (_isInTake && turn == _turn) return;
    LeaveTake();
    if (std::exchange(_turn, turn) != turn) _isMuted = false;
    _isInTake = true;
    _mayMute = mayMute;
    Update();
}

void Microphone::EndTake() {
    LeaveTake();
    Update();
}

void Microphone::LeaveTake() {
    if (!std::exchange(_isInTake, false) || !_isMuted) return;
    _isChosen = _isAsking = false;
    // Servers go back to how it was before the take.
    _belief.reset();
}

void Microphone::OnServerSays(bool isOn) {
    if (_isInTake) return;
    _belief = isOn;
    Update();
}

// No frame comes while the app sleeps, so the host is told inside this call. The first one after that ends the takes
// whose time is up, before anybody is heard.
void Microphone::OnPaused(bool isPaused) {
    auto follow = [=, this] {
        _isAsleep = isPaused;
        Update();
    };
    _waking = isPaused ? Subscription() : Timer::After(0, follow);
    if (isPaused) follow();
}

void Microphone::Update() {
    if (!Context()) return;
    auto self = Self();
    bool isOn = IsInPlace() && !IsKeptOff() && IsWanted() && IsInVoiceRoom();
    if (isOn != _isOn.Value()) TellHost(isOn);

    constexpr int LongestWait = 15;
    // Whoever sings is not cut off for want of an answer.
    if (!_isDue || _isInTake || IsKeptOff())
        _patience.Dispose();
    else if (!_patience)
        _patience = Patience(LongestWait, [this] { GiveUp(); });

    if (!_isTelling) Forget(TellServer());
}

void Microphone::TellHost(bool isOn) {
    int call = ++_calls, underage = _place->underage;
    _isDue = isOn;
    _patience.Dispose();
    if (!isOn) _voice->SetOpen(false, underage, nullptr);
    _isOn.Set(isOn);
    if (!isOn || call != _calls) return;
    bool isAsked =
        Guard([&] { _voice->SetOpen(true, underage, [this, call](bool isOpen) { OnHostAnswered(call, isOpen); }); });
    if (!isAsked) GiveUp();
}

void Microphone::OnHostAnswered(int call, bool isOpen) {
    // It has been closed meanwhile, perhaps before the host got round to opening it.
    if (!_isOn.Value() && isOpen) return _voice->SetOpen(false, _place->underage, nullptr);
    if (call != _calls) return;
    if (!isOpen) return GiveUp();
    _isDue = false;
    Update();
}

void Microphone::GiveUp() {
    auto reason = _isOn.Value() ? CommonLanguages::Get(ELanguageKey::MicrophoneNeeded) : _place->noVoiceRoom;
    _isInTake = _isChosen = _isDue = false;
    Update();
    ShowToast(reason);
}

// One request at a time, each with what is true by then, until the server has heard it or the place is left.
Task<> Microphone::TellServer() {
    auto stay = _stay.Token();
    _isTelling = true;
    Subscription done([this] { _isTelling = false; });
    double pause = 2;
    while (IsInPlace() && (_isAsking || _belief != IsAnnounced())) {
        bool isOn = IsAnnounced(), isAsked = _isAsking;
        _belief.reset();
        auto request = isAsked ? _place->askServer() : TellSilently(isOn);
        auto answer = (co_await Quiet(Attach(request, stay))).Value;
        if (stay.IsCancelled()) co_return;
        OnServerAnswered(isOn, isAsked, answer);
        if (_belief) continue;
        auto isTime = [=, this, end = frame.RealTime() + pause] {
            bool isDue = frame.RealTime() >= end || IsAnnounced() != isOn;
            return _isAsking || (isDue && Device::Network() != Reachability::NotReachable);
        };
        co_await Wait::Until(isTime, stay);
        pause *= 2;
    }
}

Task<CommonResult<>> Microphone::TellSilently(bool isOn) {
    auto silence = SilenceRequests();
    return _place->tellServer(isOn);
}

void Microphone::OnServerAnswered(bool isOn, bool wasAsked, const CommonResult<>& answer) {
    bool isGranted = answer.IsSuccess(), isRefused = isOn && !isGranted && !answer.IsUnanswered();
    // In a take the server opens it by itself, whatever it says to this.
    if (isGranted || isRefused) _belief = isOn && (isGranted || _isInTake);
    if (wasAsked && std::exchange(_isAsking, false) && isGranted) Want(true);
    if (!wasAsked && isRefused && !_isInTake && !_isAsking) Want(false);
    Update();
}

} // namespace GameLauncher
