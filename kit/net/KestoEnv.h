#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/core/OrderedMap.h"

// Where the game servers are, and the keys that requests to them are signed with.
namespace Kesto::Kit::Environment::KestoEnv {

ENUM(EnvType, DEV, LITE_DEV, TEST, NEW_DEV, NEW_TEST, LITE_TEST, SMALL_DEV, SMALL_TEST, AUDIT, Release)
ENUM(EProjectName, Tarsel, Wenmark, Hollin)

// What a deployment supplies; none of it is built in. A host is a base URL without a closing slash. As a file:
//     {"Key_Test": "...", "Key_Release": "...",
//      "testHosts": {"Tarsel": "https://api-{0}.example.com"}, "auditHosts": {...}, "releaseHosts": {...}}
struct Settings {
    using Hosts = Engine::OrderedMap<EProjectName, std::string>;

    // The second is for AUDIT and Release.
    std::string Key_Test, Key_Release;
    // In a test host, "{0}" stands for the environment's short name.
    Hosts testHosts, auditHosts, releaseHosts;
    FIELDS(Key_Test, Key_Release, testHosts, auditHosts, releaseHosts)
};

// The settings last until the frame is reset. Raises an Error unless the hosts for AUDIT and Release are https, or this
// device.
void Configure(Settings settings);
// Raises an Error that names the file, and changes nothing, when it cannot be read, lacks a key or has an unsafe host.
void Load(const std::string& path);

// By name in any letter case, or by number. Release for anything else.
EnvType GetEnvType(std::string_view text);
// "new-test" for NEW_TEST; empty for Release.
std::string GetEnvShortName(EnvType type);
// Puts the short name in place of every "{0}".
std::string FormatUrl(std::string_view url, EnvType type = EnvType::TEST);

// A host or key that the settings lack raises an Error.
std::string GetServerHost(EProjectName projectName, EnvType type);
std::string GetSignKey(EnvType type);

} // namespace Kesto::Kit::Environment::KestoEnv
