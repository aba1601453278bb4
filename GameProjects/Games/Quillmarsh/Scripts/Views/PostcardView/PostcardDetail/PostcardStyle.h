#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// A design of a postcard: the part PostcardStyle.
class PostcardStyle : public Component {
public:
    // The card's corners.
    Ref<Transform> BottomLeft, TopRight;
    Ref<Text> Lyric;
    // The address block, and what it holds.
    Ref<SceneObject> UserInfo;
    Ref<Text> FromText, Nickname, City, Date;
    Ref<RawImage> Portrait;
    Ref<Image> Weather;
    Ref<Transform> Postmark;
    // Lines take the address's place while that is hidden.
    Ref<Image> AddressLines;
    // The picture, and what stands in for it until it has come.
    Ref<RawImage> LoadSuccess;
    Ref<SceneObject> LoadHole;
    Ref<Image> FrameImage;
    FIELDS(BottomLeft, TopRight, Lyric, UserInfo, FromText, Nickname, City, Date, Portrait, Weather, Postmark,
           AddressLines, LoadSuccess, LoadHole, FrameImage)

    // Writes whom the copy went to or came from; placeholders while it is unsent.
    void SetAddress(const HttpDetailsData& copy, CancellationToken token);
    // Takes the address of a sprite; clouds for one that is empty or unknown.
    void LoadWeather(const std::string& address);

    void ShowAddress(bool isShown);
    // Fading in ends with the postmark being stamped.
    void FadeAddress(bool isShown);

private:
    void OnDisable() override;
};

} // namespace Quillmarsh
