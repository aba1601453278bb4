#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "engine/core/Format.h"

namespace Quillmarsh {

QuillmarshFixture::QuillmarshFixture()
    : GameFixture("Quillmarsh", QuillmarshTypes(), StandIns::QuillmarshStandIn::PathPrefix) {
    // What the game logs in ordinary play, at every start and on a style's last level.
    AllowError("canBuyToken:");
    AllowError("查找配置表下");
}

void QuillmarshFixture::StartAtLevel(int level, int energy, int acorns) {
    Say(Format("quillmarsh user level {} {} {}", level, energy, acorns));
    Start();
}

void QuillmarshFixture::LoseAnswer(const std::string& path) {
    for (auto told : {"HttpRequestException", "失败: "}) AllowError(told);
    world.server.http.Inject(StandIns::QuillmarshStandIn::PathPrefix + path, {.cutAfter = 1}, 1);
}

void QuillmarshFixture::LoseRequest(const std::string& path) {
    for (auto told : {"HttpRequestException", "失败: "}) AllowError(told);
    world.server.http.Inject(StandIns::QuillmarshStandIn::PathPrefix + path, {.instead = ServerReply{"", 502}}, 1);
}

std::vector<Json> QuillmarshFixture::Tracked(const std::string& event) const {
    std::vector<Json> infos;
    for (auto& call : world.host.calls.Calls("reportBusiness")) {
        auto message = Json::Parse(call.arguments.at(0).As<std::string>());
        if (message["action"].AsText() == "quillmarsh_" + event) infos.push_back(message["info"]);
    }
    return infos;
}

} // namespace Quillmarsh
