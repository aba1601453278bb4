#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"

namespace Tovrin {

// The number of right answers in a row, which pops up beside a sprite.
class ComboEffectUI : public Component {
public:
    Ref<CanvasGroup> Content;
    Ref<ParticleSystem> TX_Combo3_UI, TX_Combo5_UI;
    // Its group fades it, with the sign before it.
    Ref<Text> ComboText;
    FIELDS(Content, TX_Combo3_UI, TX_Combo5_UI, ComboText)

    void Init(EnumTeamCamp camp);
    void ResetView();
    void OnDataReady();

    int ComboCount() const { return _comboCount; }
    void SetLocalComboNum(int count) { _comboCount = count; }
    // A long run has its own colour, effect and sound.
    bool IsHigh() const { return _comboCount > 5; }
    void Play();

private:
    EnumTeamCamp _enumTeamCamp{};
    int _comboCount = 0;
};

} // namespace Tovrin
