#pragma once
#include <string>
#include <string_view>

// Paths as texts with slashes. Nothing here looks at the disk.
namespace Engine::Paths {

// With exactly one slash between the two; an empty one is left out.
std::string Join(std::string_view folder, std::string_view name);

// Of "a/b/c.tar.gz": "a/b", "c.tar.gz", "c.tar" and ".gz". Empty where there is none.
std::string Folder(std::string_view path);
std::string Name(std::string_view path);
std::string Stem(std::string_view path);
std::string Extension(std::string_view path);

// Whether a name that came from outside ("a/b.png") leads below any folder it is joined to: it is not empty or
// absolute, and has no "..", backslash or NUL.
bool StaysInside(std::string_view name);
// Join for such a name; raises an Error for one that would not stay inside.
std::string Inside(std::string_view folder, std::string_view name);

} // namespace Engine::Paths
