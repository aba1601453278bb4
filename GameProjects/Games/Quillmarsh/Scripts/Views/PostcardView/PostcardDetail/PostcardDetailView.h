#pragma once
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardCellParts.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailItem.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/controls/RecyclingList.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

class PostcardDetailView : public BaseView {
public:
    Ref<CanvasGroup> Mask;

    // Holds all from here to the single card. The enlarged and the sent card take its place.
    Ref<SceneObject> Page;
    Ref<LyricsPointerHandler> CloseButton;
    Ref<SceneObject> Tips, CommonButtonGroup, PreviewHolder, SendGroup;
    Ref<Text> MultiCardNum;
    Ref<LyricsPointerHandler> PreviewButton, NotPreviewButton, DownloadButton, EnlargeButton, SendButton;
    Ref<PostcardShowItem> SendRewardItem;
    // Several copies are swiped through; one lies still.
    Ref<RecyclingList> PostcardList;
    Ref<PostcardDetailItem> SeriesAndReceivePostcard;

    Ref<PostcardDetailItem> EnlargeGroup;
    Ref<LyricsPointerHandler> EnlargeCloseButton;

    Ref<SceneObject> SendPostcardGroup;
    Ref<PostcardDetailItem> SendPostcard;
    Ref<ParticleSystem> SendEffect;

    // Swallows all touches.
    Ref<SceneObject> ControlMask;

    FIELDS(Mask, Page, CloseButton, Tips, CommonButtonGroup, PreviewHolder, SendGroup, MultiCardNum, PreviewButton,
           NotPreviewButton, DownloadButton, EnlargeButton, SendButton, SendRewardItem, PostcardList,
           SeriesAndReceivePostcard, EnlargeGroup, EnlargeCloseButton, SendPostcardGroup, SendPostcard, SendEffect,
           ControlMask)

    // Out of sight and of reach, but its cards go on loading and playing.
    void SetPageVisible(bool isVisible);
    // A PNG of the card in the middle, as it looks now.
    std::string CaptureScreenshot() const;
    // The card shrinks into a burst; ends when the backdrop has faded after that.
    Task<> PlaySendAnimate(CancellationToken token);
};

} // namespace Quillmarsh
