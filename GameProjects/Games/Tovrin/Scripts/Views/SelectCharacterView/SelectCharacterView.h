#pragma once
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Tools/Components/SliderCountdown.h"
#include "Tovrin/Scripts/Views/Common/ElfNameView/ElfNameMediator.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/CharacterItemView.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/GroupTransitionAnim.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/SpiritPageTransitionAnim.h"

namespace Tovrin {

class SelectCharacterView : public BaseView {
public:
    Ref<Button> BackButton, SureButton;
    Ref<CanvasGroup> SureButtonImage;
    Ref<Image> SureBtnLight;
    // The heading, the skill's name and description, and the key's label.
    Ref<Text> StaticText, TitleText, CharacterSkillTips, SureButtonText;
    // The skill's box, and the content of the scrolling row.
    Ref<Transform> Tips, characterItemsContainer;
    Ref<CharacterItemView> CharacterItem;
    Ref<Tovrin::ElfControl> ElfControl;
    Ref<Tovrin::ElfNameView> ElfNameView;
    Ref<SliderCountdown> SliderCountDownSlider;
    Ref<SpiritPageTransitionAnim> ViewOpenAnim;
    Ref<GroupTransitionAnim> ViewChangeAnim;
    FIELDS(BackButton, SureButton, SureButtonImage, SureBtnLight, StaticText, TitleText, CharacterSkillTips,
           SureButtonText, Tips, characterItemsContainer, CharacterItem, ElfControl, ElfNameView, SliderCountDownSlider,
           ViewOpenAnim, ViewChangeAnim)

    // Whether the sprite has no head to show, which is logged.
    static bool IsResourceMissing(const ElfSpriteTable& data);

    // A tile for each sprite that has a head, the highest id first.
    void InitCharacterItems(ChooseCharacterModel::Sprites characters,
                            std::function<void(int id, bool isFirst)> onSelect);
    // The screen's own first selection.
    void UpdateSelectionState(int selectedId);
    void ShowCharacterDetail(const ElfSpriteTable& data, ElfNameMediator& elfNameMediator);
    // Also locks and frees the tiles.
    void UpdateSureButtonState(bool isConfirmed);

    // Hands the tiles to the opening, and readies both animations.
    void InitPlayAnim();
    // To the wait for the rival.
    void PlayChangeAnim();

private:
    void ArrangeItems();

    std::vector<Ref<CharacterItemView>> _items;
};

} // namespace Tovrin
