/*
 * Lists what the home screen can open, in the order of its keys: two full screens, then the
 * overlays from their own list, then the tools. Each entry carries a function to run when its key
 * is pressed.
 */
#include "TestGame/Gallery/Showcase.h"
#include "TestGame/Gallery/OverlayShowcases.h"
#include "TestGame/Gallery/PicturesMediator.h"
#include "TestGame/Gallery/Studio/StudioMediator.h"
#include "TestGame/Gallery/ToolShowcases.h"
#include "framework/view/ViewHelper.h"

namespace TestGame {
namespace {

// Has the shape of Showcase::show, so a screen can stand in the list beside tasks that use the
// game context.
template <class Mediator> Task<> ShowScreen(Held<BaseContext>, Held<BaseMediator> home) {
    ViewHelper::LoadSubView<Mediator>(home);
    co_return;
}

} // namespace

std::vector<Showcase> AllShowcases() {
    std::vector<Showcase> all{
        {"Studio", ShowScreen<StudioMediator>, "icon_gem"},
        {"Pictures", ShowScreen<PicturesMediator>, "icon_gallery"},
    };
    for (auto& showcase : OverlayShowcases()) all.push_back(showcase);
    all.push_back({"Quality", ShowQualityPanel, "icon_settings"});
    all.push_back({"Textures", ShowTextureTool, "icon_pen"});
    all.push_back({"Ignore list", ShowIgnoreList, "icon_eraser"});
    return all;
}

} // namespace TestGame
