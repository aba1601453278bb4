/*
 * Fills the unlock pop-up with a sprite's name, animation and skill, and ends the base's wait when
 * the enter button is clicked.
 */
#include "Tovrin/Scripts/Views/SpriteUnlockView/SpriteUnlockMediator.h"
#include "foundation/Common/TransformExtension.h"

namespace Tovrin {

void SpriteUnlockMediator::OnLoaded() {
    OnClick(View()->Btn_Enter, [this] { Finish(); });
}

void SpriteUnlockMediator::Fill(const ElfSpriteTable& sprite, const SkillEventRuleTable& skill) {
    using enum EElfAnimationType;
    constexpr float LeastHeight = 132, OneLine = 36.41f;
    auto view = View();
    auto elf = view->Elf_Control;
    // Asked before Init below: a control that already has a code is showing an earlier sprite.
    if (!elf->ElfCode().empty()) view->Popup->PopPanel();
    view->Elf_Name->ElfNameText->SetText(sprite.Name());
    elf->Init(sprite.Code, {_correct_victory, _idle});
    elf->SetDefaultAnimation(_idle);
    elf->PlayAnimation(_correct_victory, false);

    view->Text_SkillName->SetText(skill.Name());
    view->Text_SkillDesc->SetText(skill.Desc());
    // A preferred height of 72.82 makes the panel 168.41 high; a shorter text keeps 132.
    float moreLines = std::max(view->Text_SkillDesc->PreferredHeight() - OneLine, 0.f);
    SetHeight(view->Skill, LeastHeight + moreLines);
}

} // namespace Tovrin
