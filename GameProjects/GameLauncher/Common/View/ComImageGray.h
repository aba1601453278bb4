#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// Greys a set of pictures and texts while it is enabled: the look of something locked.
class ComImageGray : public Component {
public:
    // Above 1 the pictures' grey is darker.
    float Gamma = 1;
    std::vector<Ref<Image>> ImageGroup;
    std::vector<Ref<RawImage>> RawImageGroup;
    std::vector<Ref<Text>> TextMeshGroup;

    bool IsGray() const { return Enabled(); }
    void SetGray(bool isGray) { SetEnabled(isGray); }
    void AddRawImages(const std::vector<Ref<RawImage>>& rawImages);

    FIELDS(Gamma, ImageGroup, RawImageGroup, TextMeshGroup, _oriTextColors)

private:
    struct TextColor {
        Ref<Text> text;
        Color color;
        FIELDS(text, color)
    };

    void OnEnable() override;
    void OnDisable() override;
    void SetMaterials(const Held<Material>& material);

    // A field, so that a copy made while it is grey finds its way back too.
    std::vector<TextColor> _oriTextColors;
    Held<Material> _grayMat;
};

} // namespace GameLauncher
