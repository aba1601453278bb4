#include "Zorvik/Testing/ZorvikFixture.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

ZorvikFixture::ZorvikFixture() : GameFixture("Zorvik", ZorvikTypes(), "/v3/api/zorvik/") {}

void ZorvikFixture::StartAsVeteran(const std::string& extraJson) {
    // This has to come before Start, so that the game meets the changed user from its first
    // request.
    BecomeVeteran();
    Start(extraJson);
}

void ZorvikFixture::BecomeVeteran() {
    Say("zorvik user veteran");
    PublishNoNotices();
}

void ZorvikFixture::PublishNoNotices() {
    world.server.On("GET", "/v3/api/zorvik/notices",
                    [](const StandIns::ApiRequest&) { return Json::Parse(R"({"notices": []})"); });
}

// The overlay counts as held for as long as it cannot be closed.
bool ZorvikFixture::IsLoading() { return !Launcher::Model<LoadingModel>()->IsCanClose(); }

} // namespace Zorvik
