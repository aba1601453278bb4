/*
 * Keeps one index of the declared classes, which Add fills and both Find functions read. The index
 * copies nothing: it points into the lists given to Add and into the names that TypeInfo stores.
 * It has no lock, so Add must not run at the same time as any other call here.
 */
#include "engine/core/TypeRegistry.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include <map>
#include <typeindex>

namespace Engine::TypeRegistry {

namespace {

struct Index {
    std::map<std::type_index, const DeclaredType*> byType;
    std::map<std::string_view, const TypeInfo*> byFullName;
    std::multimap<std::string_view, const TypeInfo*> byName;
};

Index& Known() {
    // Made on first use, so that static initialisers may call Add, and never deleted.
    static auto& index = *new Index;
    return index;
}

} // namespace

void Add(const TypeList& module) {
    for (auto& declared : module) {
        // The first declaration of a class wins. Skipping the rest also keeps its simple name from
        // being entered twice, which Find would take for two classes.
        if (!Known().byType.emplace(declared.type->native, &declared).second) continue;
        Known().byFullName.emplace(declared.type->FullName(), declared.type);
        Known().byName.emplace(declared.type->Name(), declared.type);
    }
}

const TypeInfo* Find(std::string_view name) {
    name = Trim(name.substr(0, name.find(',')));
    // The full name goes first, so a class outside any namespace is found even if others share its
    // simple name.
    if (auto found = Known().byFullName.find(name); found != Known().byFullName.end()) return found->second;
    auto [first, end] = Known().byName.equal_range(name);
    if (first == end) return nullptr;
    if (auto second = std::next(first); second != end)
        throw Error(Format("{} may be {} or {}", name, first->second->FullName(), second->second->FullName()));
    return first->second;
}

const DeclaredType* Find(const std::type_info& type) {
    auto found = Known().byType.find(type);
    return found == Known().byType.end() ? nullptr : found->second;
}

} // namespace Engine::TypeRegistry
