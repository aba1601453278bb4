#pragma once
#include "engine/assets/AssetPackage.h"
#include "engine/scene/Scenes.h"

// The packages that the program knows, and what it carries itself. All is forgotten when the frame shuts down.
namespace Engine::Assets {

// The package that all games share.
inline const std::string CommonPackage = "Common";
// The one that is part of the program, in Application::PackagedFolder(): always there, and addressed by path
// ("Prefab/SimulateStartGameView").
inline const std::string BuiltinPackage = "Builtin";

// Creating a package initialises too.
void Initialize();
bool Initialized();

// Empty for an unknown name.
Held<AssetPackage> FindPackage(std::string_view name);
Held<AssetPackage> GetOrCreatePackage(const std::string& name);
void SetDefaultPackage(Held<AssetPackage> package);
// May be empty.
Held<AssetPackage> DefaultPackage();

// An asset is sought in the default package, then in the common one. A failed load is logged, and its handle is empty.
bool Contains(std::string_view address, const std::type_info& type = typeid(Asset));
AssetHandle Load(std::string address, const std::type_info& type);
AssetHandle LoadAsync(std::string address, const std::type_info& type);
template <class T = Asset> AssetHandle Load(std::string address) { return Load(std::move(address), typeid(T)); }
template <class T = Asset> AssetHandle LoadAsync(std::string address) {
    return LoadAsync(std::move(address), typeid(T));
}

// Empty in a program without built-in content.
Held<AssetPackage> Builtin();
// Empty, without a word in the log, when there is none.
Held<Asset> LoadBuiltin(const std::string& path, const std::type_info& type);
template <class T> Held<T> LoadBuiltin(const std::string& path) { return LoadBuiltin(path, typeid(T)).As<T>(); }

// Loads a built-in scene, else one of the packages', as Scenes::Load does. Raises an Error when there is none.
void LoadScene(const std::string& name, LoadMode mode);
// Loads the scene in a later frame, in which the task ends.
Task<> LoadSceneAsync(std::string name, LoadMode mode);

} // namespace Engine::Assets
