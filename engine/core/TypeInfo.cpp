/*
 * Gives classes readable names, walks their bases at run time and makes objects from a TypeInfo.
 * MakeNames builds both names of a class once and NamesOf keeps them, so TypeName and FullTypeName
 * hand out references to stored strings. CreateAs checks the base before it makes anything, and
 * uses the names in its errors.
 */
#include "engine/core/TypeInfo.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include <cxxabi.h>
#include <mutex>
#include <typeindex>
#include <unordered_map>

namespace Engine {

namespace {

struct Names {
    std::string simple, full;
};

Names MakeNames(const std::type_info& type) {
    // __cxa_demangle allocates with malloc, hence free. It answers null on failure, and the raw
    // name is used then.
    std::unique_ptr<char, decltype(&std::free)> plain(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                      std::free);
    std::string full =
        ReplaceAll(ReplaceAll(plain ? plain.get() : type.name(), "(anonymous namespace)::", ""), "::", ".");
    size_t start = 0;
    int depth = 0;
    for (size_t i = 0; i < full.size(); ++i) {
        // Dots inside template arguments do not count: "A.B<C.D>" gives "B<C.D>".
        depth += (full[i] == '<') - (full[i] == '>');
        if (full[i] == '.' && depth == 0) start = i + 1;
    }
    return {full.substr(start), full};
}

// Errors are described on any thread, and in the destructors of statics.
const Names& NamesOf(const std::type_info& type) {
    // Neither is ever deleted, so both outlive every static that might still ask for a name.
    static auto& mutex = *new std::mutex;
    static auto& known = *new std::unordered_map<std::type_index, Names>;
    std::lock_guard lock(mutex);
    auto found = known.find(type);
    // References into an unordered_map survive its growth, so the result may be used after the
    // lock is gone. MakeNames runs before the entry is made; if it throws, no empty one stays
    // behind.
    return found != known.end() ? found->second : known[type] = MakeNames(type);
}

} // namespace

const std::string& TypeName(const std::type_info& type) { return NamesOf(type).simple; }
const std::string& FullTypeName(const std::type_info& type) { return NamesOf(type).full; }

// The language cannot tell this without an object, but the type records of the Itanium ABI list the bases.
bool DerivesFrom(const std::type_info& type, const std::type_info& base) {
    if (type == base) return true;
    if (auto* single = dynamic_cast<const abi::__si_class_type_info*>(&type))
        return DerivesFrom(*single->__base_type, base);
    if (auto* several = dynamic_cast<const abi::__vmi_class_type_info*>(&type)) {
        // The record declares its array with one element and the real count beside it, so the span
        // is built from a pointer.
        for (auto& parent : std::span(+several->__base_info, several->__base_count))
            if (DerivesFrom(*parent.__base_type, base)) return true;
    }
    // A class without bases ends the recursion here.
    return false;
}

std::shared_ptr<Shared> TypeInfo::CreateAs(const std::type_info& base) const {
    if (!Engine::DerivesFrom(native, base)) throw Error(Format("{} is no {}", FullName(), TypeName(base)));
    if (!create) throw Error(Format("{} cannot be made without arguments", FullName()));
    return create();
}

} // namespace Engine
