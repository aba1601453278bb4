#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Enum.h"
#include "engine/core/Error.h"
#include "engine/core/TypeInfo.h"

namespace GameLauncher {

// The member of exactly that name; raises an Error for any other text.
template <NamedEnum E> E EnumNamed(const std::string& name) {
    if (auto member = ParseEnum<E>(name)) return *member;
    throw Error("\"" + name + "\" is no member of " + TypeName(typeid(E)));
}

} // namespace GameLauncher
