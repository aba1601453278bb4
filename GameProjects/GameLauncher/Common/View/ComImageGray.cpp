/*
 * Puts one grey material on the pictures and a fixed grey on the texts when enabled. When
 * disabled, the pictures go back to a null material and the texts to their stored colours.
 */
#include "GameLauncher/Common/View/ComImageGray.h"
#include "engine/render/Material.h"
#include "engine/render/Shaders.h"
#include <algorithm>

namespace GameLauncher {
namespace {

constexpr Color TextGray = Color::Rgb(0x646464);

} // namespace

void ComImageGray::AddRawImages(const std::vector<Ref<RawImage>>& rawImages) {
    RawImageGroup.insert(RawImageGroup.end(), rawImages.begin(), rawImages.end());
    // Runs the whole pass again to reach the new pictures; texts that are grey already keep their
    // stored colour.
    if (ActiveAndEnabled()) OnEnable();
}

void ComImageGray::OnEnable() {
    if (!_grayMat) _grayMat = Material::Create(Shaders::Grey);
    _grayMat->SetFloat("_Gamma", Gamma);
    SetMaterials(_grayMat);

    for (auto& text : TextMeshGroup) {
        if (!text) continue;
        // A text listed twice, or met in a second pass, is grey by now; storing that would make
        // grey the colour it returns to.
        if (std::ranges::count(_oriTextColors, text, &TextColor::text) == 0)
            _oriTextColors.push_back({text, text->GetColor()});
        text->SetColor(TextGray);
    }
}

void ComImageGray::OnDisable() {
    SetMaterials(nullptr);
    for (auto& [text, color] : std::exchange(_oriTextColors, {}))
        if (text) text->SetColor(color);
}

void ComImageGray::SetMaterials(const Held<Material>& material) {
    for (auto& image : ImageGroup)
        if (image) image->SetMaterial(material);
    for (auto& image : RawImageGroup)
        if (image) image->SetMaterial(material);
}

} // namespace GameLauncher
