#pragma once
#include "engine/core/TypeInfo.h"
#include <any>

namespace Engine {

// A class and what its module declares about it: its context and order, its view's address, its message action.
struct DeclaredType {
    const TypeInfo* type;
    std::vector<std::any> declarations;

    // The first declaration of this kind, or null.
    template <class D> const D* Find() const {
        for (auto& declaration : declarations)
            if (auto* found = std::any_cast<D>(&declaration)) return found;
        return nullptr;
    }
};

// A class may complete what is declared about it: static D Declared(D given), or Declared() where nothing is.
template <class T, class... D> DeclaredType Declare(D... declarations) {
    if constexpr (requires { T::Declared(declarations...); })
        return {&TypeOf<T>(), {std::any(T::Declared(std::move(declarations)...))}};
    else
        return {&TypeOf<T>(), {std::any(std::move(declarations))...}};
}

// The classes of one module, in order. Each module has one function that answers a static list, made of lists and of
// classes about which there is more to say:
//     static const TypeList types{WidgetTypes(), Types<HomeView, HomeMediator>(), Declare<ShopModel>(model)};
struct TypeList : std::vector<DeclaredType> {
    TypeList() = default;
    TypeList(DeclaredType one) { push_back(std::move(one)); }
    TypeList(std::initializer_list<TypeList> parts) {
        for (auto& part : parts) insert(end(), part.begin(), part.end());
    }
};

// Each with the same declarations, mostly none.
template <class... T, class... D> TypeList Types(const D&... declarations) {
    return {TypeList(Declare<T>(declarations...))...};
}

// The lists of the modules that the program has put together: where layouts and the launcher find classes by name.
namespace TypeRegistry {

// The list must last as long as the program. Adding it again changes nothing.
void Add(const TypeList& module);

// By full name ("GameLauncher.Main", with or without ", Module" behind it), else by simple name. Null when there is
// none; raises an Error when a simple name fits several.
const TypeInfo* Find(std::string_view name);

// Null when no list has the class.
const DeclaredType* Find(const std::type_info& type);

template <class D> const D* Declaration(const std::type_info& type) {
    auto* declared = Find(type);
    return declared ? declared->Find<D>() : nullptr;
}

} // namespace TypeRegistry

} // namespace Engine
