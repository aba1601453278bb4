#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "foundation/FoundationModule.h"
#include <cstdint>

namespace AOT::Resource {

ENUM(ResourceType, RawFile, Texture, AudioClip, VideoClip, Text)

// Where a file lies: among those that came with the program, or below the storage root.
ENUM(LoadModel, Package, Cache)

// What a URL says about its file. A default-made one stands for no file.
struct ResourceInfo {
    // The last piece of the URL's path, escaped.
    std::string Name;
    // "datas/h50999605/song.mp3", relative to the load model's root. URLs with the same path are the same resource.
    std::string FilePath;
    std::string Url;
    // The name without its extension, which an MD5 check takes for the digest.
    std::string Hash;
    // From "size=" in the query; 0 when unknown.
    int64_t Size = 0;
    Resource::LoadModel LoadModel = Resource::LoadModel::Package;
    FIELDS(Name, FilePath, Url, Hash, Size, LoadModel)

    std::string ToString() const { return "Url:" + Url + " Storge:" + FilePath; }
};

// The number in the name of a URL path's cache folder.
int32_t FolderHash(std::string_view path);

} // namespace AOT::Resource
