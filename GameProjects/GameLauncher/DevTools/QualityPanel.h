#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// The engine draws all levels alike; they differ in the render scale that goes with them.
ENUM(QualityLevel, Low, Performant, Balanced, High)

// "Prefab/QualityPanel": sets the running game's frame rate and the render scale. It hides itself in the environments
// that reviewers and users see.
class QualityPanel : public Component {
public:
    Ref<Button> FPS30Button, FPS45Button, FPS60Button, ExitButton;
    Ref<Slider> RenderAccuracySlider;
    Ref<Text> RenderAccuracyText;
    FIELDS(FPS30Button, FPS45Button, FPS60Button, ExitButton, RenderAccuracySlider, RenderAccuracyText)

    QualityLevel Level() const { return _level; }
    // Also sets the level's render scale.
    void SetQualityByIndex(int index);
    // Leaves the render scale as it is. Both do nothing for a level that does not exist.
    void SetQualityByName(const std::string& name);

    // For a layout's controls.
    void OnLowButtonCallBack() { SetQualityByIndex(int(QualityLevel::Low)); }
    void OnPerformantButtonCallBack() { SetQualityByIndex(int(QualityLevel::Performant)); }
    void OnBalancedButtonCallBack() { SetQualityByIndex(int(QualityLevel::Balanced)); }
    void OnExitButtonCallBack() { Owner()->SetActive(false); }
    void OnRAValueChangeCallBack(float value);

private:
    void Awake() override;
    void Start() override;
    bool SetLevel(std::optional<QualityLevel> level);
    void Refresh();

    QualityLevel _level = QualityLevel::High;
};

} // namespace GameLauncher
