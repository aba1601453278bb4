#include "standins/host/Emotes.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "standins/OwnFiles.h"

namespace StandIns {

std::string HostEmote::DrawResult(Random& random) const {
    return results ? Format("{}_{}.png", name, random.Range(1, results + 1)) : "";
}

bool UnpackEmote(int id, const std::string& contentFolder, const std::string& folder) {
    if (id < 1 || id > std::ssize(HostEmotes) || contentFolder.empty()) return false;

    auto unpack = [&](const std::string& address, const char* extension) {
        Files::Write(Paths::Join(folder, address + extension), ReadOwnFile(contentFolder, address));
    };
    auto& emote = HostEmotes[id - 1];
    Files::CreateFolder(folder);
    unpack(Format("emote_{}.svga", emote.name), "");
    unpack(Format("emote_{}.svga_0", emote.name), ".png");
    for (int result = 1; result <= emote.results; ++result) unpack(Format("{}_{}", emote.name, result), ".png");
    return true;
}

} // namespace StandIns
