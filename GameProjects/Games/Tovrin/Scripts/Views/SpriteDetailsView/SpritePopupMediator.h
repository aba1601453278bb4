#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigRows.h"

namespace Tovrin {

// The base of the pop-ups that present a sprite with its skill, and wait for the user.
class SpritePopupMediator : public ScreenMediator, public IMediatorAndroidBackPressedEvent {
public:
    bool OnAndroidBackPressed() override;

protected:
    // Fills it, and resumes in the frame after Finish or the back key; at once, with an error logged, when the
    // configuration lacks the sprite or its skill. Cancelled when it is removed first.
    Task<> Present(int spriteId);
    void Finish() { _isPlayComplete = true; }
    virtual void Fill(const ElfSpriteTable& sprite, const SkillEventRuleTable& skill) = 0;

private:
    bool _isPlayComplete = false;
};

} // namespace Tovrin
