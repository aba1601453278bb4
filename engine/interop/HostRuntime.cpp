/*
 * Keeps one pointer to the current runtime: the latest Install wins, and ending an older
 * subscription leaves the newer runtime in place.
 */
#include "engine/interop/HostRuntime.h"

namespace Engine {
namespace {

HostRuntime* current = nullptr;

} // namespace

Subscription HostRuntime::Install() {
    current = this;
    return Subscription([this] {
        if (current == this) current = nullptr;
    });
}

HostRuntime* HostRuntime::Current() { return current; }

} // namespace Engine
