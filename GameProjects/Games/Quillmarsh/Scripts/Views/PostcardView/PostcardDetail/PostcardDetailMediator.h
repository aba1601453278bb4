#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailPageData.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailView.h"

namespace Quillmarsh {

ENUM(ShowPostcardType, SingleSeries, MultiSeries, Receive)

// A postcard at full size, to be looked at, saved as a picture and, while it is unsent, sent through the host.
class PostcardDetailMediator : public ScreenOf<PostcardDetailView> {
public:
    // Raises an Error for a page without copies.
    void Show(PostcardDetailPageData page);

private:
    void OnLoaded() override;
    void OnDisable() override;

    void ShowSingle();
    void ShowCarousel();
    Ref<ListCell> NewCarouselCell(int entry);
    void JudgeCenterIdx();
    bool IsScrolling() const;
    void UpdatePostcardInfo(int entry);
    void ShowGuide();

    void OnClickPreviewBtn();
    void ShowPreviewButtons();
    void EnlargePostcard();
    void ShowEnlarged(bool isEnlarged);
    Task<> SavePostcardScreenShot();

    void SendPostcard();
    Task<> Send(HttpDetailsData copy, CancellationToken token);
    Task<> FlyAway(HttpDetailsData sentCopy, CancellationToken token);

    const std::vector<HttpDetailsData>& Copies() const { return _page.detailsData.list; }
    // The carousel's entries go round and round the copies.
    const HttpDetailsData& CopyAt(int entry) const { return Copies()[entry % Copies().size()]; }
    const HttpDetailsData& CurCardData() const { return CopyAt(_entry); }

    PostcardDetailPageData _page;
    ShowPostcardType _showType = ShowPostcardType::SingleSeries;
    int _entry = 0;
    bool _isPreview = false, _isLoadPicSuccess = false;
};

} // namespace Quillmarsh
