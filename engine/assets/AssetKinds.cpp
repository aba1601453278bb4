/*
 * Ties each kind of asset to its class, its source folder and the functions that pack and load it,
 * in one table that can be read row by row or by name. The loaders above the table come in two
 * forms: decoders turn a file's bytes into an asset without other assets, while builders get a
 * Scope through which they can fetch the assets they are made of. Several only adapt another
 * function to the pointer types in AssetKind. The order of the rows carries meaning, and so does a
 * row without a loader, which FindAssetKind treats as a kind that cannot be loaded.
 */
#include "engine/assets/AssetKinds.h"
#include "engine/assets/SpriteAtlas.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/layouts/BuildLayout.h"
#include "engine/assets/layouts/SmallAssets.h"
#include "engine/assets/packing/PackArt.h"
#include "engine/assets/packing/PackFigures.h"
#include "engine/assets/packing/PackFiles.h"
#include "engine/assets/packing/PackSounds.h"
#include "engine/assets/packing/PackTexts.h"
#include "engine/assets/packing/PackVariants.h"
#include "engine/media/AudioClip.h"
#include "engine/motion/animator/AnimatorData.h"
#include "engine/motion/skeleton/Rig.h"
#include "engine/render/Texture.h"
#include "engine/render/meshes/Model.h"
#include "engine/ui/text/SpriteAsset.h"
#include <algorithm>

namespace Engine {

using Layouts::Scope;
using Layouts::Source;

namespace {

Held<Asset> DecodeText(std::string bytes, const AssetInfo&) { return std::make_shared<TextAsset>(std::move(bytes)); }
Held<Asset> DecodeSound(std::string bytes, const AssetInfo&) { return AudioClip::Decode(bytes); }
Held<Asset> DecodeFont(std::string bytes, const AssetInfo&) { return Font::FromBytes(bytes); }

Held<Asset> DecodePictureFile(std::string bytes, const AssetInfo& info) {
    // Clamping and mipmaps are the defaults: a picture whose details hold neither word is clamped
    // and has mipmaps, while one with both "repeat" and "sharp" repeats and has none.
    return Texture::Decode(std::move(bytes), {.wrap = info.details.Has("repeat") ? WrapMode::Repeat : WrapMode::Clamp,
                                              .mipmaps = !info.details.Has("sharp")});
}

Held<Asset> BuildSprite(const Source&, const AssetInfo& info, Scope& scope) {
    auto sprite = info.details.As<PackedSprite>();
    // The packer must list the sprite's texture first in uses, because the region is cut from that
    // entry; at(0) makes an empty list fail here.
    return Sprite::Create(scope.FindAsset<Texture>(info.uses.at(0)),
                          {sprite.region, sprite.border, sprite.pivot, sprite.density});
}

Held<Asset> BuildAtlas(const Source&, const AssetInfo& info, Scope& scope) {
    auto atlas = std::make_shared<SpriteAtlas>();
    // The keys are the names from uses, so a sprite is found in the atlas under its own address.
    for (auto& name : info.uses) atlas->Sprites[name] = scope.FindAsset<Sprite>(name);
    return atlas;
}

Held<Asset> BuildRig(const Source& source, const AssetInfo& info, Scope& scope) {
    Json packed = Json::Parse(source.text);
    auto rig = std::make_shared<Rig>(packed["rig"]);
    rig->skins = packed["skins"].As<std::vector<Rig::Skin>>();
    // The packed text carries only the rig and its skins. The picture is a separate asset, and has
    // to be the first one in uses.
    rig->atlas = scope.FindAsset<Texture>(info.uses.at(0));
    return rig;
}

Held<Asset> BuildAnimator(const Source& source, const AssetInfo&, Scope&) {
    return std::make_shared<AnimatorData>(Json::Parse(source.text));
}

Held<Asset> BuildWhole(const Source& source, const AssetInfo& info, Scope& scope) {
    return Layouts::BuildLayout(info.address, source, scope);
}

// Differs from BuildWhole only in the role it passes on.
Held<Asset> BuildPart(const Source& source, const AssetInfo& info, Scope& scope) {
    return Layouts::BuildLayout(info.address, source, scope, Layouts::Role::Part);
}

Held<Asset> BuildMaterial(const Source& source, const AssetInfo&, Scope& scope) {
    return Layouts::BuildMaterial(source, scope);
}

Held<Asset> BuildModel(const Source& source, const AssetInfo& info, Scope&) {
    return LoadModel(info.address, source.text);
}

Held<Asset> BuildFont(const Source& source, const AssetInfo&, Scope& scope) {
    return Layouts::BuildFont(source, scope);
}

// The table needs a plain function pointer, so the class is fixed at compile time here and handed
// on as a run-time type.
template <class T> Held<Asset> BuildWithFields(const Source& source, const AssetInfo&, Scope& scope) {
    return Layouts::BuildWithFields(TypeOf<T>(), source, scope);
}

} // namespace

// Where kinds share an address, a load that names no class gets the one that was packed first.
std::span<const AssetKind> AssetKinds() {
    // Static, because the span and the pointers from FindAssetKind refer to these rows after the
    // call. The atlas row has no folder and no packer, so such assets can only be added by the
    // packer of another kind.
    static const AssetKind kinds[] = {
        {"layout", typeid(Template), "layouts", PackAsIs, nullptr, BuildWhole, true},
        {"part", typeid(Template), "parts", PackAsIs, nullptr, BuildPart, true},
        {"scene", typeid(Template), "scenes", PackAsIs, nullptr, BuildWhole, true},
        {"variants", typeid(Template), "variants", PackVariants},
        {"model", typeid(Template), "models", PackAsIs, nullptr, BuildModel, true},
        {"material", typeid(Material), "materials", PackAsIs, nullptr, BuildMaterial, true},
        {"sprite", typeid(Sprite), "art", PackArt, nullptr, BuildSprite},
        {"atlas", typeid(SpriteAtlas), "", nullptr, nullptr, BuildAtlas},
        {"texture", typeid(Texture), "textures", PackTextures, DecodePictureFile},
        {"font", typeid(Font), "fonts", PackAsIs, nullptr, BuildFont, true},
        {"typeface", typeid(Font), "typefaces", PackTypefaces, DecodeFont},
        {"glyphs", typeid(SpriteAsset), "glyphs", PackAsIs, nullptr, BuildWithFields<SpriteAsset>, true},
        {"figure", typeid(Rig), "figures", PackFigures, nullptr, BuildRig},
        {"movie", typeid(TextAsset), "movies", PackMovies, DecodeText},
        {"sheet", typeid(Texture), "sheets", PackSheets},
        {"animator", typeid(AnimatorData), "animators", PackAsIs, nullptr, BuildAnimator, true},
        {"sound", typeid(AudioClip), "sounds", PackSounds, DecodeSound},
        {"table", typeid(TextAsset), "tables", PackTables, DecodeText},
        {"texts", typeid(TextAsset), "texts", PackTexts},
        {"file", typeid(TextAsset), "files", PackRawFiles, DecodeText},
        {"loose", typeid(void), "loose", PackLooseFiles},
    };
    return kinds;
}

const AssetKind* FindAssetKind(std::string_view name) {
    auto kinds = AssetKinds();
    auto found = std::ranges::find(kinds, name, &AssetKind::name);
    // A row with neither loader counts as unknown: "sheet" is found but gives null, since it can
    // only be packed, while "texture" gives its row.
    return found == kinds.end() || !(found->decode || found->build) ? nullptr : &*found;
}

} // namespace Engine
