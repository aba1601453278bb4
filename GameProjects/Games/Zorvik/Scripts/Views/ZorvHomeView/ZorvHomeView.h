/*
 * Gives the home's mediator its stages, the player's cats, the keys and the entrance, and decides
 * which groups of keys show. The calls on the keys overlap, so the last one wins: ResetView brings
 * the guide key back whatever the player's progress, and ReLoadData has to come after it to hide
 * the key again.
 */
#pragma once
#include "Zorvik/Scripts/Views/Common/Animations/UITransitionAnim.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/SelfStagePanel.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/MainStagesPanel.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// The home's own keys.
class StageButtonsPanel : public Component {
public:
    Ref<ZorvUIButton> HelpButton, ChatButton, QuitButton, SettingButton, NoticeButton, GuideButton, DailyTasksButton,
        RankListButton, LeftArrowButton, RightArrowButton, StartGameButton, SavedGameButton, RecordButton,
        BackpackButton, IllustrationsButton, AchievementButton, ShopButton;
    // All that a beginner is not offered.
    Ref<SceneObject> InfoButtonList, HomeButtonList;
    // The light round the start key.
    Ref<SceneObject> TX_SY_StartGameGuide;
    FIELDS(HelpButton, ChatButton, QuitButton, SettingButton, NoticeButton, GuideButton, DailyTasksButton,
           RankListButton, LeftArrowButton, RightArrowButton, StartGameButton, SavedGameButton, RecordButton,
           BackpackButton, IllustrationsButton, AchievementButton, ShopButton, InfoButtonList, HomeButtonList,
           TX_SY_StartGameGuide)

    // All keys but the arrows show.
    void ResetView() {
        SetGuideView(false);
        GuideButton->Owner()->SetActive(true);
    }
    // The guide is on offer until it has been played.
    void ReLoadData(ZorvikDefines::EnumNewbieType state) {
        // Compares by order, so each unfinished state must stay below Finished in the enum.
        GuideButton->Owner()->SetActive(state < ZorvikDefines::EnumNewbieType::Finished);
    }
    // Lists and light always go opposite ways. Whole lists are switched, which leaves each key's
    // own flag as it was.
    void SetGuideView(bool isGuide) {
        InfoButtonList->SetActive(!isGuide);
        HomeButtonList->SetActive(!isGuide);
        TX_SY_StartGameGuide->SetActive(isGuide);
    }
};

class ZorvHomeView : public BaseView {
public:
    // The namespace is spelled out because the members bear the names of their types and hide them
    // within the class.
    Ref<Zorvik::MainStagesPanel> MainStagesPanel;
    Ref<Zorvik::SelfStagePanel> SelfStagePanel;
    Ref<Zorvik::StageButtonsPanel> StageButtonsPanel;
    Ref<UITransitionAnim> UiTransitionAnim;
    FIELDS(MainStagesPanel, SelfStagePanel, StageButtonsPanel, UiTransitionAnim)

    void PlayEnterAnimation(std::function<void()> onComplete = {}) {
        // Without a callback an empty function is handed on.
        UiTransitionAnim->PlayAnimation(true, std::move(onComplete));
    }
};

} // namespace Zorvik
