#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardGrid.h"

namespace Quillmarsh {

// The collection's first tab: a card for each series.
class PostcardSeriesList : public PostcardGrid {
public:
    // `firstEnter` starts at the top, with the entrance. While the postcard tutorial is pending, the first call points
    // at the first series instead.
    void Show(bool firstEnter, const std::vector<HttpSeriesListData>& dataList);
    // Off, it takes neither taps nor drags.
    void SetEnableTouchList(bool isEnable) { EnableInput(GetOrAdd<CanvasGroup>(), isEnable); }
    // A reward's preview is open, or the touch that is down has closed it.
    bool IsShowGift() const { return _isShowGift; }

private:
    void Awake() override;
    void OnEnable() override;
    void ShowGuide();

    // Shared with the cards, whose claims mark them.
    std::vector<Held<HttpSeriesListData>> _dataList;
    bool _isGuideClick = false, _isShowGift = false;
};

} // namespace Quillmarsh
