#pragma once
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// The slot of one word of the line. A hidden word gives no verdict: what is picked for it looks neither right nor wrong
// until the broom has swept it.
class ProblemLyricItem : public Component {
public:
    // All that is seen of it.
    Ref<Transform> Face;
    Ref<Image> NoSelectedImage, SelectedErrorImage, SelectedImage, GuessedImage, HideMaskImage;
    // Marks the slot whose word is wanted next.
    Ref<SceneObject> Cursor;
    Ref<Text> LyricText;
    Color _white, _brown, _normal;
    FIELDS(Face, NoSelectedImage, SelectedErrorImage, SelectedImage, GuessedImage, HideMaskImage, Cursor, LyricText,
           _white, _brown, _normal)

    // It pops up after the delay.
    void SetData(const LyricGameData& word, double delay);
    void UpdateView(LyricGameDataResultTips tips, const std::string& pickedWord);
    void SetSweepState(bool swept);
    void SetDisplay(bool isShown) { Owner()->SetActive(isShown); }
    void ResetView();
    bool IsPicked() const;
    // A hidden word that has not been swept.
    bool IsMasked() const { return HasFlag(_tips, LyricGameDataResultTips::Hide) && !_isSweep; }

private:
    void Draw();

    LyricGameData _lyricGameData;
    LyricGameDataResultTips _tips{};
    std::string _pickedWord;
    bool _isSweep = false;
};

} // namespace Quillmarsh
