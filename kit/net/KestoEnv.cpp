/*
 * Keeps one set of server settings for the whole program and tells from it which host and which
 * signing key belong to an environment. Load reads a file and passes it to Configure, which checks
 * the audit and release addresses before it replaces the set, so a refusal leaves the earlier
 * settings in place. Hosts and keys can be asked for only after that; the functions for
 * environment names need no settings.
 */
#include "kit/net/KestoEnv.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/OnNextReset.h"
#include "engine/io/Url.h"

namespace Kesto::Kit::Environment::KestoEnv {

using namespace Engine;

namespace {

Settings current;

// The users' tokens go there.
void RequireSafe(const Settings::Hosts& hosts) {
    for (auto& [project, host] : hosts) {
        auto url = Url::Parse(host);
        if (!url || !(url->scheme == "https" || url->IsLoopback()))
            throw Error(Format("The address of {} must begin with https", project));
    }
}

} // namespace

void Configure(Settings settings) {
    RequireSafe(settings.auditHosts);
    RequireSafe(settings.releaseHosts);
    current = std::move(settings);
    OnNextReset([] { current = {}; });
}

void Load(const std::string& path) {
    auto text = Files::ReadText(path);
    try {
        Configure(ReadJson<Settings>(text, JsonRules::Strict));
    } catch (const Error& error) {
        throw Error(Format("Cannot use the server settings in {}: {}", path, error.what()));
    }
}

EnvType GetEnvType(std::string_view text) {
    auto type = ParseEnum<EnvType>(Trim(text), Case::Ignore);
    // The range is checked as well as the parse, so a number outside the list, such as "42", gives
    // Release.
    return type && *type >= EnvType::DEV && *type <= EnvType::Release ? *type : EnvType::Release;
}

std::string GetEnvShortName(EnvType type) {
    // AUDIT lies inside the range, so it has a short name too: "audit".
    if (type < EnvType::DEV || type >= EnvType::Release) return {};
    return ReplaceAll(ToLower(EnumName(type)), "_", "-");
}

std::string FormatUrl(std::string_view url, EnvType type) { return ReplaceAll(url, "{0}", GetEnvShortName(type)); }

std::string GetServerHost(EProjectName projectName, EnvType type) {
    // Every environment other than AUDIT and Release shares the test hosts and differs only by the
    // short name put into them.
    auto& hosts = type == EnvType::AUDIT     ? current.auditHosts
                  : type == EnvType::Release ? current.releaseHosts
                                             : current.testHosts;
    auto* host = hosts.Find(projectName);
    if (!host) throw Error(Format("没有找到{0}工程{1}环境的域名", projectName, type));
    return FormatUrl(*host, type);
}

std::string GetSignKey(EnvType type) {
    auto& key = type == EnvType::AUDIT || type == EnvType::Release ? current.Key_Release : current.Key_Test;
    if (key.empty()) throw Error(Format("The server settings have no signing key for {}", type));
    return key;
}

} // namespace Kesto::Kit::Environment::KestoEnv
