#pragma once
#include "engine/assets/layouts/Node.h"
#include "engine/scene/Template.h"

// content/LAYOUTS.md describes the format.
namespace Engine::Layouts {

enum class Role {
    Whole,
    // Made for other layouts to use: it may bind fields of classes that only they have.
    Part,
};

// Errors gather in the scope, and what they concern is left out. Empty when not even the root could be read.
Held<Template> BuildLayout(const std::string& name, const Source& source, Scope& scope, Role role = Role::Whole);

} // namespace Engine::Layouts
