/*
 * Finds views among the owner's children by name, and makes a missing one from its built-in layout
 * on request. A view that was only switched off is therefore found again, with its state.
 */
#include "GameLauncher/TopView/TopView.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"

namespace GameLauncher {

void TopView::Awake() {
    MonoSingleton::Awake();
    if (!ShowCanvas) ShowCanvas = Get<Canvas>();
    if (!ShowCanvas) Log::Error("未找到TopView的Canvas");
}

Ref<SceneObject> TopView::GetViewObject(const std::string& viewName, bool isAutoCreate) {
    auto object = Owner()->Find(viewName);
    if (object || !isAutoCreate) return object;
    auto layout = Assets::LoadBuiltin<Template>("Prefab/" + viewName);
    if (!layout) throw Error("There is no built-in layout Prefab/" + viewName);
    object = layout->Instantiate(Owner());
    // Later calls to GetViewObject and CloseView look for exactly this name.
    object->SetName(viewName);
    return object;
}

void TopView::CloseView(const std::string& viewName, bool isDestroy) {
    if (auto object = Owner()->Find(viewName)) isDestroy ? Destroy(object) : object->SetActive(false);
}

void TopView::Clear() {
    for (auto& child : Owner()->Children()) Destroy(child);
}

} // namespace GameLauncher
