#pragma once
#include "GameProjects/Games/TestGame/Gallery/GalleryScreen.h"
#include "GameProjects/Games/TestGame/Gallery/VoiceRoom/VoiceRoomView.h"

namespace TestGame {

// What a singing game does with the voice room: join, play a part of a song, sing to it, be recognised and scored.
class VoiceRoomMediator : public GalleryScreen<VoiceRoomView> {
    void OnLoaded() override;
    void OnDestroy() override;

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
