/*
 * Declares the view and the mediator of the pop-up for a newly won sprite. Show passes the id to
 * the base's Present, which calls back into Fill and then waits for the Finish that OnLoaded ties
 * to the button. The pop-up stays open between calls, so one mediator can show several sprites.
 */
#pragma once
#include "GameLauncher/Common/View/PopupMotion.h"
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Views/Common/ElfNameView/ElfNameMediator.h"
#include "Tovrin/Scripts/Views/SpriteDetailsView/SpritePopupMediator.h"

namespace Tovrin {

class SpriteUnlockView : public BaseView {
public:
    Ref<PopupMotion> Popup;
    Ref<ElfControl> Elf_Control;
    Ref<ElfNameView> Elf_Name;
    Ref<Transform> Skill;
    Ref<Text> Text_SkillName, Text_SkillDesc;
    Ref<Button> Btn_Enter;
    FIELDS(Popup, Elf_Control, Elf_Name, Skill, Text_SkillName, Text_SkillDesc, Btn_Enter)
};

// Announces new sprites, one after another; the caller removes it.
class SpriteUnlockMediator : public MediatorOf<SpriteUnlockView, SpritePopupMediator> {
public:
    Task<> Show(int spriteId) { return Present(spriteId); }

private:
    void OnLoaded() override;
    void Fill(const ElfSpriteTable& sprite, const SkillEventRuleTable& skill) override;
};

} // namespace Tovrin
