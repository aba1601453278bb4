/*
 * Names the nodes of a tree by dotted paths, where a child's path begins with its parent's, down
 * to a node for each item in the gallery.
 */
#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Format.h"

namespace Zorvik {

// The paths of the home's red dots.
namespace RedPointNodeDefine {
inline constexpr auto ZorvHome = "ZorvHome.";
inline constexpr auto ZorvHome_DailyTasks = "ZorvHome.DailyTasks";
inline constexpr auto ZorvHome_Achievement = "ZorvHome.Achievement";
inline constexpr auto ZorvHome_Gallery = "ZorvHome.Gallery";
inline constexpr auto ZorvHome_Gallery_CatSkin = "ZorvHome.Gallery.CatSkin";
inline constexpr auto ZorvHome_Gallery_CardSkin = "ZorvHome.Gallery.CardSkin";
inline constexpr auto ZorvHome_Notice = "ZorvHome.Notice";

// Item 12 gives "ZorvHome.Gallery.CatSkin.Item12"; the dot is added here, so the parent's path
// must not end in one.
inline std::string GetZorvHome_Gallery_CatSkin_Item(int itemId) {
    return Format("{}.Item{}", ZorvHome_Gallery_CatSkin, itemId);
}
inline std::string GetZorvHome_Gallery_CardSkin_Item(int itemId) {
    return Format("{}.Item{}", ZorvHome_Gallery_CardSkin, itemId);
}
} // namespace RedPointNodeDefine

} // namespace Zorvik
