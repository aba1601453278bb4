/*
 * Builds materials, fonts and assets with listed fields from sources that hold one element. Fonts
 * and field assets go through FillFrom and a Filler, while a material sets its properties itself,
 * since their names come from the shader. A bad setting is reported in the scope and the others
 * still count; a source without a root gives an empty result.
 */
#include "engine/assets/layouts/SmallAssets.h"
#include "engine/assets/layouts/Values.h"
#include "engine/core/Format.h"
#include "engine/ui/text/SpriteAsset.h"
#include <algorithm>

namespace Engine::Layouts {

namespace {

struct FontChoice {
    FontWeight weight = FontWeight::Regular;
    Held<SpriteAsset> sprites;
    FIELDS(weight, sprites)
};

// True means that there was a root, not that its settings were good: FillRecord reports the bad
// ones and goes on.
bool FillFrom(const Source& source, Value record, Scope& scope) {
    auto root = ReadLayout(source, scope);
    if (!root) return false;
    for (auto& child : root->children) scope.Report(child.place, "an asset holds no objects");
    Filler(scope, nullptr).FillRecord(record, root->settings);
    return true;
}

void SetProperty(Material& material, const Setting& setting, Scope& scope) {
    auto [name, value] = std::tie(setting.name, setting.value);
    if (name.ends_with("Tex")) return material.SetTexture(name, scope.FindAsset<Texture>(value));
    if (!material.Has(name)) throw Error(Format("the shader '{}' has no property '{}'", material.ShaderName(), name));
    // The first character decides: "0.8" is read as numbers, "#2B1B45" and "ink2" as colours.
    if (value.find_first_of("-.0123456789") != 0) return material.SetColor(name, scope.FindColor(value));
    auto numbers = ReadNumbers(value, {1, 2, 3, 4});
    // Pads with zeros, so "0.8" becomes (0.8, 0, 0, 0).
    numbers.resize(4);
    material.SetVector(name, {numbers[0], numbers[1], numbers[2], numbers[3]});
}

} // namespace

Held<Material> BuildMaterial(const Source& source, Scope& scope) {
    Held<Material> material;
    auto root = ReadLayout(source, scope);
    if (!root) return material;
    auto shader = std::ranges::find(root->settings, "shader", &Setting::name);
    // Runs before the other settings, wherever `shader` stands among them. If it throws,
    // `material` stays empty and the loop below sets nothing.
    scope.Try(root->place, [&] { material = Material::Create(shader == root->settings.end() ? "" : shader->value); });
    for (auto& setting : root->settings)
        if (material && setting.name != "shader")
            scope.Try(setting.place, [&] { SetProperty(*material, setting, scope); });
    return material;
}

Held<Font> BuildFont(const Source& source, Scope& scope) {
    FontChoice choice;
    if (!FillFrom(source, {&choice, &ValueTypeOf<FontChoice>()}, scope)) return nullptr;
    return choice.sprites ? Font::FromSprites(choice.sprites) : Font::System(choice.weight);
}

Held<Asset> BuildWithFields(const TypeInfo& type, const Source& source, Scope& scope) {
    auto asset = type.Create<Asset>();
    return FillFrom(source, Value::Of(*asset, type), scope) ? asset : nullptr;
}

} // namespace Engine::Layouts
