/*
 * Joins a room, plays a part of a song and lets the player sing to it. The room's state comes from
 * the service, the activity is kept here, and both reach the view through Refresh. One activity
 * runs at a time: Begin renews the cancellation source, and whatever stops that source also stops
 * the song. Guards inside the coroutines then clear the activity and switch off microphone and
 * judging, so no other method has to tidy up.
 */
#include "GameProjects/Games/TestGame/Gallery/VoiceRoom/VoiceRoomMediator.h"
#include "GameProjects/GameLauncher/Command/TRTCCommand/Acr/AcrCommands.h"
#include "GameProjects/GameLauncher/Command/TRTCCommand/Audio/AudioControlCommands.h"
#include "GameProjects/GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameProjects/GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "GameProjects/GameLauncher/Service/TRTCControlService.h"
#include "GameProjects/Games/TestGame/TestGameContext.h"
#include "framework/mvs/Contexts.h"

namespace TestGame {
namespace {

// A real game gets these from its server; the stand-in host takes any.
const EnterRoomParams Room{.RoomId = "gallery", .UserSig = "unsigned"};
constexpr int RecogniseEveryMs = 2500;

} // namespace

void VoiceRoomMediator::OnLoaded() {
    GalleryScreen::OnLoaded();
    _game = Contexts::Get<TestGameContext>();
    auto view = View();
    Keep(view->Main->Clicked.Subscribe([this] { OnMainKey(); }));
    Keep(view->LeaveRoom->Clicked.Subscribe([this] { _game->GetService<TRTCService>()->ExitTRTC(nullptr); }));
    // The same key stops what plays. Stopping only cancels; the guard in Begin resets the
    // activity.
    Keep(view->Play->Clicked.Subscribe(
        [this] { _activity == VoiceActivity::None ? Forget(Begin(VoiceActivity::Listening)) : _ending.Cancel(); }));
    Keep(view->Loop->ValueChanged.Subscribe([this](bool) { OnChoiceChanged(); }));
    for (auto& part : view->Parts) {
        Keep(part->ValueChanged.Subscribe([this](bool chosen) {
            // Only the toggle that turns on counts, so that a change of part restarts the song
            // once and not twice.
            if (chosen) OnChoiceChanged();
        }));
    }

    auto setVolume = [control = _game->GetService<TRTCControlService>()](float volume) {
        control->SetAudioTypeVolume(TRTCControlService::EType::Bgm, int(volume));
    };
    // The slider reports only changes, so its first value is passed on by hand.
    setVolume(view->Volume->Value());
    Keep(view->Volume->ValueChanged.Subscribe(setVolume));
    Keep(_game->GetService<TRTCService>()->Status().Subscribe([this](ERoomStatus room) { OnRoomChanged(room); }));
}

// Ends the activity before it leaves the room, so that the singing is stopped first.
void VoiceRoomMediator::OnDestroy() {
    _ending.Cancel();
    _game->GetService<TRTCService>()->ExitTRTC(nullptr);
}

// The key finishes the singing, begins it when in the room, and otherwise joins.
void VoiceRoomMediator::OnMainKey() {
    if (_activity == VoiceActivity::Singing) return _ending.Cancel();
    Forget(_room == ERoomStatus::InRoom ? Begin(VoiceActivity::Singing) : Join());
}

void VoiceRoomMediator::OnRoomChanged(ERoomStatus room) {
    _room = room;
    // Entering does not cancel: a song begun outside the room plays on while the player joins.
    if (room == ERoomStatus::Exiting || room == ERoomStatus::Idle) _ending.Cancel();
    Refresh();
}

void VoiceRoomMediator::OnChoiceChanged() {
    // Playing starts again from the new part or with the new loop setting. Otherwise only the
    // shown range changes.
    if (_activity == VoiceActivity::Listening) Forget(Begin(VoiceActivity::Listening));
    Refresh();
}

void VoiceRoomMediator::Refresh() {
    // The guard in Begin may call this when the view has gone.
    if (View()) View()->Show(_room, _activity);
}

Task<> VoiceRoomMediator::Join() {
    int code = co_await _game->GetCommand<EnterTRTCCommand>(Token())->Execute(Room);
    // Code 0 clears the bubble of an earlier failure.
    View()->Say(code == 0 ? "" : "Could not join");
}

Task<> VoiceRoomMediator::Begin(VoiceActivity activity) {
    // Renewing comes first. An old activity that ends at once sets the activity to None, which
    // would wipe out the new one if that were already set.
    auto token = _ending.Renew();
    _activity = activity;
    Refresh();
    // Runs on each way out: the end of the song, a cancellation or an error.
    Subscription ended([this] {
        _activity = VoiceActivity::None;
        Refresh();
    });
    // Awaited here, so that the guard above lives until the singing is over.
    if (activity == VoiceActivity::Singing) co_return co_await Sing(token);

    auto options = View()->ChosenPart();
    if (View()->Loop->IsOn()) options.loopCount = PlayOptions::Endless;
    co_await PlaySong(options, token);
}

Task<> VoiceRoomMediator::Sing(CancellationToken token) {
    View()->ShowScore({});
    // Stands before the microphone is asked for, so that a cancellation during the wait also
    // switches it off.
    Subscription singing([this] { StopSinging(); });
    bool microphoneOn = co_await _game->GetCommand<SetTRTCOpenCommand>(token)->Execute(true, 0);
    // The singing may have ended during the wait; nothing more must be said or started then.
    token.ThrowIfCancelled();
    View()->Say(microphoneOn ? "La la la…" : "No microphone");
    if (!microphoneOn) co_return;

    _game->GetCommand<StartLocalAudioCommand>()->Execute();
    StartJudging();
    auto options = View()->ChosenPart();
    // The loop toggle is not read here, so a sung part plays once and the singing ends with it.
    options.publish = options.smooth = true;
    co_await PlaySong(options, token);
}

// The host may answer when the screen has gone.
void VoiceRoomMediator::StartJudging() {
    // Each singing gets a new number, the first being 1. The score recognition below takes the
    // same one, so it must start after this.
    _game->GetCommand<StartAcrRecognitionCommand>()->Execute({.roomId = Room.RoomId, .singerTurn = ++_turn},
                                                             "Paper Boat", RecogniseEveryMs, false,
                                                             [view = View()](int64_t, const std::string& song) {
                                                                 // An empty name leaves the bubble as it is.
                                                                 if (view && !song.empty())
                                                                     view->Say("That is " + song + "!");
                                                             });
    _game->GetCommand<StartMidiRecognitionCommand>()->Execute(_turn, false, "", [view = View()](auto& result) {
        if (view) view->ShowScore(result.score);
    });
}

void VoiceRoomMediator::StopSinging() {
    _game->GetCommand<StopAcrRecognitionCommand>()->Execute(nullptr);
    _game->GetCommand<StopMidiRecognitionCommand>()->Execute();
    _game->GetCommand<StopLocalAudioCommand>()->Execute();
    // Takes no token: that of the singing may be cancelled by now, and the microphone must still
    // go off.
    Forget(_game->GetCommand<SetTRTCOpenCommand>()->Execute(false, 0));
}

// Not a coroutine itself: the needle starts at once, and the caller awaits the command's task.
Task<int> VoiceRoomMediator::PlaySong(PlayOptions options, CancellationToken token) {
    View()->Follow(options);
    return _game->GetCommand<PlayTRTCLocalAudioCommand>(token)->Execute("PaperBoat", options);
}

} // namespace TestGame
