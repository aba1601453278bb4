#pragma once
#include "GameLauncher/Common/View/PopupMotion.h"
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Views/SpriteDetailsView/SpritePopupMediator.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Tovrin {

class SpriteDetailsView : public BaseView {
public:
    Ref<PopupMotion> Popup;
    Ref<Transform> PopContent;
    Ref<Button> Mask, Btn_Close;
    Ref<ElfControl> Elf_Control;
    Ref<Text> Text_SpriteName, Text_SpriteDesc, Text_SkillName, Text_SkillDesc;
    FIELDS(Popup, PopContent, Mask, Btn_Close, Elf_Control, Text_SpriteName, Text_SpriteDesc, Text_SkillName,
           Text_SkillDesc)
};

// What a tap on a sprite opens, on the square and on the board.
class SpriteDetailsMediator : public MediatorOf<SpriteDetailsView, SpritePopupMediator> {
public:
    // Resumes when the user has closed it, and it is removed.
    Task<> Show(int spriteId, CancellationToken);

private:
    void OnLoaded() override;
    void Fill(const ElfSpriteTable& sprite, const SkillEventRuleTable& skill) override;
};

} // namespace Tovrin
