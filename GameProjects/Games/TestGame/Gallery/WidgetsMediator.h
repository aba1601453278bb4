#pragma once
#include "GameProjects/GameLauncher/Common/View/ComImageGray.h"
#include "GameProjects/GameLauncher/Common/View/CommonButton.h"
#include "GameProjects/GameLauncher/Common/View/LanternText.h"
#include "GameProjects/GameLauncher/Common/View/TextFit.h"
#include "GameProjects/Games/TestGame/Gallery/PageMediator.h"

namespace TestGame {

class WidgetsView : public PageView {
public:
    std::vector<std::string> Songs;
    // All three show the present song's name.
    Ref<LanternText> Marquee;
    std::vector<Ref<BaseTextFit>> Fits;
    Ref<ComImageGray> Gray;
    Ref<CommonButton> Next, Lock;
    FIELDS_OF(PageView, Songs, Marquee, Fits, Gray, Next, Lock)
};

// The common button, the grey look, the marquee and the frames that fit their text.
class WidgetsMediator : public PageMediator<WidgetsView> {
    void OnLoaded() override;
    void ShowNextSong();
    void ToggleLock();

    size_t _songsShown = 0;
};

} // namespace TestGame
