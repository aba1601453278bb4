/*
 * Holds the references to the level's panels and plays what concerns several of them: the marker's
 * line and the two kinds of guide. LyricsMediator drives it, either through these methods or by
 * reaching into the panels directly. The guides wait in coroutines that take the level's token.
 * The prop guide runs on through the private steps, first when the key is tapped and then when the
 * prop has done its work.
 */
#pragma once
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/BottomPropsPanel.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/GuideMaskPanel/GuideMaskPanel.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/LyricsProblemPanel/LyricsProblemPanel.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/TopPanel/TopPanel.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordGridStagePanel.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SingingSnail.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/PropsDrawPanel.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/MarkPenEvent.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/graphics/LineGraphic.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

// The level's panels, what is drawn across them, and the tutorials (LyricsViewGuides.cpp).
class LyricsView : public BaseView {
public:
    Ref<CanvasGroup> Content, BackGround, SafeAreaCanvasGroup;
    // The types are qualified because the members bear the same names and hide them within the
    // class.
    Ref<Quillmarsh::TopPanel> TopPanel;
    Ref<Quillmarsh::LyricsProblemPanel> LyricsProblemPanel;
    Ref<Quillmarsh::WordGridStagePanel> WordGridStagePanel;
    Ref<Quillmarsh::BottomPropsPanel> BottomPropsPanel;
    Ref<Quillmarsh::PropsDrawPanel> PropsDrawPanel;
    Ref<Quillmarsh::GuideMaskPanel> GuideMaskPanel;
    Ref<SingingSnail> Snail;
    // Hidden during play and shown once the level has ended.
    Ref<LyricsPointerHandler> SkipButton;
    // The marker's.
    Ref<LineGraphic> line;
    FIELDS(Content, BackGround, SafeAreaCanvasGroup, TopPanel, LyricsProblemPanel, WordGridStagePanel, BottomPropsPanel,
           PropsDrawPanel, GuideMaskPanel, Snail, SkipButton, line)

    void PlayMarkLineDrawAnimation(const MarkPenEvent& pen);
    void StopMarkLineDrawAnimation();

    // Leads through a level's first two lines.
    Task<> PlayGuideLevelAnimation(CancellationToken token);
    // Pauses the level until the player has tried the prop.
    void PlayGuideItemAnimation(const ItemDataConfig& prop, CancellationToken token);

private:
    // The prop comes by value, as the coroutine uses it again after waiting.
    Task<> OnGuideItemButtonClick(ItemDataConfig prop, Vec2 keyPosition, CancellationToken token);
    Task<> OnGuideItemMoveEndCallBack(ItemTypeEnum type, CancellationToken token);

    // Kept so that a drawing can be killed before its time is up.
    Tween _markpenTween;
};

} // namespace Quillmarsh
