/*
 * Finds what a script can see and touch by walking the active scene objects and measuring their
 * rectangles on the screen. Collect is the shared walk: it covers everything for descriptions and
 * handlers, and only a noted set when a name or text is looked for. AimAt picks one match and its
 * point, and CoverOf tells by a hit test whether something else would take the touch there. Layout
 * is flushed before measuring, so that the rectangles are up to date.
 */
#include "setup/hand/VisibleObjects.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/text/Text.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <set>

namespace Setup {
namespace {

struct Visible {
    Ref<SceneObject> object;
    int depth;
    // In screen pixels: its rectangle, and the part that masks and the screen's edges leave of it.
    Rect whole, shown;
};

// Answers null for a disabled component as for a missing one, so callers need one check.
template <class T> Ref<T> Running(const SceneObject& object) {
    auto component = object.Get<T>();
    return component && component->Enabled() ? component : nullptr;
}

// A text may flow out of a rectangle without a size, so touching is enough for one.
bool Meets(Rect whole, Rect clip) {
    if (whole.width > 0 && whole.height > 0) {
        Rect both = whole.Intersection(clip);
        return both.width > 0 && both.height > 0;
    }
    return clip.Contains(whole.Center());
}

// A graphic with no alpha of its own still counts if it is a raycast target, for it can be
// touched. Alpha lost through canvas groups hides it in either case.
bool ShowsItself(const SceneObject& object) {
    auto graphic = Running<Graphic>(object);
    Vec3 scale = object.GetTransform()->WorldScale();
    if (!graphic || scale.x == 0 || scale.y == 0 || !Canvas::RootOf(object)) return false;
    return CanvasGroup::AlphaOf(object) > 0.001f && (graphic->Alpha() > 0 || graphic->RaycastTarget());
}

Rect WholeScreen() { return Rect::Between({}, Screen::Size()); }

// Adds the object and its visible descendants, parents first. The clip is what the masks above
// leave of the screen; `within`, if given, cuts off each branch whose top is not in it.
void Collect(Ref<SceneObject> object, int depth, Rect clip, std::vector<Visible>& found,
             const std::set<const SceneObject*>* within) {
    if (!object->ActiveSelf() || (within && !within->contains(&*object))) return;
    auto canvas = object->Get<Canvas>();
    if (canvas && !canvas->Enabled()) return;
    // A canvas that sorts by itself is not cut by the masks above it, so clipping starts afresh.
    if (canvas && canvas->OverrideSorting()) clip = WholeScreen();

    Rect whole = HitTest::ScreenRect(*object->GetTransform());
    Rect shown = whole.Intersection(clip);
    size_t place = found.size();
    // Added before its children to be listed above them, and removed below if it turns out not to
    // show. If the clip leaves no area, the whole rectangle stands in, which gives a text without
    // a size its centre.
    found.push_back({object, depth, whole, shown.width > 0 && shown.height > 0 ? shown : whole});
    bool masks = Running<RectMask>(*object) || Running<Mask>(*object);
    // Only a mask narrows the clip, since children may otherwise show outside their parent.
    for (auto& child : object->Children()) Collect(child, depth + 1, masks ? shown : clip, found, within);
    // If nothing was added after the object, no descendant shows, and it has to show by itself. A
    // bare container with a visible child stays.
    if (found.size() == place + 1 && !(ShowsItself(*object) && Meets(whole, clip))) found.pop_back();
}

std::vector<Visible> AllVisible(const std::set<const SceneObject*>* within = nullptr) {
    Layout::Flush();
    std::vector<Visible> found;
    for (auto& root : Scenes::Roots()) Collect(root, 0, WholeScreen(), found, within);
    return found;
}

std::string TextOf(const SceneObject& object) {
    auto text = Running<Text>(object);
    return text ? text->GetText() : "";
}

bool Matches(const SceneObject& object, std::string_view nameOrText) {
    if (TextOf(object) == nameOrText) return true;
    // The added slashes make names match whole: "Close" and "Panel/Close" both find
    // Menu/Panel/Close, while "lose" does not. Comparing the last name first avoids building the
    // path for other objects.
    return nameOrText.ends_with(object.Name()) && ("/" + object.Path()).ends_with(Format("/{}", nameOrText));
}

// Notes the objects that match, and all above and below them.
bool NoteKin(const SceneObject& object, std::string_view nameOrText, bool belowMatch,
             std::set<const SceneObject*>& kin) {
    if (!object.ActiveSelf()) return false;
    belowMatch = belowMatch || Matches(object, nameOrText);
    bool isKin = belowMatch;
    // The objects above are needed because Collect reaches a match only through them, those below
    // because a match that draws nothing may show through its children.
    for (auto& child : object.Children()) isKin |= NoteKin(*child, nameOrText, belowMatch, kin);
    if (isKin) kin.insert(&object);
    return isKin;
}

// A wait asks in every frame, so only what can matter is measured.
std::vector<Visible> VisibleMatches(std::string_view nameOrText) {
    Layout::Flush();
    std::set<const SceneObject*> kin;
    for (auto& root : Scenes::Roots()) NoteKin(*root, nameOrText, false, kin);
    auto found = AllVisible(&kin);
    // The kin only served the walk; callers get the matches alone.
    std::erase_if(found, [&](const Visible& visible) { return !Matches(*visible.object, nameOrText); });
    return found;
}

std::string StateOf(const SceneObject& object) {
    auto control = object.Get<Control>();
    if (!control) return "";
    return std::string(control->Interactable() ? "" : " (off)") + (control->Selected() ? " (selected)" : "");
}

struct Aim {
    Vec2 point;
    Ref<SceneObject> cover;
};

Aim AimAt(std::string_view nameOrText) {
    std::optional<Aim> best;
    for (auto& [object, depth, whole, shown] : VisibleMatches(nameOrText)) {
        Aim aim{shown.Center(), CoverOf(*object, shown.Center())};
        // An uncovered match beats a covered one, and among equals the later in the walk wins. Of
        // an uncovered A, a covered B and an uncovered C, C is taken. The result has a cover only
        // if each match is covered.
        if (!best || best->cover || !aim.cover) best = aim;
    }
    if (!best) throw Error(Format("nothing visible has the name or text \"{}\"", nameOrText));
    return *best;
}

} // namespace

std::string NameAt(Vec2 point) {
    auto hits = HitTest::All(point);
    if (hits.empty()) return Format("{:.0f} {:.0f}", point.x, point.y);
    auto names = Split(hits.front()->Owner()->Path(), '/');
    // Keeps the last three names: Root/Menu/Panel/Close becomes Menu/Panel/Close.
    if (names.size() > 3) names.erase(names.begin(), names.end() - 3);
    return Join(names, "/");
}

Ref<SceneObject> CoverOf(const SceneObject& object, Vec2 point) {
    auto hits = HitTest::All(point);
    if (hits.empty()) return nullptr;
    auto hit = hits.front()->Owner();
    // Objects on one branch do not cover each other: a touch on a label inside a button is still
    // meant for the button.
    if (hit->IsBelow(object) || object.IsBelow(*hit)) return nullptr;
    // A key's label lies beside its face.
    for (auto action : {PointerAction::Click, PointerAction::Down}) {
        auto handler = Pointers::FindHandler(hit, action);
        // Both lead to the same handler, so the touch arrives where it was meant to.
        if (handler && handler == Pointers::FindHandler(object.GetTransform()->Owner(), action)) return nullptr;
    }
    return hit;
}

std::vector<std::string> DescribeVisibleObjects() {
    std::vector<std::string> lines;
    for (auto& [object, depth, rect, shown] : AllVisible()) {
        std::string text = ReplaceAll(TextOf(*object), "\n", "\\n");
        // Shows the whole rectangle, not the clipped part, with y counted from the top: on a
        // screen 1000 high, an upper edge at 900 is written as 100.
        lines.push_back(Format("{}{} [{} {} {} {}]{}{}", std::string(depth * 2, ' '), object->Name(),
                               std::lround(rect.x), std::lround(Screen::Height() - rect.Max().y),
                               std::lround(rect.width), std::lround(rect.height),
                               text.empty() ? "" : " \"" + text + "\"", StateOf(*object)));
    }
    return lines;
}

bool IsVisible(std::string_view nameOrText) { return !FindVisible(nameOrText).empty(); }

std::vector<Ref<SceneObject>> FindVisible(std::string_view nameOrText) {
    std::vector<Ref<SceneObject>> found;
    for (auto& visible : VisibleMatches(nameOrText)) found.push_back(visible.object);
    return found;
}

Vec2 WhereToTap(std::string_view nameOrText) {
    auto [point, cover] = AimAt(nameOrText);
    if (cover) throw Error(Format("\"{}\" is covered by {}", nameOrText, cover->Path()));
    return point;
}

// Takes a covered place too, since the finger is already down and only has to pass over it.
Vec2 WhereToSlide(std::string_view nameOrText) { return AimAt(nameOrText).point; }

std::vector<std::pair<Ref<SceneObject>, Vec2>> VisibleHandlers() {
    std::vector<std::pair<Ref<SceneObject>, Vec2>> found;
    for (auto& visible : AllVisible()) {
        // The handler found may be another object, as for a label in a button. Keeping only
        // objects that handle the action themselves avoids listing a control again for its parts.
        auto handles = [&](auto action) { return Pointers::FindHandler(visible.object, action) == visible.object; };
        if (std::ranges::any_of(std::array{PointerAction::Down, PointerAction::Click, PointerAction::Drag}, handles))
            found.emplace_back(visible.object, visible.shown.Center());
    }
    return found;
}

} // namespace Setup
