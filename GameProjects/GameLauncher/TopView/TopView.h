#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/Canvas.h"
#include "foundation/Common/MonoSingleton.h"

namespace GameLauncher {

// The overlay above every scene. Its views are the built-in layouts "Prefab/NAME", and its children by that name.
class TopView : public MonoSingleton<TopView> {
public:
    Ref<Canvas> ShowCanvas;
    FIELDS_OF(MonoSingleton, ShowCanvas)

    // Absent when it is not there and is not to be made. Raises an Error for a layout that does not exist.
    template <class T> Ref<T> GetView(const std::string& viewName, bool isAutoCreate) {
        auto object = GetViewObject(viewName, isAutoCreate);
        return object ? object->GetOrAdd<T>() : nullptr;
    }
    template <class T> Ref<T> ShowView(const std::string& viewName) {
        auto view = GetView<T>(viewName, true);
        view->Owner()->SetActive(true);
        return view;
    }
    // Destroys it, or only switches it off.
    void CloseView(const std::string& viewName, bool isDestroy);
    void Clear();

protected:
    void Awake() override;

private:
    Ref<SceneObject> GetViewObject(const std::string& viewName, bool isAutoCreate);
};

} // namespace GameLauncher
