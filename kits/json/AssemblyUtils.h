#pragma once
#include "engine/core/TypeRegistry.h"

namespace Orbel::Kit::OstrelSupport::AssemblyUtils {

// The module's classes in their order, each once for every declaration that it carries of this kind or a derived one.
template <class Declaration> Engine::TypeList FindTypesInCurrentAssembly(const Engine::TypeList& module) {
    Engine::TypeList found;
    for (auto& declared : module) {
        for (auto& declaration : declared.declarations)
            if (Engine::DerivesFrom(declaration.type(), typeid(Declaration))) found.push_back(declared);
    }
    return found;
}

} // namespace Orbel::Kit::OstrelSupport::AssemblyUtils
