#pragma once
#include "kits/svga/SvgaLoadHandle.h"

namespace AOT::SvgaAtlasPlayer {

// The addresses of a movie and of its pictures.
struct SvgaLoadData {
    // As content is packed: "Road00.svga" has the one atlas "Road00.svga_0".
    static SvgaLoadData WithAtlas(const std::string& movie) { return {movie, movie + "_0", movie + "_0"}; }

    SvgaLoadData(std::string movie, OrderedMap<std::string, std::string> pictures)
        : svga(std::move(movie)), images(std::move(pictures)) {}
    SvgaLoadData(std::string movie, std::string imageName, std::string imageResName)
        : SvgaLoadData(std::move(movie), {{std::move(imageName), std::move(imageResName)}}) {}

    std::string svga;
    // From the image key to the address.
    OrderedMap<std::string, std::string> images;
};

// Every load gives a handle, which completes after a failure too. The empty package name is the default package.
namespace SvgaLoadHelper {

// With isLanguage, the addresses begin with the current language and "_"; with the default language when the package
// has no such movie.
Held<SvgaLoadHandle> LoadAssetPackage(const SvgaLoadData& loadData, bool isLanguage = false,
                                      const std::string& packageName = {});
// The empty language is none.
Held<SvgaLoadHandle> LoadAssetPackage(const SvgaLoadData& loadData, const std::string& language,
                                      const std::string& packageName);
// Without this one, a literal would be taken for a bool.
inline Held<SvgaLoadHandle> LoadAssetPackage(const SvgaLoadData& loadData, const char* language,
                                             const std::string& packageName) {
    return LoadAssetPackage(loadData, std::string(language), packageName);
}

// The folder's ".svga" file, and its ".png" files under their bare names. Complete when the call returns.
Held<SvgaLoadHandle> LoadDirectory(const std::string& directory);

// Warns when there is no movie or no picture.
bool checkLoadDataCorrect(const SvgaLoadData& loadData);

} // namespace SvgaLoadHelper

} // namespace AOT::SvgaAtlasPlayer
