#pragma once
#include "engine/core/TypeRegistry.h"
#include "framework/view/ViewModule.h"

namespace Orbel::Kit::View {

// Tells where a mediator's view comes from. A MediatorOf<ToastView> has the layout ToastView, and its module's list of
// types says only what differs:
//     Types<ToastMediator>(), Declare<ShopMediator>(ViewInfoAttribute{.IsFullscreen = true})
struct ViewInfoAttribute {
    std::string AssetAddress;
    // Got or added on the root of the template; BaseView when null.
    const TypeInfo* ViewType = nullptr;
    // The parent is hidden while this one is open.
    bool HideParent = false;
    // Empty for the default package.
    std::string AssetPackage;
    bool IsFullscreen = false;
};

} // namespace Orbel::Kit::View
