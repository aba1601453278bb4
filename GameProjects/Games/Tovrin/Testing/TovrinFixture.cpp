/*
 * Ties the general fixture to this game's types and API path, and prepares a returning player
 * before the game starts.
 */
#include "Tovrin/Testing/TovrinFixture.h"
#include "Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TovrinFixture::TovrinFixture() : GameFixture("Tovrin", TovrinTypes(), "/v3/api/tovrin/") {}

void TovrinFixture::StartAsRegular() {
    Say("tovrin set plays 1");
    Say("tovrin set unlocks told");
    world.server.On("GET", "/v3/api/tovrin/notice",
                    [](const StandIns::ApiRequest&) { return Json::Parse(R"({"notices": []})"); });
    Start();
}

} // namespace Tovrin
