#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// A camp's leader in the rings of its land, over the camp's name and a few words: the layout part CampCard.
class CampCard : public Component {
public:
    // LanguageKey::YourPersonalities or Personalities.
    using Words = std::array<const char*, 16>;

    Ref<Image> HeadImage, CatImage;
    Ref<Text> ResultText, TipText;
    FIELDS(HeadImage, CatImage, ResultText, TipText)

    // Calls back when both pictures have come, or failed to.
    void Show(ZorvikDefines::EnumMBTIType camp, const Words& words, std::function<void()> onLoaded);
};

} // namespace Zorvik
