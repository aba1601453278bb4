#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardEvents.h"
#include "Quillmarsh/Scripts/Utils/KeptDownload.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardStyle.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Quillmarsh {

// The face of a postcard, 702 by 472: the part PostcardFace.
class PostcardDetailItem : public Component {
public:
    // Shows the design 1, 2 or 3 and gives it; none for another number.
    Ref<PostcardStyle> SetStyle(int64_t templateId);
    Ref<PostcardStyle> FirstStyle() const { return _card1; }

    // Shows a copy, in place of the one before and its loads. `loadedFinish` hears whether the picture came.
    // With the `row` of a received copy that is still unopened, it marks the row as opened. The face also plays its
    // song, if it has one, sparkles once all is there, and calls back again when the sparkles have gone.
    void SetDetailData(const HttpDetailsData& copy, bool isPreview, Held<HttpReceivedData> row = {},
                       std::function<void(bool)> loadedFinish = {});
    void LoadWeather(const std::string& address) {
        if (_currentStyle) _currentStyle->LoadWeather(address);
    }
    // Starts the sparkles afresh.
    void PlayDrawPostcardAnim();

    FIELDS(_card1, _card2, _card3, _loading, _drawEffect)

private:
    void OnEnable() override;
    void OnDisable() override;

    Task<> Load(std::string pictureUrl, Held<HttpReceivedData> row, std::function<void(bool)> loadedFinish,
                CancellationToken token);
    Task<> PlaySnippet(std::string url, CancellationToken token);
    void OnPreviewPostcardInfoEvent(const PreviewPostcardInfoEvent& event);
    bool ShowsAddress(bool isPreview) const { return !isPreview || _status != PostcardStatus::Unsent; }

    Ref<PostcardStyle> _card1, _card2, _card3, _currentStyle;
    Ref<SceneObject> _loading;
    Ref<ParticleSystem> _drawEffect;

    int64_t _status = PostcardStatus::Unsent;
    KeptDownload _snippetDownload;
    Held<AudioClip> _snippet;
    CancellationSource _loads;
    Subscription _previews;
};

} // namespace Quillmarsh
