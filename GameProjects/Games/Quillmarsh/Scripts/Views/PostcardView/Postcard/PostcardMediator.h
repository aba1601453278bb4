#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardView.h"

namespace Quillmarsh {

ENUM(PostcardPanel, None, LoadingSeries, LoadingReceive, LoadSeriesFail, LoadReceiveFail, SeriesData, ReceiveData,
     NotUnlockSeries, NotReceive)

// The collection: the player's series, and the cards that others have sent. A tab is fetched whenever it is entered.
class PostcardMediator : public ScreenOf<PostcardView> {
public:
    // Of the open collection; cancelled already when there is none.
    static CancellationToken ScreenToken();

    // Above 0 it begins with the received cards, unless the postcard tutorial is pending.
    void Show(int64_t pid);
    // Fetches the selected tab's list anew. One that is shown stays until then.
    void Refresh();
    PostcardPanel CurPanel() const { return _curPanel; }
    void SetCurPanel(PostcardPanel panel);

private:
    void OnLoaded() override;
    void OnDestroy() override;
    void Close();

    void SelectTab(bool isSeries);
    void UpdateMenuData(bool isFirst);
    void ReloadSeriesList();
    Task<> LoadSeries();
    Task<> LoadReceived();
    void ShowFailure(PostcardPanel panel);
    void ShowCounts(const auto& reply);
    void ShowMaskAndDelayRemove(double seconds);

    PostcardPanel _curPanel = PostcardPanel::None;
    bool _isSelectedSeries = true;
    // The selected tab has not shown its list since it was entered.
    bool _firstEnter = true;
    // A late answer could be the other tab's, or show what has changed since.
    CancellationSource _load;
    Subscription _mask;
};

} // namespace Quillmarsh
