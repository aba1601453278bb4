#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankListMeidator.h"
#include "engine/motion/Tween.h"

namespace Zorvik {

// Where the team stands on an endless level: one board's panel, or a small form of it. It takes no touches while it
// slides; a token finishes a slide at once.
class RankShowView : public BaseView {
public:
    Ref<RankListView> FriendsRank, TotalRank;
    Ref<RankRival> ShrinkRank;
    Ref<ZorvUIButton> Btn_SwitchRank, Btn_ShowRank;
    Ref<Image> Img_SwitchRank, LeftUserPortraitViewBg, RightUserPortraitViewBg;
    Held<Sprite> SwitchTotalRankSprite, SwitchFriendsRankSprite;
    float OffScreenOffsetX = 1000, ShowDuration = 0.3f, HideDuration = 0.5f;
    Ease MoveEase = Ease::OutQuart;
    FIELDS(FriendsRank, TotalRank, ShrinkRank, Btn_SwitchRank, Btn_ShowRank, Img_SwitchRank, LeftUserPortraitViewBg,
           RightUserPortraitViewBg, SwitchTotalRankSprite, SwitchFriendsRankSprite, OffScreenOffsetX, ShowDuration,
           HideDuration, MoveEase)

    Task<> ShowTween(CancellationToken token);
    Task<> HideTween(CancellationToken token);
    // Slides out, lets its content be changed, and slides back.
    Task<> ChangeTween(std::function<void()> change, CancellationToken token);
    void SetIsCanOperation(bool canOperate);

private:
    void Awake() override { _shownX = GetTransform()->AnchoredPosition().x; }
    Tween Slide(bool isIn);
    Task<> Play(Tween tween, CancellationToken token);

    float _shownX = 0;
};

class RankShowMediator : public MediatorOf<RankShowView> {
public:
    PlayRankType CurrentRankType = PlayRankType::TotalRank;

    void Show(bool isShow, bool isPlayTween);
    // That board's panel, at once.
    void ShowRank(PlayRankType rankType);
    void RefreshView();
    // The panel, or else the small form, behind a slide. They end with it.
    Task<> ShowRankList(bool isShow);
    Task<> SwitchRank(PlayRankType rankType);
    Task<> SwitchShrinkRank(PlayRankType rankType);

private:
    void OnLoaded() override;
    void OnEnable() override;
    void OnDisable() override { _rankChanges.Dispose(); }

    Held<RankListMeidator> CurrentList() const;
    bool IsShrunk() const { return View()->ShrinkRank->Owner()->ActiveSelf(); }
    void ResetView();
    void RefreshShrinkRank();
    Task<> OnRankChange();

    Held<RankListMeidator> _friendsRankList, _totalRankList;
    CancellationSource _linkCt;
    Subscription _rankChanges;
};

} // namespace Zorvik
