/*
 * Works out from a URL where its file is kept and what is known about it. GetRawFileInfo parses
 * the URL and builds the record from the escaped path, whose hash names the folder, and from a
 * size in the query. GetResourceInfo calls it too, but keeps or finds the record in _resourceInfos
 * under its file path.
 */
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Paths.h"
#include "engine/io/Url.h"
#include "foundation/Log.h"
#include "foundation/Resource/ResourceManager.h"

namespace AOT::Resource {
namespace {

// With "." and ".." resolved, so that neither can become a file's name.
std::string EscapedPath(const Url& url) {
    std::vector<std::string> pieces;
    auto written = Split(Url::Escape(ReplaceAll(url.path, "\\", "/")).substr(1), '/');
    for (auto& piece : written) {
        // "/a/b/../c.png" becomes "/a/c.png", and a ".." at the root is dropped. A "." or ".." at
        // the very end leaves a closing slash, so "/a/b/.." gives "/a/".
        if (piece == ".." && !pieces.empty()) pieces.pop_back();
        if (piece != "." && piece != "..")
            pieces.push_back(piece);
        else if (&piece == &written.back())
            pieces.emplace_back();
    }
    return "/" + Join(pieces, "/");
}

// "data:…" or "jar:file://…": a URI, but none with a host and a path.
bool IsOpaque(std::string_view url) {
    // A "/", "?", "#" or space before the first colon means that there is no scheme, as in
    // "a/b:c".
    size_t colon = url.find_first_of(":/?# ");
    return colon > 0 && colon != url.npos && url[colon] == ':' && !url.substr(colon).starts_with("://");
}

} // namespace

ResourceInfo ResourceManager::GetResourceInfo(const std::string& url, bool bCreate) {
    auto info = GetRawFileInfo(url);
    // Replaces a record already kept under the same file path.
    if (bCreate) return _resourceInfos[info.FilePath] = info;
    auto known = _resourceInfos.find(info.FilePath);
    return known == _resourceInfos.end() ? ResourceInfo() : known->second;
}

ResourceInfo ResourceManager::GetRawFileInfo(const std::string& url, const std::string& folder) {
    if (url.empty() || IsOpaque(url)) return {};
    auto parts = Engine::Url::Parse(url);
    // Unlike an empty URL or one of another scheme, which give an empty record, a malformed one
    // throws.
    if (!parts) throw Error("Invalid URI: " + Engine::Url::WithoutQuery(url));
    if (!parts->IsWeb() && parts->scheme != "file" && parts->scheme != "jar") return {};

    auto path = EscapedPath(*parts);
    auto name = Paths::Name(path);
    if (name.empty()) return {};
    return {.Name = name,
            .FilePath = Paths::Join(folder, Format("h{}/{}", FolderHash(path), name)),
            .Url = url,
            .Hash = Paths::Stem(name),
            .Size = GetSize(url, url.find('?')),
            .LoadModel = Resource::LoadModel::Cache};
}

int ResourceManager::GetSize(const std::string& input, size_t idx, const std::string& dbName) {
    // Also takes a longer key that ends in "size".
    constexpr std::string_view key = "size=";
    std::optional<int> size;
    // Without a "?" idx is npos, so nothing is found and the size is 0. "?size=12&v=3" gives 12.
    if (size_t found = input.find(key, idx); found != input.npos) {
        auto value = input.substr(found + key.size());
        size = ParseInt(value.substr(0, value.find('&')));
    }
    if (!size && !dbName.empty())
        Log::Error("ResourceManager", "Get FileSize Failed:", dbName, Engine::Url::WithoutQuery(input));
    return size.value_or(0);
}

int32_t FolderHash(std::string_view path) {
    uint32_t sums[] = {5381, 5381};
    auto units = ToUtf16(path);
    // Even and odd UTF-16 units feed separate sums, up to the first zero unit. The sums wrap at 32
    // bits. The result names folders, so other arithmetic would look for files elsewhere.
    for (size_t i = 0; i < units.size() && units[i]; i++) sums[i % 2] = (sums[i % 2] * 33) ^ units[i];
    return int32_t(sums[0] + sums[1] * 1566083941u);
}

} // namespace AOT::Resource
