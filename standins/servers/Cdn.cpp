/*
 * Maps URLs to files on disk, read anew for each request, so a changed file is served without
 * publishing again. Uploaded files are instead handed to the server as bytes.
 */
#include "standins/servers/Cdn.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"

namespace StandIns {
namespace {

// `rest` is "VERSION/FILE".
ServerReply PackageFile(const std::string& folder, const std::string& rest) {
    // The version is cut off and not looked at: "12/a/b.txt" reads a/b.txt in the folder.
    auto slash = rest.find('/');
    auto name = slash == rest.npos ? "" : rest.substr(slash + 1);
    auto bytes = Paths::StaysInside(name) ? Files::TryRead(Paths::Join(folder, name)) : std::nullopt;
    return bytes ? ServerReply{std::move(*bytes)} : ServerReply{.status = 404};
}

} // namespace

Cdn::Cdn(const std::string& contentFolder) {
    for (auto& folder : Files::ListFolders(contentFolder)) Publish(Paths::Name(folder), folder);
}

void Cdn::Publish(const std::string& package, const std::string& folder, const std::string& version) {
    for (auto platform : {"Android", "iOS", "WebGL", "PC"}) {
        auto prefix = Format("/{}/{}/", platform, package);
        // The prefix's length is kept for later requests: "/PC/ui/" has 7 characters, so
        // "/PC/ui/12/a.txt" leaves "12/a.txt".
        auto serve = [folder, skip = prefix.size()](const ServerRequest& request) {
            return PackageFile(folder, request.path.substr(skip));
        };
        http.On("GET", prefix + (version.empty() ? "*" : version + "/*"), serve);
    }
}

std::string Cdn::Upload(const std::string& name, std::string bytes) {
    http.Serve("/files/" + name, std::move(bytes));
    return http.Address("/files/" + Url::Escape(name));
}

} // namespace StandIns
