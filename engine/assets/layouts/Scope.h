#pragma once
#include "engine/core/Color.h"
#include "engine/core/TypeInfo.h"
#include <map>
#include <set>
#include <vector>

namespace Engine {
class PackageContents;
}

namespace Engine::Layouts {

struct Source {
    std::string file, text;
};

struct Place {
    std::string file;
    int line = 0;
};

// Names in layouts are compared in this form: "m_FontSize", "_fontSize" and "font-size" are all "fontsize".
std::string PlainName(std::string_view name);
bool SamePlainName(std::string_view a, std::string_view b);

// What one layout, or another asset that is put together from others, can name outside itself, and where its errors
// gather.
class Scope {
public:
    enum class Purpose { Build, Check };

    // The layout's own package comes first.
    Scope(std::vector<PackageContents*> packages, Purpose purpose);

    // A name that leads nowhere raises an Error. A check loads nothing, and gets empty assets.
    const Source& FindLayout(const std::string& address);
    // The name of a shader gives a new material.
    Held<Asset> FindAsset(const std::string& address, const std::type_info& type);
    template <class T> Held<T> FindAsset(const std::string& address) { return FindAsset(address, typeid(T)).As<T>(); }
    // "#2B1B45", "ink" or "ink 72%".
    Color FindColor(std::string_view text) const;
    // A class in the namespace that is named like the package wins over others of its name.
    const TypeInfo& FindClass(const std::string& name) const;

    void Report(const Place& place, std::string_view message);
    // Reports what the step raises, so that the rest of the layout still stands.
    template <class F> void Try(const Place& place, F&& step) {
        try {
            step();
        } catch (const std::exception& error) {
            Report(place, error.what());
        }
    }

    // "file:line: message", each once.
    const std::vector<std::string>& Errors() const { return _errors; }
    // The addresses that were found in its own package.
    const std::set<std::string>& Uses() const { return _uses; }

private:
    std::vector<PackageContents*> _packages;
    Purpose _purpose;
    std::vector<std::string> _errors;
    std::set<std::string> _uses;
    // One that is used many times is read once.
    std::map<std::string, Source> _layouts;
};

} // namespace Engine::Layouts
