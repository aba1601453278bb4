#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "GameLauncher/Views/BaseNoticeView/BaseNoticeView.h"
#include "GameLauncher/Views/BaseNoticeView/NoticeItems.h"
#include "engine/motion/Tween.h"
#include "framework/mvs/CommonResult.h"

namespace GameLauncher {

// The notice board: a strip of summaries above a row of pages. A game's subclass says where the notices come from and
// what the back key does; the game's context must have a NoticeModel.
class BaseNoticeMediator : public MediatorOf<BaseNoticeView, BasePanelMediator> {
public:
    // Shows these notices, or requests them when there are none. Ends once the user has closed the board, which is
    // gone by then; as cancelled when something else removes it.
    Task<> Show(std::vector<NoticeData> noticeList = {});

    // Jumps to a notice. Choosing one marks it as read.
    void OnClickNoticeItem(int index);
    // Slides to the page before (-1) or after (1) if there is one, else back to the chosen page.
    void OnListScroll(int direction);

protected:
    void OnLoaded() override;

    // The button is absent for the backdrop and the back key.
    virtual void OnClickCloseBtn(Ref<BaseButton> button);
    virtual void SaveNoticePublishTime(int64_t publishTime) { NoticeModel()->TrySaveNoticePublishTime(publishTime); }
    virtual void SaveReadNoticeId(int noticeId) { NoticeModel()->TrySaveReadNoticeId(noticeId); }
    virtual Task<CommonResult<NoticeListData>> RequestNoticeListData(CancellationToken token, bool isShowLoading) = 0;

    static Held<GameLauncher::NoticeModel> NoticeModel();
    const std::vector<NoticeData>& Notices() const { return _notices; }

private:
    enum class Showing { Nothing, Notices, Empty, Retry };

    Task<> RemoveWhenClosed(CancellationToken token);
    Task<> RequestNoticeList();
    void ShowOnly(Showing what);
    void ShowNotices(std::vector<NoticeData> notices);
    template <class Item> void RefreshItems(std::vector<Ref<Item>>& items);

    bool HasNotice(int index) const { return index >= 0 && index < std::ssize(_notices); }
    void Choose(int index);
    void CenterChosenSummary();
    float SingleListWidth() const;
    float ChosenPageX() const { return -_currentChooseIndex * SingleListWidth(); }

    bool _isPlayComplete = false;
    std::vector<NoticeData> _notices;
    std::vector<Ref<NoticeSummaryItem>> _summaryItems;
    std::vector<Ref<NoticeContentItem>> _contentItems;
    float _summaryListInitPosX = 0;
    int _currentChooseIndex = -1;
    Tween _tweener;
    Task<> _removal;
    CancellationSource _request;
};

} // namespace GameLauncher
