/*
 * Loads the host's layouts from their package and connects them to the host and the world. Show
 * does the loading for the choice, the overlay and the side, and the callers then have the view
 * follow what it draws. The types in HostViewTypes have to be registered before a layout that uses
 * them is loaded.
 */
#include "player/host/HostViews.h"
#include "GameLauncher/Model/GameInfoModel.h"
#include "engine/assets/AssetPackage.h"
#include "engine/io/Paths.h"
#include "engine/scene/Template.h"
#include "player/host/GameChoice.h"
#include "player/host/HostOverlay.h"
#include "player/host/HostText.h"

namespace Player {
namespace {

constexpr auto PackageName = "Player";

template <class View> Ref<View> Show(const StandIns::HostApp& host, const std::string& address) {
    auto package = std::make_shared<AssetPackage>(PackageName);
    package->Open(Paths::Join(host.settings.contentFolder, PackageName));
    AssetHandle load = package->Load<Template>(address);
    if (!load.Succeeded()) throw Error(load.ErrorText());
    auto root = load.Get<Template>()->Instantiate(nullptr);
    // A game that loads a scene would otherwise take the host's views away with the old one.
    root->SurviveSceneLoads();
    // Hidden texts are included, as they may be shown later and must speak the right language by
    // then.
    for (auto& text : root->GetAllInChildren<HostText>(Search::IncludeInactive)) text->Follow(host);
    return root->Get<View>();
}

} // namespace

std::vector<std::string> PlayableGames() {
    std::vector<std::string> names;
    for (auto& game : GameLauncher::GameInfoModel().GetAllGameInfos())
        if (TypeRegistry::Find(game.ClassFullName)) names.push_back(game.GameId);
    return names;
}

const TypeList& HostViewTypes() {
    static const TypeList types{
        Types<HostOverlay, HostPageView, HostRowView, HostScoreboardView, HostSide, SongPadView, SongPadNote,
              GameChoice, HostText>(),
    };
    return types;
}

void ShowGameChoice(StandIns::HostApp& host) {
    // The lambda is mutable because it keeps the present choice between calls, to destroy it at
    // the next change.
    host.Game()
        .Subscribe([&host, choice = Ref<GameChoice>()](auto& game) mutable {
            // Below a game its pictures would only take memory.
            if (choice) Destroy(choice->Owner());
            if (!game.empty()) return;
            choice = Show<GameChoice>(host, "GameChoice");
            choice->Follow(host);
        })
        .Detach();
}

void ShowHostOverlay(StandIns::World& world) {
    auto overlay = Show<HostOverlay>(world.host, "HostOverlay");
    overlay->Follow(world.host);
    overlay->SongPad->Follow(world.songPad, world.host);
}

Ref<HostSide> ShowHostSide(StandIns::World& world) {
    auto side = Show<HostSide>(world.host, "HostSide");
    side->Follow(world, PlayableGames());
    return side;
}

} // namespace Player
