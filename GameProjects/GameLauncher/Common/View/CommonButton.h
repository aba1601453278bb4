#pragma once
#include "GameLauncher/Common/View/BaseButton.h"

namespace GameLauncher {

// Shrinks a little under the finger, in real time, and plays one of the running game's sounds.
class CommonButton : public BaseButton {
public:
    const std::string& ClickSound() const { return _clickSound; }
    void SetClickSound(std::string name) { _clickSound = std::move(name); }

    FIELDS_OF(BaseButton, _clickSound)

protected:
    void playDownAnim() override;
    void playUpAnim() override;
    void stopAnim() override;
    void playDownSound() override;

private:
    void ScaleTo(Vec3 scale, double seconds);

    std::string _clickSound;
};

} // namespace GameLauncher
