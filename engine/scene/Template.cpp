/*
 * Builds the template's root loose, outside the scene, and tears it down with the template.
 */
#include "engine/scene/Template.h"

namespace Engine {

Template::Template(std::string name) : _root(SceneObject::MakeLoose(name)) { SetName(std::move(name)); }

Template::~Template() { _root->TearDown(); }

} // namespace Engine
