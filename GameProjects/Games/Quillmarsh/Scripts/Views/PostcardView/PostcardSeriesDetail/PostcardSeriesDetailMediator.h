#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/Views/Common/NetworkErrorPanel.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "engine/ui/controls/RecyclingList.h"

namespace Quillmarsh {

class PostcardSeriesDetailView : public PopUpBaseView {
public:
    Ref<Text> SeriesNameText, DescText;
    Ref<Quillmarsh::NetworkErrorPanel> NetworkErrorPanel;
    Ref<SceneObject> LoadingGroup;
    Ref<RecyclingList> CardList;
    FIELDS_OF(PopUpBaseView, SeriesNameText, DescText, NetworkErrorPanel, LoadingGroup, CardList)
};

// The cards of one series, owned or not. A tap on an owned one opens its copies.
class PostcardSeriesDetailMediator : public PopUpOf<PostcardSeriesDetailView> {
public:
    enum class EShowStatus { Loading, LoadFail, LoadSuccess };

    void Show(int64_t seriesId, const std::string& name);
    void ChangeShowStatus(EShowStatus status);

private:
    void OnOpen() override;
    void ReloadPostcardList();
    // An update that fails leaves what shows.
    Task<> Fetch(bool isUpdate);
    void ShowSeries(const HttpSeriesDetailResponse& series);
    Ref<ListCell> RenderItem(int index);
    Task<> OpenPostcardDetailsBoard(HttpSeriesDetailData card);

    static constexpr auto Tag = "PostcardSeriesDetailMediator";

    int64_t _seriesId = 0;
    std::vector<HttpSeriesDetailData> _cards;
};

} // namespace Quillmarsh
