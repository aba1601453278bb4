#pragma once
#include "engine/server/LoopbackServer.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// Serves packed packages as /PLATFORM/PACKAGE/VERSION/FILE, where PLATFORM is Android, iOS, WebGL or PC.
class Cdn {
public:
    // Serves the folders in `contentFolder` as the packages of their names, under whatever version is asked for.
    explicit Cdn(const std::string& contentFolder);

    // "http://127.0.0.1:PORT".
    std::string Address() const { return http.Address(); }

    // From now on the package is what this folder holds: under one version, or under all.
    void Publish(const std::string& package, const std::string& folder, const std::string& version = {});
    // Any other file, such as a picture, a song or a table. Answers its URL.
    std::string Upload(const std::string& name, std::string bytes);

    LoopbackServer http;
};

} // namespace StandIns
