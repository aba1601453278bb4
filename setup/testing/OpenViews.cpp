/*
 * Works out which opened views lie in the middle of the screen, and whether they are stacked as
 * they were opened. OpenViews turns the graphics hit at the centre into views, and
 * ExpectViewsInPlace compares each view with the next one below it. What a view was opened for is
 * found by its chain of parents.
 */
#include "setup/testing/OpenViews.h"
#include "engine/core/Format.h"
#include "engine/render/Screen.h"
#include "engine/ui/graphics/HitTest.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Setup {

using namespace Orbel::Kit::View;

namespace {

using Mediators = std::vector<Held<BaseMediator>>;

Held<BaseMediator> MediatorOn(const SceneObject& object) {
    for (auto& component : object.RawComponents())
        if (auto* view = dynamic_cast<IMediatorView*>(&*component)) return view->Mediator();
    return nullptr;
}

// Absent for the roots of scenes, and for what stands in no view.
Held<BaseMediator> OpenedViewOf(const SceneObject& object) {
    // A mediator with MonoView set is only a part of another view, so the climb goes on to the one
    // that holds it.
    for (auto* at = &object; at; at = at->RawParent())
        if (auto mediator = MediatorOn(*at); mediator && !mediator->MonoView()) return mediator;
    return nullptr;
}

// Shown, but not in the middle of the screen. What is opened from a bar is for the page behind it.
bool IsBar(const BaseMediator& view, const Mediators& open) {
    bool isShown = view.ViewTransform() && view.ViewTransform()->LocalScale() != Vec3{};
    return isShown && std::ranges::none_of(open, [&](auto& other) { return other.get() == &view; });
}

Held<BaseMediator> OpenedFor(const BaseMediator& view, const Mediators& open) {
    auto above = view.Parent();
    while (above && (above->MonoView() || IsBar(*above, open))) above = above->Parent();
    return above;
}

// True also when the view is the screen itself; false when the parents run out first.
bool IsFor(Held<BaseMediator> view, const Held<BaseMediator>& screen) {
    while (view && view != screen) view = view->Parent();
    return bool(view);
}

bool HidesParent(const BaseMediator& view) {
    auto* info = ViewHelper::GetViewInfo(typeid(view));
    return info && info->HideParent;
}

std::string NameOf(const Held<BaseMediator>& view) { return TypeName(typeid(*view)); }

} // namespace

Mediators OpenViews() {
    Mediators views;
    // A view may have several graphics here; only the first, its topmost place, counts.
    for (auto& graphic : HitTest::All(Screen::Size() * 0.5f)) {
        auto view = OpenedViewOf(*graphic->Owner());
        if (view && !std::ranges::count(views, view)) views.push_back(view);
    }
    return views;
}

void ExpectViewsInPlace() {
    auto views = OpenViews();
    // Written as i + 1 < size, since size - 1 would wrap round when no view is open.
    for (size_t i = 0; i + 1 < views.size(); ++i) {
        auto screen = OpenedFor(*views[i], views);
        // With pop-ups A and B both opened for page P, the order A, B, P passes: B's parents lead
        // to P.
        if (!screen || HidesParent(*views[i]) || IsFor(views[i + 1], screen)) continue;
        throw Error(
            Format("{} was opened for {}, and lies over {}", NameOf(views[i]), NameOf(screen), NameOf(views[i + 1])));
    }
}

} // namespace Setup
