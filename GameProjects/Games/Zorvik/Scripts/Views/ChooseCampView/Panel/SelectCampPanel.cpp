#include "GameProjects/Games/Zorvik/Scripts/Views/ChooseCampView/Panel/SelectCampPanel.h"
#include "engine/core/Strings.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void SelectCampPanel::Init(Camp ownCamp) {
    for (auto camp : ZorvikDefines::GetMbtiTypes()) {
        auto item = MethodExtension::CopyTargetComponent(CampItem);
        std::string name(EnumName(camp));
        item->CampType = camp;
        item->Owner()->SetName("Camp_" + name);
        item->MBTIText->SetText(name);
        MethodExtension::UpdateImageSprite(item->DoorImage, "camp_door_" + ToLower(name));
        item->CurrentTagImage->SetActive(camp == ownCamp);
        item->MainButton->OnClick([this, camp] { Select(camp); });
        _campItemList.push_back(item);
    }
    Select(Camp::None);
}

void SelectCampPanel::SetTestFinishTag(Camp camp) {
    for (auto& item : _campItemList) item->TestFinishTagImage->SetActive(item->CampType == camp);
}

void SelectCampPanel::Select(Camp camp) {
    _selected = camp;
    for (auto& item : _campItemList) item->SelectedImage->SetActive(item->CampType == camp);
    YesButton->SetGreyed(camp == Camp::None);
    YesButton->SetEnableAnimation(camp != Camp::None);
}

} // namespace Zorvik
