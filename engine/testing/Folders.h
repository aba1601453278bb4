#pragma once
#include <string>
#include <string_view>

namespace Engine::Testing {

// The project's root, and the folder that this program was built in.
std::string SourceFolder();
std::string BuildFolder();

// A new empty folder that is removed with all it holds.
class TempFolder {
public:
    TempFolder();
    TempFolder(const TempFolder&) = delete;
    ~TempFolder();

    const std::string& Path() const { return _path; }
    std::string operator/(std::string_view name) const { return _path + "/" + std::string(name); }

private:
    std::string _path;
};

} // namespace Engine::Testing
