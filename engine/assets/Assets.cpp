#include "engine/assets/Assets.h"
#include "engine/assets/PackageContents.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/render/TextureMemory.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"

namespace Engine::Assets {

namespace {

// Packages keep what they have loaded, until textures come to take more than this.
constexpr size_t TextureRoom = 160 << 20;
// A screen's tasks may hold its pictures for a little longer than it is there.
constexpr double SecondsToMakeRoom = 1;

struct State {
    bool initialized = false;
    OrderedMap<std::string, Held<AssetPackage>> packages;
    Held<AssetPackage> defaultPackage;
    size_t textureBytes = 0;
    double makesRoomUntil = 0;
};

void MakeRoomForTextures();

State& Current() {
    static auto* state = [] {
        frame.At(Stage::Layout).Subscribe(MakeRoomForTextures).Detach();
        frame.At(Stage::Reset).Subscribe([] { std::exchange(Current(), {}); }).Detach();
        return new State;
    }();
    return *state;
}

// Only when they have grown: what is in use may well take more, and must not be looked through for ever.
void MakeRoomForTextures() {
    auto& state = Current();
    size_t bytes = TextureMemory::Bytes();
    if (bytes > std::max(state.textureBytes, TextureRoom)) state.makesRoomUntil = frame.RealTime() + SecondsToMakeRoom;
    state.textureBytes = bytes;
    if (frame.RealTime() >= state.makesRoomUntil) return;
    // What is let go may have been the last to hold others, as a layout holds sprites, and these a texture.
    for (bool unloads = true; unloads;) {
        unloads = false;
        for (auto& [name, package] : state.packages)
            if (package->Ready()) unloads |= package->Contents()->UnloadUnused() > 0;
    }
}

Held<AssetPackage> PackageWith(std::string_view address, const std::type_info& type) {
    for (auto& package : {DefaultPackage(), FindPackage(CommonPackage)})
        if (package && package->Contains(address, type)) return package;
    return nullptr;
}

// Where nobody has the address, some package must be the one that says so.
Held<AssetPackage> PackageToAsk(std::string_view address, const std::type_info& type) {
    for (auto& package : {PackageWith(address, type), DefaultPackage(), FindPackage(CommonPackage)})
        if (package) return package;
    return std::make_shared<AssetPackage>(CommonPackage);
}

Held<AssetPackage> OpenedBuiltin() {
    auto folder = Paths::Join(Application::PackagedFolder(), BuiltinPackage);
    if (!Files::FolderExists(folder)) return nullptr;
    auto package = Current().packages[BuiltinPackage] = std::make_shared<AssetPackage>(BuiltinPackage);
    Guard([&] { package->Open(folder); });
    return package;
}

} // namespace

void Initialize() { Current().initialized = true; }
bool Initialized() { return Current().initialized; }

Held<AssetPackage> FindPackage(std::string_view name) { return Current().packages.ValueOr(name); }

Held<AssetPackage> GetOrCreatePackage(const std::string& name) {
    Initialize();
    auto& package = Current().packages[name];
    if (!package) package = std::make_shared<AssetPackage>(name);
    return package;
}

void SetDefaultPackage(Held<AssetPackage> package) { Current().defaultPackage = std::move(package); }
Held<AssetPackage> DefaultPackage() { return Current().defaultPackage; }

bool Contains(std::string_view address, const std::type_info& type) { return bool(PackageWith(address, type)); }

AssetHandle Load(std::string address, const std::type_info& type) {
    return PackageToAsk(address, type)->Load(address, type);
}

AssetHandle LoadAsync(std::string address, const std::type_info& type) {
    return PackageToAsk(address, type)->LoadAsync(address, type);
}

Held<AssetPackage> Builtin() {
    auto package = FindPackage(BuiltinPackage);
    return package ? package : OpenedBuiltin();
}

Held<Asset> LoadBuiltin(const std::string& path, const std::type_info& type) {
    auto package = Builtin();
    return package && package->Contains(path, type) ? package->Load(path, type).Get() : nullptr;
}

void LoadScene(const std::string& name, LoadMode mode) {
    auto scene = LoadBuiltin<Template>(name);
    if (!scene && Contains(name, typeid(Template))) scene = Load<Template>(name).Get<Template>();
    if (!scene) throw Error(Format("There is no scene '{}'", name));
    Scenes::Load(name, *scene, mode);
}

Task<> LoadSceneAsync(std::string name, LoadMode mode) {
    auto package = PackageWith(name, typeid(Template));
    auto ahead = package ? package->LoadAsync<Template>(name) : AssetHandle();
    co_await (ahead ? ahead.Completion() : Wait::NextFrame());
    LoadScene(name, mode);
}

} // namespace Engine::Assets
