#pragma once
#include "engine/core/Enum.h"

namespace Engine {

ENUM(Reachability, NotReachable, Carrier, LocalNetwork)

struct DeviceFacts {
    std::string operatingSystem;
    std::string model;
    // Stays the same for one installation, and tells nothing about the machine.
    std::string uniqueId;
    int memoryMegabytes = 0;
    int processorCount = 0;
};

// Any thread may ask. The player and tests set, on the main thread; that is undone when the frame is reset.
namespace Device {

DeviceFacts Facts();
void SetFacts(DeviceFacts facts);

// LocalNetwork at first. Setting NotReachable also breaks off the web requests that are under way.
Reachability Network();
void SetNetwork(Reachability network);

} // namespace Device

} // namespace Engine
