/*
 * Turns the entries of a canvas layer into vertices, indices and batches, in the entries' order.
 * Run resolves the opacity and clip of the scopes, then has the visible graphics placed in the
 * world and appended. Two things outlast a run: a graphic keeps its placed vertices until
 * something they depend on changes, and the list keeps its data, which is written again only where
 * it has changed or moved.
 */
#include "engine/ui/graphics/Batcher.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Extent.h"
#include "engine/ui/graphics/Hole.h"

namespace Engine {

namespace {

using Action = DrawList::Action;

std::array<uint8_t, 4> Premultiplied(Color color) {
    // Half transparent red, (1, 0, 0, 0.5), becomes 128, 0, 0, 128.
    float alpha = Clamp01(color.a) * 255;
    auto channel = [&](float value) { return uint8_t(Clamp01(value) * alpha + 0.5f); };
    return {channel(color.r), channel(color.g), channel(color.b), channel(1)};
}

bool Overlap(Rect a, Rect b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

// Negated so that a rectangle with a NaN side counts as empty too.
bool IsEmpty(Rect rect) { return !(rect.width > 0 && rect.height > 0); }

} // namespace

Batcher::Batcher(CanvasLayer& layer)
    : _layer(layer), _list(layer.list), _pixelsPerUnit(layer.root->ScaleFactor()), _lastRun(layer.run) {
    static uint64_t runs = 0;
    // The numbers are shared by all layers, so a graphic that comes from another layer cannot seem
    // listed by this one's last run.
    layer.run = ++runs;
}

void Batcher::Run() {
    _list.view = _layer.root->WorldRect();
    _list.unit = Canvas::WorldUnitsPerUnit;
    _list.batches.clear();
    ResolveScopes();

    for (auto& entry : _layer.entries) {
        auto& scope = _layer.scopes[entry.scope];
        if (IsEmpty(scope.clip) || entry.role == CanvasLayer::Role::Unseen || entry.graphic->IsDestroyed()) continue;
        if (entry.role == CanvasLayer::Role::MaskShape)
            AddMaskShape(entry);
        else if (scope.opacity > 0 && entry.graphic->Alpha() > 0)
            AddGraphic(entry);
    }
    // Cuts off what a longer last run has left behind.
    _list.vertices.resize(_vertexCount);
    _list.indices.resize(_indexCount);
}

void Batcher::ResolveScopes() {
    auto* above = _layer.canvas->Owner()->RawParent();
    _layer.scopes[0].opacity = above ? CanvasGroup::AlphaOf(*above) : 1;
    _layer.scopes[0].clip = _list.view;
    // One pass is enough only if parents stand before their children. A group of 0.5 within one of
    // 0.5 gives 0.25, or 0.5 if it ignores its parents; the clip is inherited even then.
    for (auto& scope : std::span(_layer.scopes).subspan(1)) {
        auto& parent = _layer.scopes[scope.parent];
        bool inherits = !scope.group || !scope.group->IgnoreParentGroups();
        scope.opacity = (inherits ? parent.opacity : 1) * (scope.group ? scope.group->Alpha() : 1);
        scope.clip = scope.clipper ? parent.clip.Intersection(Extent::InWorld(*scope.clipper)) : parent.clip;
    }
}

void Batcher::AddGraphic(const Entry& entry) {
    auto& scope = _layer.scopes[entry.scope];
    auto& graphic = *entry.graphic;
    Refresh(entry, scope.opacity);
    if (!Overlap(graphic._placed.bounds, scope.clip)) return;

    DrawList::State state{.clip = scope.clip, .mask = scope.mask};
    if (entry.role == CanvasLayer::Role::DrawnWithHoles) {
        CutHoles(graphic, state);
        state.mask++;
    }
    // Size and region stay unset without a material, so that plain graphics of different sizes can
    // share a batch.
    if (graphic._material) {
        state.material = graphic._material.get();
        state.size = graphic._meshRect.Size();
        state.region = graphic.PictureRegion();
    }
    Append(graphic._mesh, graphic._placed, state);
}

void Batcher::AddMaskShape(const Entry& entry) {
    auto& scope = _layer.scopes[entry.scope];
    // The shape belongs to the scope whose mask it makes, so it is itself drawn through the mask
    // one below.
    DrawList::State state{.clip = scope.clip, .mask = scope.mask - 1u, .action = Action::ClearMask};
    AddBatch(state, 0);
    state.action = Action::AddToMask;
    AddShape(*entry.graphic, state);
}

// Makes the next mask: all that the present one lets through, less the holes.
void Batcher::CutHoles(const Graphic& graphic, DrawList::State state) {
    state.action = Action::ClearMask;
    AddBatch(state, 0);

    auto corner = [](Vec2 position) { return DrawList::Vertex{.position = position, .color = Premultiplied({})}; };
    Vec2 min = _list.view.Min(), max = _list.view.Max();
    std::array everywhere{corner(min), corner({min.x, max.y}), corner(max), corner({max.x, min.y})};
    std::array<uint32_t, 6> triangles{0, 1, 2, 2, 3, 0};
    Write(everywhere, triangles);
    // Raised only after Write, which puts its data at the present count.
    _vertexCount += everywhere.size();
    state.action = Action::AddToMask;
    AddBatch(state, triangles.size());

    state.action = Action::CutFromMask;
    for (auto* hole : Hole::In(graphic)) AddShape(*hole, state);
}

// Only the shape counts: neither its colour nor its groups do.
void Batcher::AddShape(Graphic& graphic, DrawList::State state) {
    // Kept apart from the graphic's own placed vertices, whose colours are still needed, and
    // reused to save allocations.
    static auto& shape = *new Graphic::Placed;
    Place(graphic, Color{}, shape);
    if (graphic._material && graphic._material->ShaderName() == Shaders::RoundedCorners) {
        state.material = graphic._material.get();
        state.size = graphic._meshRect.Size();
    }
    Append(graphic._mesh, shape, state);
}

void Batcher::Refresh(const Entry& entry, float opacity) {
    auto& graphic = *entry.graphic;
    auto& placed = graphic._placed;
    uint32_t version = entry.transform->Version();
    bool rescaled = placed.pixelsPerUnit != _pixelsPerUnit;
    if (!placed.stale && !rescaled && placed.transformVersion == version && placed.opacity == opacity) return;

    // Another scale calls for a new mesh, not only for new positions.
    graphic._verticesDirty |= rescaled;
    Color tint = graphic.MeshTint();
    Place(graphic, tint.WithAlpha(tint.a * opacity), placed);
    // What is still dirty after placing gets another try in the next run.
    placed.stale = graphic._verticesDirty || graphic._materialDirty;
    placed.transformVersion = version;
    placed.opacity = opacity;
    placed.pixelsPerUnit = _pixelsPerUnit;
}

void Batcher::Place(Graphic& graphic, Color tint, Graphic::Placed& placed) {
    auto& mesh = graphic.Mesh();
    auto& toWorld = graphic.Owner()->RawTransform().LocalToWorld();
    Vec2 right = toWorld.Column(0).XY(), up = toWorld.Column(1).XY(), origin = toWorld.Translation().XY();
    Rect rect = graphic._meshRect;
    Vec2 perLength{rect.width ? 1 / rect.width : 0, rect.height ? 1 / rect.height : 0};

    Extent extent;
    Color color;
    // Colours are packed again only where they change along the vertices. Starting with the bare
    // tint requires Color{} to be the colour that leaves a tint as it is.
    auto packed = Premultiplied(tint);
    placed.vertices.resize(mesh.Vertices().size());
    auto* next = placed.vertices.data();
    for (auto& vertex : mesh.Vertices()) {
        if (vertex.color != color) packed = Premultiplied((color = vertex.color) * tint);
        Vec2 position = origin + right * vertex.position.x + up * vertex.position.y;
        extent.Add(position);
        *next++ = {position, vertex.uv, (vertex.position - rect.Min()) * perLength, packed};
    }
    placed.bounds = extent.Box();
    // The copy in the list is now out of date, so Append must write it.
    placed.listedIn = 0;

    for (auto& section : mesh.Sections()) {
        // Alpha 0 beside premultiplied colours adds light and hides nothing behind it, so this
        // blend mode needs no batch of its own.
        if (section.blend != BlendMode::Additive) continue;
        for (uint32_t index : mesh.Indices().subspan(section.firstIndex, section.indexCount))
            placed.vertices[index].color[3] = 0;
    }
}

void Batcher::Append(const MeshBuilder& mesh, Graphic::Placed& placed, DrawList::State& state) {
    // The data may stay only if the last run put it at the very same offsets. When a graphic
    // before it grows from 4 to 8 vertices, it is written again.
    bool inPlace = placed.listedIn && placed.listedIn == _lastRun && placed.firstVertex == _vertexCount &&
                   placed.firstIndex == _indexCount;
    if (!inPlace) Write(placed.vertices, mesh.Indices());
    placed.listedIn = _layer.run;
    placed.firstVertex = _vertexCount;
    placed.firstIndex = _indexCount;

    _vertexCount += placed.vertices.size();
    for (auto& section : mesh.Sections()) {
        state.texture = section.texture.get();
        AddBatch(state, section.indexCount);
    }
}

// Behind what is counted so far.
void Batcher::Write(std::span<const DrawList::Vertex> vertices, std::span<const uint32_t> indices) {
    // Does not shrink, as the last run's data further on may still be used in place.
    _list.vertices.resize(std::max(_list.vertices.size(), _vertexCount + vertices.size()));
    _list.indices.resize(std::max(_list.indices.size(), _indexCount + indices.size()));
    std::ranges::copy(vertices, _list.vertices.begin() + _vertexCount);
    std::ranges::transform(indices, _list.indices.begin() + _indexCount,
                           [first = _vertexCount](uint32_t index) { return first + index; });
}

void Batcher::AddBatch(const DrawList::State& state, uint32_t indexCount) {
    // Only the last batch may grow: joining an earlier one would change the order of drawing.
    if (_list.batches.empty() || _list.batches.back().state != state) _list.batches.push_back({state, _indexCount, 0});
    _list.batches.back().indexCount += indexCount;
    _indexCount += indexCount;
}

} // namespace Engine
