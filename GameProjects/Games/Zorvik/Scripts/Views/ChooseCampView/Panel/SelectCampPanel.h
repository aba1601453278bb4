#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// One camp's leader in a doorway.
class CampItem : public Component {
public:
    Ref<ZorvUIButton> MainButton;
    Ref<Image> DoorImage;
    Ref<SceneObject> SelectedImage, CurrentTagImage, TestFinishTagImage;
    Ref<Text> MBTIText;
    FIELDS(MainButton, DoorImage, SelectedImage, CurrentTagImage, TestFinishTagImage, MBTIText)

    // Leaves it unselected and without tags.
    void Init(ZorvikDefines::EnumMBTIType camp, std::function<void()> onClick);
    void ResetView();
    ZorvikDefines::EnumMBTIType CampType() const { return _currentCampType; }
    bool IsSelected() const { return SelectedImage->ActiveSelf(); }
    void SetSelected(bool isSelected) { SelectedImage->SetActive(isSelected); }

    // One marks the player's camp, the other the camp that the test has suggested.
    void ShowCurrentTag();
    void ShowTestFinishTag() { TestFinishTagImage->SetActive(true); }
    void HideAllTag();

private:
    ZorvikDefines::EnumMBTIType _currentCampType{};
};

// The sixteen camps, to pick one.
class SelectCampPanel : public Component {
    using Camp = ZorvikDefines::EnumMBTIType;

public:
    Ref<ZorvUIButton> CloseButton, FastTestButton, YesButton;
    // The entries' template.
    Ref<Zorvik::CampItem> CampItem;
    FIELDS(CloseButton, FastTestButton, YesButton, CampItem)

    void Init(Camp ownCamp);
    // Marks what the test has suggested; None takes the mark away.
    void SetTestFinishTag(Camp camp);
    // None until one has been picked.
    Camp SelectEnumMbtiType() const { return _selected; }

private:
    void Select(Camp camp);

    std::vector<Ref<Zorvik::CampItem>> _campItemList;
    Camp _selected{};
};

} // namespace Zorvik
