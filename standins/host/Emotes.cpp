#include "standins/host/Emotes.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "standins/OwnFiles.h"

namespace StandIns {

bool UnpackEmote(int id, const std::string& contentFolder, const std::string& folder) {
    constexpr struct {
        const char* name;
        int results = 0;
    } Emotes[] = {{"laugh"}, {"love"}, {"cry"}, {"sing"}, {"dice", 6}};
    if (id < 1 || id > std::ssize(Emotes) || contentFolder.empty()) return false;

    auto unpack = [&](const std::string& address, const char* extension) {
        Files::Write(Paths::Join(folder, address + extension), ReadOwnFile(contentFolder, address));
    };
    auto [name, results] = Emotes[id - 1];
    Files::CreateFolder(folder);
    unpack(Format("emote_{}.svga", name), "");
    unpack(Format("emote_{}.svga_0", name), ".png");
    for (int result = 1; result <= results; ++result) unpack(Format("{}_{}", name, result), ".png");
    return true;
}

} // namespace StandIns
