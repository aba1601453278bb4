/*
 * Looks up emotes in a fixed table, builds the message for a room and writes an emote's files from
 * the content folder.
 */
#include "standins/host/Emotes.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "standins/OwnFiles.h"
#include <algorithm>

namespace StandIns {

Json HostEmote::Message(int64_t userId, int seconds, Random& random) const {
    // Six results give Range(1, 7), which reaches to dice_6.png. An emote without results sends an
    // empty file name.
    auto result = results ? Format("{}_{}.png", name, random.Range(1, results + 1)) : "";
    return Json::Object{{"emoteId", id}, {"userId", userId}, {"resultFileName", result}, {"duration", seconds}};
}

const HostEmote* FindEmote(int64_t id) {
    auto found = std::ranges::find(HostEmotes, id, &HostEmote::id);
    return found == std::end(HostEmotes) ? nullptr : found;
}

bool UnpackEmote(int id, const std::string& contentFolder, const std::string& folder) {
    auto* emote = FindEmote(id);
    // Checked before the folder is created, so a refusal leaves nothing on disk.
    if (!emote || contentFolder.empty()) return false;

    auto unpack = [&](const std::string& address, const char* extension) {
        Files::Write(Paths::Join(folder, address + extension), ReadOwnFile(contentFolder, address));
    };
    Files::CreateFolder(folder);
    unpack(Format("emote_{}.svga", emote->name), "");
    // The atlas is stored without an ending and gets .png here.
    unpack(Format("emote_{}.svga_0", emote->name), ".png");
    for (int result = 1; result <= emote->results; ++result) unpack(Format("{}_{}", emote->name, result), ".png");
    return true;
}

} // namespace StandIns
