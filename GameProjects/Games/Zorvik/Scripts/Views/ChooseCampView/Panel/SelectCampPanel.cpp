/*
 * Builds the list of camps by copying one template entry for each, and keeps at most one of them
 * picked. A tap goes from an entry's button to Select, which updates the entries and the Yes key
 * together. The tags for the player's own camp and the test's suggestion do not depend on the
 * pick.
 */
#include "Zorvik/Scripts/Views/ChooseCampView/Panel/SelectCampPanel.h"
#include "engine/core/Strings.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void CampItem::Init(ZorvikDefines::EnumMBTIType camp, std::function<void()> onClick) {
    std::string name(EnumName(camp));
    _currentCampType = camp;
    Owner()->SetName("Camp_" + name);
    MBTIText->SetText(name);
    MethodExtension::UpdateImageSprite(DoorImage, "camp_door_" + ToLower(name));
    MainButton->OnClick(std::move(onClick));
    ResetView();
}

void CampItem::ResetView() {
    SetSelected(false);
    HideAllTag();
}

void CampItem::ShowCurrentTag() {
    HideAllTag();
    CurrentTagImage->SetActive(true);
}

void CampItem::HideAllTag() {
    CurrentTagImage->SetActive(false);
    TestFinishTagImage->SetActive(false);
}

void SelectCampPanel::Init(Camp ownCamp) {
    for (auto camp : ZorvikDefines::GetMbtiTypes()) {
        auto item = MethodExtension::CopyTargetComponent(CampItem);
        item->Init(camp, [this, camp] { Select(camp); });
        // Has to follow the entry's Init, which hides its tags.
        if (camp == ownCamp) item->ShowCurrentTag();
        _campItemList.push_back(item);
    }
    Select(Camp::None);
}

void SelectCampPanel::SetTestFinishTag(Camp camp) {
    for (auto& item : _campItemList) {
        // HideAllTag would also take the tag from the player's own camp, so only the test's mark
        // is cleared.
        item->TestFinishTagImage->SetActive(false);
        if (item->CampType() == camp) item->ShowTestFinishTag();
    }
}

void SelectCampPanel::Select(Camp camp) {
    _selected = camp;
    for (auto& item : _campItemList) item->SetSelected(item->CampType() == camp);
    YesButton->SetGreyed(camp == Camp::None);
    YesButton->SetEnableAnimation(camp != Camp::None);
}

} // namespace Zorvik
