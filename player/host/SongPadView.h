#pragma once
#include "engine/motion/TweenAnimation.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "player/PlayerModule.h"
#include "standins/songpad/SongPad.h"

namespace Player {

class SongPadNote : public Component {
public:
    Ref<Image> Dot;
    Ref<Text> Word;
    FIELDS(Dot, Word)
};

// Draws the host's song pad while it is open, and hands it the presses on its keys and on the keyboard.
class SongPadView : public Component {
public:
    struct PadKey {
        Ref<Button> Key;
        Ref<Image> Face;
        Ref<Text> Label;
        FIELDS(Key, Face, Label)
    };
    struct Title {
        Ref<Button> Key;
        Ref<Text> Label;
        // For a recognised song that counts, and for one that does not.
        Ref<SceneObject> Tick, Cross;
        FIELDS(Key, Label, Tick, Cross)
    };

    // Pad and host must outlive the view.
    void Follow(StandIns::SongPad& pad, const StandIns::HostApp& host);

    Ref<SceneObject> Body, Singing, Choosing;
    Ref<TweenAnimation> Entrance;
    Ref<Text> Line;
    // Lower, same, higher, again.
    std::vector<PadKey> Keys;
    std::vector<Title> Titles;
    // The notes slide along the staff, and a ring stands where the next one is waited for.
    Ref<Transform> Notes, Next;
    Ref<SongPadNote> Note;
    Ref<Button> Fold;
    Ref<Transform> FoldSign;
    FIELDS(Body, Singing, Choosing, Entrance, Line, Keys, Titles, Notes, Next, Note, Fold, FoldSign)

private:
    void Update() override;
    void Show();
    void Unfold(bool unfolded);
    void ShowTitles();
    void ShowKeys();
    void ShowNotes(const StandIns::PadTake& take);
    Ref<SongPadNote> NoteAt(size_t index);

    StandIns::SongPad* _pad = nullptr;
    const StandIns::HostApp* _host = nullptr;
    std::vector<Ref<SongPadNote>> _notes;
    Tween _sliding;
};

} // namespace Player
