#pragma once
#include "engine/core/TypeRegistry.h"

namespace Orbel::Kit::OstrelSupport::AssemblyUtils {

// The module's classes in their order, each once for every declaration of one of these kinds that it carries.
template <class... Declaration>
std::vector<const Engine::TypeInfo*> FindTypesInCurrentAssembly(const Engine::TypeList& module) {
    std::vector<const Engine::TypeInfo*> found;
    for (auto& declared : module) {
        for (auto& declaration : declared.declarations)
            if ((std::any_cast<Declaration>(&declaration) || ...)) found.push_back(declared.type);
    }
    return found;
}

} // namespace Orbel::Kit::OstrelSupport::AssemblyUtils
