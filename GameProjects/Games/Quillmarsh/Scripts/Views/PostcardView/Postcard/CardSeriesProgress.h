#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// How much of a series is collected, beside its gift; a badge once that is claimed.
class CardSeriesProgress : public Component {
public:
    Ref<LyricsPointerHandler> GiftBtn;
    FIELDS(GiftBtn, _progressGroup, _progressBar, _progressText, _giftFX, _giftBtnImage, _completed)

    void SetBaseData(const HttpSeriesListData& series);
    // The plain gift, the one that shines, or the badge.
    void UpdateVisible(const HttpSeriesListData& series);
    // The badge takes the bar's place.
    void PlayCompletedAnim();

private:
    Ref<CanvasGroup> _progressGroup, _completed;
    Ref<Image> _progressBar, _giftBtnImage;
    Ref<Text> _progressText;
    Ref<SceneObject> _giftFX;
};

} // namespace Quillmarsh
