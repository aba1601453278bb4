/*
 * Draws the state of the voice room and knows nothing of how it comes about. Show sets everything
 * that follows from room and activity, and may be called again at any change. Follow, Say and
 * ShowScore handle what has its own moment: the needle, the bubble and the number. Times are in
 * milliseconds and are turned into shares of the song for the anchors.
 */
#include "GameProjects/Games/TestGame/Gallery/VoiceRoom/VoiceRoomView.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"

namespace TestGame {
namespace {

constexpr int ChorusTime = 8000, SongTime = 16000;
constexpr Color LampOn{0.18f, 0.81f, 0.61f}, LampOff{0.5f, 0.45f, 0.56f};

float ShareOfSong(int time) { return float(time) / SongTime; }

const char* StatusText(ERoomStatus room) {
    switch (room) {
    case ERoomStatus::InRoom: return "In the room";
    case ERoomStatus::Entering: return "Joining…";
    case ERoomStatus::Exiting: return "Leaving…";
    default: return "Not in a room";
    }
}

void PopUp(Ref<Transform> part, bool shown) {
    part->Owner()->SetActive(shown);
    // A pop-up still under way is finished first. Otherwise its scale of, say, 0.4 would be read
    // below as the full size, and the part would stay small.
    Tweens::Complete(part);
    if (shown) Tweens::Scale(part, part->LocalScale(), 0.3).From(0).SetEase(Ease::OutBack);
}

} // namespace

// The start moves only for the chorus and the end only for the verse. That gives 0 to 8000, 8000
// to 16000, and 0 to 16000 for both.
PlayOptions VoiceRoomView::ChosenPart() const {
    return {.startTime = Parts[1]->IsOn() ? ChorusTime : 0, .endTime = Parts[0]->IsOn() ? ChorusTime : SongTime};
}

void VoiceRoomView::Show(ERoomStatus room, VoiceActivity activity) {
    bool inRoom = room == ERoomStatus::InRoom, singing = activity == VoiceActivity::Singing;
    Status->SetText(StatusText(room));
    Lamp->SetColor(inRoom ? LampOn : LampOff);
    // An earlier fade would pull against the new one.
    Tweens::Kill(Lights);
    Tweens::Fade(Lights, inRoom ? 1 : 0.3, 0.4);

    MainLabel->SetText(singing ? "Finish" : inRoom ? "Sing" : "Join the room");
    // The key rests while the room is being entered or left.
    Main->SetInteractable(inRoom || room == ERoomStatus::Idle);
    LeaveRoom->Owner()->SetActive(inRoom);
    PlayIcon->SetSprite(activity == VoiceActivity::Listening ? StopSprite : PlaySprite);
    Play->SetInteractable(!singing);
    Loop->SetInteractable(!singing);
    for (auto& part : Parts) part->SetInteractable(!singing);

    auto part = ChosenPart();
    Range->SetAnchors({ShareOfSong(part.startTime), 0}, {ShareOfSong(part.endTime), 1});
    // Only hides: the needle appears in Follow, which knows where it starts.
    if (activity == VoiceActivity::None) Needle->Owner()->SetActive(false);

    auto dance = singing ? "victory" : "idle";
    auto& current = Singer->Track()->Current();
    // Show comes often, and playing the same dance again would start it from the beginning.
    if (!current || current->Name() != dance) Singer->Track()->Play(dance, true);
}

void VoiceRoomView::Follow(const PlayOptions& playing) {
    auto place = [this](float share) { Needle->SetAnchors({share, 0.5}, {share, 0.5}); };
    float start = ShareOfSong(playing.startTime);
    place(start);
    Needle->Owner()->SetActive(true);
    Tweens::Kill(Needle);
    // The chorus runs from 0.5 to 1 in 8 seconds. The pace is even, to keep step with the song.
    Tweens::Value(Needle, start, ShareOfSong(playing.endTime), (playing.endTime - playing.startTime) / 1000.0, place)
        .SetEase(Ease::Linear)
        .SetClock(Clock::Real)
        .SetLoops(playing.loopCount ? Tween::Forever : 1);
}

void VoiceRoomView::Say(const std::string& text) {
    Speech->SetText(text);
    PopUp(Speech->Owner()->Parent()->GetTransform(), !text.empty());
}

void VoiceRoomView::ShowScore(std::optional<int> score) {
    // Without a score the old text stays, hidden.
    if (score) Score->SetText(Format("{}", *score));
    PopUp(Score->GetTransform(), score.has_value());
}

} // namespace TestGame
