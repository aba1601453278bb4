#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Tween.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

struct SingerData {
    std::string singerName;
    // What a spin aims at.
    int64_t targetIndex = 0;
};

// A name on the roulette.
class SingerTextItem : public Component {
public:
    static constexpr float SelectedFontSizeMultiplier = 1.35f;
    Ref<Engine::Text> Text;
    float NormalFontSize = 48;
    FIELDS(Text, NormalFontSize)

    void SetSingerName(const std::string& name) { Text->SetText(name); }
    Tween PlayFontSizeUpAnimation(double duration, Ease ease);
    void ResetFontSize() { SetFontSize(NormalFontSize); }
    void SetSelectedFontSize() { SetFontSize(NormalFontSize * SelectedFontSizeMultiplier); }

private:
    void SetFontSize(float size);
};

// An endless upright loop of names, which fade towards the viewport's edges. It spins and stops on a given one.
class ScrollRouletteAnim : public Component {
public:
    static constexpr double SpinDuration = 3, ScaleUpDuration = 0.45;
    static constexpr int MinFullCycles = 4, MinItemCount = 10;

    Ref<Transform> viewport;
    // Centred in the viewport.
    Ref<SingerTextItem> itemTemplate;
    float itemSpacing = 10;
    FIELDS(viewport, itemTemplate, itemSpacing)

    // The first entry stands in the centre. An empty list changes nothing.
    void SetTextData(std::vector<SingerData> entries);
    // Answers the seconds until the winner stands and has grown: 0 without the tween, and when it does not spin
    // because it spins already or has no such entry.
    double PlaySpinTo(int64_t targetIndex, bool isPlayTween);
    // Empties it.
    void StopAndReset();

    // The slot on which the last spin has ended, or -1.
    int SelectedIndex() const { return _selectedIndex; }
    bool IsSpinning() const { return _spinTween.IsActive(); }
    // How far above the centre that slot is.
    float SlotLocalY(int index) const;
    // Never negative.
    static float Mod(float a, float b) { return a - std::floor(a / b) * b; }

private:
    float CellHeight() const { return itemTemplate->GetTransform()->Size().y + itemSpacing; }
    float LoopHeight() const { return CellHeight() * _slotCount; }
    void ScrollTo(float offset);
    void SnapAndHighlight(int slot, bool immediate);

    std::vector<SingerData> _dataList;
    // A pool that only grows. The first _slotCount are on the loop.
    std::vector<Ref<SingerTextItem>> _slots;
    int _slotCount = 0, _selectedIndex = -1;
    float _scrollOffset = 0;
    Tween _spinTween;
};

} // namespace Zorvik
