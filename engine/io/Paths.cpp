/*
 * Joins paths, takes them apart and checks names, by text alone. Stem and Extension build on Name,
 * and Inside is Join behind the check of StaysInside.
 */
#include "engine/io/Paths.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include <algorithm>

namespace Engine::Paths {

std::string Join(std::string_view folder, std::string_view name) {
    if (folder.empty() || name.empty()) return std::string(folder.empty() ? name : folder);
    while (folder.ends_with('/')) folder.remove_suffix(1);
    while (name.starts_with('/')) name.remove_prefix(1);
    // A folder "/" has become empty by now, so "/" and "a" still give "/a".
    return Format("{}/{}", folder, name);
}

std::string Folder(std::string_view path) {
    auto slash = path.rfind('/');
    // Keeps at least one character, so the folder of "/a" is "/" and not empty.
    return slash == path.npos ? "" : std::string(path.substr(0, std::max<size_t>(slash, 1)));
}

// Without a slash, npos + 1 wraps round to 0 and the whole path is the name.
std::string Name(std::string_view path) { return std::string(path.substr(path.rfind('/') + 1)); }

std::string Stem(std::string_view path) {
    auto name = Name(path);
    return name.substr(0, name.rfind('.'));
}

std::string Extension(std::string_view path) { return Name(path).substr(Stem(path).size()); }

bool StaysInside(std::string_view name) {
    if (name.starts_with('/') || name.contains('\\') || name.contains('\0')) return false;
    auto pieces = Split(name, '/');
    // Whole pieces are compared, so "a/b..c" passes. A name such as "./" fails, as it leads to the
    // folder itself.
    return std::ranges::count(pieces, "..") == 0 &&
           std::ranges::any_of(pieces, [](auto& piece) { return !piece.empty() && piece != "."; });
}

std::string Inside(std::string_view folder, std::string_view name) {
    if (!StaysInside(name)) throw Error(Format("The name \"{}\" does not lead to a place inside {}", name, folder));
    return Join(folder, name);
}

} // namespace Engine::Paths
