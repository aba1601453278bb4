/*
 * Declares the popup for joining a camp: a view that holds three panels, and a mediator that
 * switches between them and posts the choice.
 */
#pragma once
#include "Zorvik/Scripts/Views/ChooseCampView/Panel/MBTIResultPanel.h"
#include "Zorvik/Scripts/Views/ChooseCampView/Panel/MBTITestPanel.h"
#include "Zorvik/Scripts/Views/ChooseCampView/Panel/SelectCampPanel.h"
#include "Zorvik/Scripts/Views/Common/LobbyPopup.h"

namespace Zorvik {

class ChooseCampView : public LobbyPopupView {
public:
    // The type is qualified because the member bears the same name and would hide it inside this
    // class.
    Ref<Zorvik::SelectCampPanel> SelectCampPanel;
    Ref<Zorvik::MBTITestPanel> MBTITestPanel;
    Ref<Zorvik::MBTIResultPanel> MBTIResultPanel;
    FIELDS_OF(LobbyPopupView, SelectCampPanel, MBTITestPanel, MBTIResultPanel)
};

// Lets the player join a camp: from the list, or as the quick test suggests.
class ChooseCampMediator : public LobbyPopup<ChooseCampView> {
    using Camp = ZorvikDefines::EnumMBTIType;

public:
    void ReLoadData() { Forget(AsyncShowView(1)); }

private:
    void InitView() override;
    void Close() override;

    void ShowOnly(Ref<Component> panel);
    // None shows the list without the test's mark.
    void ChangeToSelectCampPanel(Camp suggested);
    void ChangeToMBTITestPanel();
    void OnTestResultCallBack(Camp camp);
    Task<> RequestPostFaction(Camp camp);
};

} // namespace Zorvik
