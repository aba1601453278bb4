#pragma once
#include "GameProjects/GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameProjects/Games/TestGame/VoiceRoom/VoiceRoomView.h"
#include "framework/view/BaseMediator.h"

namespace TestGame {

// What a singing game does with the voice room: join, play a part of a song, sing to it, be recognised and scored.
class VoiceRoomMediator : public MediatorOf<VoiceRoomView>, public IMediatorAndroidBackPressedEvent {
    void OnLoaded() override;
    void OnDestroy() override;
    bool OnAndroidBackPressed() override;

    void OnMainKey();
    void OnRoomChanged(ERoomStatus room);
    void OnChoiceChanged();
    void Refresh();

    Task<> Join();
    // Ends what was going on, and begins this.
    Task<> Begin(VoiceActivity activity);
    Task<> Sing(CancellationToken token);
    void StartJudging();
    void StopSinging();
    Task<int> PlaySong(PlayOptions options, CancellationToken token);

    Held<BaseContext> _game;
    ERoomStatus _room = ERoomStatus::Idle;
    VoiceActivity _activity = VoiceActivity::None;
    CancellationSource _ending;
    int _turn = 0;
};

} // namespace TestGame
