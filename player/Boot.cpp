/*
 * Starts the program as the options ask. A single layout comes first and needs no launcher: its
 * package is opened and it is put on the screen directly. Otherwise the world, the language and
 * the network state are set up, then the launcher boots, and the host's overlay follows. An
 * unknown package, layout or game raises an Error.
 */
#include "player/Boot.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "TestGame/TestGameTypes.h"
#include "Tovrin/Scripts/TovrinTypes.h"
#include "VoskarApp/Scripts/VoskarTypes.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/tasks/Background.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "player/host/HostViews.h"
#include "setup/LauncherSetup.h"
#include "setup/StartPanel.h"
#include "standins/TraditionalCharacters.h"
#include "standins/host/HostCommands.h"
#include <algorithm>

namespace Player {
namespace {

constexpr Color Backdrop = Color::Rgb(0x54456B);

Held<AssetPackage> OpenPackage(const std::string& name) {
    auto package = Assets::GetOrCreatePackage(name);
    // A package that is ready is not opened again, so the common package may also be the one that
    // is asked for by name.
    if (!package->Ready()) package->Open(Paths::Inside(Application::PackagedFolder(), name));
    return package;
}

bool IsPacked(const std::string& package) {
    // The name comes from the options, so it must be shown to stay inside the packaged folder
    // before a path is made of it.
    return Paths::StaysInside(package) && Files::FolderExists(Paths::Join(Application::PackagedFolder(), package));
}

Ref<SceneObject> MakeCanvas() {
    auto camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->SetBackground(Backdrop);
    auto canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>()->SetCamera(camera);
    canvas->Add<CanvasScaler>();
    return canvas;
}

void ShowLayout(const std::string& path) {
    // Only the first slash divides, so an address may hold more of them: "Game/Views/Home" is
    // "Views/Home" in the package "Game".
    size_t slash = path.find('/');
    if (slash == std::string::npos) throw Error(Format("\"{}\" is not PACKAGE/ADDRESS", path));
    std::string name = path.substr(0, slash), address = path.substr(slash + 1);
    if (!IsPacked(name)) throw Error(Format("There is no package \"{}\"", name));
    // The common package may be missing; the named one must be there and becomes the default, from
    // which the address is loaded next.
    if (IsPacked(Assets::CommonPackage)) OpenPackage(Assets::CommonPackage);
    Assets::SetDefaultPackage(OpenPackage(name));

    AssetHandle load = Assets::Load<Template>(address);
    auto layout = load.Get<Template>();
    if (!layout) throw Error(load.ErrorText());
    // A scene has a camera among its roots; a screen may have one further down, for a model.
    auto hasCamera = [](Ref<SceneObject> object) { return bool(object->Get<Camera>()); };
    bool isScene = std::ranges::any_of(layout->Root()->Children(), hasCamera);
    // A scene gets no parent, as it brings its own camera; a screen gets a new canvas. Either is
    // switched on, whatever its layout says.
    layout->Instantiate(isScene ? nullptr : MakeCanvas())->SetActive(true);
}

struct ChosenLanguage {
    StandIns::HostLanguage language = StandIns::HostLanguage::English;
    FIELDS(language)
};

// What a person chooses stays for the next start; what an option says counts for this one.
void SetUpLanguage(const std::string& asked, StandIns::HostApp& host) {
    // The detached subscription below outlives this function, so it shares the ownership of the
    // kept choice.
    auto chosen = std::make_shared<StandIns::Kept<ChosenLanguage>>("Language", host.settings.user);
    asked.empty() ? host.language.Set((*chosen)->language) : StandIns::RunHostCommand(host, {"language", asked});
    // Subscribing comes last, so that the language set above, perhaps only for this start, is not
    // written down as a choice.
    host.language.SubscribeChanges([chosen](auto language) { chosen->Replace({language}); }).Detach();
}

} // namespace

void AddTypes() {
    Setup::AddLauncherTypes();
    TypeRegistry::Add(TestGame::TestGameTypes());
    TypeRegistry::Add(Quillmarsh::QuillmarshTypes());
    TypeRegistry::Add(Tovrin::TovrinTypes());
    TypeRegistry::Add(Zorvik::ZorvikTypes());
    TypeRegistry::Add(Voskar::VoskarTypes());
    TypeRegistry::Add(HostViewTypes());
}

void Boot(const Options& options, StandIns::World& world) {
    // This comes first, so that whatever draws from the common source during the start already
    // gets the world's numbers.
    Random::Common() = world.settings.RandomFor("device", world.settings.visit);
    Application::SetPackagedFolder(options.packedFolder);
    if (!options.show.empty()) return ShowLayout(options.show);

    // The dictionary takes longer to load than a frame may.
    Forget(RunInBackground([] { StandIns::ToTraditionalCharacters({}); }));
    Setup::ConfigureFor(world);
    SetUpLanguage(options.language, world.host);
    // The launcher boots after this, so it is offline from its beginning and does not lose the
    // connection midway.
    if (options.offline) world.host.SetOnline(false);
    Setup::BootLauncher();
    ShowHostOverlay(world);
    // The start panel goes before a game that is named in the options: this returns before that is
    // looked at.
    if (options.startPanel) return Setup::UseStartPanel(world);
    if (!options.game.empty()) {
        // The launcher would only log it, and leave the host waiting.
        if (auto games = PlayableGames(); !std::ranges::count(games, options.game))
            throw Error(Format("There is no game \"{}\" in this program, only {}", options.game, Join(games, ", ")));
        world.host.StartGame(options.game);
    }
    ShowGameChoice(world.host);
}

} // namespace Player
