/*
 * Holds the parts of the network banner: one panel for connecting and one for failure, which the
 * mediator switches by its state, inside a common background that goes on success.
 */
#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "foundation/UI/RoundConorRawImage.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

class NetworkStateView : public BaseView {
public:
    Ref<RoundConorRawImage> panel;
    Ref<SceneObject> connectPanel, retryPanel;
    Ref<Image> connetIcon, retryIcon;
    // What turns in connetIcon unless the owner brings something else.
    Ref<SceneObject> spinner;
    Ref<Text> connetTip, retryTip, retryTip2;
    // Whatever is listed here takes the font colour that is given to SetPanel.
    std::vector<Ref<Graphic>> setColorUIList;

    FIELDS(panel, connectPanel, retryPanel, connetIcon, retryIcon, spinner, connetTip, retryTip, retryTip2,
           setColorUIList)
};

} // namespace GameLauncher
