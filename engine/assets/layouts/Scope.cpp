/*
 * Resolves the names with which a layout reaches outside itself: other layouts, assets, colours
 * and classes. Layouts and assets are sought in the packages in their given order, so the first
 * match wins, and a hit in the front package also enters the address in `_uses`. Named colours and
 * the class prefix come from the front package alone, so the list must not be empty. A failed
 * lookup throws, and Try turns that into an entry of `_errors`.
 */
#include "engine/assets/layouts/Scope.h"
#include "engine/assets/PackageContents.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/core/TypeRegistry.h"
#include "engine/render/Material.h"
#include "engine/scene/Template.h"
#include <algorithm>

namespace Engine::Layouts {

// The prefix goes before the letters are lowered, so "M_Size" keeps its m and becomes "msize".
// SamePlainName has to follow the same steps, or the two would disagree about a name.
std::string PlainName(std::string_view name) {
    if (name.starts_with("m_")) name.remove_prefix(2);
    auto plain = ToLower(name);
    std::erase_if(plain, [](char letter) { return letter == '-' || letter == '_'; });
    return plain;
}

// Called for every field that a setting may mean, so it makes no text.
bool SamePlainName(std::string_view a, std::string_view b) {
    auto next = [](std::string_view& rest) {
        while (rest.starts_with('-') || rest.starts_with('_')) rest.remove_prefix(1);
        // Separators are skipped before this test, so "size_" ends where "size" does.
        if (rest.empty()) return '\0';
        char letter = rest.front();
        rest.remove_prefix(1);
        return letter >= 'A' && letter <= 'Z' ? char(letter + 'a' - 'A') : letter;
    };
    for (auto* name : {&a, &b})
        if (name->starts_with("m_")) name->remove_prefix(2);
    while (true) {
        char letter = next(a);
        if (letter != next(b)) return false;
        if (!letter) return true;
    }
}

Scope::Scope(std::vector<PackageContents*> packages, Purpose purpose)
    : _packages(std::move(packages)), _purpose(purpose) {}

// The result refers into `_layouts`; a std::map does not move its entries, so it stays valid while
// further layouts are added.
const Source& Scope::FindLayout(const std::string& address) {
    if (auto known = _layouts.find(address); known != _layouts.end()) return known->second;
    for (auto* package : _packages) {
        auto* info = package->Find(address, typeid(Template));
        if (!info) continue;
        if (package == _packages.front()) _uses.insert(address);
        // The right side is evaluated first, so a Read that throws leaves no empty entry for the
        // next call to find.
        return _layouts[address] = {info->source, package->Read(*info)};
    }
    throw Error(Format("there is no layout '{}'", address));
}

Held<Asset> Scope::FindAsset(const std::string& address, const std::type_info& type) {
    for (auto* package : _packages) {
        auto* info = package->Find(address, type);
        if (!info) continue;
        if (package == _packages.front()) _uses.insert(address);
        return _purpose == Purpose::Check ? nullptr : package->Load(*info);
    }
    // Comes after the packages, so a packaged material wins over a shader of the same name.
    if (type == typeid(Material) && Material::HasShader(address)) return Material::Create(address);
    throw Error(Format("there is no {} '{}'", TypeName(type), address));
}

Color Scope::FindColor(std::string_view text) const {
    static const std::map<std::string, std::string> always{{"white", "#FFF"}, {"black", "#000"}, {"clear", "#FFF0"}};
    auto words = SplitWords(text);
    auto name = words.empty() ? "" : words[0];
    auto& named = _packages.front()->Colors();
    // For "ink 72%" this looks up "ink", first among the package's colours, so that a package can
    // redefine "white".
    auto color = Color::Parse(named.contains(name) ? named.at(name) : always.contains(name) ? always.at(name) : name);
    if (color && words.size() == 1) return *color;

    bool hasOpacity = words.size() == 2 && words[1].ends_with('%');
    auto percent = hasOpacity ? ParseDouble(words[1].substr(0, words[1].size() - 1)) : std::nullopt;
    if (!color || !percent) throw Error(Format("'{}' is no colour", text));
    return color->WithAlpha(*percent / 100);
}

const TypeInfo& Scope::FindClass(const std::string& name) const {
    auto* type = TypeRegistry::Find(_packages.front()->Name() + "." + name);
    if (!type) type = TypeRegistry::Find(name);
    if (!type) throw Error(Format("there is no class '{}'", name));
    return *type;
}

void Scope::Report(const Place& place, std::string_view message) {
    auto error = Format("{}:{}: {}", place.file, place.line, message);
    if (std::ranges::find(_errors, error) == _errors.end()) _errors.push_back(std::move(error));
}

} // namespace Engine::Layouts
