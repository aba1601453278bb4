#pragma once
#include "Zorvik/Scripts/Views/ZorvSettlementView/SettlementPanels.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/LineGroup.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class ZorvSettlementView : public BaseView {
public:
    Ref<Image> BackgroundImage, BackgroundDarkBottom;
    // Rays, notes and confetti behind the result.
    Ref<SceneObject> Celebration;
    Ref<ZorvUIButton> BackBtn, ShareBtn;
    Ref<CanvasGroup> BackBtnGroup, TopPanel;
    // The game's name, which only the shared picture shows.
    Ref<Transform> ShareGameNameParent;
    Ref<Text> DifficultyText;
    Ref<ScrollView> List;
    Ref<ColumnGroup> ListContent;
    Ref<SettlementStatusPanel> StatusPanel;
    Ref<SettlementTeamStatusPanel> TeamStatusPanel;
    Ref<SettlementClearStatusPanel> ClearStatusPanel;
    FIELDS(BackgroundImage, BackgroundDarkBottom, Celebration, BackBtn, ShareBtn, BackBtnGroup, TopPanel,
           ShareGameNameParent, DifficultyText, List, ListContent, StatusPanel, TeamStatusPanel, ClearStatusPanel)

    // The entrance, once the panels are filled and laid out. The stamp may be absent. Score and stamp go on moving.
    void FadeIn(Ref<CanvasGroup> score, Ref<CanvasGroup> newRecord, std::function<void()> onComplete);
    // The whole list under the game's name, as a PNG; empty after a failure, which is logged.
    std::string CaptureScreen();

private:
    void Breathe(Ref<CanvasGroup> score);
    void Wobble(Ref<CanvasGroup> stamp);
    void SetCaptureObj(bool isCapture);
};

} // namespace Zorvik
