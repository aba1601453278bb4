/*
 * Flattens the scene into layers, has their draw lists filled and hands those to the painter
 * camera by camera. Update repeats passes of fitting, layout and batching until the screen's
 * change count stands still or the passes run out, while the tree is walked again only when its
 * own count has moved or the order was changed. Both counts live in one shared state with the
 * layers, whose raw pointers are good for the tree last walked.
 */
#include "engine/ui/graphics/CanvasLayers.h"
#include "engine/render/Compositor.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/Batcher.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Hole.h"
#include "engine/ui/graphics/Mask.h"
#include <algorithm>
#include <unordered_map>

namespace Engine::CanvasLayers {

namespace {

using Layers = std::vector<std::unique_ptr<CanvasLayer>>;
using Role = CanvasLayer::Role;

// Building a mesh may change what was built before it, as when a font's atlas fills up.
constexpr int MaxPasses = 3;

struct State {
    Layers layers;
    std::optional<uint64_t> treeSeen, changesSeen;
    bool updating = false;
};

State& Current() {
    static auto& state = *new State;
    return state;
}

enum class Kind { Other, Canvas, Group, Hole, Graphic, RectMask, Mask };

// Remembered for each class: casting every component of the tree would take longer than all else.
Kind KindOf(Component& component) {
    static auto& known = *new std::unordered_map<const TypeInfo*, Kind>;
    auto [entry, isNew] = known.try_emplace(&component.Type());
    if (!isNew) return entry->second;
    return entry->second = dynamic_cast<Canvas*>(&component)        ? Kind::Canvas
                           : dynamic_cast<CanvasGroup*>(&component) ? Kind::Group
                           : dynamic_cast<Hole*>(&component)        ? Kind::Hole
                           : dynamic_cast<Graphic*>(&component)     ? Kind::Graphic
                           : dynamic_cast<RectMask*>(&component)    ? Kind::RectMask
                           : dynamic_cast<Mask*>(&component)        ? Kind::Mask
                                                                    : Kind::Other;
}

// What an object has that bears on drawing. Of these only the canvas may be disabled.
struct Parts {
    Canvas* canvas = nullptr;
    CanvasGroup* group = nullptr;
    Graphic* graphic = nullptr;
    Mask* mask = nullptr;
    bool clips = false;

    explicit Parts(const SceneObject& object) {
        for (auto& held : object.RawComponents()) {
            Component* component = held.get();
            if (component == &object.RawTransform() || component->IsDestroyed()) continue;
            Kind kind = KindOf(*component);
            // Taken before the check for being enabled: Visit has to see a disabled canvas in
            // order to skip the tree below it.
            if (kind == Kind::Canvas) canvas = static_cast<Canvas*>(component);
            if (!component->ActiveAndEnabled()) continue;
            if (kind == Kind::Group) group = static_cast<CanvasGroup*>(component);
            // The first enabled graphic stands for the object; of several groups or masks the last
            // does.
            if (kind == Kind::Graphic && !graphic) graphic = static_cast<Graphic*>(component);
            if (kind == Kind::Mask) mask = static_cast<Mask*>(component);
            if (kind == Kind::Mask || kind == Kind::RectMask) clips = true;
        }
    }
};

// Walks the tree into layers, reusing the memory of the last ones.
class Flattener {
public:
    explicit Flattener(Layers& layers) : _layers(layers) {
        for (auto& hole : Hole::AllEnabled()) _holed.push_back(hole->CutFrom().Get());
    }

    void Run() {
        for (auto& root : Scenes::Roots()) Visit(*root, nullptr, 0);
        _layers.resize(_used);
        // Stable, so layers of equal order stay in tree order, an inner canvas after the one
        // around it.
        std::ranges::stable_sort(_layers, {}, [](auto& layer) { return layer->canvas->SortingOrder(); });
    }

private:
    CanvasLayer& Begin(Canvas& canvas, Canvas& root) {
        // Layers are held by pointer, so the ones that Visit has in hand further up the tree stay
        // put while this list grows.
        if (_used == _layers.size()) _layers.push_back(std::make_unique<CanvasLayer>());
        auto& layer = *_layers[_used++];
        layer.root = &root;
        layer.canvas = &canvas;
        // Scope 0 has neither group nor clipper and a mask count of 0, which is how a lifted
        // canvas leaves the masks above it.
        layer.scopes.assign(1, {});
        layer.entries.clear();
        return layer;
    }

    static uint32_t Nest(CanvasLayer& layer, uint32_t parent, CanvasGroup* group, Transform* clipper, bool shaped) {
        layer.scopes.push_back({parent, group, clipper, uint8_t(layer.scopes[parent].mask + shaped)});
        return layer.scopes.size() - 1;
    }

    Role RoleOf(const Parts& parts) const {
        if (parts.mask && !parts.mask->ShowGraphic()) return Role::Unseen;
        return std::ranges::find(_holed, parts.graphic) != _holed.end() ? Role::DrawnWithHoles : Role::Drawn;
    }

    // Answers the scope of the object's children.
    uint32_t Add(const Parts& parts, Transform* transform, CanvasLayer& layer, uint32_t scope) const {
        // The order decides what applies to what: the object's own group covers its graphic, but
        // its mask does not, as the graphic is entered before that scope exists. The shape goes in
        // afterwards, with the raised mask count. In a new layer, an object with group, graphic
        // and mask yields scopes 1 and 2, its graphic in 1 and the shape in 2. A mask without a
        // graphic clips by its rectangle alone.
        if (parts.group) scope = Nest(layer, scope, parts.group, nullptr, false);
        if (parts.graphic) layer.entries.push_back({parts.graphic, transform, scope, RoleOf(parts)});
        bool shaped = parts.mask && parts.graphic;
        if (parts.clips) scope = Nest(layer, scope, nullptr, transform, shaped);
        if (shaped) layer.entries.push_back({parts.graphic, transform, scope, Role::MaskShape});
        return scope;
    }

    void Visit(const SceneObject& object, CanvasLayer* layer, uint32_t scope) {
        if (!object.ActiveInScene() || object.IsDestroyed()) return;
        Parts parts(object);
        if (parts.canvas && !parts.canvas->Enabled()) return;
        if (parts.canvas && (!layer || parts.canvas->OverrideSorting())) {
            layer = &Begin(*parts.canvas, layer ? *layer->root : *parts.canvas);
            scope = 0;
        }
        if (layer) scope = Add(parts, &object.RawTransform(), *layer, scope);
        for (auto& child : object.RawChildren()) Visit(*child, layer, scope);
    }

    Layers& _layers;
    size_t _used = 0;
    std::vector<const Graphic*> _holed;
};

void FollowTree() {
    auto& state = Current();
    // An empty treeSeen differs from any count, so the first call and the one after OrderChanged
    // walk the tree.
    if (std::exchange(state.treeSeen, SceneObject::TreeChanges()) != SceneObject::TreeChanges())
        Flattener(state.layers).Run();
}

void RunPass() {
    auto& state = Current();
    FollowTree();
    // A camera may have got a target, or lost it.
    for (auto& layer : state.layers) layer->root->Fit();
    Layout::Flush();

    // Noted after fitting and layout, whose own changes this pass covers, and before the batchers,
    // so that a change made while they build meshes brings another pass.
    state.changesSeen = Screen::Changes();
    // Layout may have changed the tree, and the batchers would then follow stale pointers.
    FollowTree();
    for (auto& layer : state.layers) Batcher(*layer).Run();
}

// A null camera matches the canvases that have none, the overlays.
void Draw(const Camera* camera, Painter& painter) {
    for (auto& layer : Current().layers)
        if (layer->root->GetCamera().Get() == camera) painter.Draw(layer->list);
}

} // namespace

void Start() {
    static bool started = false;
    if (std::exchange(started, true)) return;
    frame.At(Stage::Draw).Subscribe(Update).Detach();
    frame.At(Stage::Reset).Subscribe([] { Current() = {}; }).Detach();
    Compositor::Preparing().Subscribe(Update).Detach();
    Compositor::Drawing().Subscribe(Draw).Detach();
}

void OrderChanged() {
    Current().treeSeen.reset();
    Screen::Invalidate();
}

const Layers& Sorted() {
    // During an update the layers are being walked, and flattening them here would change the list
    // under that loop.
    if (!Current().updating) FollowTree();
    return Current().layers;
}

void Update() {
    auto& state = Current();
    if (std::exchange(state.updating, true)) return;
    Layout::Flush();
    // Nothing runs when the count has not moved. Changes left after the third pass still differ
    // from changesSeen, so the next call takes them up.
    for (int pass = 0; pass < MaxPasses && state.changesSeen != Screen::Changes(); pass++) Guard(RunPass);
    state.updating = false;
}

} // namespace Engine::CanvasLayers
