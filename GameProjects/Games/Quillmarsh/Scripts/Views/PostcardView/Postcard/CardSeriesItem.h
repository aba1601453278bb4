#pragma once
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/CardSeriesProgress.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardCellParts.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardSeriesList.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/layout/GridGroup.h"

namespace Quillmarsh {

// A series in its list. The card opens it; its gift shows what completing it pays, or claims that.
class CardSeriesItem : public Component {
public:
    Ref<LyricsPointerHandler> CardSeriesBtn;
    FIELDS(CardSeriesBtn, _songNameText, _loadSuccess, _enableSendSign, _seriesProgress, _rewardList, _rewardItem)

    void SetBaseData(Held<HttpSeriesListData> series, Ref<PostcardSeriesList> list);
    // Redraws what sending and claiming change.
    void OnUpdatePostcardInfoData();

    // Opens the reward's preview, or closes the open one.
    void ShowGift();
    void CloseGift();
    bool IsShowGift() const { return _isShowGift; }

private:
    void Awake() override;
    // Closes the preview at a touch elsewhere.
    void Update() override;
    void OnDisable() override { _cover.Cancel(); }

    void BuildRewardPreview();
    Task<> ClickCardSeriesButton();
    void OnShowGift();
    Task<> GainGift(Held<HttpSeriesListData> series);

    Ref<Text> _songNameText;
    Ref<PostcardLoadSuccess> _loadSuccess;
    Ref<SceneObject> _enableSendSign;
    Ref<CardSeriesProgress> _seriesProgress;
    Ref<GridGroup> _rewardList;
    Ref<PostcardShowItem> _rewardItem;

    std::vector<Ref<PostcardShowItem>> _rewardItemList;
    Ref<PostcardSeriesList> _list;
    Held<HttpSeriesListData> _series;
    bool _isShowGift = false;
    Task<> _claim = CompletedTask();
    CancellationSource _cover;
};

} // namespace Quillmarsh
