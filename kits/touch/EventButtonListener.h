#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandler.h"
#include "kits/KitsModule.h"
#include <any>

namespace Orbel::Kit::OstrelSupport {

ENUM(EnumTouchEventType, OnClick, OnDown, OnUp, OnEnter, OnExit, OnSelect, OnUpdateSelect, OnDeSelect)

// One for each kind of event, overwritten every time.
struct TouchHandleData {
    EnumTouchEventType eventType = EnumTouchEventType::OnClick;
    // Stays empty for the three kinds of selection.
    PointerEvent pointerEventData;
};

using TouchParams = std::vector<std::any>;
using OnTouchEventHandle =
    std::function<void(Ref<SceneObject> listener, const TouchHandleData& eventData, const TouchParams& paramsData)>;

// Makes any element a touch target. It takes every press and click on the element, also those that it has no handler
// for. Handlers last as long as the element, unless they are replaced or removed.
class EventButtonListener : public Component,
                            public IPressHandler,
                            public IClickHandler,
                            public IHoverHandler,
                            public IFocusHandler {
public:
    static Ref<EventButtonListener> Get(Ref<SceneObject> element) { return element->GetOrAdd<EventButtonListener>(); }

    // The parameters given last serve all handlers of that kind.
    void SetEventHandle(EnumTouchEventType type, OnTouchEventHandle handle, TouchParams params = {});
    void AddEventHandle(EnumTouchEventType type, OnTouchEventHandle handle, TouchParams params = {});
    void RemoveAllHandle();

private:
    using Kind = EnumTouchEventType;

    struct TouchHandle {
        Event<Ref<SceneObject>, const TouchHandleData&, const TouchParams&> EventHandle;
        TouchHandleData touchHandleData;
        TouchParams handleParams;
    };

    void OnPointerClick(const PointerEvent& event) override { Forward(Kind::OnClick, event); }
    void OnPointerDown(const PointerEvent& event) override { Forward(Kind::OnDown, event); }
    void OnPointerUp(const PointerEvent& event) override { Forward(Kind::OnUp, event); }
    void OnPointerEnter(const PointerEvent& event) override { Forward(Kind::OnEnter, event); }
    void OnPointerExit(const PointerEvent& event) override { Forward(Kind::OnExit, event); }
    void OnSelect() override { Forward(Kind::OnSelect, {}); }
    void OnUpdateSelected() override { Forward(Kind::OnUpdateSelect, {}); }
    void OnDeselect() override { Forward(Kind::OnDeSelect, {}); }

    TouchHandle* Find(Kind type);
    void Forward(Kind type, const PointerEvent& event);

    std::array<TouchHandle, size_t(Kind::OnDeSelect) + 1> _handles;
};

} // namespace Orbel::Kit::OstrelSupport
