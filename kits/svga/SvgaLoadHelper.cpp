/*
 * Turns the addresses of a movie and its pictures, or a folder on disk, into a handle that gathers
 * the loaded parts. The package path picks a language prefix, tells the handle how many parts to
 * expect, then starts one asynchronous load for each; they report to the handle in whatever order
 * they finish. The folder path reads the files inside the call and fills the handle's data
 * directly.
 */
#include "kits/svga/SvgaLoadHelper.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/media/Pictures.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"

namespace AOT::SvgaAtlasPlayer::SvgaLoadHelper {
namespace {

constexpr auto Tag = "SvgaLoadHelper";

Held<SvgaLoadHandle> Failed() { return std::make_shared<SvgaLoadHandle>(); }

bool Contains(const std::string& packageName, const std::string& address) {
    if (packageName.empty()) return Assets::Contains(address);
    auto package = Assets::FindPackage(packageName);
    return package && package->Contains(address);
}

// `report` gets an empty pointer when the load has failed, and nothing once the handle is disposed.
template <class T>
void LoadPart(const Held<SvgaLoadHandle>& handle, const std::string& packageName, const std::string& address,
              std::function<void(SvgaLoadHandle&, Held<T>)> report) {
    auto package = Assets::FindPackage(packageName);
    // A named package that is missing reports its failure inside this call, so the handle still
    // hears of a part that it counts.
    if (!package && !packageName.empty()) return report(*handle, nullptr);
    AssetHandle part = package ? package->LoadAsync<T>(address) : Assets::LoadAsync<T>(address);
    handle->AddAssetHandle(part);
    // Holds the handle weakly, so a pending part does not keep a dropped handle alive.
    part.OnCompleted([weak = std::weak_ptr(handle), report](const AssetHandle& loaded) {
            if (auto owner = weak.lock()) report(*owner, loaded.Get<T>());
        })
        .Detach();
}

// Extensions match in any case; of several ".svga" files the last one listed wins.
SvgaData ReadFiles(const std::vector<std::string>& paths) {
    SvgaData data;
    for (auto& path : paths) {
        auto extension = ToLower(Paths::Extension(path));
        if (extension == ".svga") data.svga = Files::Read(path);
        if (extension != ".png") continue;
        auto key = Paths::Stem(path);
        // "Road00.svga_0.png" gets the key "Road00.svga_0", as in WithAtlas. The throw on a second
        // picture of that name comes before LoadDirectory has stored data or set success.
        if (!data.textures.Add(key, Texture::Create(DecodePicture(Files::Read(path)))))
            throw Error("Two pictures have the name " + key);
    }
    return data;
}

} // namespace

bool checkLoadDataCorrect(const SvgaLoadData& loadData) {
    if (!loadData.svga.empty() && !loadData.images.empty()) return true;
    Log::Warning("[SvgaLoadHelper] loadData or loadData.svga or loadData.images is null!");
    return false;
}

Held<SvgaLoadHandle> LoadAssetPackage(const SvgaLoadData& loadData, bool isLanguage, const std::string& packageName) {
    if (!checkLoadDataCorrect(loadData)) return Failed();
    std::string language = isLanguage ? Languages::Instance()->CurLang() : "";
    // With "en" and "Road00.svga" this looks for "en_Road00.svga". Only the movie is looked up;
    // the pictures follow its language unchecked.
    if (std::string location = language + "_" + loadData.svga; isLanguage && !Contains(packageName, location)) {
        Log::Error(Tag, "Failed to load asset ! The location is invalid :", location);
        language = Languages::GetDefaultLanguageStr();
    }
    return LoadAssetPackage(loadData, language, packageName);
}

Held<SvgaLoadHandle> LoadAssetPackage(const SvgaLoadData& loadData, const std::string& language,
                                      const std::string& packageName) {
    Held<SvgaLoadHandle> handle = std::make_shared<SvgaLoadHandle>();
    handle->isSuccess = true;
    // Must precede the first LoadPart, which may report at once. A movie with one atlas counts 2.
    handle->SetLoadCount(int(loadData.images.size()) + 1);
    std::string prefix = language.empty() ? "" : language + "_";
    // A missing movie is reported as empty text, so that its part is still counted.
    LoadPart<TextAsset>(handle, packageName, prefix + loadData.svga, [name = loadData.svga](auto& into, auto file) {
        into.SetSvga(name, file ? file->Text() : "");
    });
    for (auto& [key, location] : loadData.images) {
        LoadPart<Texture>(handle, packageName, prefix + location,
                          [key, location](auto& into, auto texture) { into.SetTextures(location, key, texture); });
    }
    return handle;
}

Held<SvgaLoadHandle> LoadDirectory(const std::string& directory) {
    Held<SvgaLoadHandle> handle = Failed();
    Guard([&] {
        if (!Files::FolderExists(directory)) return Log::Error(Tag, "LoadDirectory " + directory + " not Exist!");
        auto paths = Files::List(directory);
        if (paths.empty()) return Log::Error(Tag, "LoadDirectory " + directory + " not files");
        handle->svgaData = ReadFiles(paths);
        // Comes last, so that an early return or an error leaves the handle as Failed() made it.
        handle->isSuccess = true;
    });
    return handle;
}

} // namespace AOT::SvgaAtlasPlayer::SvgaLoadHelper
