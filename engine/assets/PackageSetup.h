#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Shared.h"

namespace Engine {

// Where a package's files come from. Simulated and Web read the program's packaged folder, Offline a given folder,
// Host a server, through the cache folder. Custom is for packages that are not initialised from files.
ENUM(PlayMode, Simulated, Offline, Host, Web, Custom)

// The addresses of a package's files on a server. After a failure the other one is tried.
class IRemoteServices {
public:
    virtual ~IRemoteServices() = default;
    virtual std::string GetRemoteMainURL(const std::string& fileName) const = 0;
    virtual std::string GetRemoteFallbackURL(const std::string& fileName) const = 0;
};

struct PackageSetup {
    PlayMode mode = PlayMode::Simulated;
    // Offline: the package's own folder.
    std::string folder;
    // Host.
    std::shared_ptr<IRemoteServices> remote;
};

} // namespace Engine
