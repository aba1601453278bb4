#include "engine/ui/input/Pointers.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Input.h"
#include <algorithm>
#include <map>

namespace Engine::Pointers {

namespace {

using Action = PointerAction;

// A finger from its down to its up, and who it has found to talk to.
struct Press {
    PointerEvent event;
    Ref<SceneObject> pressed, clickable, draggable;
    // The nearer of the first two.
    Ref<SceneObject> taker;
    // Nobody hears of it, unless it becomes a drag.
    bool isWithheld = false;
};

// The last one that somebody took.
struct Tap {
    Vec2 position;
    Ref<SceneObject> taker;
    double age = 0;
};

struct State {
    std::map<int, Press> presses;
    std::optional<Tap> lastTap;
    std::optional<Vec2> hoverPosition;
    // From the object under the pointer up to its root.
    std::vector<Ref<SceneObject>> hovered;
    Ref<SceneObject> selected;
};

State& Current() {
    static State& state = *new State;
    return state;
}

// With an event it calls the handler; without one it only tells whether it would.
template <class H, class... A>
bool Call(Component& component, Action action, const PointerEvent* event, void (H::*method)(A...)) {
    auto* handler = dynamic_cast<H*>(&component);
    if (!handler || !handler->Handles(action)) return false;
    if (event) Guard([&] { (handler->*method)(static_cast<A>(*event)...); });
    return true;
}

bool Deliver(Component& to, Action action, const PointerEvent* event) {
    if (!to.ActiveAndEnabled() || to.IsDestroyed()) return false;
    switch (action) {
    case Action::Down: return Call(to, action, event, &IPressHandler::OnPointerDown);
    case Action::PressLost: return Call(to, action, event, &IPressHandler::OnPressLost);
    case Action::Up: return Call(to, action, event, &IPressHandler::OnPointerUp);
    case Action::Click: return Call(to, action, event, &IClickHandler::OnPointerClick);
    case Action::Touched: return Call(to, action, event, &IDragHandler::OnTouched);
    case Action::BeginDrag: return Call(to, action, event, &IDragHandler::OnBeginDrag);
    case Action::Drag: return Call(to, action, event, &IDragHandler::OnDrag);
    case Action::EndDrag: return Call(to, action, event, &IDragHandler::OnEndDrag);
    case Action::Wheel: return Call(to, action, event, &IWheelHandler::OnWheel);
    case Action::Enter: return Call(to, action, event, &IHoverHandler::OnPointerEnter);
    case Action::Exit: return Call(to, action, event, &IHoverHandler::OnPointerExit);
    case Action::Select: return Call(to, action, event, &IFocusHandler::OnSelect);
    case Action::UpdateSelected: return Call(to, action, event, &IFocusHandler::OnUpdateSelected);
    case Action::Deselect: return Call(to, action, event, &IFocusHandler::OnDeselect);
    }
    return false;
}

// Actions that belong together go to one object: the nearest that handles any of them.
Ref<SceneObject> FindHandlerOfAny(Ref<SceneObject> from, std::initializer_list<Action> actions) {
    for (SceneObject* object = from.Get(); object; object = object->RawParent()) {
        for (auto& component : object->RawComponents())
            for (Action action : actions)
                if (Deliver(*component, action, nullptr)) return object;
    }
    return nullptr;
}

Ref<SceneObject> TopmostAt(Vec2 position) {
    auto hits = HitTest::All(position);
    return hits.empty() ? nullptr : hits.front()->Owner();
}

Ref<SceneObject> TakerOf(Ref<SceneObject> hit) {
    return FindHandlerOfAny(hit, {Action::Down, Action::Up, Action::Click});
}

PointerEvent EventAt(Vec2 position) {
    auto hit = TopmostAt(position);
    return {.position = position, .pressPosition = position, .hit = hit, .pressHit = hit};
}

void Announce(const Press& press) {
    Send(press.pressed, Action::Down, press.event);
    Send(press.draggable, Action::Touched, press.event);
}

void BeginPress(const Touch& touch) {
    PointerEvent event = EventAt(touch.position);
    event.finger = touch.finger;
    Press& press = Current().presses[touch.finger] = {.event = event};
    press.draggable = FindHandlerOfAny(event.hit, {Action::BeginDrag, Action::Drag, Action::EndDrag});
    press.isWithheld = IsSecondTap(touch.position);
    if (press.isWithheld) return;
    press.pressed = FindHandlerOfAny(event.hit, {Action::Down, Action::Up});
    press.clickable = FindHandler(event.hit, Action::Click);
    press.taker = TakerOf(event.hit);

    Select(FindHandlerOfAny(event.hit, {Action::Select, Action::UpdateSelected, Action::Deselect}));
    Announce(press);
}

// Only what it drags hears of the press: anything else would lose it at once.
void BeginWithheldPress(Press& press) {
    press.isWithheld = false;
    press.pressed = press.draggable;
    Announce(press);
}

void FollowDrag(Press& press) {
    PointerEvent& event = press.event;
    if (!press.draggable || event.delta == Vec2{}) return;
    if (!event.dragging) {
        if ((event.position - event.pressPosition).Length() < DragThreshold()) return;
        if (press.isWithheld) BeginWithheldPress(press);
        event.dragging = true;
        if (press.clickable != press.draggable) press.clickable = nullptr;
        if (press.pressed != press.draggable) Send(press.pressed, Action::PressLost, event);
        Send(press.draggable, Action::BeginDrag, event);
    }
    Send(press.draggable, Action::Drag, event);
}

void EndPress(const Press& press, bool cancelled) {
    if (press.taker && !cancelled && !press.event.dragging)
        Current().lastTap = {press.event.pressPosition, press.taker};
    // Decided before the up, whose handlers may change what is under the pointer.
    bool clicks = !cancelled && FindHandler(press.event.hit, Action::Click) == press.clickable;
    Send(press.pressed, Action::Up, press.event);
    if (clicks) Send(press.clickable, Action::Click, press.event);
    if (press.event.dragging) Send(press.draggable, Action::EndDrag, press.event);
}

void FollowTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) return BeginPress(touch);
    if (touch.phase == TouchPhase::Stationary) return;

    Press& press = Current().presses[touch.finger];
    press.event.delta = touch.position - std::exchange(press.event.position, touch.position);
    press.event.hit = TopmostAt(touch.position);
    FollowDrag(press);
    if (!touch.Lifted()) return;
    EndPress(press, touch.phase == TouchPhase::Cancelled);
    Current().presses.erase(touch.finger);
}

// Looks only when the pointer has moved, so that a resting mouse costs nothing.
void FollowHover(std::optional<Vec2> position) {
    auto& state = Current();
    if (std::exchange(state.hoverPosition, position) == position) return;
    PointerEvent event = position ? EventAt(*position) : PointerEvent{.position = Input::MousePosition()};

    auto before = std::exchange(state.hovered, {});
    for (auto object = event.hit; object; object = object->Parent()) state.hovered.push_back(object);
    for (auto& object : before)
        if (std::ranges::count(state.hovered, object) == 0) Send(object, Action::Exit, event);
    for (auto& object : state.hovered)
        if (std::ranges::count(before, object) == 0) Send(object, Action::Enter, event);
}

void FollowWheel() {
    if (Input::Wheel() == Vec2{}) return;
    PointerEvent event = EventAt(Input::MousePosition());
    event.wheel = Input::Wheel();
    SendUpwards(event.hit, Action::Wheel, event);
}

// How far apart the two taps of a double tap may be: a tenth of the width that a portrait layout has on this display.
float DoubleTapReach() {
    constexpr float PortraitShape = 750 / 1624.f;
    return std::min<float>(Screen::Width(), Screen::Height() * PortraitShape) / 10;
}

// Whether two siblings lie in one place, as the faces of a switch do. What is half as high as the display is no key.
bool AreOneKey(const SceneObject& one, const SceneObject& other) {
    auto a = one.GetTransform(), b = other.GetTransform();
    return a->Parent() == b->Parent() && a->LocalPosition() == b->LocalPosition() && a->LocalRect() == b->LocalRect() &&
           HitTest::ScreenRect(*b).height < Screen::Height() / 2.f;
}

} // namespace

float DragThreshold() { return 10; }

bool IsSecondTap(Vec2 position) {
    auto& last = Current().lastTap;
    if (!last || last->age >= DoubleTapSeconds || (position - last->position).Length() > DoubleTapReach()) return false;
    auto isStillAt = [&](Vec2 point) {
        auto taker = TakerOf(TopmostAt(point));
        return taker == last->taker || (taker && AreOneKey(*taker, *last->taker));
    };
    return !last->taker || !(isStillAt(last->position) || isStillAt(position));
}

Ref<SceneObject> FindHandler(Ref<SceneObject> from, PointerAction action) { return FindHandlerOfAny(from, {action}); }

bool Send(Ref<SceneObject> target, PointerAction action, const PointerEvent& event) {
    if (!target) return false;
    bool handled = false;
    for (auto& component : target->GetAll<Component>())
        if (component) handled |= Deliver(*component, action, &event);
    return handled;
}

Ref<SceneObject> SendUpwards(Ref<SceneObject> from, PointerAction action, const PointerEvent& event) {
    auto target = FindHandler(from, action);
    Send(target, action, event);
    return target;
}

Ref<SceneObject> Selected() { return Current().selected; }

void Select(Ref<SceneObject> object) {
    auto& selected = Current().selected;
    if (selected == object) return;
    Input::Start();
    Send(std::exchange(selected, object), Action::Deselect, {});
    if (selected == object) Send(object, Action::Select, {});
}

void SendEvents() {
    if (Selected() && !Selected()->ActiveInScene()) Select(nullptr);
    Send(Selected(), Action::UpdateSelected, {});
    // A long frame counts as a short one: nobody has seen yet what it has brought.
    constexpr double LongestFrame = 0.1;
    if (auto& last = Current().lastTap) last->age += std::min(frame.RealDeltaTime(), LongestFrame);
    for (const Touch& touch : Input::Touches()) FollowTouch(touch);
    FollowHover(Input::HoverPosition());
    FollowWheel();
}

void Reset() { Current() = {}; }

} // namespace Engine::Pointers
