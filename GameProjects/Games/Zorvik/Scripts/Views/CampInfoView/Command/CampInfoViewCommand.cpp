/*
 * Opens the popup about one camp, or hides and removes it, waiting for each of these steps.
 */
#include "Zorvik/Scripts/Views/CampInfoView/Command/CampInfoViewCommand.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/CampInfoView/CampInfoMediator.h"

namespace Zorvik {

Task<> CampInfoViewCommand::ExecuteCore(bool isOpen, ZorvikDefines::EnumMBTIType campType, Held<BaseMediator> parent) {
    if (isOpen) {
        if (!parent) parent = ViewHelper::GetMediator<MainSceneViewMediator>();
        auto info = co_await LoadView<CampInfoMediator>(parent, Token());
        info->ReLoadView(campType);
    } else if (auto info = ViewHelper::GetMediator<CampInfoMediator>()) {
        // The mediator may be found while it has no view; there is nothing to hide then, and it is
        // removed at once.
        if (info->View()) co_await info->AsyncHideView();
        ViewHelper::Remove<CampInfoMediator>();
    }
}

} // namespace Zorvik
