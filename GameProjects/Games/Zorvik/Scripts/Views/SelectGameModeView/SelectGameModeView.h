/*
 * Holds the panels, buttons and animations of the mode selection screen, and offers the calls that
 * switch between its layouts. A caller initialises the animations once, plays the entrance, then
 * moves between levels, room and search, with a flag on each that says whether to animate.
 */
#pragma once
#include "Zorvik/Scripts/Views/Common/Animations/UITransitionAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/RoomPageTransitionAnim.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/TeamPageMatchAnim.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class BuffTipPanel;
class DifficultyBackGroundPanel;
class LevelBossPanel;
class MatchPanel;
class ModeButtonPanel;
class ModeInfoPanel;

class SelectGameModeView : public BaseView {
public:
    Ref<CanvasGroup> Content, CenterButtonPanel;
    // The type is qualified because the member has the same name and hides it inside the class.
    Ref<Zorvik::DifficultyBackGroundPanel> DifficultyBackGroundPanel;
    Ref<Zorvik::ModeInfoPanel> ModeInfoPanel;
    Ref<Zorvik::LevelBossPanel> LevelBossPanel;
    Ref<Zorvik::ModeButtonPanel> ModeButtonPanel;
    Ref<Zorvik::BuffTipPanel> BuffTipPanel;
    Ref<Zorvik::MatchPanel> MatchPanel;
    Ref<ZorvUIButton> LeftArrowButton, RightArrowButton, ReturnButton;
    Ref<UITransitionAnim> UiTransitionAnim;
    Ref<Zorvik::RoomPageTransitionAnim> RoomPageTransitionAnim;
    Ref<Zorvik::TeamPageMatchAnim> TeamPageMatchAnim;
    FIELDS(Content, CenterButtonPanel, DifficultyBackGroundPanel, ModeInfoPanel, LevelBossPanel, ModeButtonPanel,
           BuffTipPanel, MatchPanel, LeftArrowButton, RightArrowButton, ReturnButton, UiTransitionAnim,
           RoomPageTransitionAnim, TeamPageMatchAnim)

    // Once the level pages have been built.
    void InitAnimations();
    void PlayEnterAnimation(bool playAnimation);
    void PlayExitAnimation();

    // The three layouts, each for the boss that is shown.
    void ShowLevels(bool playAnimation);
    void ShowRoom(bool playAnimation);
    // With isSearching false this returns to the room's pose, not to the level list.
    void ShowSearch(bool isSearching, bool playAnimation);

private:
    // Room and search share 0.825, so going from one to the other changes only the first value,
    // from 292 to 87.
    static constexpr BossPose SelectLevelPose{26, 1}, TeamUpPose{292, 0.825f}, MatchPose{87, 0.825f};

    Ref<Transform> BossAnchor() const;
};

} // namespace Zorvik
