#include "standins/games/GameStandIn.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "standins/OwnFiles.h"

namespace StandIns {

GameStandIn::GameStandIn(World& world, std::string name)
    : world(world), random(world.settings.RandomFor(name, world.settings.visit)), _name(std::move(name)) {
    // Called when the host asks, not now, so a derived game's own StartParameters answers.
    world.host.startParameters[_name] = [this] { return StartParameters(); };
    AddWords("user new", "forgets the user, on the server and on the device", [this] { ReplaceUser(); });
}

void GameStandIn::AddKey(std::string english, std::string chinese, const std::string& words) {
    _keys.push_back({std::move(english), std::move(chinese), SplitWords(WithName(words))});
}

void GameStandIn::AddCostlyKey(std::string english, std::string chinese, const std::string& words) {
    AddKey(std::move(english), std::move(chinese), words);
    _keys.back().isCostly = true;
}

void GameStandIn::ReplaceUser(std::function<void()> prepare) {
    // Both the server's record and the device's saves go while the game is closed, and `prepare`
    // comes after them so that what it sets up is not wiped.
    world.host.WhileClosed(_name, [this, prepare = std::move(prepare)] {
        ForgetUser();
        DeleteDeviceSaves();
        if (prepare) prepare();
    });
}

Json GameStandIn::ReadTable(const std::string& address) const {
    return Json::Parse(ReadPackedFile(world.settings.contentFolder, _name, address));
}

Random GameStandIn::RandomFor(std::string_view purpose, int64_t number) const {
    return world.settings.RandomFor(Format("{}/{}", _name, purpose), number);
}

// Usages match to the letter, so the name is always in small letters: "Tovrin" and "set points
// 100" give "tovrin set points 100".
std::string GameStandIn::WithName(const std::string& words) const { return ToLower(_name) + " " + words; }

void GameStandIn::DeleteDeviceSaves() const {
    for (auto& root : {Application::DataFolder(), world.host.common.FileFolder()})
        Files::Delete(Format("{}/game/{}", root, _name));
}

} // namespace StandIns
