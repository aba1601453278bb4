#pragma once
#include "engine/interop/HostProxy.h"
#include "standins/StandInsModule.h"
#include <algorithm>

namespace StandIns {

template <size_t N> struct GameInterface {
    static constexpr std::string_view Package = "com.zv.libostrel.callback.";
    char name[Package.size() + N];

    consteval GameInterface(const char (&text)[N]) { std::ranges::copy(text, std::ranges::copy(Package, name).out); }
};

// A listener or callback of the game's, as a method of the host gets it: GameObject<"IPluginCallback">.
template <GameInterface Class> struct GameObject {
    static constexpr const char* Interface = Class.name;
    std::shared_ptr<HostProxy> proxy;
};

} // namespace StandIns
