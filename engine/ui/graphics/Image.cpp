/*
 * Builds the mesh of an image as one quad or nine slices, and tells the layout what size it would
 * like. BuildMesh hands each quad to a Filler, which cuts it to the filled part before adding it.
 * The cut is always placed relative to the whole drawn area, so it runs straight through all nine
 * slices. Setters mark the vertices dirty, and also the layout where the measured size can change.
 */
#include "engine/ui/graphics/Image.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// The points on the side of a line that its normal points to.
struct HalfPlane {
    Vec2 point, normal;

    // Zero on the line and positive on the kept side. The normal need not have unit length, as
    // only the signs and ratios of depths are used.
    float Depth(Vec2 at) const { return (at.x - point.x) * normal.x + (at.y - point.y) * normal.y; }
};

// A convex polygon. Each cut adds one corner at most.
struct Polygon {
    std::array<Vec2, 8> corners;
    size_t count;

    // Walks round the edges, keeping corners of depth 0 or more and adding a point where an edge
    // crosses the line. Depths of 3 and -1 put that point 3 / (3 + 1) = 0.75 along the edge.
    Polygon Inside(HalfPlane plane) const {
        Polygon kept{{}, 0};
        // One step can add two corners, so there must be room for both. A quad that is cut twice
        // has six at most.
        for (size_t index = 0; index < count && kept.count + 2 <= corners.size(); index++) {
            Vec2 from = corners[index], to = corners[(index + 1) % count];
            float fromDepth = plane.Depth(from), toDepth = plane.Depth(to);
            if (fromDepth >= 0) kept.corners[kept.count++] = from;
            if ((fromDepth >= 0) != (toDepth >= 0))
                kept.corners[kept.count++] = Lerp(from, to, fromDepth / (fromDepth - toDepth));
        }
        return kept;
    }
};

// Adds the quads of an image to its mesh, each cut to the part that is filled.
class Filler {
public:
    Filler(MeshBuilder& mesh, Rect whole, FillMethod method, float amount)
        : _mesh(mesh), _whole(whole), _method(method), _amount(amount) {}

    void Add(Rect area, Rect uv) {
        // Slices without a border are empty, and AddPolygon divides by both lengths.
        if (area.width <= 0 || area.height <= 0) return;
        if (_amount >= 1) return _mesh.AddQuad(area, uv);

        Polygon quad{{area.Min(), {area.x, area.Max().y}, area.Max(), {area.Max().x, area.y}}, 4};
        if (_method != FillMethod::Clockwise && _method != FillMethod::Anticlockwise)
            return AddPolygon(quad.Inside(FilledSide()), area, uv);
        // Only up to half a turn is a wedge convex.
        AddPolygon(Wedge(quad, 0, std::min(_amount, 0.5f)), area, uv);
        // An amount of 0.75 is drawn as one wedge from 0 to 0.5 and a second from 0.5 to 0.75.
        if (_amount > 0.5f) AddPolygon(Wedge(quad, 0.5f, _amount), area, uv);
    }

private:
    // The normal points into the filled part. FromLeft at 0.3 of a width of 100 puts the line at x
    // = 30 with normal (-1, 0), which keeps x up to 30.
    HalfPlane FilledSide() const {
        bool fromMin = _method == FillMethod::FromLeft || _method == FillMethod::FromBottom;
        bool across = _method == FillMethod::FromLeft || _method == FillMethod::FromRight;
        Vec2 axis = across ? Vec2{1, 0} : Vec2{0, 1};
        return {_whole.Min() + _whole.Size() * (fromMin ? _amount : 1 - _amount), fromMin ? -axis : axis};
    }

    // Keeps what lies past the ray at fromTurns and before the ray at toTurns. Clockwise from 0 to
    // 0.25, the first cut keeps the right half and the second the upper half. Dividing by width
    // and height makes an eighth of a turn point at the corner whatever the proportions.
    Polygon Wedge(const Polygon& polygon, float fromTurns, float toTurns) const {
        float sense = _method == FillMethod::Clockwise ? 1 : -1;
        auto onward = [&](float turns) {
            return Vec2{sense * std::cos(2 * Pi * turns) / _whole.width, -std::sin(2 * Pi * turns) / _whole.height};
        };
        return polygon.Inside({_whole.Center(), onward(fromTurns)}).Inside({_whole.Center(), -onward(toTurns)});
    }

    // Adds the polygon as a fan round its first corner. The uv follows each corner's share of the
    // uncut area, so a cut removes part of the picture and does not squeeze it. Fewer than three
    // corners give no triangle.
    void AddPolygon(const Polygon& polygon, Rect area, Rect uv) {
        uint32_t first = _mesh.Vertices().size();
        for (size_t index = 0; index < polygon.count; index++) {
            Vec2 corner = polygon.corners[index];
            Vec2 share{(corner.x - area.x) / area.width, (corner.y - area.y) / area.height};
            uint32_t added = _mesh.AddVertex({corner, uv.Min() + uv.Size() * share});
            if (index >= 2) _mesh.AddTriangle(first, added - 1, added);
        }
    }

    MeshBuilder& _mesh;
    Rect _whole;
    FillMethod _method;
    float _amount;
};

// The four lines across and the four lines up that cut a rectangle into nine.
std::array<Vec2, 4> SliceLines(Rect rect, Margins border, Vec2 scale) {
    return {rect.Min(), rect.Min() + Vec2{border.left, border.bottom} * scale,
            rect.Max() - Vec2{border.right, border.top} * scale, rect.Max()};
}

void AddSlices(Filler& filler, Rect area, const Sprite& sprite) {
    Margins border = sprite.Border();
    auto room = [](float length, float needed) { return needed > length ? length / needed : 1; };
    // The tighter axis sets the scale for both, so corners keep their proportions. Borders of 20
    // in a width of 10 give 0.5.
    float shrink =
        std::min(room(area.width, border.left + border.right), room(area.height, border.top + border.bottom));
    Rect uv = sprite.Uv();
    auto lines = SliceLines(area, border, {shrink, shrink});
    // Converts the border from sprite units to uv. A sprite 20 wide with a uv width of 0.3125 puts
    // a left border of 14 at 14 * 0.3125 / 20 = 0.21875 into the uv.
    auto uvs = SliceLines(uv, border, {uv.width / sprite.Size().x, uv.height / sprite.Size().y});
    auto cell = [](auto& at, int x, int y) { return Rect::Between({at[x].x, at[y].y}, {at[x + 1].x, at[y + 1].y}); };
    for (int y = 0; y < 3; y++)
        for (int x = 0; x < 3; x++) filler.Add(cell(lines, x, y), cell(uvs, x, y));
}

} // namespace

void Image::ChangeSprite(Held<Sprite>& slot, Held<Sprite> sprite) {
    if (slot == sprite) return;
    // Asked before and after the change, because a new sprite that stays hidden behind the
    // override leaves the shown size, and so the layout, as it was.
    auto shownSize = [&] { return ShownSprite() ? ShownSprite()->Size() : Vec2{}; };
    Vec2 before = shownSize();
    slot = std::move(sprite);
    MarkVerticesDirty();
    if (shownSize() != before) Layout::MarkDirty(*Owner());
}

void Image::SetSprite(Held<Sprite> sprite) { ChangeSprite(_sprite, std::move(sprite)); }
void Image::SetOverrideSprite(Held<Sprite> sprite) { ChangeSprite(_overrideSprite, std::move(sprite)); }

void Image::SetSliced(bool sliced) {
    _sliced = sliced;
    MarkVerticesDirty();
    Layout::MarkDirty(*Owner());
}

void Image::SetFillAmount(float amount) {
    // The comparison also turns NaN into 0; kept as NaN, it would differ from itself and dirty the
    // mesh on every call.
    amount = amount > 0 ? Clamp01(amount) : 0;
    if (std::exchange(_fillAmount, amount) != amount) MarkVerticesDirty();
}

void Image::SetFillMethod(FillMethod method) {
    _fillMethod = method;
    MarkVerticesDirty();
}

void Image::SetNativeSize() {
    if (auto& sprite = ShownSprite()) GetTransform()->SetSize(sprite->Size());
}

SizeWish Image::Measure(int axis) {
    auto& sprite = ShownSprite();
    if (!sprite) return {};
    Margins border = sprite->Border();
    Vec2 borders{border.left + border.right, border.top + border.bottom};
    // A sliced image asks only for its borders, as its middle can stretch to any size.
    return {.preferred = _sliced ? borders[axis] : sprite->Size()[axis]};
}

Rect Image::PictureRegion() const { return ShownSprite() ? ShownSprite()->Uv() : Graphic::PictureRegion(); }

Rect Image::DrawnArea() const {
    Rect rect = LocalRect();
    if (!_preserveAspect || !ShownSprite()) return rect;
    Vec2 native = ShownSprite()->Size();
    Vec2 size = native * std::min(rect.width / native.x, rect.height / native.y);
    // The pivot shares out the spare room. A 50 x 50 sprite in 200 x 100 is drawn at 100 x 100,
    // and a pivot of 0.5 leaves 50 on either side.
    Vec2 min = rect.Min() + (rect.Size() - size) * GetTransform()->Pivot();
    return Rect::Between(min, min + size);
}

void Image::BuildMesh(MeshBuilder& mesh) {
    // Leaves the mesh empty, so nothing is drawn.
    if (_fillAmount <= 0) return;
    Rect area = DrawnArea();
    Filler filler(mesh, area, _fillMethod, _fillAmount);
    auto& sprite = ShownSprite();
    if (sprite) mesh.Use(sprite->GetTexture());

    if (sprite && _sliced)
        AddSlices(filler, area, *sprite);
    else
        filler.Add(area, PictureRegion());
}

} // namespace Engine
