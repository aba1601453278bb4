#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// The slot of one word of the line. A hidden word gives no verdict: its slot shows whatever is picked for it as right,
// until the broom has swept it.
class ProblemLyricItem : public Component {
public:
    // All that is seen of it.
    Ref<Transform> Face;
    Ref<Image> NoSelectedImage, SelectedErrorImage, SelectedImage, HideMaskImage;
    // Marks the slot whose word is wanted next.
    Ref<SceneObject> Cursor;
    Ref<Text> LyricText;
    Color _white, _brown, _normal;
    FIELDS(Face, NoSelectedImage, SelectedErrorImage, SelectedImage, HideMaskImage, Cursor, LyricText, _white, _brown,
           _normal)

    // It pops up after the delay.
    void SetData(const LyricGameData& word, double delay);
    void UpdateView(LyricGameDataResultTips tips, const std::string& pickedWord);
    void SetSweepState(bool swept);
    void SetDisplay(bool isShown) { Owner()->SetActive(isShown); }
    void ResetView();
    bool IsPicked() const;

private:
    bool IsMasked() const { return HasFlag(_tips, LyricGameDataResultTips::Hide) && !_isSweep; }
    void Draw();

    LyricGameData _lyricGameData;
    LyricGameDataResultTips _tips{};
    std::string _pickedWord;
    bool _isSweep = false;
};

} // namespace Quillmarsh
