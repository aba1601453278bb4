#pragma once
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalView.h"
#include "Tovrin/Scripts/Views/HomeView/HomeNavigationBtn.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Tovrin {

// The town square under four panels of keys and a tab bar, all of which can slide out of the way.
class HomeView : public BaseView {
public:
    Ref<Button> Btn_Desc, Btn_Close, Btn_JoinChat, Btn_SeasonHistory, Btn_Receive;
    Ref<Transform> Img_SeasonTime;
    Ref<Text> Text_SeasonTime, Text_Receive;
    Ref<SceneObject> NoReceiveBg;

    Ref<Button> Btn_BackPack, Btn_Notice, Btn_Setting, Btn_LeftBtnExpand, Btn_HideAll, Btn_ShowAll;
    Ref<SceneObject> HideBtnArea;

    Ref<Tovrin::RankMedalView> RankMedalView;
    Ref<SceneObject> ProgressParent;
    Ref<Transform> Progress;
    Ref<Text> Text_RankCurrentExp, Text_RankNextExp;

    Ref<Button> Btn_SeasonAward, Btn_Task, Btn_Match, Btn_ShowTicketDesc, Btn_CloseTicketDesc;
    Ref<SceneObject> MatchBtnNormal, MatchBtnGray, TicketDesc, TicketDescParent;
    Ref<Text> Text_Ticket, Text_TicketsDesc1, Text_TicketsDesc2;

    Ref<HomeNavigationBtn> NaviBtn_Rank, NaviBtn_Home, NaviBtn_Record;
    Ref<SceneObject> BgDressUp, RankAndRecordBG, DressUpTweenMask;
    Ref<ScrollView> HomeDressUpSR;
    Ref<Transform> HomeDressUpContent;
    Ref<Button> Btn_SkipTween;
    Ref<CanvasGroup> SkipTweenCanvasGroup;
    Ref<Transform> TopRectTrans, BottomRectTrans, LeftRectTrans, RightRectTrans, NavigationBar, ShowDressBtn;

    FIELDS(Btn_Desc, Btn_Close, Btn_JoinChat, Btn_SeasonHistory, Btn_Receive, Img_SeasonTime, Text_SeasonTime,
           Text_Receive, NoReceiveBg, Btn_BackPack, Btn_Notice, Btn_Setting, Btn_LeftBtnExpand, Btn_HideAll,
           Btn_ShowAll, HideBtnArea, RankMedalView, ProgressParent, Progress, Text_RankCurrentExp, Text_RankNextExp,
           Btn_SeasonAward, Btn_Task, Btn_Match, Btn_ShowTicketDesc, Btn_CloseTicketDesc, MatchBtnNormal, MatchBtnGray,
           TicketDesc, TicketDescParent, Text_Ticket, Text_TicketsDesc1, Text_TicketsDesc2, NaviBtn_Rank, NaviBtn_Home,
           NaviBtn_Record, BgDressUp, RankAndRecordBG, DressUpTweenMask, HomeDressUpSR, HomeDressUpContent,
           Btn_SkipTween, SkipTweenCanvasGroup, TopRectTrans, BottomRectTrans, LeftRectTrans, RightRectTrans,
           NavigationBar, ShowDressBtn)

    // DressUpTweenMask takes all touches while any of these is held.
    Subscription HoldMask();
    bool IsMasked() const { return _maskHolds > 0; }

    void SetLeftAreaFolded(bool isFolded);
    // Panels and tab bar, at once.
    void SetShowOrHideBtn(bool isShow);
    // Brings them back at once, and takes the skip key away.
    void ResetPanel();

    // For the eye key, which stays in sight. The token makes a panel's way jump to its end, and resume normally.
    Task<> HideAllUI(CancellationToken token);
    Task<> ShowAllUI(CancellationToken token);
    // Around the show of new items, with the eye key. They say whether they were cut short.
    Task<bool> HideUI(CancellationToken token, bool isShowSkipBtn);
    Task<bool> ShowUI(CancellationToken token, bool isShowSkipBtn);

private:
    // Something that leaves the screen by `way`.
    struct Panel {
        Ref<Transform> rect;
        Ref<CanvasGroup> group;
        Vec2 home, way;

        static Panel Of(Ref<Transform> rect, Vec2 direction);
        Sequence Slide(bool isIn, Ease ease) const;
    };

    void Awake() override;
    static Sequence SlideAll(const std::vector<Panel>& panels, bool isIn);
    Sequence SlidePanels(bool isIn);

    std::vector<Panel> _sides, _ends;
    Panel _eyeKey;
    int _maskHolds = 0;
};

} // namespace Tovrin
